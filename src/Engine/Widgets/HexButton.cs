using SkiaSharp;

namespace Engine;

/// <summary>A small button with a sign or an icon. A caption stands below it.</summary>
public class HexButton : Button
{
    public const string Cross = "M-8 -8 L8 8 M8 -8 L-8 8", Back = "M5 -11 L-7 0 L5 11", Next = "M-5 -11 L7 0 L-5 11",
        Plus = "M-8 0 H8 M0 -8 V8", Help = "M-5 -5 C-5 -12 6 -12 5 -4 C5 0 0 0 0 4 M0 10 V10.5";

    public HexButton() => (Width, Height, Hue) = (58, 58, Hue.Slate);

    /// <summary>White strokes in the middle, as SVG path data.</summary>
    public string Sign { get; set => SetAndRedraw(ref field, value); } = "";

    protected override string DefaultSound => Sign is Cross or Back ? "back" : base.DefaultSound;

    protected override void Arrange()
    {
        if (HasIcon)
        {
            (Icon.Width, Icon.Height) = (Height * 0.56f, Height * 0.56f);
            Put(Icon, 0, 0);
        }
        if (!HasCaption)
            return;
        TextStyle style = new(16, Outline: 4.5f);
        Caption.SetDefaultStyle(style);
        Caption.Width = Width * 1.5f;
        const float maxExcess = 1.05f; // a caption that is too wide by less than this factor shrinks, and stays on one line
        var hasTwoLines = BreakIfTooLong(Caption, style, Caption.Width * maxExcess);
        Put(Caption, 0, -Height * (hasTwoLines ? 0.62f : 0.52f));
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        var box = Box;
        if (Hue != null)
            canvas.HexFace(box.MidX, box.MidY, Height, Hue, State);
        if (Sign != "")
            canvas.Sign(box.MidX, box.MidY, Sign);
    }
}
