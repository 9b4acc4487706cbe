using System.Collections;
using static Game.Global;

namespace Game;

/// <summary>The achievements of the hero whose page is open.</summary>
public partial class CharAchMgr
{
    /// <summary>Whose achievements are shown, and whether one only looks at them.</summary>
    int iCurChar = -1;
    bool isShowOnly;

    /// <summary>A question to the server is under way.</summary>
    bool bLoading;

    static HeroTrophies Window => Screen.goPopupCharAch.Window;

    void OpenPopupCharAch()
    {
        ShowHeroOf(CharMgr.curMgr?.iCurChar ?? -1);
        if (!isShowOnly && !bLoading)
            Run(SvPostCharAchRefresh(iCurChar));
    }

    /// <summary>As far as it is known here.</summary>
    internal void ShowHeroOf(int hero)
    {
        iCurChar = hero;
        isShowOnly = !IsOwned(hero) || CharMgr.curMgr!.bInfoShowOnly;
        ShowHero();
        Window.ToStart();
    }

    void ShowHero()
    {
        if (DataMgr.charDataList?.ElementAtOrDefault(iCurChar) is { } who)
            Window.Show(who, [.. TasksOf(iCurChar)]);
    }

    /// <summary>First what can be claimed, last what was claimed.</summary>
    IEnumerable<TaskView> TasksOf(int hero)
        => from entry in EntriesOf(hero)
           let row = RowOf(entry)
           where row != null
           let state = StateOf(hero, entry, row)
           orderby state == IHAVE_GET ? 0 : state == IHAVE_LOCK ? 1 : 2, row.SortOrder
           let target = TargetOf(row)
           select new TaskView(row.ID, isShowOnly && state == IHAVE_GET ? IHAVE_LOCK : state, PictureOf(row.CondType),
               LocalizationText.GetText(row.Name, row.CondValue, LocalizationText.GetText(DataMgr.charDataList![hero].Name)), LocalizationText.GetText(row.Desc),
               TaskView.PartOf(state == IHAVE_LOCK ? GetCurCond(hero, row.CondType, row.CondValue) : target, target), [.. RewardsOf(hero, row)], () => CharAchGet(entry));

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

    static GoodsGet[] RewardsOf(int hero, dCharAchData row)
    {
        var index = DataMgr.CharAchIDToIndex(row.ID);
        return [new(TYPE_TROPHY, 0, DataMgr.GetCharAchRewCnt1(hero, index)), new(TYPE_DIA, 0, DataMgr.GetCharAchRewCnt2(hero, index))];
    }

    // Claims.

    /// <summary>If all were claimed and the answer got lost, it has been paid with them.</summary>
    void CharAchGet(dCharAchsStruct entry)
    {
        var who = DataMgr.charDataList![iCurChar];
        if (!bLoading && Purse.IsOnline())
            Run(Exchanges.IsAwaited(AllOf(who)) ? ClaimAll(iCurChar, Tell) : Claim(URL_CharAchGet, new(entry.AchId, who.ID), iCurChar, [entry], Tell));
    }

    /// <summary>All that this hero has earned.</summary>
    public void CharAchGetAll()
    {
        if (bLoading || !IsOwned(iCurChar))
            return;
        if (!IsAchGetAvail(iCurChar))
            Dialogs.Show(LocalizationText.GetText("msg_noreward"));
        else if (Purse.IsOnline())
            Run(ClaimAll(iCurChar, Tell));
    }

    /// <summary>
    /// One that was claimed alone may have been paid, though its answer got lost. It is asked for again first: where no other is left, the server
    /// refuses whoever asks for all.
    /// </summary>
    IEnumerator ClaimAll(int hero, Action<GoodsGet[]> done)
    {
        var who = DataMgr.charDataList![hero];
        List<GoodsGet> taken = [];
        foreach (var lost in Array.FindAll(EntriesOf(hero), IsLost))
            yield return Claim(URL_CharAchGet, new(lost.AchId, who.ID), hero, [lost], taken.AddRange);
        var ready = Array.FindAll(EntriesOf(hero), entry => IsReady(hero, entry));
        if (ready is not [] && !Array.Exists(ready, IsLost))
            yield return Claim(URL_CharAchGetAll, new(who.ID), hero, ready, taken.AddRange);
        if (taken.Count > 0)
            done([.. taken]);

        bool IsLost(dCharAchsStruct entry)
            => IsReady(hero, entry) && Exchanges.IsAwaited(Exchanges.QuestionOf(URL_CharAchGet, new jIdLvBody(entry.AchId, who.ID)));
    }

    static string AllOf(sCharData who) => Exchanges.QuestionOf(URL_CharAchGetAll, new jIdLvBody(who.ID));

    static void Tell(IEnumerable<GoodsGet> rewards) => GameUIMgr.SOpenPopupGoodsGet(GoodsGet.Sum(rewards), MOVE_ACHIEVE);

    /// <param name="done">Gets what was paid.</param>
    IEnumerator Claim(string path, jIdLvBody body, int hero, dCharAchsStruct[] claimed, Action<GoodsGet[]> done) => new Request<JsonCharAchGoodsData>(path)
    {
        Body = body,
        Covers = true,
        Busy = on => bLoading = on,
        Says = RequestWord.Mismatch,
        SignsOutBlocked = false,
        IsComplete = reply => reply is { charData: not null, goods: { GameDia: not null, _GameDia: not "" } },
        Done = reply =>
        {
            GoodsGet[] rewards = [.. claimed.SelectMany(entry => RewardsOf(hero, RowOf(entry)!))];
            foreach (var entry in claimed)
                entry.iHave = IHAVE_HAVE;
            CountTrophies(DataMgr.charDataList![hero], reply.charData!.TrophyCnt);
            DataMgr.playData.GameTrophy = reply.GameTrophy;
            GameMgr.SSetGoods(reply.goods);
            GameMgr.SSetEquipBox(reply.equipData);
            done(rewards);
            ShowHero();
            CharMgr.curMgr?.ReInitCharAchBadge(hero);
            ReinMgr.SUpdateTrophy();
        },
    }.Send();

    /// <returns>How many are new.</returns>
    static int CountTrophies(sCharData who, int count)
    {
        var more = count - who.TrophyCnt;
        who.TrophyCnt = count;
        DataMgr.arITrophyCnt[who.BaseStar] += more;
        return more;
    }

    // What the server counts.

    IEnumerator SvPostCharAchRefresh(int hero)
    {
        var who = DataMgr.charDataList![hero];
        if (who.UpdateLv)
            yield return SvPostUpdateBestLvRein(who);
        if (!who.UpdateLv) // else the server would measure the old values
            yield return Refresh(who, EntriesOf(hero));
    }

    IEnumerator SvPostUpdateBestLvRein(sCharData who) => new Request<ErrorCodeMsg>(URL_CharAchBestLvRein)
    {
        Body = new jIdLvBody(who.ID, who.ReinStep, who.BestLevel),
        Covers = true,
        Busy = on => bLoading = on,
        Says = RequestWord.Mismatch,
        SignsOutBlocked = false,
        IsComplete = reply => reply.code == 0,
        Done = _ => who.UpdateLv = false,
    }.Send();

    IEnumerator Refresh(sCharData who, dCharAchsStruct[] entries) => new Request<JsonCharAchRefreshData>(URL_CharAchRefresh)
    {
        Body = new jIdLvBody(who.ID),
        Covers = true,
        Busy = on => bLoading = on,
        Says = RequestWord.Mismatch,
        SignsOutBlocked = false,
        IsComplete = reply => reply is { charData: not null, charAchDatas.achDatas: { Length: > 0 } },
        Done = reply =>
        {
            var told = reply.charData!;
            (who.GetCnt, who.BestLevel, who.BestRein, who.IndexSet, who.DgWin) = (told.GetCnt, told.BestLevel, told.BestRein, told.IndexSet, told.DgWin);
            who.EpWin = new int[Math.Max(Episodes, told.EpWin?.Length ?? 0)];
            told.EpWin?.CopyTo(who.EpWin, 0);
            // A claim whose answer got lost is told by this: asked again, it would be for later trophies.
            Exchanges.Answered(AllOf(who));
            GameMgr.SSetGoods(reply.goods);
            DataMgr.playData.GameTrophy += CountTrophies(who, told.TrophyCnt);
            var states = PlayerRows.ById(reply.charAchDatas!.achDatas, row => row.AchId);
            foreach (var entry in entries)
                entry.iHave = states.GetValueOrDefault(entry.AchId)?.iHave ?? entry.iHave;
            ShowHero();
        },
    }.Send();

    /// <summary>The fewest for which a hero has a count.</summary>
    const int Episodes = 14;
}
