/*
 * Paints an animated backdrop in which one running time drives all movement. OnMotion advances
 * that time and asks for a redraw, and Draw works out the whole picture from it, so no shape keeps
 * a state of its own. Draw paints from back to front: sky, rays, turning rings, lantern, rising
 * motes. The alpha passed in scales the colours, so the picture fades as a whole.
 */
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The evening turns back: rings of lantern glass open round the one lamp that remembers the way.</summary>
sealed class TurningLight : Node
{
    /// <summary>
    /// Seconds of real time, never set back here, so lamps once lit stay lit.
    /// </summary>
    float time;

    public TurningLight() => (Left, Right, Top, Bottom) = (0, 0, 0, 0);

    protected override void OnMotion()
    {
        time += Clock.RealStep;
        Redraw();
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        var (r, x, y) = (Box, Box.MidX, Box.MidY - 150);
        canvas.Fill(r, Ink.Down(r, Tone.C(0x120C3A).Fade(alpha), Tone.C(0x3B2A8A).Fade(alpha), Tone.C(0x5A2F7C).Fade(alpha), Tone.C(0x140A30).Fade(alpha)));
        canvas.Glow(x, y, 520, Tone.Magic, 0.55f * alpha);
        canvas.Glow(x, y, 300, Tone.Gold, 0.75f * alpha);
        for (var i = 0; i < 16; i++)
        {
            // Sixteen steps of 22.5 degrees close the circle, which turns back by 9 degrees a
            // second.
            var (angle, wide) = (i * 22.5f - time * 9, i % 2 == 0 ? 5f : 2.4f);
            SKPoint At(float turn, float far) => new SKPoint(x, y) + Form.Polar(turn, far);
            using var ray = Form.Polygon(0, At(angle, 120), At(angle - wide, 760), At(angle + wide, 760));
            canvas.Fill(ray, Ink.Spot(x, y, 700, Tone.Lemon.Fade(0.42f * alpha), Tone.Lemon.Fade(0)));
        }
        for (var i = 0; i < 4; i++)
        {
            // Neighbouring rings turn opposite ways, the outer ones more slowly: 16, 13, 10 and 7
            // degrees a second.
            var turn = (i % 2 == 0 ? -1 : 1) * time * (16 - i * 3) + i * 15;
            // The rotation also carries the lamps round with their ring. Without the matching
            // Restore, the turns of the rings would add up.
            canvas.Save();
            canvas.RotateDegrees(turn, x, y);
            using var ring = Form.Hexagon(x, y, 290 + i * 92, 10);
            canvas.Line(ring, 9 - i * 1.6f, Tone.Gold.Fade(0.16f * alpha));
            canvas.Line(ring, 4 - i * 0.7f, Tone.C(0xFFF0B8).Fade((0.95f - i * 0.2f) * alpha));
            // eight lamps on the second ring, lit one after the other, backwards
            if (i == 1)
                for (var k = 0; k < 8; k++)
                {
                    // The last lamp (k = 7) lights after 0.16 seconds, the first (k = 0) after
                    // 1.28.
                    var lit = (8 - k) * 0.16f < time;
                    var p = new SKPoint(x, y) + Form.Polar(k * 45, 176);
                    using var lamp = Form.Hexagon(p.X, p.Y, 26, 2);
                    if (lit)
                        canvas.Glow(p.X, p.Y, 46, Tone.Amber, 0.8f * alpha);
                    canvas.Fill(lamp, (lit ? Tone.Lemon : Tone.Night).Fade(alpha));
                    canvas.Line(lamp, 3, Tone.C(0x5A2A1A).Fade(alpha));
                }
            canvas.Restore();
        }
        canvas.Glow(x, y, 230, Tone.C(0xFFF3C4), 0.95f * alpha);
        Lantern(canvas, x, y + 6 * MathF.Sin(time * 1.3f), alpha);
        for (var i = 0; i < 46; i++)
        {
            // The remainder sends a mote that has reached the top (1) back to the bottom (0),
            // while its column stays the same.
            var (way, side) = ((i * 0.137f + time * (0.05f + i % 5 * 0.014f)) % 1, i * 0.618f % 1);
            var size = 2 + i % 4 * 1.3f;
            using var mote = Form.Hexagon(r.Left + side * r.Width + 14 * MathF.Sin(time + i), r.Bottom - way * r.Height, size * 2, 0.5f);
            // The sine is 0 at both ends of the way, which hides the jump from top to bottom.
            canvas.Fill(mote, (i % 3 == 0 ? Tone.Magic : Tone.Lemon).Fade(alpha * 0.85f * MathF.Sin(MathF.PI * way)));
        }
    }

    /// <summary>The lampwright's own: a hexagon of glass in a golden frame.</summary>
    static void Lantern(SKCanvas canvas, float x, float y, float alpha)
    {
        SKColor line = Tone.C(0x4A1E2C).Fade(alpha), light = Tone.C(0xFFE9A0).Fade(alpha), gold = Tone.C(0xF2A93B).Fade(alpha), dark = Tone.C(0xA95A24).Fade(alpha);
        canvas.At(x, y, 1.25f, () =>
        {
            // The inner outline runs against the outer one, which leaves a hole in the handle.
            Piece("M-13 -112 C-30 -112 -30 -84 -13 -84 H13 C30 -84 30 -112 13 -112 Z M-11 -105 H11 C20 -105 20 -91 11 -91 H-11 C-20 -91 -20 -105 -11 -105 Z", light, dark);
            using (var glass = Form.Hexagon(0, 0, 148, 5))
            {
                // The order matters: the fill hides the inner half of this line, and the frame of
                // 16 leaves 5 units of it visible outside.
                canvas.Line(glass, 26, line);
                canvas.Fill(glass, Ink.Spot(0, 12, 76, SKColors.White.Fade(alpha), Tone.C(0xFFF0A8).Fade(alpha), Tone.Amber.Fade(alpha)));
                canvas.Line(glass, 16, Ink.Down(glass.Bounds, light, gold, dark));
                canvas.Line(glass, 2, dark);
            }
            using (var flame = Form.Svg("M0 -34 C6 -14 24 -4 22 18 C20 38 -20 38 -22 18 C-22 6 -10 2 -10 -8 C-4 -6 -2 -14 0 -34 Z").Moved(0, 6))
                canvas.Fill(flame, SKColors.White.Fade(alpha));
            Piece("M-44 -62 L-18 -84 H18 L44 -62 Z", light, gold);
            Piece("M-44 62 H44 L54 84 H-54 Z", gold, dark);
            canvas.Fill(Form.Svg("M-46 -26 L-46 18 L-36 24 L-36 -32 Z"), SKColors.White.Fade(0.7f * alpha));
        });

        void Piece(string svg, SKColor top, SKColor low)
        {
            var path = Form.Svg(svg);
            // Drawn first, so that the fill leaves only the outer 5 units as a contour.
            canvas.Line(path, 10, line);
            canvas.Fill(path, Ink.Down(path.Bounds, top, low));
        }
    }
}
