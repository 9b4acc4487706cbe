using Engine;

namespace Game;

/// <summary>Opens dialogs with one button on the present screen, for code that runs in every scene.</summary>
public static class Dialogs
{
    /// <param name="message">A translated text.</param>
    /// <param name="button">Text of the button; "OK" when null.</param>
    /// <param name="action">Called when the button has closed the dialog.</param>
    public delegate void Opener(string message, string? button, Action? action);

    static (Component Scene, Opener Open)? registered;

    /// <summary>Registers the dialogs of a scene without the game screen. They are used until that scene is removed.</summary>
    public static void Register(Component scene, Opener open) => registered = (scene, open);

    /// <inheritdoc cref="Opener"/>
    public static void Show(string message, string? button = null, Action? action = null)
    {
        if (registered is { } dialogs && !dialogs.Scene.IsRemoved)
            dialogs.Open(message, button, action);
        else
            GameUIMgr.SOpenPopup1Button(message, button: button, action: action);
    }

    public static void ShowText(string key, Action? action = null) => Show(LocalizationText.GetText(key), action: action);

    /// <summary>Signs in with a provider in the browser. Meanwhile a dialog lets the player cancel.</summary>
    public static ServiceResult<Credential> AskProvider(string provider)
    {
        var answer = Services.SignIn.AskForCredential(provider);
        if (Services.SignIn.FormerProviders.Contains(provider))
            return answer; // needs no browser: the account was linked in an older version, which stored its key on this device
        var window = World.Root.Add(new WaitingDialog());
        window.Open(LocalizationText.GetText("signin_browser"), icon: Global.TYPE_NONE,
            LocalizationText.GetText("all_cancel"), Services.SignIn.StopAsking);
        return answer.Then(_ => window.Remove());
    }

    /// <summary>Handles the back key itself, as the covered screens below ignore it.</summary>
    sealed class WaitingDialog : QzPp1Button
    {
        protected override void OnFrame()
        {
            if (Active && Input.IsBack)
                BtnYesPressed(); // the only button, which cancels
        }
    }
}
