namespace Game;

/// <summary>The menu that a press on a hero of the list opens, and what the hero's page needs if it was opened from there.</summary>
sealed partial class PartyBoard
{
    /// <summary>The row whose menu is open; -1 for none.</summary>
    int iCurCharMenu = -1;

    /// <summary>The row from which the arrows of a hero's page go on; -1 for none. Each menu sets it when it closes, as the page opens from there.</summary>
    int iSaveCharMenu = -1;

    public int GetPartyCharListIndex(int icharindex) => icharindex < 0 ? -1 : partyCharList.FindIndex(row => row.CharIndex == icharindex);

    /// <summary>1 for a hero of the party, 2 for one who could join it, -1 for any other.</summary>
    public int GetCharBattleInfo(int icharindex) => partyCharList.Find(row => row.CharIndex == icharindex) switch
    {
        { bBattle: true } => 1,
        { CanFight: true } => 2,
        _ => -1,
    };

    /// <summary>
    /// Goes on from the hero whose page is open to the next one (1) or the previous one (-1), and returns his index in the table. Starts over at the ends of
    /// the list.
    /// </summary>
    public int NextHero(int direction)
    {
        if (iSaveCharMenu < 0 || partyCharList.Count == 0)
            return -1;
        iSaveCharMenu = (iSaveCharMenu + direction + partyCharList.Count) % partyCharList.Count;
        return partyCharList[iSaveCharMenu].CharIndex;
    }

    /// <summary>Opens the menu of a hero. If one is open already, the press only closes that.</summary>
    void OpenCharMenu(int index)
    {
        if (iCurCharMenu >= 0)
            CloseOtherCharMenu();
        else
            SetCharMenu(index, isOpen: true);
    }

    /// <summary>Closes the menu that is open, if any.</summary>
    public void CloseOtherCharMenu() => CloseCharMenu(iCurCharMenu);

    void CloseCharMenu(int index)
    {
        if (index < 0 || index != iCurCharMenu)
            return;
        SetCharMenu(index, isOpen: false);
        iSaveCharMenu = index;
    }

    void SetCharMenu(int index, bool isOpen)
    {
        iCurCharMenu = isOpen ? index : -1;
        partyCharList[index].OpenCloseMenu(isOpen);
        view().Heroes.Renew(index);
    }

    void BtnCharInfoPressed(int index)
    {
        CloseCharMenu(index); // also notes the row for the arrows of the page
        openPage(partyCharList[index].CharIndex);
    }
}
