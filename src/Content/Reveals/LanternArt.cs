using Engine;
using Game;
using SkiaSharp;

namespace Content.Reveals;

/// <summary>Draws the lantern of a summon: a hexagon of glass in a golden frame.</summary>
static class LanternArt
{
    /// <param name="light">The light inside; null for a dark blue lantern that isn't lit yet.</param>
    public static void Draw(SKCanvas canvas, float x, float y, float scale, RevealLight? light) => canvas.At(x, y, scale, () =>
    {
        // outline, and the tones of the frame
        var (outline, bright, body, dark) = light == null
            ? (Palette.C(0x0E1230), Palette.C(0x8E9BD6), Palette.C(0x55619F), Palette.C(0x2C3568))
            : (Palette.C(0x4A1E2C), Palette.C(0xFFE9A0), Palette.C(0xF2A93B), Palette.C(0xA95A24));
        // the handle
        DrawPiece("M-13 -112 C-30 -112 -30 -84 -13 -84 H13 C30 -84 30 -112 13 -112 Z M-11 -105 H11 C20 -105 20 -91 11 -91 H-11 C-20 -91 -20 -105 -11 -105 Z", bright, dark);
        using var glass = Shapes.Hexagon(0, 0, 148, 5);
        canvas.Line(glass, 26, outline);
        canvas.Fill(glass, light == null
            ? Paints.Down(glass.Bounds, Palette.C(0x2A3474), Palette.C(0x141A44))
            : Paints.Spot(0, 12, 76, SKColors.White, light.Core, light.Main, light.Second));
        canvas.Line(glass, 16, Paints.Down(glass.Bounds, bright, body, dark));
        canvas.Line(glass, 2, dark);
        if (light != null)
        {
            using var flame = Shapes.Svg("M0 -34 C6 -14 24 -4 22 18 C20 38 -20 38 -22 18 C-22 6 -10 2 -10 -8 C-4 -6 -2 -14 0 -34 Z").Moved(0, 6);
            canvas.Fill(flame, SKColors.White);
        }
        DrawPiece("M-44 -62 L-18 -84 H18 L44 -62 Z", bright, body); // the roof
        DrawPiece("M-44 62 H44 L54 84 H-54 Z", body, dark); // the foot
        // a reflection on the glass
        canvas.Fill(Shapes.Svg("M-46 -26 L-46 18 L-36 24 L-36 -32 Z"), SKColors.White.Fade(light == null ? 0.16f : 0.7f));

        void DrawPiece(string svg, SKColor top, SKColor low)
        {
            var path = Shapes.Svg(svg);
            canvas.Line(path, 10, outline);
            canvas.Fill(path, Paints.Down(path.Bounds, top, low));
        }
    });
}
