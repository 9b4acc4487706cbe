using System.Collections;

namespace Game;

/// <summary>The hero's page: how it opens, what it shows, and how it changes to other heroes.</summary>
public partial class CharMgr
{
    /// <summary>
    /// Values of the player's own hero that the page shows and lets him change: stars (<c>Evo</c>), kindling steps (<c>Rein</c>), level, abilities, gear and souls.
    /// Without any of them it shows the hero as he is when a player gets him.
    /// </summary>
    readonly record struct InfoView(
        bool ShowsEvo = false, bool ShowsRein = false, bool ShowsLevel = false, bool ShowsAbil = false, bool CanChangeGear = false, bool ShowsSoul = false);

    static readonly InfoView OwnHero = new(ShowsEvo: true, ShowsRein: true, ShowsLevel: true, ShowsAbil: true, CanChangeGear: true, ShowsSoul: true);

    InfoView view;

    /// <summary>The summons or an event announce the hero. He is shown in full colour even if the player doesn't have him.</summary>
    bool isAnnounced;

    /// <summary>Whether the hero is only shown: from a shop, the book or a mail.</summary>
    public bool bInfoShowOnly => view == default;

    /// <summary>The game screen, for code that runs only while it is open. A reply can arrive later, so it uses <c>GameUIMgr.curMgr?</c>.</summary>
    static GameUIMgr Screen => GameUIMgr.curMgr!;
    static HeroPage Page => Screen.goPopupCharInfo.Window;
    static bool IsPageOpen => GameUIMgr.curMgr is { } screen && screen.IsOpenCharInfo();
    internal sCharData CurChar => DataMgr.charDataList[iCurChar];

    /// <summary>
    /// Level, kindling steps and stars that count where the page was opened. The level is 1 where levels don't count, as in the arena and the special
    /// dungeon. In the boss challenge all heroes have their highest level.
    /// </summary>
    int EffectiveLevel => !view.ShowsLevel ? 1
        : iCurStat == StatBsCh ? DataMgr.constData.ar_CharMaxLevel[CurChar.CurStar]
        : CurChar.Level;
    int EffectiveRein => view.ShowsRein ? CurChar.ReinStep : 0;
    int EffectiveStars => view.ShowsEvo ? CurChar.CurStar : CurChar.BaseStar;

    // Opening the page. Callers set iInfoMode and iCurStat first. "Lv1" in a name means that the hero is only shown.

    /// <summary>Opens the page of an owned hero with all that makes him grow.</summary>
    public void BtnCharInfoPressedTypeA(int index) => OpenOwn(index, OwnHero);

    /// <summary>Opens the page of an owned hero from the party of the special dungeon, where levels and kindling don't count.</summary>
    public void BtnCharInfoPressedTypeD(int index) => OpenOwn(index, OwnHero with { ShowsRein = false, ShowsLevel = false });

    /// <summary>
    /// Opens the page of an owned hero from a party for the boss challenge or the arena. Gear can't be changed there, and levels don't count in the arena.
    /// </summary>
    public void BtnCharInfoPressedTypeG(int index) => OpenOwn(index, OwnHero with { ShowsLevel = iCurStat == StatBsCh, CanChangeGear = false });

    /// <summary>Opens the page of any hero, who is only shown, such as from the book or a mail. Keeps the caller's way back (<c>bReturn...</c>).</summary>
    public void BtnCharInfoLv1PpPressedTypeB(int index) => OpenAny(index);

    /// <summary>Opens the page of a hero that the summons or an event announce.</summary>
    public void BtnCharInfoLv1PpPressedTypeC(int index)
    {
        if (index < 0)
            return;
        ForgetWayBack();
        OpenAny(index, isAnnounced: true);
    }

    /// <summary>Opens the page of the hero who was just summoned. Keeps the way back to his reveal.</summary>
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

    /// <summary>Opens the page from a row of the party.</summary>
    public void BtnCharInfoPressed(int row) => OpenFromRoster(InfoBattle, charBattleList[row].Index);

    /// <summary>Opens the page from a card of the waiting room.</summary>
    public void BtnCharInfoPressedAt(int index) => OpenFromRoster(InfoWait, index);

    /// <summary>
    /// For the tutorial: opens the page from a row of the party, or from the first one if that row doesn't exist. It has no arrows to other heroes.
    /// </summary>
    public void CharInfoForce(int row) => OpenFromRoster(InfoNone, charBattleList[ExistingRow(row)].Index);

    void OpenFromRoster(int infomode, int index)
    {
        iInfoMode = infomode;
        iCurStat = StatStage;
        BtnCharInfoPressedTypeA(index);
    }

    void OpenOwn(int index, InfoView view)
    {
        if (!IsOwned(index))
            return;
        ForgetWayBack();
        Open(index, returnTo: index, view); // he stays the current hero
    }

    void OpenAny(int index, bool isAnnounced = false)
    {
        if (index >= 0)
            Open(index, returnTo: iCurChar, view: default, isAnnounced);
    }

    /// <param name="returnTo">The hero who is the current one again when the page closes; -1 for none.</param>
    void Open(int index, int returnTo, InfoView view, bool isAnnounced = false)
    {
        iCurCharBef = returnTo;
        this.view = view;
        this.isAnnounced = isAnnounced;
        iCurSkill = 0;
        heroesAtOpening = [.. HeroesOfList];
        TurnTo(index);
        DataMgr.Instance.ReadInfo(CurChar.Path);
        Screen.OpenPopupCharInfo();
        Page.ShowsOnlyHero = false;
        Page.Choose(HeroPage.StatsTab);
        Page.Stats.ChosenMode = iCurStat;
        ShowChar();
    }

    /// <summary>Changes to another hero. The number of copies that was chosen for the previous one is reset.</summary>
    void TurnTo(int index)
    {
        iCurChar = index;
        iSoulConvert = 0;
    }

    // Content of the page

    /// <summary>Updates the whole page, after it was opened and after each growth of the hero.</summary>
    void ShowChar()
    {
        if (iCurChar < 0 || !IsPageOpen)
            return;
        SetCharInfoPp();
        ShowTab();
    }

    void SetCharInfoPp()
    {
        var character = CurChar;
        var isOwned = character.Level >= 1;
        var isShownAsNew = isAnnounced || iInfoMode == InfoNew;
        // The book, mails and shops show an owned hero with the level and the steps that he has now, but with the stars of his grade.
        var showsOwnLevel = bInfoShowOnly && isOwned && !isShownAsNew;
        var level = showsOwnLevel ? character.Level : EffectiveLevel;
        var rein = showsOwnLevel ? character.ReinStep : EffectiveRein;
        Page.Show(character, level, rein, EffectiveStars);
        Page.ShowPartyButtons(IsInParty(), isOwned, showsWhetherOwned: bInfoShowOnly);
        Page.IsGrey = bInfoShowOnly && !isOwned && !isAnnounced;
        var isInListOfMode = iInfoMode is InfoSpDg or InfoParty; // special dungeon, arena and boss challenge have lists of their own
        Page.CanBrowse = isInListOfMode || HeroesOfList.Contains(iCurChar);
        Page.HasTrophy = IsAchGetAvail(iCurChar);
        Page.Mark(HeroPage.KindlingTab, IsAvailReinUp());
        Page.Mark(HeroPage.AbilitiesTab, IsAvailAbil());
        Page.Mark(HeroPage.GearTab, view.CanChangeGear && HasBetterGear());
        Page.Mark(HeroPage.StarsTab, IsAvailEvo() || IsAvailSoul());
    }

    public void ShowTab() => Tabs[Page.ChosenTab]();

    /// <summary>Methods that update the tabs, in the order of the constants of <see cref="HeroPage"/>.</summary>
    Action[] Tabs => field ??= [SetCharStat, SetCharRein, SetCharSkillPp, SetCharAbil, SetCharEquip, SetCharStars];

    /// <summary>Whether the hero is in the party from which the page was opened; null without a party.</summary>
    bool? IsInParty()
    {
        if (bInfoShowOnly)
            return null;
        return iInfoMode switch
        {
            InfoSpDg => IsMember(SpDgMgr.SGetCharBattleInfo(iCurChar)),
            InfoParty => IsMember(PartyMgr.SGetCharBattleInfo(iCurChar)),
            _ => CurChar.CharState == Global.CSTATE_Battle,
        };
    }

    /// <param name="info">1 for a hero of the party, 2 for one who could join it.</param>
    static bool? IsMember(int info) => info switch { 1 => true, 2 => false, _ => null };

    /// <summary>Adds the hero to the party from which the page was opened, or removes him from it.</summary>
    public void BtnMovePressed()
    {
        if (iInfoMode == InfoSpDg)
            SpDgMgr.SBtnSpCharPressed(SpDgMgr.SGetPartyCharListIndex(iCurChar));
        else if (iInfoMode == InfoParty)
            PartyMgr.SBtnPartyCharPressed(PartyMgr.SGetPartyCharListIndex(iCurChar));
        else if (CurChar.CharState == Global.CSTATE_Battle)
            BtnSetNonePressedAt(iCurChar);
        else
            BtnSetBattlePressedAt(iCurChar);
        ShowChar();
    }

    // Trophies

    bool IsAchGetAvail(int index) => !bInfoShowOnly && CharAchMgr.SIsAchGetAvail(index);

    /// <summary>Updates the mark on the trophies of a hero after they have changed.</summary>
    public void ReInitCharAchBadge(int charindex)
    {
        if (IsPageOpen && charindex == iCurChar)
            Page.HasTrophy = IsAchGetAvail(charindex);
    }

    /// <summary>Whether the page shows this hero with a trophy to claim. Nothing calls it at the moment.</summary>
    public bool IsCharAchGetAvail(int charindex) => IsPageOpen && charindex == iCurChar && Page.HasTrophy;

    // Arrows to other heroes of the list from which the page was opened

    /// <summary>The list as it was when the page opened. Heroes who grow change places in it, and the arrows would lead back to the same ones.</summary>
    int[] heroesAtOpening = [];

    public void PrevCharInfoPp() => Browse(step: -1);
    public void NextCharInfoPp() => Browse(step: 1);

    void Browse(int step)
    {
        // Parties of other modes keep their own place in their lists: these calls move it by one, and return the index of the hero there.
        var next = iInfoMode switch
        {
            InfoSpDg => step < 0 ? SpDgMgr.SGetPrevCharID() : SpDgMgr.SGetNextCharID(),
            InfoParty => step < 0 ? PartyMgr.SGetPrevCharID() : PartyMgr.SGetNextCharID(),
            _ => NextInList(step),
        };
        if (next >= 0)
            Run(ShowCharInfoPp(next));
    }

    IEnumerable<int> HeroesOfList => iInfoMode switch
    {
        InfoBattle => charBattleList.Select(item => item.Index),
        InfoWait => WaitList,
        InfoBook => DataMgr.arICharIDBookSort.Select(DataMgr.CharIDToIndex).Where(DataMgr.IsVisibleBook),
        _ => [],
    };

    /// <summary>The hero before or after the one that is shown, starting over at the ends of the list. -1 if that one isn't in the list any more.</summary>
    int NextInList(int step)
    {
        int[] list = [.. heroesAtOpening.Intersect(HeroesOfList)];
        var place = Array.IndexOf(list, iCurChar);
        return place < 0 ? -1 : list[(place + step + list.Length) % list.Length];
    }

    /// <summary>Shows another hero. The page of the last one fades out over his.</summary>
    IEnumerator ShowCharInfoPp(int index)
    {
        Page.RoleTip.CloseTooltip();
        yield return null;
        if (!IsPageOpen)
            yield break;
        FadingPopup.FadeOut(Screen.goPopupCharInfo);
        TurnTo(index);
        ShowChar();
    }

    // Closing

    void CloseCharInfoPp()
    {
        if (iCurCharBef >= 0)
            iCurChar = iCurCharBef;
        else if (!Screen.IsOpenPopupCharNew()) // he stays the current hero if the player returns to his reveal
            iCurChar = -1;
        iInfoMode = InfoNone;
        ReInitSimpleCharWait();
    }
}
