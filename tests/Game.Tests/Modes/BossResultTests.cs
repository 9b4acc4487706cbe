using Engine;
using SkiaSharp;

namespace Game.Tests.Modes;

public class BossResultTests
{
    /// <summary>The line that rises over the boss ends at the height of the headline.</summary>
    [Test]
    public void No_line_crosses_the_headline_after_the_best_score()
    {
        World.Reset();
        BossResult result = new(new("191006"), title: " ", damage: 40_000, goal: 40_000, coins: 40, party: []);
        using SKBitmap picture = new(720, 1280);
        using (SKCanvas canvas = new(picture))
            result.Draw(canvas, result.End);
        Assert.That(BrightnessAt(105), Is.EqualTo(BrightnessAt(90)).Within(20));

        double BrightnessAt(int y) => Enumerable.Range(100, 200).Average(x => picture.GetPixel(x, y).Green);
    }
}
