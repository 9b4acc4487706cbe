using Engine;

namespace Game;

/// <summary>Chooses a provider to sign in with.</summary>
public sealed class AccountWindow : Window
{
    public AccountWindow(Action google, Action facebook)
    {
        (Active, Width, Height, Key) = (false, 560, 430, "setting_account");
        OnClose = () => Active = false;
        Add(new Label { Left = 40, Right = 40, Top = 100, Height = 64, Lines = 2, Align = Align.Centre, Style = TextStyle.Body, Color = Tone.Soft, Key = Global.Here("login_con") });
        Add(new Button { Left = 50, Right = 50, Top = 186, Height = 88, Key = "login_google", OnClick = google });
        Add(new Button { Left = 50, Right = 50, Top = 294, Height = 88, Key = "login_facebook", OnClick = facebook });
    }
}
