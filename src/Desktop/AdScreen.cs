using Engine;
using Game;
using SkiaSharp;

namespace Desktop;

/// <summary>
/// The program's own advertisement: a lantern that burns down. Watched to its end it pays; it can be closed before, and
/// the small mark in the corner makes it fail, as a real one may.
/// </summary>
sealed class AdScreen(Action<AdEnd> end) : Interlude
{
    const float Length = 5;
    const float Scale = 9;

    static readonly SKRect Close = Zone.Around(300, -580, 72, 72), Fail = Zone.Around(-300, 580, 64, 64), Claim = Zone.Around(0, 400, 320, 88);

    float passed;

    bool IsWatched => passed >= Length;

    public static void Open(Action<AdEnd> end) => Current = new AdScreen(end);

    public override void Draw(SKCanvas canvas, float seconds)
    {
        passed += seconds;
        canvas.Fill(Zone.Around(0, 0, World.Width, World.Height), Tone.Midnight);
        var oil = Math.Clamp(1 - passed / Length, 0, 1);
        canvas.Glow(0, -60, 90 + 220 * oil, Tone.Amber, 0.25f + 0.35f * oil);
        canvas.Fill(Form.Hexagon(0, -60, 26 * Scale), Tone.Raised);
        canvas.Inside(Form.Hexagon(0, -60, 22 * Scale), () =>
            canvas.Fill(new SKRect(-120, -60 + 11 * Scale - 22 * Scale * oil, 120, 60 + 11 * Scale), Tone.Gold));
        canvas.Text(LocalizationText.GetText("ad_name"), 0, 180, TextStyle.Heading, Tone.White, Align.Centre, 640);
        canvas.Text(LocalizationText.GetText("ad_words"), 0, 230, TextStyle.Body, Tone.Soft, Align.Centre, 640);
        if (IsWatched)
        {
            canvas.Fill(Form.Cut(Claim, 14), Tone.Gold);
            canvas.Text(LocalizationText.GetText("all_get"), Claim.MidX, Claim.MidY, TextStyle.Heading, Tone.OnGold, Align.Centre, 290);
        }
        else
            canvas.Text($"{MathF.Ceiling(Length - passed):0}", 0, Claim.MidY, TextStyle.Title, Tone.Soft, Align.Centre);
        canvas.Text("✕", Close.MidX, Close.MidY, TextStyle.Title, Tone.Soft, Align.Centre);
        canvas.Text("~", Fail.MidX, Fail.MidY, TextStyle.Title, Tone.Rail, Align.Centre);
    }

    public override void Press(SKPoint at)
    {
        if (IsWatched && (Claim.Contains(at) || Close.Contains(at)))
            Leave(AdEnd.Watched);
        else if (Close.Contains(at))
            Leave(AdEnd.ClosedEarly);
        else if (Fail.Contains(at))
            Leave(AdEnd.Failed);
    }

    void Leave(AdEnd how)
    {
        Current = null;
        end(how);
    }
}
