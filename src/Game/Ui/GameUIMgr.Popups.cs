using Engine;

namespace Game;

/// <summary>What all popups of the screen share. Each group has a file of its own.</summary>
public partial class GameUIMgr
{
    /// <summary>What the open popups were opened from: closing one opens that again. Who closes all forgets it first (<c>from = default</c>).</summary>
    struct Origins
    {
        public bool CharNew, Book, Mail, CharSel, BootySel, CharInfoPp, CharBuy, OpInfo, Settings;
    }

    Origins from;

    public ref bool bReturnCharNew => ref from.CharNew;
    public ref bool bReturnBook => ref from.Book;
    public ref bool bReturnMail => ref from.Mail;
    public ref bool bReturnCharSel => ref from.CharSel;
    public ref bool bReturnBootySel => ref from.BootySel;
    public ref bool bReturnCharInfoPp => ref from.CharInfoPp;
    public ref bool bReturnCharBuy => ref from.CharBuy;

    /// <summary>The open popup was reached from the profile.</summary>
    ref bool bReturnOpInfo => ref from.OpInfo;

    static void Show(Node popup, Action then) => Framed(() =>
    {
        popup.Active = true;
        then();
    });

    /// <summary>Opens one popup in the place of another.</summary>
    static void Swap(Node from, Node to) => Framed(() =>
    {
        from.Active = false;
        to.Active = true;
    });

    /// <summary>Not while something else opens or closes.</summary>
    static void HideUnlessBusy(Popup popup, Action? then = null) => FramedUnlessBusy(() => Hide(popup, then));

    /// <summary>Opens what a popup was opened from, and forgets it.</summary>
    static void Return(ref bool flag, Action open)
    {
        if (!flag)
            return;
        open();
        flag = false;
    }

    /// <summary>The home screen and the modes' own views are quiet; everywhere else the battle is heard again.</summary>
    internal void BattleSoundBack()
    {
        if (IsPlayView || IsNotIndex() && CurMenuPanel.Active)
            SettingsMgr.SBattleSoundOn();
    }
}
