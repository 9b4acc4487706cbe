/*
 * Builds the window that offers a rebirth: a picture made of two landscapes, the stage and points,
 * a row for what is kept, one for what begins anew, and the buttons to accept. The constructor
 * lays everything out once with the helpers below it. What changes later goes through the public
 * labels, the buttons and HasPaidWays.
 */
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The great decision of an evening: what is won when it turns back, and what begins anew.</summary>
public sealed class RebirthPopup : Window
{
    /// <summary>
    /// Size of the picture. The rows below it are placed from Head + High, so a new height moves
    /// them too, while the window's own height is fixed.
    /// </summary>
    const float Wide = 624, High = 338;

    readonly Row buttons;

    public RebirthPopup()
    {
        (Width, Height, Key) = (672, 900, "all_return");
        // The light comes last, so that it lies over both halves and hides their seam.
        Panel view = new() { Top = Head, Width = Wide, Height = High, Clips = true, Children = [Half("forest", -1), Half("volcanic", 1), new Sprite { Fill = 0, Art = Light }] };
        btnReinAds = Way(Hue.Violet, "icon_ad");
        btnReinDia = Way(Hue.Violet, "img_daydia");
        btnRein = Way(Hue.Gold, "menu_rebirth");
        (btnRein.Key, btnReinAds.Key) = ("all_return", "all_ads");
        // Three buttons of 200 and two gaps of 14 take 628 of the window's 672, so a wider button
        // or a fourth one wouldn't fit.
        buttons = new() { Bottom = 32, Gap = 14, Children = [btnReinAds, btnReinDia, btnRein] };
        Children =
        [
            view,
            new Sprite { Top = Head + 66, Width = 180, Height = 180, Picture = "menu_rebirth" },
            new Row { Top = Head + 16, Gap = 10, Children = [new Label { Key = "all_stagecur", Style = TextStyle.HudSmall }, lblReinStage] },
            new Row { Top = Head + High + 20, Gap = 14, Children = [new Sprite { Picture = "icon_rein", Height = 62 }, lblReinPoint] },
            Fate("return_msg2", Tone.Gain, Head + High + 106, isKept: true),
            Fate("return_msg1", Tone.Alarm, Head + High + 214, isKept: false),
            buttons,
        ];
    }

    public Label lblReinStage { get; } = new() { Style = TextStyle.Hud, Color = Tone.Gold };

    /// <summary>The points that the player takes along, with what bonuses add.</summary>
    public Label lblReinPoint { get; } = new() { Style = new(44, true, 7), Color = Tone.Magic.Lighter(0.3f), Room = 500 };

    /// <summary>Without a price, for an advertisement, and for diamonds.</summary>
    public Button btnRein { get; }
    /// <summary>
    /// ReinMgr sets IsEnabled of this button around an advertisement. That is separate from Active,
    /// which HasPaidWays sets.
    /// </summary>
    public Button btnReinAds { get; }
    public Button btnReinDia { get; }

    /// <summary>Whether the player may also pay for more points.</summary>
    public bool HasPaidWays { set => btnReinAds.Active = btnReinDia.Active = value; }

    static Button Way(Hue hue, string picture) => new() { Width = 200, Height = 96, Hue = hue, Icon = { Picture = picture } };

    /// <summary>
    /// X counts from the middle: side -1 gives -156 and side 1 gives 156. With a width of 312 each,
    /// the halves meet exactly in the centre.
    /// </summary>
    static Sprite Half(string place, int side) => new() { X = side * Wide / 4, Width = Wide / 2, Height = High, Image = DataMgr.Instance.GetBgImg(place) };

    static void Light(SKCanvas canvas, SKRect r)
    {
        // The last colour is fully transparent, so the glow runs out without an edge.
        canvas.Fill(r, Ink.Spot(r.MidX, r.MidY, 230, Tone.Magic.Lighter(0.5f).Fade(0.95f), Tone.Magic.Fade(0.4f), Tone.Magic.Fade(0)));
        using var frame = Form.Cut(r, 0, 2);
        canvas.Line(frame, 5, Ink.Down(r, Tone.Magic.Lighter(0.6f), Tone.Magic.Fade(0.5f)));
    }

    /// <summary>
    /// The tops of the two rows are 108 apart, which leaves 12 between them at this height of 96.
    /// </summary>
    static Panel Fate(string key, SKColor color, float top, bool isKept) => new()
    {
        Top = top,
        Width = Wide,
        Height = 96,
        Surface = Surface.Quiet,
        Children =
        [
            new Sprite { Left = 22, Width = 44, Height = 44, Art = (canvas, r) => { if (isKept) canvas.Tick(r.MidX, r.MidY, r.Width); else canvas.Sign(r.MidX, r.MidY, "M-6 -6 A8 8 0 1 0 7 -3 M7 -11 V-3 H-1", 3); } },
            new Label { Left = 84, Right = 24, Height = 80, Lines = 2, Key = key, Style = TextStyle.Body, Color = color.Lighter(0.45f) },
        ],
    };
}
