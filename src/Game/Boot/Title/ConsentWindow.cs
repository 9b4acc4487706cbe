using Engine;

namespace Game;

/// <summary>Texts that the player has to agree to before the game continues. The only alternative is to quit.</summary>
public sealed class ConsentWindow : Window
{
    readonly Column column = new() { Left = 40, Right = 40, Top = 40, Gap = 22 };
    readonly List<Toggle> ticks = [];
    readonly Button ok;

    /// <param name="blocks">Text keys. Each block gets a box to tick.</param>
    public ConsentWindow(params string[][] blocks)
    {
        Active = false;
        Width = 640;
        foreach (var block in blocks)
        {
            foreach (var key in block)
                column.Add(new Label { Width = 560, Lines = 0, Align = Align.Left, Style = TextStyle.Body, Key = key });
            ticks.Add(new() { IsCheckbox = true, Width = 220, Height = 60, OnClick = Check, Children = [new Label { Left = 70, Style = TextStyle.Strong, Key = "all_agree" }] });
            column.Add(ticks[^1]);
        }
        ok = new() { Width = 300, Height = 76, Hue = Hue.Gold, Key = "all_ok", IsEnabled = false, OnClick = () => (IsAnswered, Active) = (true, false) };
        column.Add(ok);
        Add(column);
    }

    public bool IsAnswered { get; private set; }

    /// <summary>Opens a page with more information.</summary>
    public Action? OnMore
    {
        init
        {
            var button = ExternalLinks.HideWithoutAddress(Global.MURL_Policy, new Button { Hue = null, Key = "rules_policy", OnClick = value });
            column.Add(button, column.Children.Count - 1); // above "OK"
        }
    }

    void Check() => ok.IsEnabled = ticks.TrueForAll(tick => tick.IsOn);

    protected override void Arrange() => Measure(Width, column.Height + 80);
}
