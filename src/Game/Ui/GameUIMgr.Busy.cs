using System.Runtime.CompilerServices;
using Engine;

namespace Game;

/// <summary>The steps that nearly all openings and closings of the screen have in common.</summary>
public partial class GameUIMgr
{
    /// <summary>Adds a popup to the screen: <c>public Popup&lt;MailWindow> goPopupMail => field ??= MakePopup(() => new MailWindow(ClosePopupMail));</c></summary>
    /// <param name="build">Creates its window when that is first needed.</param>
    /// <param name="closing">How it behaves when several close at once.</param>
    /// <param name="back">Action of the back key. By default that of the close mark.</param>
    /// <param name="closedWithAll">Runs when it was hidden together with all others.</param>
    /// <param name="name">The name of the property.</param>
    internal Popup<T> MakePopup<T>(Func<T> build, Closing closing = Closing.Usual, Action? back = null, Action? closedWithAll = null, [CallerMemberName] string name = "") where T : Node
        => Popups.Add(new Popup<T>(name, build) { Closing = closing, OnBack = back, OnClosedWithAll = closedWithAll });

    /// <summary>Whether something opens or closes right now, or the screen hasn't started.</summary>
    static bool IsBusy => i_Loading > 0;

    /// <summary>
    /// Runs steps that open or close something, and marks the screen as busy meanwhile. So a <see cref="RunUnlessBusy"/> that one of them calls does
    /// nothing.
    /// </summary>
    internal static void RunAsBusy(Action steps)
    {
        i_Loading++;
        try
        {
            steps();
        }
        finally
        {
            i_Loading--;
        }
    }

    /// <summary>Runs the steps, unless others are running. Then nothing happens, not even a message.</summary>
    internal static void RunUnlessBusy(Action steps)
    {
        if (!IsBusy)
            RunAsBusy(steps);
    }

    internal static void Show(Node popup) => RunAsBusy(() => popup.Active = true);

    /// <summary>Closes a popup, whose picture fades out. Popups that are closed by <c>Active = false</c> disappear at once.</summary>
    internal static void Hide(Node popup, Action? then = null) => RunAsBusy(() =>
    {
        FadingPopup.FadeOut(popup);
        popup.Active = false;
        then?.Invoke();
    });
}
