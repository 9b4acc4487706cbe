/*
 * Runs an advertisement on an off-screen picture, where the seconds given to Draw move it on, and
 * presses its claim button too early and then in time.
 */
using Content.Tables;
using Engine;
using SkiaSharp;

namespace Desktop.Tests;

public class AdScreenTests
{
    [Test]
    public void An_advertisement_pays_when_it_was_watched_to_its_end()
    {
        BuiltIn.Install(); // its texts
        List<AdEnd> ends = [];
        AdScreen.Open(ends.Add);
        var ad = WindowOverlay.Current!;
        using var picture = SKSurface.Create(new SKImageInfo(World.Width, World.Height));
        SKPoint claimButton = new(AdScreen.ClaimButton.MidX, AdScreen.ClaimButton.MidY);
        ad.Draw(picture.Canvas, seconds: 4);
        ad.Press(claimButton); // not there yet
        ad.Draw(picture.Canvas, seconds: 2);
        ad.Press(claimButton);
        // One entry proves that the press after 4 seconds did nothing and the one after 6 paid
        // once.
        Assert.That(ends, Is.EqualTo(new[] { AdEnd.Watched }), "the player gets his reward");
        Assert.That(WindowOverlay.Current, Is.Null, "the game goes on");
    }
}
