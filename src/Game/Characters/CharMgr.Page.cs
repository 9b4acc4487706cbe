using System.Collections;

namespace Game;

/// <summary>The hero's page: who may be looked at from where, and what can be done there.</summary>
public partial class CharMgr
{
    /// <summary>What the page counts of a hero and lets grow. Without anything it only shows what everybody of that name begins with.</summary>
    readonly record struct InfoView(bool Evo = false, bool Rein = false, bool Level = false, bool Abil = false, bool Equip = false, bool Soul = false);

    static readonly InfoView Own = new(Evo: true, Rein: true, Level: true, Abil: true, Equip: true, Soul: true);

    InfoView view;

    /// <summary>Somebody whom the summons announce: seen in full colour also by those who don't have the hero.</summary>
    bool isAnnounced;

    /// <summary>The hero is only shown: somebody from a shop, the book, a present.</summary>
    public bool bInfoShowOnly => view == default;

    static GameUIMgr Screen => GameUIMgr.curMgr!;
    static HeroPage Page => Screen.goPopupCharInfo.Window;
    static bool IsPageOpen => GameUIMgr.curMgr is { } screen && screen.IsOpenCharInfo();
    internal sCharData Who => DataMgr.charDataList![iCurChar];

    // Openings. Who calls them sets iInfoMode and iCurStat first.

    /// <summary>One of the player's own heroes, with all that makes one grow.</summary>
    public void BtnCharInfoPressedTypeA(int index) => OpenOwn(index, Own);

    /// <summary>One of the party of the special dungeon.</summary>
    public void BtnCharInfoPressedTypeD(int index) => OpenOwn(index, Own with { Rein = false, Level = false });

    /// <summary>One of a party against bosses or in the arena, where gear isn't changed.</summary>
    public void BtnCharInfoPressedTypeG(int index) => OpenOwn(index, Own with { Level = iCurStat == StatBsCh, Equip = false });

    /// <summary>Anybody: from goods, the book, rates, mails.</summary>
    public void BtnCharInfoLv1PpPressedTypeB(int index) => OpenAny(index);

    /// <summary>Somebody whom the summons announce; they open again when the page closes.</summary>
    public void BtnCharInfoLv1PpPressedTypeC(int index)
    {
        if (index < 0)
            return;
        ForgetOrigins();
        Screen.bReturnCharBuy = Screen.bPnCharBuy; // events announce heroes too
        OpenAny(index, isAnnounced: true);
    }

    /// <summary>Who has just been summoned.</summary>
    public void BtnCharInfoLv1PpPressedTypeE(int index) => OpenAny(index);

    void BtnCharInfoLv1PpPressed(int index)
    {
        iCurStat = StatBase;
        BtnCharInfoLv1PpPressedTypeB(index);
    }

    void BtnCharInfoLv1PickupPressed(int index)
    {
        iCurStat = StatBase;
        BtnCharInfoLv1PpPressedTypeC(index);
    }

    /// <summary>From a row of the party.</summary>
    public void BtnCharInfoPressed(int row) => OpenFrom(InfoBattle, charBattleList[row].Index);

    /// <summary>From a card of the waiting room.</summary>
    public void BtnCharInfoPressedAt(int index) => OpenFrom(InfoWait, index);

    /// <summary>The lesson opens a row of the party, the first when there is no such row.</summary>
    public void CharInfoForce(int row) => OpenFrom(InfoNone, charBattleList[row >= 0 && row < charBattleList.Count ? row : 0].Index);

    void OpenFrom(int mode, int index)
    {
        (iInfoMode, iCurStat) = (mode, StatStage);
        BtnCharInfoPressedTypeA(index);
    }

    void OpenOwn(int index, InfoView view)
    {
        if (!IsOwned(index))
            return;
        ForgetOrigins();
        Open(index, index, view);
    }

    void OpenAny(int index, bool isAnnounced = false)
    {
        if (index >= 0)
            Open(index, iCurChar, default, isAnnounced);
    }

    void Open(int index, int before, InfoView view, bool isAnnounced = false)
    {
        (iCurCharBef, this.view, this.isAnnounced, iCurSkill) = (before, view, isAnnounced, 0);
        TurnTo(index);
        Screen.OpenPopupCharInfo();
        Page.IsBare = false;
        Page.Choose(HeroPage.StatsTab);
        Page.Stats.Chosen = iCurStat;
        ShowChar();
    }

    /// <summary>What was chosen for one hero doesn't count for the next.</summary>
    void TurnTo(int index) => (iCurChar, iSoulConvert) = (index, 0);

    // What the page shows

    /// <summary>All of the hero, after an opening and after each growth.</summary>
    void ShowChar()
    {
        if (iCurChar < 0 || !IsPageOpen)
            return;
        SetCharInfoPp();
        ShowTab();
    }

    void SetCharInfoPp()
    {
        var who = Who;
        // At whom one only looks has the grade's stars; the level is told of those whom the player has, but not where a summons shows what they begin with.
        var (level, rein) = bInfoShowOnly ? who.Level >= 1 && !isAnnounced && iInfoMode != InfoNew ? (who.Level, who.ReinStep) : (1, 0)
            : (!view.Level ? 1 : iCurStat == StatBsCh ? DataMgr.constData.ar_CharMaxLevel[who.CurStar] : who.Level, view.Rein ? who.ReinStep : 0);
        Page.Show(who, level, rein, view.Evo ? who.CurStar : who.BaseStar);
        Page.ShowWays(IsInParty(), bInfoShowOnly ? who.Level >= 1 : null);
        Page.IsGrey = bInfoShowOnly && who.Level < 1 && !isAnnounced;
        Page.CanBrowse = iInfoMode is InfoSpDg or InfoParty || Listed.Contains(iCurChar);
        Page.HasTrophy = IsAchGetAvail(iCurChar);
        Page.Mark(HeroPage.KindlingTab, IsAvailReinUp());
        Page.Mark(HeroPage.AbilitiesTab, IsAvailAbil());
        Page.Mark(HeroPage.GearTab, view.Equip && HasBetterGear());
        Page.Mark(HeroPage.StarsTab, IsAvailEvo() || IsAvailSoul());
    }

    /// <summary>The open tab.</summary>
    public void ShowTab() => Tabs[Page.Chosen]();

    /// <summary>By the numbers of <see cref="HeroPage"/>.</summary>
    Action[] Tabs => field ??= [SetCharStat, SetCharRein, SetCharSkillPp, SetCharAbil, SetCharEquip, SetCharStars];

    /// <summary>Whether the hero stands in the party that led here; nothing where there is none.</summary>
    bool? IsInParty() => bInfoShowOnly ? null : iInfoMode switch
    {
        InfoSpDg => InOut(SpDgMgr.SGetCharBattleInfo(iCurChar)),
        InfoParty => InOut(PartyMgr.SGetCharBattleInfo(iCurChar)),
        _ => Who.CharState == Global.CSTATE_Battle,
    };

    static bool? InOut(int info) => info switch { 1 => true, 2 => false, _ => null };

    /// <summary>Into the party or out of it.</summary>
    public void BtnMovePressed()
    {
        if (iInfoMode == InfoSpDg)
            SpDgMgr.SBtnSpCharPressed(SpDgMgr.SGetPartyCharListIndex(iCurChar));
        else if (iInfoMode == InfoParty)
            PartyMgr.SBtnPartyCharPressed(PartyMgr.SGetPartyCharListIndex(iCurChar));
        else if (Who.CharState == Global.CSTATE_Battle)
            BtnSetNonePressedAt(iCurChar);
        else
            BtnSetBattlePressedAt(iCurChar);
        ShowChar();
    }

    // Trophies

    bool IsAchGetAvail(int index) => !bInfoShowOnly && CharAchMgr.SIsAchGetAvail(index);

    /// <summary>The trophies of a hero have changed.</summary>
    public void ReInitCharAchBadge(int charindex)
    {
        if (IsPageOpen && charindex == iCurChar)
            Page.HasTrophy = IsAchGetAvail(charindex);
    }

    /// <summary>The page shows this hero, with a trophy to claim.</summary>
    public bool IsCharAchGetAvail(int charindex) => IsPageOpen && charindex == iCurChar && Page.HasTrophy;

    // The neighbours in the list that led here

    public void PrevCharInfoPp() => Browse(-1);
    public void NextCharInfoPp() => Browse(1);

    void Browse(int way)
    {
        var next = iInfoMode switch
        {
            InfoSpDg => way < 0 ? SpDgMgr.SGetPrevCharID() : SpDgMgr.SGetNextCharID(),
            InfoParty => way < 0 ? PartyMgr.SGetPrevCharID() : PartyMgr.SGetNextCharID(),
            _ => Beside(way),
        };
        if (next >= 0)
            Run(ShowCharInfoPp(next));
    }

    IEnumerable<int> Listed => iInfoMode switch
    {
        InfoBattle => charBattleList.Select(item => item.Index),
        InfoWait => WaitList,
        InfoBook => DataMgr.arICharIDBookSort.Select(DataMgr.CharIDToIndex).Where(DataMgr.IsVisibleBook),
        _ => [],
    };

    /// <summary>Round and round; -1 when the hero shown isn't in the list any more.</summary>
    int Beside(int way)
    {
        int[] list = [.. Listed];
        var place = Array.IndexOf(list, iCurChar);
        return place < 0 ? -1 : list[(place + way + list.Length) % list.Length];
    }

    /// <summary>A large figure may have to be read: what is seen meanwhile fades.</summary>
    IEnumerator ShowCharInfoPp(int index)
    {
        Page.Tip.CloseTooltip();
        Page.Veil.Play();
        yield return null;
        if (!IsPageOpen)
            yield break;
        TurnTo(index);
        ShowChar();
    }

    // Closing

    void CloseCharInfoPp()
    {
        if (!Screen.IsOpenPopupCharNew())
            iCurChar = -1;
        iInfoMode = InfoNone;
        if (iCurCharBef >= 0)
            iCurChar = iCurCharBef;
        ReInitSimpleCharWait();
    }
}
