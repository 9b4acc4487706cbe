namespace Game;

/// <summary>The waiting room: all heroes that the player owns, those in battle first.</summary>
public partial class CharMgr
{
    WaitingRoom waitingRoom = null!;

    /// <summary>The tab that is shown, named after the state of heroes: <c>CSTATE_Battle</c> for the party, <c>CSTATE_NONE</c> for the waiting room.</summary>
    int iCurTab = Global.CSTATE_Battle;

    /// <summary>
    /// Heroes have gone into battle or out of it since the list was sorted. Their cards stay in place while the list is open, or the player's next press
    /// would hit another one.
    /// </summary>
    bool isWaitUnsorted;

    /// <summary>The heroes of the list that pass the filter.</summary>
    internal IEnumerable<int> WaitList => waitingRoom.HeroIndexes;

    void BtnTabPressed(int charstate)
    {
        if (charstate == iCurTab || charstate is not (Global.CSTATE_Battle or Global.CSTATE_NONE))
            return;
        iCurTab = charstate;
        var isParty = charstate == Global.CSTATE_Battle;
        partyList.Active = isParty;
        waitingRoom.Active = !isParty;
        if (isParty)
        {
            waitingRoom.CloseMenu();
            ResetNew();
            MoveToFirst();
        }
        else
        {
            bReInitWait |= isWaitUnsorted;
            ReInitSimpleCharWait();
        }
        ForgetWayBack();
    }

    /// <summary>Forgets to which popups a closing page returns: the next page is opened from this screen, and returns to it.</summary>
    static void ForgetWayBack()
    {
        if (GameUIMgr.curMgr is { } screen)
            screen.bReturnCharBuy = screen.bReturnCharNew = screen.bReturnCharSel = screen.bReturnCharInfoPp = screen.bReturnMail = false;
    }

    public void BtnTabNonePressed()
    {
        if (!bLoading)
            GameUIMgr.curMgr?.OpenCharNone();
    }

    /// <summary>Opens the summons over the list. When they close, the list is there again.</summary>
    public void BtnNewCharPressed()
    {
        if (bLoading)
            return;
        Screen.OpenCharBuy();
        TabGachaDia();
    }

    /// <summary>Removes the marks of new heroes, as the player has seen them in the waiting room.</summary>
    void ResetNew()
    {
        if (iNewList.Count == 0)
            return;
        iNewList.Clear();
        SetReInitCharWait();
    }

    /// <summary>Marks the list as out of date, so that it is rebuilt when it is shown next.</summary>
    public void SetReInitCharWait() => bReInitWait = true;

    /// <summary>Rebuilds the list if it is out of date.</summary>
    public void ReInitCharWait()
    {
        if (!bReInitWait)
            return;
        bReInitWait = isWaitUnsorted = false;
        waitingRoom.IsFiltered = FilterMgr.SIsOn;
        waitingRoom.SetRows(DataMgr.iCharHaveList
            .Where(index => FilterMgr.SIsFilterShow(DataMgr.charDataList[index]))
            .Select(index => new rCharData(index, GetSortOrder(index)))
            .OrderBy(row => row.SortOrder));
    }

    /// <summary>
    /// Called each frame while the list is open, as mails and summons can open over it and bring heroes. Waits while a hero's page is open, whose arrows
    /// lead through the list.
    /// </summary>
    internal void UpdateOpenList()
    {
        if (bReInitWait && !IsPageOpen)
            ReInitCharWait();
    }

    /// <summary>Updates the cards of the list, or rebuilds it if it is out of date.</summary>
    public void ReInitSimpleCharWait()
    {
        if (bReInitWait)
            ReInitCharWait();
        else
            waitingRoom.UpdateCards();
    }
}
