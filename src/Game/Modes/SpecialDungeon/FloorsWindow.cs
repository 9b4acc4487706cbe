using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The window with the difficulties (floors) of the special dungeon. Each one opens when the last room of the one before is cleared.</summary>
public sealed class FloorsWindow : Window
{
    /// <summary>Names and colours, from the easiest on.</summary>
    internal static readonly (string Key, SKColor TextColor, Hue Hue)[] Floors =
    [
        ("all_easy", Global.CLR_EASY_TEXT, HueOf(Global.CLR_EASY_LEFT, Global.CLR_EASY_RIGHT)), ("all_normal", Global.CLR_NORMAL_TEXT, HueOf(Global.CLR_NORMAL_LEFT, Global.CLR_NORMAL_RIGHT)),
        ("all_hard", Global.CLR_HARD_TEXT, HueOf(Global.CLR_HARD_LEFT, Global.CLR_HARD_RIGHT)), ("all_extreme", Global.CLR_EXTREME_TEXT, HueOf(Global.CLR_EXTREME_LEFT, Global.CLR_EXTREME_RIGHT)),
    ];

    readonly Button[] buttons;
    readonly Sprite tick = new() { Right = 22, Width = 48, Height = 48, Art = static (canvas, r) => canvas.Tick(r.MidX, r.MidY, 40) };

    public FloorsWindow(Action close, Action<int> choose)
    {
        buttons = [.. Floors.Select((floor, i) => new Button { Width = 480, Height = 96, Key = floor.Key, Hue = floor.Hue, Icon = { Picture = "icon_lock" }, OnClick = () => choose(i) })];
        (Width, Height, Key, OnClose) = (600, Head + buttons.Length * 112 + 40, "all_difficulty", close);
        Add(new Column { Top = Head + 14, Gap = 16, Children = [.. buttons] });
    }

    /// <param name="hardest">The hardest one that is open.</param>
    public void Show(int chosen, int hardest)
    {
        for (var i = 0; i < buttons.Length; i++)
        {
            buttons[i].IsEnabled = i <= hardest;
            buttons[i].Icon.Active = i > hardest;
        }
        buttons[chosen].Add(tick);
    }

    /// <summary>Makes the colours of a button, from top to bottom, out of a gradient from left to right.</summary>
    static Hue HueOf(SKColor left, SKColor right) => new(left, left.Mix(right, 0.6f).Darker(0.12f), right.Darker(0.3f), Palette.White);
}
