/*
 * Creates the provider buttons once, then on each opening shows the offered ones, stacks them
 * without gaps and fits the window's height to them.
 */
using Engine;

namespace Game;

/// <summary>The window in which the player chooses a provider to sign in with.</summary>
public sealed class AccountWindow : Window
{
    readonly Label lblAbout = new() { Left = 40, Right = 40, Top = 100, Height = 64, Lines = 2, Align = Align.Centre, Style = TextStyle.Body, Color = Palette.Soft };
    /// <summary>
    /// Ordered from top to bottom. A name must equal the string given to Open, or its button stays
    /// hidden.
    /// </summary>
    readonly (string Name, Button Button)[] providers;

    public AccountWindow(Action google, Action facebook)
    {
        Active = false;
        Width = 560;
        Key = "setting_account";
        OnClose = () => Active = false;
        Add(lblAbout);
        providers = [("google", AddChoice("login_google", google)), ("facebook", AddChoice("login_facebook", facebook))];
    }

    Button AddChoice(string key, Action choose) => Add(new Button { Left = 50, Right = 50, Height = 88, Key = key, OnClick = choose });

    public void Open(params string[] offered)
    {
        // Only shown buttons advance this, by 88 of height and 20 of space: two stand at 186 and
        // 294 in a window of 430, none leaves 214.
        var top = 186;
        foreach (var (name, button) in providers)
        {
            button.Active = offered.Contains(name);
            button.Top = top;
            if (button.Active)
                top += 108;
        }
        Height = top + 28;
        lblAbout.Key = Global.TextKeyForServer(offered.Length > 0 ? "login_con" : "signin_none");
        Active = true;
    }
}
