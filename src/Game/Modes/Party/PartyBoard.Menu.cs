namespace Game;

/// <summary>The menu that a press opens on a hero of the list, and what his page asks when it was opened there.</summary>
sealed partial class PartyBoard
{
    int iCurCharMenu = -1, iSaveCharMenu = -1;

    public int GetPartyCharListIndex(int icharindex) => icharindex < 0 ? -1 : partyCharList.FindIndex(row => row.CharIndex == icharindex);

    /// <summary>1 for one of the party, 2 for one who could join, -1 for anybody else.</summary>
    public int GetCharBattleInfo(int icharindex) => partyCharList.Find(row => row.CharIndex == icharindex) switch
    {
        { bBattle: true } => 1,
        { CanFight: true } => 2,
        _ => -1,
    };

    /// <summary>The heroes before and after the one whose page is open, round and round.</summary>
    public int Step(int way)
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
            CloseOtherCharMenu();
        else
            SetCharMenu(index, true);
    }

    public void CloseOtherCharMenu() => CloseCharMenu(iCurCharMenu);

    void CloseCharMenu(int index)
    {
        if (index < 0 || index != iCurCharMenu)
            return;
        SetCharMenu(index, false);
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
        CloseCharMenu(index);
        info(partyCharList[index].CharIndex);
    }
}
