namespace Game;

/// <summary>Everybody who can join, the party first, and the menu that a press opens on one of them.</summary>
public partial class PartyMgr
{
    readonly List<rCharPartyData> partyCharList = [];
    int iCurCharMenu = -1, iSaveCharMenu = -1;

    /// <summary>A hero came or rose since the list was made.</summary>
    bool bRefreshParty;

    // For the page of a hero, when it was opened here. Heroes go by their place in the table of characters.

    public static void SBtnPartyCharPressed(int index) => curMgr?.BtnPartyCharPressed(index);
    public static int SGetPartyCharListIndex(int icharindex) => curMgr?.GetPartyCharListIndex(icharindex) ?? -1;

    /// <summary>1 for one of the party, 2 for one who could join, -1 for anybody else.</summary>
    public static int SGetCharBattleInfo(int icharindex)
        => curMgr?.partyCharList.Find(row => row.CharIndex == icharindex) is { } row ? row.bBattle ? 1 : 2 : -1;

    public static int SGetPrevCharID() => curMgr?.Step(-1) ?? -1;
    public static int SGetNextCharID() => curMgr?.Step(1) ?? -1;

    RosterMoves RowMoves => field ??= new(OpenCharMenu, BtnCharInfoPressed, BtnPartyCharPressed);

    public void AddPartyChar(int icharindex) => bRefreshParty = true;
    public void ChangePartyStar(int icharindex) => bRefreshParty = true;
    public void ChangePartyRein(int icharindex) => bRefreshParty = true;

    void ShowRoster()
    {
        (bRefreshParty, iCurCharMenu) = (false, -1);
        partyCharList.Clear();
        for (var index = 0; index < DataMgr.charDataList!.Length; index++)
            if (DataMgr.charDataList[index] is { Level: > 0 } hero)
                partyCharList.Add(new(index, hero.Name, hero.AType, hero.PType, hero.Path, hero.CurStar, hero.BaseStar, hero.ReinStep, arIPartyID.Contains(hero.ID)));
        partyCharList.Sort((one, other) => one.SortOrder.CompareTo(other.SortOrder));
        View.Heroes.Show(partyCharList);
    }

    int GetPartyCharListIndex(int icharindex) => partyCharList.FindIndex(row => row.CharIndex == icharindex);

    /// <summary>The heroes before and after the one whose page is open, round and round.</summary>
    int Step(int way)
    {
        if (iSaveCharMenu < 0 || partyCharList.Count == 0)
            return -1;
        iSaveCharMenu = (iSaveCharMenu + way + partyCharList.Count) % partyCharList.Count;
        return partyCharList[iSaveCharMenu].CharIndex;
    }

    /// <summary>While a menu is open, any press only closes it.</summary>
    void OpenCharMenu(int index)
    {
        if (iCurCharMenu >= 0)
            CloseCharMenu(iCurCharMenu);
        else
            SetCharMenu(index, true);
    }

    void CloseCharMenu(int index)
    {
        if (index != iCurCharMenu)
            return;
        SetCharMenu(index, false);
        iSaveCharMenu = index;
    }

    void SetCharMenu(int index, bool isOpen)
    {
        iCurCharMenu = isOpen ? index : -1;
        partyCharList[index].OpenCloseMenu(isOpen);
        View.Heroes.Renew(index);
    }

    void BtnCharInfoPressed(int index)
    {
        CloseCharMenu(index);
        CharMgr.SBtnCharInfoPressedTypeG(partyCharList[index].CharIndex, CharMgr.InfoParty, iMode == MODE_PVP ? CharMgr.StatPvp : CharMgr.StatBsCh);
    }
}
