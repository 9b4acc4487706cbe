using Engine;
using Game;
using SkiaSharp;

namespace Desktop;

/// <summary>The program's own advertisement: a lantern that burns down. It pays when watched to the end, and can be closed before.</summary>
sealed class AdScreen(Action<AdEnd> onEnd) : WindowOverlay
{
    const float SecondsToWatch = 5;

    const int AdCount = 4;

    static int shownAds;

    readonly int ad = shownAds++ % AdCount;

    const float LanternY = -90, GlassHeight = 165;

    /// <summary>Half the height of the part of the glass that the lantern's roof and foot leave visible.</summary>
    const float HalfVisibleHeight = 77;

    public static readonly SKRect ClaimButton = Rects.Around(0, 400, 320, 88);

    static SKRect CloseButton => Rects.Around(World.Width / 2 - 60, 60 - World.Height / 2, 72, 72);

    float secondsShown;

    bool IsWatched => secondsShown >= SecondsToWatch;

    public static void Open(Action<AdEnd> onEnd) => Current = new AdScreen(onEnd);

    public override void Draw(SKCanvas canvas, float seconds)
    {
        secondsShown += seconds;
        var oil = IsWatched ? 1 : 1 - secondsShown / SecondsToWatch; // the lantern burns down, and is full again at the end
        var screen = Rects.Around(0, 0, World.Width, World.Height);
        canvas.Fill(screen, Paints.Down(screen, Palette.Abyss, Palette.Midnight, Palette.Night));
        canvas.Net(screen, 96, 0.07f);
        var flicker = 6 * MathF.Sin(secondsShown * 5);
        canvas.Glow(0, LanternY, 210 + 210 * oil + flicker, Palette.Amber, 0.25f + 0.5f * oil);
        canvas.At(0, LanternY, scale: 1.2f, () =>
        {
            canvas.Save(); // DrawLantern changes the scale
            LanternLight.DrawLantern(canvas);
            canvas.Restore();
            using var glass = Shapes.Hexagon(0, 0, GlassHeight, 5);
            var oilSurfaceY = HalfVisibleHeight - 2 * HalfVisibleHeight * oil; // at the foot without oil, at the roof when full
            SKRect empty = new(-GlassHeight, -HalfVisibleHeight, GlassHeight, oilSurfaceY);
            canvas.Inside(glass, () => canvas.Fill(empty, Palette.Midnight.Fade(0.8f)));
        });
        canvas.Text(LocalizationText.GetText($"ad_name{ad}"), 0, 180, TextStyle.Title, Palette.White, Align.Centre, 640);
        canvas.Text(LocalizationText.GetText($"ad_words{ad}"), 0, 232, TextStyle.Body, Palette.Soft, Align.Centre, 640);
        if (IsWatched)
        {
            canvas.ButtonFace(ClaimButton, Hue.Gold);
            canvas.Text(LocalizationText.GetText("all_get"), ClaimButton.MidX, ClaimButton.MidY - 2, TextStyle.Heading, Palette.OnGold, Align.Centre, 290);
        }
        else
            canvas.Text($"{MathF.Ceiling(SecondsToWatch - secondsShown):0}", 0, ClaimButton.MidY, TextStyle.Display, Palette.Lemon, Align.Centre);
        canvas.HexFace(CloseButton.MidX, CloseButton.MidY, 62, Hue.Night);
        const string cross = "M-9 -9 L9 9 M9 -9 L-9 9";
        canvas.Sign(CloseButton.MidX, CloseButton.MidY, cross);
    }

    public override void Press(SKPoint at)
    {
        if (IsWatched && (ClaimButton.Contains(at) || CloseButton.Contains(at)))
            Leave(AdEnd.Watched);
        else if (CloseButton.Contains(at))
            Leave(AdEnd.ClosedEarly);
    }

    void Leave(AdEnd end)
    {
        Current = null;
        onEnd(end);
    }
}
