using System.Numerics;
using SkiaSharp;

namespace Engine.Tests.Motion;

/// <summary>Particles, lines and pictures.</summary>
public class ParticleAndStrokeTests : Fresh
{
    static readonly SKColor[] Colours = [SKColors.Red, SKColors.Lime, SKColors.Blue, SKColors.Yellow];

    /// <summary>A picture of 40 x 40 with four coloured squares. Its rows count from below.</summary>
    static PixelPicture Squares()
    {
        var painting = new PixelPicture(40, 40) { Width = 40, Height = 40 };
        for (var i = 0; i < painting.Pixels.Length; i++)
            painting.Pixels[i] = Colours[i / 800 * 2 + i % 40 / 20];
        painting.Show();
        return painting;
    }

    static SKColor[] Corners(Node node)
    {
        using var photo = node.Photo();
        using var bitmap = SKBitmap.FromImage(photo);
        return [bitmap.GetPixel(5, 35), bitmap.GetPixel(35, 35), bitmap.GetPixel(5, 5), bitmap.GetPixel(35, 5)];
    }

    [Test]
    public void A_photo_does_not_turn_with_its_object()
        => Assert.That(Corners(World.Root.Add(new Node { Width = 40, Height = 40, X = 200, Turn = 30, Children = [Squares()] })), Is.EqualTo(Colours));

    [Test]
    public void Particles_play_together_with_their_children()
    {
        using var figure = Figure.Read(Atlas.Write(new Figure.Table(new(1, []), [new("short", 0.2f, false, [], []), new("long", 0.4f, false, [], [])])), []);
        var below = new Particles { Clip = figure["long"] };
        var sparks = World.Root.Add(new Particles { Clip = figure["short"], Children = [new Node { Children = [below] }] });
        (bool, bool) Playing() => (sparks.IsPlaying, below.IsPlaying);
        sparks.Play();
        World.RunFrames(3, 0.1);
        Assert.That(Playing(), Is.EqualTo((false, true)));
        sparks.Play();
        Assert.That(Playing(), Is.EqualTo((true, true)));
    }

    [Test]
    public void A_line_grows_point_by_point()
    {
        var line = new Stroke { Thickness = 20, Color = SKColors.Red, Points = [new(-15, 15, 0)] };
        var page = new Node { Width = 40, Height = 40, Children = [line] };
        line.Add(new Vector3(-15, -15, 0));
        Corners(page);
        line.Add(new Vector3(15, -15, 0));
        Assert.That(Corners(page), Is.EqualTo(new[] { SKColors.Red, SKColors.Red, SKColors.Red, SKColors.Empty }));
    }
}
