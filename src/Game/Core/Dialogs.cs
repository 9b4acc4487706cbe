using Engine;

namespace Game;

/// <summary>Dialogs with one button, on whatever screen is open: for what runs in every scene.</summary>
public static class Dialogs
{
    /// <param name="message">Shown as it stands.</param>
    /// <param name="button">"OK" when missing.</param>
    /// <param name="action">Runs when the button has closed the dialog.</param>
    public delegate void Opener(string message, string? button, Action? action);

    static (Component Screen, Opener Open)? own;

    /// <summary>A scene without the game screen shows dialogs in its own way, as long as it is there.</summary>
    public static void OpenOn(Component screen, Opener open) => own = (screen, open);

    /// <inheritdoc cref="Opener"/>
    public static void Show(string message, string? button = null, Action? action = null)
    {
        if (own is { Screen.IsRemoved: false, Open: var open })
            open(message, button, action);
        else
            GameUIMgr.SOpenPopup1Button(message, -1, button, action);
    }

    /// <summary>The same with a text that is looked up by its key.</summary>
    public static void Tell(string key, Action? action = null) => Show(LocalizationText.GetText(key), null, action);

    /// <summary>Signing in with a provider goes on in the browser; meanwhile the player can call it off here.</summary>
    public static Answer<Credential> AskProvider(string provider)
    {
        var answer = Services.SignIn.AskProvider(provider);
        if (Services.SignIn.Named.Contains(provider))
            return answer;
        var window = World.Root.Add(new Waiting());
        window.Open(LocalizationText.GetText("signin_browser"), -1, LocalizationText.GetText("all_cancel"), Services.SignIn.StopAsking);
        return answer.Then(_ => window.Remove());
    }

    /// <summary>The screens below leave the back key alone meanwhile, as they are covered.</summary>
    sealed class Waiting : QzPp1Button
    {
        protected override void OnFrame()
        {
            if (Active && Input.IsBack)
                BtnYesPressed();
        }
    }
}
