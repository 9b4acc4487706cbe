using System.Runtime.CompilerServices;
using Engine;

namespace Game;

/// <summary>What nearly every opening and closing line of the screen shares.</summary>
public partial class GameUIMgr
{
    /// <summary>Makes the place of a popup: <c>public Popup&lt;NewIconWindow> goPopupNewIcon => field ??= Place(() => new NewIconWindow(ClosePopupNewIcon));</c></summary>
    internal Popup<T> Place<T>(Func<T> build, [CallerMemberName] string name = "") where T : Node => Popups.Add(new Popup<T>(name, build));

    /// <summary>Something opens or closes right now, or the screen hasn't started.</summary>
    static bool IsBusy => i_Loading > 0;

    internal static void Framed(Action steps)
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

    /// <summary>Does nothing while another operation runs, not even a message.</summary>
    internal static void FramedUnlessBusy(Action steps)
    {
        if (!IsBusy)
            Framed(steps);
    }

    internal static void Show(Node popup) => Framed(() => popup.Active = true);

    internal static void Hide(Node popup, Action? then = null) => Framed(() =>
    {
        Leaving.Follow(popup);
        popup.Active = false;
        then?.Invoke();
    });
}
