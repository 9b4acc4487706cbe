using Engine;
using SkiaSharp;

namespace Game.Tests.Modes;

public class DungeonResultTests
{
    [Test]
    public void Millions_of_shards_stay_on_their_plate() => Assert.That(BetweenPlates(shards: 13_827_680), Is.EqualTo(BetweenPlates(shards: 5)));

    /// <summary>The column of pixels between the plates of the two rewards, at the end of the animation.</summary>
    static SKColor[] BetweenPlates(long shards)
    {
        using SKBitmap picture = new(720, 1280);
        using SKCanvas canvas = new(picture);
        DungeonResult result = new("", "", "", new("", shards, Palette.Mint, MaxPieces: 1), new("", 5, Palette.Gold, MaxPieces: 1));
        result.Draw(canvas, result.End);
        return [.. Enumerable.Range(1120, 84).Select(y => picture.GetPixel(360, y))];
    }
}
