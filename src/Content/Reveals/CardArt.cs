using Content.Art;
using Engine;
using Game;
using SkiaSharp;

namespace Content.Reveals;

/// <summary>Draws the cards of a summon: backs of glass and metal, fronts with the hero, and the glow round them.</summary>
static class CardArt
{
    public static void Back(SKCanvas canvas, SKRect r, RevealLight light)
    {
        var cut = r.Width * 0.14f;
        using var shape = Shapes.Cut(r, cut, 4);
        canvas.Fill(shape, Paints.Down(r, light.Deep.Lighter(0.16f), light.Deep, light.Deep.Darker(0.5f)));
        canvas.Inside(shape, () =>
        {
            canvas.Fill(r, Paints.Spot(r.MidX, r.MidY, r.Width * 0.85f, light.Main.Fade(0.85f), light.Second.Fade(0.3f), light.Deep.Fade(0)));
            for (var i = 0; i < 12; i++) // every second wedge around the middle is lighter, like facets of glass
            {
                SKPoint middle = new(r.MidX, r.MidY);
                using var facet = Shapes.Polygon(0, middle, middle + Shapes.Polar(i * 30, r.Height), middle + Shapes.Polar(i * 30 + 15, r.Height));
                canvas.Fill(facet, light.Core.Fade(0.10f));
            }
            canvas.Net(r, r.Width * 0.16f, 0.3f);
        });
        foreach (var (size, width) in new[] { (0.74f, 0.016f), (0.62f, 0.008f) })
        {
            using var ring = Shapes.Hexagon(r.MidX, r.MidY, r.Width * size, 6);
            canvas.Line(ring, r.Width * width, light.Core.Fade(0.9f));
        }
        LanternArt.Draw(canvas, r.MidX, r.MidY + r.Width * 0.03f, r.Width / 420, light);
        foreach (var y in new[] { r.Top + cut * 1.05f, r.Bottom - cut * 1.05f }) // a gem above and below
        {
            using var gem = Shapes.Hexagon(r.MidX, y, r.Width * 0.09f, 1);
            canvas.Solid(gem, light.Metal, r.Width * 0.012f);
        }
        // the frame: a dark outline, the metal, and a fine line inside
        canvas.Line(shape, r.Width * 0.05f, light.Metal.Shade.Darker(0.55f));
        canvas.Line(shape, r.Width * 0.032f, Paints.Down(r, light.Metal.Light, light.Metal.Body, light.Metal.Shade, light.Metal.Body));
        using var inner = Shapes.Cut(r.Grow(-r.Width * 0.045f), cut * 0.9f, 3);
        canvas.Line(inner, r.Width * 0.008f, light.Metal.Light.Fade(0.7f));
    }

    /// <summary>The front with the hero. The game writes stars and name on it when the card is shown.</summary>
    public static void Front(SKCanvas canvas, SKRect r, CharacterRecipe who, int stars)
    {
        var color = Palette.Grades[stars - 1];
        canvas.Fill(r, Paints.Down(r, color.Mix(Palette.Panel, 0.2f), color.Darker(0.8f)));
        canvas.Fill(r, Paints.Spot(r.MidX, r.Top + 90, 120, color.Lighter(0.55f), color.Fade(0)));
        if (stars >= 4)
            Backdrops.DrawRays(canvas, r.MidX, r.Top + 90, length: 200, count: 12, SKColors.White.Fade(0.4f));
        PortraitArt.DrawFigure(canvas, who, r.MidX - 2, r.Top + 98, scale: 1.2f, detailed: stars >= 5);
        var textArea = r with { Top = r.Bottom - 110 };
        canvas.Fill(textArea, Paints.Down(textArea, Palette.Abyss.Fade(0), Palette.Abyss.Fade(0.88f), Palette.Abyss.Fade(0.95f)));
    }

    /// <summary>The glow round a card of 160 by 258.</summary>
    public static void Shine(SKCanvas canvas, SKColor color)
    {
        using var shape = Shapes.Cut(new(70, 70, 230, 328), 20, 6); // the card, with room for the glow on all sides
        canvas.Blur(shape, color.Fade(0.9f), 24);
        canvas.Blur(shape, color.Lighter(0.3f), 9);
        canvas.Line(shape, 9, color.Lighter(0.5f));
    }
}
