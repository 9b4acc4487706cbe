namespace Game;

/// <summary>The waiting room: all heroes that the player owns, those in battle first.</summary>
public partial class CharMgr
{
    WaitingRoom waitingRoom = null!;

    /// <summary>The tab shown: 1 for the party, 0 for the waiting room.</summary>
    int iCurTab = 1;

    /// <summary>Somebody went to battle or to rest. His card stays where it is as long as the list is open: the next press is on its way to another.</summary>
    bool isWaitUnsorted;

    /// <summary>The heroes of the list, as the filter lets them through.</summary>
    internal IEnumerable<int> WaitList => waitingRoom.Heroes;

    void BtnTabPressed(int charstate)
    {
        if (charstate == iCurTab || charstate is not (0 or 1))
            return;
        iCurTab = charstate;
        (partyList.Active, waitingRoom.Active) = (charstate == 1, charstate == 0);
        if (charstate == 1)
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
        ForgetOrigins();
    }

    /// <summary>What is opened from here leads back here.</summary>
    static void ForgetOrigins()
    {
        if (GameUIMgr.curMgr is { } screen)
            screen.bReturnCharBuy = screen.bReturnCharNew = screen.bReturnCharSel = screen.bReturnCharInfoPp = screen.bReturnMail = false;
    }

    public void BtnTabNonePressed()
    {
        if (!bLoading)
            GameUIMgr.curMgr?.OpenCharNone();
    }

    /// <summary>The summons lie over the list that is open, and lead back to it.</summary>
    public void BtnNewCharPressed()
    {
        if (bLoading)
            return;
        Screen.OpenCharBuy();
        TabGachaDia();
    }

    /// <summary>Who looks at the party has seen who is new.</summary>
    void ResetNew()
    {
        if (iNewList.Count == 0)
            return;
        iNewList.Clear();
        SetReInitCharWait();
    }

    public void SetReInitCharWait() => bReInitWait = true;

    /// <summary>Builds the list anew when it is out of date. Sorting some dozens of heroes takes less than handing them to another thread.</summary>
    public void ReInitCharWait()
    {
        if (!bReInitWait)
            return;
        bReInitWait = isWaitUnsorted = false;
        waitingRoom.IsFiltered = FilterMgr.SIsOn;
        waitingRoom.SetRows(DataMgr.iCharHaveList!
            .Where(index => FilterMgr.SIsFilterShow(DataMgr.charDataList![index]))
            .Select(index => new rCharData(index, GetSortOrder(index)))
            .OrderBy(row => row.SortOrder));
    }

    /// <summary>Heroes also come by mail and summons, over the open list. While a hero's page is open, its arrows lead through the list as it was.</summary>
    internal void FollowCharWait()
    {
        if (bReInitWait && !IsPageOpen)
            ReInitCharWait();
    }

    /// <summary>Something about a hero in the list may have changed.</summary>
    public void ReInitSimpleCharWait()
    {
        if (bReInitWait)
            ReInitCharWait();
        else
            waitingRoom.Renew();
    }
}
