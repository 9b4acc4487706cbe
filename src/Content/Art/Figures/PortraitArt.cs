using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>Large portraits and busts, drawn from the same recipe as the battle figure.</summary>
public static class PortraitArt
{
    const float Width = 600, Height = 900;

    /// <summary>Draws a picture of 600 x 900 with the hero in front of the home land.</summary>
    public static void Draw(SKCanvas canvas, CharacterRecipe who)
    {
        DrawBackground(canvas, who);
        DrawFigure(canvas, who, x: 288, y: 336, scale: 3.2f);
        // the lower edge is darker
        var lowerEdge = new SKRect(0, 720, Width, Height);
        var dark = who.Accent.Shade().Mix(Palette.Violet, 0.42f);
        canvas.Fill(lowerEdge, Paints.Down(lowerEdge, dark.Fade(0), dark.Mix(Palette.Ink, 0.4f).Fade(0.75f)));
    }

    /// <summary>The detailed figure; (x, y) is the middle of the skull. At scale 3.2 the head is about 300 pixels wide.</summary>
    public static void DrawFigure(SKCanvas canvas, CharacterRecipe who, float x, float y, float scale, bool detailed = true)
    {
        var puppet = CharacterArt.Build(who, Proportions.Portrait(who.Build), isLarge: true);
        var pose = Postures.Of(who);
        var skull = puppet.Find("Skull", pose);
        canvas.At(x, y, scale, () =>
        {
            canvas.Translate(-skull.X, -skull.Y);
            puppet.Draw(canvas, pose, detailed, line: detailed ? 0.95f : 1.3f);
        });
    }

    static void DrawBackground(SKCanvas canvas, CharacterRecipe who)
    {
        const float middleX = Width / 2, middleY = 340; // of the light behind the head
        var field = new Field(who.Home, who.Role == Role.Healer ? Hour.Day : Hour.Dusk);
        var area = new SKRect(0, 0, Width, Height);
        FieldArt.DrawView(canvas, area, field, scale: 1.12f, x: 384, y: 0, blur: 3.5f);
        canvas.DrawLimelight(area, middleX, middleY, reach: 620, who.Accent);
        foreach (var (size, width, alpha) in new[] { (590f, 5f, 0.6f), (640, 2, 0.5f) }) // two hexagons round the head
        {
            using var ring = Shapes.Hexagon(middleX, middleY, size, 18);
            canvas.Line(ring, width, SKColors.White.Fade(alpha));
        }
        canvas.At(-60, 0, 1.1f, () => WeatherArt.Draw(canvas, field, moment: who.Name.Length)); // the length varies the weather
    }
}
