using System.Collections;
using static Game.Global;

namespace Game;

/// <summary>The trophies of the character whose page is open.</summary>
public partial class CharAchMgr
{
    int iCurChar = -1;

    /// <summary>True while trophies can only be looked at: the player doesn't own the character, or its page was opened only to show it.</summary>
    bool isShowOnly;

    /// <summary>True while a request is under way.</summary>
    bool bLoading;

    static HeroTrophies Window => Screen.goPopupCharAch.Window;

    void OpenPopupCharAch()
    {
        ShowHeroOf(CharMgr.curMgr?.iCurChar ?? -1);
        if (!isShowOnly && !bLoading)
            Run(SvPostCharAchRefresh(iCurChar));
    }

    /// <summary>Shows a character's trophies with the progress that the game knows.</summary>
    internal void ShowHeroOf(int heroIndex)
    {
        iCurChar = heroIndex;
        isShowOnly = !IsOwned(heroIndex) || CharMgr.curMgr!.bInfoShowOnly;
        ShowHero();
        Window.ToStart();
    }

    void ShowHero()
    {
        if (DataMgr.CharAt(iCurChar) is { } character)
            Window.Show(character, [.. TasksOf(iCurChar)]);
    }

    /// <summary>The rows of the list: claimable ones first, claimed ones last.</summary>
    IEnumerable<TaskView> TasksOf(int heroIndex)
        => from entry in EntriesOf(heroIndex)
           let row = RowOf(entry)
           where row != null
           let state = StateOf(heroIndex, entry, row)
           orderby state == IHAVE_GET descending, state == IHAVE_LOCK descending, row.SortOrder
           select ViewOf(heroIndex, entry, row, state);

    TaskView ViewOf(int heroIndex, dCharAchsStruct entry, dCharAchData row, int state)
    {
        var heroName = LocalizationText.GetText(DataMgr.charDataList[heroIndex].Name);
        var target = TargetOf(row);
        var done = state == IHAVE_LOCK ? GetCurCond(heroIndex, row.CondType, episode: row.CondValue) : target;
        var shownState = isShowOnly && state == IHAVE_GET ? IHAVE_LOCK : state;
        return new(
            DataMgr.CharAchIDToIndex(row.ID), shownState, PictureOf(row.CondType),
            Name: LocalizationText.GetText(row.Name, row.CondValue, heroName),
            Text: LocalizationText.GetText(row.Desc),
            TaskView.ProgressOf(done, target),
            Rewards: RewardsOf(heroIndex, row),
            Take: () => CharAchGet(entry));
    }

    static string PictureOf(int cond) => cond switch
    {
        COND_CharLevel => "task_level",
        COND_CharRein => "icon_fire",
        COND_CharStar => "task_star",
        COND_CharKano or COND_CharSayo or COND_CharVoice => "task_bond",
        COND_HomeChange => "task_home",
        COND_CharGet => "task_char",
        COND_DungeonClear => "task_dungeon",
        COND_EpClear => "task_stage",
        _ => "icon_cgrade",
    };

    static GoodsGet[] RewardsOf(int heroIndex, dCharAchData row)
    {
        var trophyIndex = DataMgr.CharAchIDToIndex(row.ID);
        return [new(TYPE_TROPHY, 0, DataMgr.GetCharAchRewCnt1(heroIndex, trophyIndex)), new(TYPE_DIA, 0, DataMgr.GetCharAchRewCnt2(heroIndex, trophyIndex))];
    }

    // Claims

    /// <summary>Collects the rewards while those of all characters are claimed, to show them together at the end; otherwise null.</summary>
    List<GoodsGet>? collected;

    void CharAchGet(dCharAchsStruct entry)
    {
        if (bLoading || !PurchaseChecks.RequireOnline())
            return;
        jIdLvBody trophyAndCharacter = new(entry.AchId, DataMgr.charDataList[iCurChar].ID);
        Run(Claim(URL_CharAchGet, iCurChar, trophyAndCharacter));
    }

    public void CharAchGetAll()
    {
        if (bLoading || !IsOwned(iCurChar))
            return;
        if (!IsAchGetAvail(iCurChar))
            Dialogs.ShowText("msg_noreward");
        else if (PurchaseChecks.RequireOnline())
            Run(ClaimAllOf(iCurChar));
    }

    IEnumerator ClaimAllOf(int heroIndex) => Claim(URL_CharAchGetAll, heroIndex, new(DataMgr.charDataList[heroIndex].ID));

    static void ShowRewards(IEnumerable<GoodsGet> rewards) => GameUIMgr.SOpenPopupGoodsGet(GoodsGet.Merge(rewards), MOVE_ACHIEVE);

    IEnumerator Claim(string path, int heroIndex, jIdLvBody body) => new Request<JsonCharAchGoodsData>(path)
    {
        Body = body,
        // Each claim of all trophies has the same body. The number of claimable ones tells a new claim from a repeated press.
        DuplicateKey = $"{path} {body.dataId} {body.dataLv} {EntriesOf(heroIndex).Count(entry => IsClaimable(heroIndex, entry))}",
        Covers = true,
        Busy = on => bLoading = on,
        ErrorTexts = FailureText.Mismatch,
        SignsOutBlocked = false, // the game ends for a blocked player, but his data stays
        IsComplete = reply => reply is { charData: not null, charAchDatas.achDatas: not null, goods.HasDiamonds: true },
        Done = reply =>
        {
            var paidTrophies = StoreStates(heroIndex, reply.charAchDatas!);
            GoodsGet[] rewards = [.. paidTrophies.SelectMany(entry => RewardsOf(heroIndex, RowOf(entry)!))];
            SetTrophyCount(DataMgr.charDataList[heroIndex], reply.charData!.TrophyCnt);
            DataMgr.playData.GameTrophy = reply.GameTrophy;
            GameMgr.SetGoods(reply.goods);
            GameMgr.SetEquipBox(reply.equipData);
            if (collected != null)
                collected.AddRange(rewards);
            else if (rewards is not [])
                ShowRewards(rewards);
            ShowHero();
            CharMgr.curMgr?.ReInitCharAchBadge(heroIndex);
            ReinMgr.SUpdateTrophy();
        },
    }.Send();

    /// <returns>The trophies that this reply has paid.</returns>
    static dCharAchsStruct[] StoreStates(int heroIndex, dCharAchPlayData reply)
    {
        var states = PlayerRows.ById(reply.achDatas, row => row.AchId);
        var paid = Array.FindAll(EntriesOf(heroIndex), entry => entry.iHave != IHAVE_HAVE && NewStateOf(entry) == IHAVE_HAVE);
        foreach (var entry in EntriesOf(heroIndex))
            entry.iHave = NewStateOf(entry);
        return paid;

        int NewStateOf(dCharAchsStruct entry) => states.GetValueOrDefault(entry.AchId)?.iHave ?? entry.iHave;
    }

    /// <summary>Stores a character's number of trophies, and updates that of its grade.</summary>
    static void SetTrophyCount(sCharData character, int count)
    {
        DataMgr.arITrophyCnt[character.BaseStar] += count - character.TrophyCnt;
        character.TrophyCnt = count;
    }

    // Progress that the server counts

    /// <summary>Reports the character's best level and rebirth step if they have risen, then loads what the server has counted.</summary>
    IEnumerator SvPostCharAchRefresh(int heroIndex)
    {
        var character = DataMgr.charDataList[heroIndex];
        // UpdateLv says that the server doesn't know the best values yet. A successful report clears it.
        if (character.UpdateLv)
            yield return SvPostUpdateBestLvRein(character);
        if (!character.UpdateLv) // otherwise the server would compare the old values
            yield return Refresh(heroIndex, character);
    }

    IEnumerator SvPostUpdateBestLvRein(sCharData character) => new Request<ErrorCodeMsg>(URL_CharAchBestLvRein)
    {
        Body = new jIdLvBody(character.ID, character.ReinStep, character.BestLevel),
        Covers = true,
        Busy = on => bLoading = on,
        ErrorTexts = FailureText.Mismatch,
        SignsOutBlocked = false,
        IsComplete = reply => reply.code == 0,
        Done = _ => character.UpdateLv = false,
    }.Send();

    IEnumerator Refresh(int heroIndex, sCharData character) => new Request<JsonCharAchRefreshData>(URL_CharAchRefresh)
    {
        Body = new jIdLvBody(character.ID),
        Covers = true,
        Busy = on => bLoading = on,
        ErrorTexts = FailureText.Mismatch,
        SignsOutBlocked = false,
        IsComplete = reply => reply is { charData: not null, charAchDatas.achDatas: { Length: > 0 } },
        Done = reply =>
        {
            var counted = reply.charData!;
            character.GetCnt = counted.GetCnt;
            character.BestLevel = counted.BestLevel;
            character.BestRein = counted.BestRein;
            character.IndexSet = counted.IndexSet;
            character.DgWin = counted.DgWin;
            character.EpWin = new int[Math.Max(dCharData.MinEpWinLength, counted.EpWin?.Length ?? 0)];
            counted.EpWin?.CopyTo(character.EpWin, 0);
            SetTrophyCount(character, counted.TrophyCnt);
            StoreStates(heroIndex, reply.charAchDatas!);
            ShowHero();
        },
    }.Send();
}
