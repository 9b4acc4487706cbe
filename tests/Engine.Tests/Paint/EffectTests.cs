/*
 * Checks where and when effects draw their strips and flashes. EffectAt builds an effect of one
 * second whose possible spots lie 10 pixels apart on one line, and Draw paints some effects for a
 * single plane into a small bitmap. As the square is just 4 wide, the red pixels on that line tell
 * which spots were used.
 */
using SkiaSharp;

namespace Engine.Tests.Paint;

public class EffectTests
{
    /// <summary>A figure whose clip is a red square with a width of 4.</summary>
    static readonly Figure Look = TestPictures.FigureOf(TestPictures.RowOfSquares(SKColors.Red), detail: 1,
        images: [new("0", Page: 0, [0, 0, 4, 4])], new Figure.ClipRow("spark", Seconds: 1, Loops: false, Steps: [[new(Image: 0)]], Cues: []));

    /// <summary>An effect that shows the square at its root, its start, its end or its first two targets.</summary>
    static Effect EffectAt(float time, EffectSpot spot, params EffectData.Flash[] flashes) => new(new("Test", Seconds: 1)
    {
        MaxTargets = 2, // only the first two of the three targets below get the square
        Strips = [new("spark", EffectPlane.Front, spot)],
        Flashes = flashes,
    }, Look)
    {
        // Each spot has its own x, so that none can be mistaken for another. The third target lies
        // beyond MaxTargets and must stay empty.
        Time = time,
        Root = new(10, 10),
        Start = new(20, 10),
        End = new(30, 10),
        Targets = [new(40, 10), new(50, 10), new(60, 10)],
    };

    /// <summary>
    /// Draws what the effects show in one plane. The caller disposes the bitmap.
    /// </summary>
    static SKBitmap Draw(EffectPlane plane, params Effect[] effects)
    {
        SKBitmap bitmap = new(70, 20);
        using SKCanvas canvas = new(bitmap);
        Effect.Draw(canvas, [.. effects], plane);
        return bitmap;
    }

    /// <summary>
    /// The numbers after the time are the x of the expected squares, from left to right. At 0.02
    /// seconds the second target's square hasn't begun yet, and at 1.5 the effect of one second is
    /// over.
    /// </summary>
    [TestCase(EffectSpot.Root, 0.5f, 10)]
    [TestCase(EffectSpot.Start, 0.5f, 20)]
    [TestCase(EffectSpot.End, 0.5f, 30)]
    [TestCase(EffectSpot.Each, 0.5f, 40, 50, TestName = "At each of its first targets")]
    [TestCase(EffectSpot.Each, 0.02f, 40, TestName = "At one target after the other")]
    [TestCase(EffectSpot.Root, 1.5f, TestName = "Nowhere after its end")]
    public void An_effect_is_drawn_at_its_spot(EffectSpot spot, float time, params int[] expected)
    {
        using var front = Draw(EffectPlane.Front, EffectAt(time, spot));
        int[] places = [0, 10, 20, 30, 40, 50, 60];
        // The place at 0 belongs to no spot and would reveal a square drawn at a position that was
        // never set.
        Assert.That(places.Where(x => front.GetPixel(x, 10).Red > 0), Is.EqualTo(expected));
        // The strip belongs to the front plane, so the back plane must stay fully transparent.
        using var behind = Draw(EffectPlane.Back, EffectAt(time, spot));
        Assert.That(behind.Pixels.All(pixel => pixel.Alpha == 0));
    }

    [Test]
    public void Only_the_strongest_flash_is_drawn()
    {
        static Effect Flashing(float strength)
            => EffectAt(time: 0, EffectSpot.Start, new EffectData.Flash(At: 0, For: 1, IsBehind: false, (uint)SKColors.White, strength));
        using var alone = Draw(EffectPlane.Front, Flashing(0.6f));
        // The strongest flash is in the middle, so taking simply the first or the last one would
        // fail, as would adding them up.
        using var together = Draw(EffectPlane.Front, Flashing(0.2f), Flashing(0.6f), Flashing(0.2f));
        // Makes sure that a flash is visible at all, as two blank pictures would be equal too.
        Assert.That(alone.GetPixel(5, 5).Alpha, Is.GreaterThan(100));
        Assert.That(together.GetPixel(5, 5), Is.EqualTo(alone.GetPixel(5, 5)));
    }
}
