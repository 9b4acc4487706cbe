using Engine;

namespace Game;

/// <summary>The window in which the player chooses a provider to sign in with.</summary>
public sealed class AccountWindow : Window
{
    readonly Label lblAbout = new() { Left = 40, Right = 40, Top = 100, Height = 64, Lines = 2, Align = Align.Centre, Style = TextStyle.Body, Color = Palette.Soft };
    readonly (string Name, Button Button)[] providers;

    public AccountWindow(Action google, Action facebook)
    {
        (Active, Width, Key) = (false, 560, "setting_account");
        OnClose = () => Active = false;
        Add(lblAbout);
        providers = [("google", Choice("login_google", google)), ("facebook", Choice("login_facebook", facebook))];
    }

    Button Choice(string key, Action choose) => Add(new Button { Left = 50, Right = 50, Height = 88, Key = key, OnClick = choose });

    /// <param name="offered">The providers to choose from.</param>
    public void Open(params string[] offered)
    {
        var foot = 186;
        foreach (var (name, button) in providers)
        {
            button.Active = offered.Contains(name);
            button.Top = foot;
            foot += button.Active ? 108 : 0;
        }
        Height = foot + 28;
        lblAbout.Key = Global.ServerKey(offered.Length > 0 ? "login_con" : "signin_none");
        Active = true;
    }
}
