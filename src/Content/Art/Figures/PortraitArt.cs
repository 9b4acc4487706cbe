using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>Large portraits and busts, drawn from the same recipe as the battle figure.</summary>
public static class PortraitArt
{
    /// <summary>Draws a picture of 600 x 900 with the hero in front of the home land.</summary>
    public static void Draw(SKCanvas canvas, CharacterRecipe who)
    {
        Scene(canvas, who);
        DrawFigure(canvas, who, 288, 336, 3.2f);
        var low = new SKRect(0, 720, 600, 900);
        canvas.Fill(low, Paints.Down(low, Deep(who).Fade(0), Deep(who).Mix(Palette.Ink, 0.4f).Fade(0.75f)));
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

    static SKColor Deep(CharacterRecipe who) => who.Accent.Shade().Mix(Palette.Violet, 0.42f);

    static void Scene(SKCanvas canvas, CharacterRecipe who)
    {
        var field = new Field(who.Home, who.Role == Role.Healer ? Hour.Day : Hour.Dusk);
        var all = new SKRect(0, 0, 600, 900);
        FieldArt.View(canvas, all, field, 1.12f, 384, 0, 3.5f);
        canvas.Limelight(all, 300, 340, 620, who.Accent);
        foreach (var (size, width, alpha) in new[] { (590f, 5f, 0.6f), (640, 2, 0.5f) })
        {
            using var ring = Shapes.Hexagon(300, 340, size, 18);
            canvas.Line(ring, width, SKColors.White.Fade(alpha));
        }
        canvas.At(-60, 0, 1.1f, () => WeatherArt.Draw(canvas, field, who.Name.Length));
    }
}
