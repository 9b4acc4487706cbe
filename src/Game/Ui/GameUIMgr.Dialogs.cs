/*
 * Shows one-button messages and two-button questions from three pools of windows. Each public
 * method runs its steps through RunAsBusy, takes a free window of its pool and hands it the texts
 * and callbacks; both kinds of question go through Ask.
 */
namespace Game;

/// <summary>Messages and questions. When all windows of a kind are open, the next message is dropped.</summary>
public partial class GameUIMgr
{
    readonly DialogPool<QzPp1Button> arPopup1Button = new();
    /// <summary>
    /// Separate pools, so open questions of one kind don't use up the windows of the other.
    /// </summary>
    readonly DialogPool<QzPp2Button> arPopup2Button = new(), arPopup2ButtonSp = new();

    internal bool IsDialogOpen => arPopup1Button.TopWindow != null || arPopup2Button.TopWindow != null || arPopup2ButtonSp.TopWindow != null;

    /// <inheritdoc cref="SOpenPopup1Button"/>
    public void OpenPopup1Button(string message, int icon = -1, string? button = null, Action? action = null) => RunAsBusy(() =>
    {
        // A message already showing with the same action stops here, before it takes a second
        // window. Ask makes no such check.
        if (arPopup1Button.IsShowing(message, action))
            return;
        // Comes before the search for a free window, so it is called even if the message is then
        // dropped.
        EventSounds.PlayIfRefused();
        arPopup1Button.FreeWindow?.Open(message, icon, button ?? LocalizationText.GetText("all_ok"), action);
    });

    /// <inheritdoc cref="SOpenPopup2Button"/>
    public void OpenPopup2Button(
        string message, int icon = -1, string? yes = null, string? no = null, Action? onYes = null, Action? onNo = null, bool isLoss = false)
        => Ask(arPopup2Button, message, icon, yes, no, onYes, onNo, isLoss);

    /// <inheritdoc cref="SOpenPopup2ButtonSp"/>
    public void OpenPopup2ButtonSp(string message, int icon = -1, string? yes = null, string? no = null, Action? onYes = null, Action? onNo = null)
        => Ask(arPopup2ButtonSp, message, icon, yes, no, onYes, onNo);

    /// <summary>
    /// Null labels become the localized yes and no. Without a free window, ?. skips these lookups
    /// too, and neither callback is kept.
    /// </summary>
    static void Ask(DialogPool<QzPp2Button> pool, string message, int icon, string? yes, string? no, Action? onYes, Action? onNo, bool isLoss = false)
        => RunAsBusy(() => pool.FreeWindow?.Open(message, icon, yes ?? LocalizationText.GetText("all_yes"), no ?? LocalizationText.GetText("all_no"), onYes, onNo, isLoss));

    /// <summary>Closes all dialogs without running the actions of their buttons.</summary>
    void CloseAllDialogs()
    {
        arPopup1Button.CloseAll();
        arPopup2ButtonSp.CloseAll();
        arPopup2Button.CloseAll();
    }
}
