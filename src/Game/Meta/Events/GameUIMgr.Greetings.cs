namespace Game;

/// <summary>When something may open that nobody asked for.</summary>
public partial class GameUIMgr
{
    /// <summary>The player looks at a menu, at no page within it and at nothing over it, and nothing is on its way.</summary>
    internal bool IsFree => !IsBusy && !bMoveScene && !CoverMgr.IsCoverOn() && !CoverSceneMgr.Instance.IsCoverOn()
        && CurMenuPanel.Active && !IsPlayView && !IsOpenSubMenu() && !IsOpenParty() && !goPanelChat.Active && !IsDialogOpen && !IsPopupOpen;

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
