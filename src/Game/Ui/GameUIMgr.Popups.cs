using Engine;

namespace Game;

/// <summary>Members that all popups of the screen share. Each group of popups has a file of its own.</summary>
public partial class GameUIMgr
{
    /// <summary>
    /// The places from which the open popups were opened. Closing a popup opens that place again. To close all at once, reset this first
    /// (<c>openedFrom = default</c>).
    /// </summary>
    struct Origins
    {
        public bool CharNew, Book, Mail, CharSel, BootySel, CharInfoPp, CharBuy, OpInfo, Settings;
    }

    Origins openedFrom;

    public ref bool bReturnCharNew => ref openedFrom.CharNew;
    public ref bool bReturnBook => ref openedFrom.Book;
    public ref bool bReturnMail => ref openedFrom.Mail;
    public ref bool bReturnCharSel => ref openedFrom.CharSel;
    public ref bool bReturnBootySel => ref openedFrom.BootySel;
    public ref bool bReturnCharInfoPp => ref openedFrom.CharInfoPp;
    public ref bool bReturnCharBuy => ref openedFrom.CharBuy;

    /// <summary>Whether the open popup was opened from the profile.</summary>
    ref bool bReturnOpInfo => ref openedFrom.OpInfo;

    static void Show(Node popup, Action then) => RunAsBusy(() =>
    {
        popup.Active = true;
        then();
    });

    /// <summary>Replaces a popup by another one.</summary>
    static void Swap(Node from, Node to) => Hide(from, then: () => to.Active = true);

    static void HideUnlessBusy(Popup popup, Action? then = null) => RunUnlessBusy(() => Hide(popup, then));

    static void ReopenIf(ref bool flag, Action open)
    {
        if (!flag)
            return;
        open();
        flag = false;
    }

    /// <summary>Turns the sounds of the battle on again, unless the home screen is open, or a mode in which no fight runs.</summary>
    internal void RestoreBattleSound()
    {
        var isMenuOpen = IsNotIndex() && CurMenuPanel.Active;
        if (IsSideFightOpen || isMenuOpen)
            SettingsMgr.SBattleSoundOn();
    }
}
