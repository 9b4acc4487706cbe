/*
 * Lists sample dialogs and a toast as shots, each of which creates its node and opens it with
 * localized text when its function runs.
 */
using Engine;

namespace Game;

public abstract class DialogShots : IShots
{
    public static IEnumerable<Shot> All =>
    [
        Opened<QzPp1Button>("one", dialog => dialog.Open(Text("msg_exitforce"), icon: -1, Text("all_ok"), actionyes: null)),
        Opened<QzPp1Button>("goods", dialog => dialog.Open(Text("msg_nodia"), Global.TYPE_DIA, Text("all_buydia"), actionyes: null)),
        Opened<QzPp2Button>("two", dialog => dialog.Open(Text("msg_quit"), icon: -1, Text("all_quit"), Text("all_cancel"), actionyes: null, actionno: null)),
        Opened<QzPp2Button>("longest", dialog => dialog.Open(Text("msg_codeaccount"), icon: -1, Text("all_continue"), Text("all_cancel"), actionyes: null, actionno: null)),
        Opened<PopupToast>("toast", toast => toast.ShowToast(Text("msg_network"), ftime: 5)),
    ];

    static string Text(string key) => LocalizationText.GetText(key);

    /// <summary>
    /// The constructors of these dialogs leave them inactive, so open has to run before the node is
    /// returned. A new one for each run keeps texts and actions from carrying over.
    /// </summary>
    static Shot Opened<T>(string name, Action<T> open) where T : Node, new() => new("dialogs/" + name, () =>
    {
        T dialog = new();
        open(dialog);
        return dialog;
    }, Width: 720, Height: 480);
}
