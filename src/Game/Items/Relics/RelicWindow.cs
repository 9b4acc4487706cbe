using Engine;

namespace Game;

/// <summary>The window of a relic and its set. An owned relic can be given back here.</summary>
public sealed class RelicWindow : Window
{
    const float ContentWidth = 560;

    const float MarginTop = 24;

    const float MarginBottom = 32;

    readonly ItemIcon icon = new() { Left = 0, Top = 0, Width = 120, Height = 120 };
    readonly Label level = new() { Left = 140, Top = 10, Style = TextStyle.Heading, Color = Palette.Gold };
    readonly RelicEffects effects = new(textWidth: 410) { Left = 140, Top = 54 };
    readonly Node about = new() { Width = ContentWidth };
    readonly RelicSet set = new();
    readonly Button sellButton;
    readonly Column body;

    public RelicWindow(Action close, Action sell)
    {
        Width = 620;
        OnClose = close;
        about.Add(icon);
        about.Add(level);
        about.Add(effects);
        sellButton = new() { Width = 300, Height = 84, Hue = Hue.Rose, Key = "all_sellbooty", Icon = { Picture = "icon_dia" }, OnClick = sell };
        body = Add(new Column { Gap = 20, Children = [about, set, sellButton] });
    }

    /// <param name="fee">Price of giving the relic back, null when that isn't offered.</param>
    public void Show(RelicView relic, sBootySetData? set, string? fee)
    {
        icon.ShowRelic(relic.Path, relic.Stars);
        Key = relic.Name;
        level.Text = Numbers.Text($"Lv.{relic.Level:#,0}");
        effects.Show(relic.Effects);
        about.Height = Math.Max(120, 58 + relic.Effects.Length * RelicEffects.LineHeight);
        this.set.Active = set != null;
        if (set != null)
            this.set.Show(set);
        sellButton.Price.Text = fee ?? "";
        sellButton.Active = fee != null;
    }

    protected override void Arrange()
    {
        Measure(Width, Head + MarginTop + body.Height + MarginBottom); // sets the window's Height
        var bodyTop = Height / 2 - Head - MarginTop; // y counts upwards from the middle of the window
        Put(body, x: 0, y: bodyTop - body.Height / 2);
    }
}

/// <summary>The window of a relic that has just been found.</summary>
public sealed class RelicGetWindow : PrizeWindow
{
    readonly ItemIcon icon;
    readonly Label name;

    public RelicGetWindow(Action close) : base("all_getitem2", close)
    {
        icon = AddPart(new ItemIcon { Width = 200, Height = 200 });
        name = AddPart(new Label { Style = TextStyle.Title });
    }

    public void Show(sBootyData relic)
    {
        icon.ShowRelic(relic.Path, relic.BaseStar);
        name.Key = relic.Name;
        PlayEffects();
    }
}
