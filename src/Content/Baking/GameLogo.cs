using Engine;
using SkiaSharp;

namespace Content.Baking;

/// <summary>The game's name as the title shows it.</summary>
public static class GameLogo
{
    public const float Width = 600, Height = 320;

    public static void Draw(SKCanvas canvas)
    {
        for (var i = 0; i < 3; i++)
        {
            using var ring = Form.Hexagon(300, 150, 190 + i * 44, 12);
            canvas.Line(ring, 3 - i, Ink.Down(ring.Bounds, Tone.White.Fade(0.9f - i * 0.25f), Tone.Cyan.Fade(0.1f)));
        }
        using var star = Form.Star(300, 96, 60, 14.5f, 4, round: 1);
        canvas.Blur(star, Tone.Gold, 14);
        canvas.Fill(star, Ink.Down(star.Bounds, SKColors.White, Tone.C(0xFFE08A)));
        canvas.Struck("LUNAVERE", 300, 184, 98, Stuff.Gold);
        canvas.LightLine(300, 252, 480, Tone.Gold);
    }
}
