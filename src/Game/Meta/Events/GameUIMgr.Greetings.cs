namespace Game;

/// <summary>When something may open that nobody asked for.</summary>
public partial class GameUIMgr
{
    /// <summary>The player reads a question, waits for an answer, or sees who has come: even a story waits.</summary>
    internal bool IsTaken => IsDialogOpen || IsPriceOpen || CoverMgr.IsCoverOn() || IsOpenGacha();

    /// <summary>Nothing lies over what the player looks at, and nothing is on its way.</summary>
    internal bool IsFree => !IsBusy && !bMoveScene && !CoverSceneMgr.Instance.IsCoverOn()
        && !IsPlayView && !goPanelChat.Active && !IsTaken && !IsPopupOpen && !popupToast.Active;

    /// <summary>The player looks at a menu, not at a page beyond it such as the summons or the map.</summary>
    internal bool IsAtMenu => CurMenuPanel.Active && !IsOpenSubMenu() && !IsOpenParty();

    bool IsPopupOpen
    {
        get
        {
            for (var i = 0; i < Popups.Children.Count; i++)
                if (Popups.Children[i].Active)
                    return true;
            return false;
        }
    }
}
