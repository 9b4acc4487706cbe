using Engine;

namespace Game;

/// <summary>The small dialogs, to look at.</summary>
public abstract class DialogShots : IShots
{
    public static IEnumerable<Shot> All =>
    [
        Opened<QzPp1Button>("one", dialog => dialog.Open("The network is away. The lamps stay lit until it is back.", -1, "OK", null)),
        Opened<QzPp1Button>("goods", dialog => dialog.Open("You need more diamonds.", Global.TYPE_DIA, "To the shop", null)),
        Opened<QzPp2Button>("two", dialog => dialog.Open("Quit the game?", -1, "Quit", "Cancel", null, null)),
        Opened<PopupToast>("toast", toast => toast.ShowToast("Welcome back. The harbour kept your place.", 5)),
    ];

    static Shot Opened<T>(string name, Action<T> open) where T : Node, new() => new("dialogs/" + name, () =>
    {
        T dialog = new();
        open(dialog);
        return dialog;
    }, 720, 480);
}
