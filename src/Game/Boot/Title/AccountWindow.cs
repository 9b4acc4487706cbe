using Engine;

namespace Game;

/// <summary>Chooses a provider to sign in with.</summary>
public sealed class AccountWindow : Window
{
    public AccountWindow(Action google, Action facebook)
    {
        (Active, Width, Height, Key) = (false, 560, 360, "setting_account");
        OnClose = () => Active = false;
        Add(new Button { Left = 50, Right = 50, Top = 116, Height = 88, Key = "login_google", OnClick = google });
        Add(new Button { Left = 50, Right = 50, Top = 224, Height = 88, Key = "login_facebook", OnClick = facebook });
    }
}
