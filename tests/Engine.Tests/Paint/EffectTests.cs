using SkiaSharp;

namespace Engine.Tests.Paint;

public class EffectTests
{
    static readonly Figure Look = Figure.Read(Atlas.Write(new Figure.Table(new(1, [new("0", 0, [0, 0, 4, 4])]),
        [new("spark", 1, false, [[new(0)]], [])])), [Square()]);

    static byte[] Square()
    {
        using var bitmap = new SKBitmap(4, 4);
        bitmap.Erase(SKColors.Red);
        return bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    static Effect Make(float time, EffectSpot spot, params EffectData.Flash[] flashes) => new(new("Test", 1)
    {
        Traces = 2,
        Strips = [new("spark", EffectPlane.Front, spot)],
        Flashes = flashes,
    }, Look)
    {
        Time = time,
        Root = new(10, 10),
        Start = new(20, 10),
        End = new(30, 10),
        Targets = [new(40, 10), new(50, 10), new(60, 10)],
    };

    static SKBitmap Draw(EffectPlane plane, params Effect[] effects)
    {
        SKBitmap bitmap = new(70, 20);
        using SKCanvas canvas = new(bitmap);
        Effect.Draw(canvas, [.. effects], plane);
        return bitmap;
    }

    [TestCase(EffectSpot.Root, 0.5f, "10")]
    [TestCase(EffectSpot.Start, 0.5f, "20")]
    [TestCase(EffectSpot.End, 0.5f, "30")]
    [TestCase(EffectSpot.Each, 0.5f, "40 50", TestName = "At each of its first targets")]
    [TestCase(EffectSpot.Each, 0.02f, "40", TestName = "At one target after the other")]
    [TestCase(EffectSpot.Root, 1.5f, "", TestName = "Nowhere after its end")]
    public void An_effect_is_drawn_at_its_spot(EffectSpot spot, float time, string places)
    {
        using var drawn = Draw(EffectPlane.Front, Make(time, spot));
        Assert.That(string.Join(' ', Enumerable.Range(0, 70).Where(x => x % 10 == 0 && drawn.GetPixel(x, 10).Red > 0)), Is.EqualTo(places));
        using var behind = Draw(EffectPlane.Back, Make(time, spot));
        Assert.That(behind.Pixels.All(pixel => pixel.Alpha == 0));
    }

    [Test]
    public void Only_the_strongest_flash_is_drawn()
    {
        EffectData.Flash weak = new(0, 1, false, (uint)SKColors.White, 0.2f), strong = new(0, 1, false, (uint)SKColors.White, 0.6f);
        using var alone = Draw(EffectPlane.Front, Make(0, EffectSpot.Start, strong));
        using var together = Draw(EffectPlane.Front, Make(0, EffectSpot.Start, weak), Make(0, EffectSpot.Start, strong), Make(0, EffectSpot.Start, weak));
        Assert.That(alone.GetPixel(5, 5).Alpha, Is.GreaterThan(100));
        Assert.That(together.GetPixel(5, 5), Is.EqualTo(alone.GetPixel(5, 5)));
    }
}
