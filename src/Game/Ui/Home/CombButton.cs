using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A place to go from home: a cell of the honeycomb. The six menus are larger than the rest.</summary>
public sealed class CombButton : Button
{
    /// <summary>From cell to cell.</summary>
    public const float Step = 114;

    const float Size = 124;

    readonly bool isLarge;
    readonly Sprite picture, padlock;
    readonly Label name;
    readonly Badge badge;

    public CombButton(string icon, string key, bool large)
    {
        (Name, Hue, Width, Height, isLarge) = (icon, null, Step, Size * 0.8f, large);
        var side = large ? 60 : 54;
        picture = Add(new Sprite { Picture = icon, Y = 14, Width = side, Height = side });
        padlock = Add(new Sprite { Picture = "icon_lock", X = 24, Y = 4, Width = 32, Height = 32, Active = false });
        name = Add(new Label { Key = key, Y = -30, Width = 98, Height = 26, Align = Align.Centre, Style = new(18, true, 4), Color = Tone.White });
        badge = Add(new Badge { X = 40, Y = 36, Active = false });
    }

    /// <summary>Says why the place isn't open yet.</summary>
    public Action? OnLocked { get; init; }

    public bool IsLocked
    {
        get;
        set
        {
            field = padlock.Active = value;
            picture.Alpha = value ? 0.5f : 1;
            name.Color = value ? Tone.Muted : Tone.White;
        }
    }

    /// <summary>What waits there; 0 for nothing.</summary>
    public int Waiting { set => (badge.Active, badge.Text) = (value > 0, $"{value}"); }

    protected override void RunActions()
    {
        if (IsLocked)
            OnLocked?.Invoke();
        else
            base.RunActions();
    }

    protected override void Arrange() { }

    protected override void Draw(SKCanvas canvas, float alpha) => canvas.Keep(("comb", isLarge, State), Zone.Around(0, 0, Size, Size), 16, static (canvas, r, what) =>
    {
        var (_, isLarge, state) = what;
        var light = state switch { ButtonState.Hover => 0.16f, ButtonState.Pressed => -0.2f, _ => 0 };
        using var shape = Form.Hexagon(r.MidX, r.MidY, Size, 8);
        canvas.Blur(shape, Tone.Abyss.Fade(0.7f), 5, 4);
        canvas.Fill(shape, isLarge ? Ink.Down(r, Lit(0x4470C4, light), Lit(0x1B2C6A, light)) : Ink.Down(r, Lit(0x2E4082, light), Lit(0x151E46, light)));
        canvas.Line(shape, 2.2f, Ink.Down(r, isLarge ? Tone.White : Tone.Edge, Tone.Edge.Fade(0.2f)));
    });

    static SKColor Lit(uint rgb, float light) => light < 0 ? Tone.C(rgb).Darker(-light) : Tone.C(rgb).Lighter(light);
}
