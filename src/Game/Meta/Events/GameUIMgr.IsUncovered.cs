namespace Game;

/// <summary>Whether the player is free for a window that opens by itself.</summary>
public partial class GameUIMgr
{
    /// <summary>True while the player reads a question, waits for a reply or sees a summon. Stories don't begin meanwhile either.</summary>
    internal bool MustNotBeInterrupted
        => IsDialogOpen || IsPriceOpen
            || CoverMgr.IsCoverOn() // a request blocks the input
            || IsOpenGacha();

    /// <summary>True when nothing covers the screen and nothing is about to open.</summary>
    internal bool IsUncovered
        => !IsBusy && !bMoveScene
            && !CoverSceneMgr.Instance.IsCoverOn() // hides the screen during a change of the scene
            && !IsSideFightOpen && !goPanelChat.Active && !MustNotBeInterrupted && !IsPopupOpen && !popupToast.Active;

    /// <summary>True when the player is in a main menu, not on a page that it leads to, such as the summons or the map.</summary>
    internal bool IsAtMenu => CurMenuPanel.Active && !IsOpenSubMenu() && !IsOpenParty();

    public bool IsPopupOpen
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
