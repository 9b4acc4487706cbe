/*
 * Checks photos of nodes, particles that play with those below them, and strokes that gain points.
 * Pictures are compared by four pixels, which Corners takes from a photo. Squares paints its
 * colours in the same order, lower row first, so an upright picture gives back Colours itself.
 */
using System.Numerics;
using Engine.Tests.Paint;
using SkiaSharp;

namespace Engine.Tests.Motion;

public class ParticleAndStrokeTests : EmptyWorld
{
    static readonly SKColor[] Colours = [SKColors.Red, SKColors.Lime, SKColors.Blue, SKColors.Yellow];

    /// <summary>A picture of 40 x 40 with four coloured squares. Its rows count from below.</summary>
    static PixelPicture Squares()
    {
        var picture = new PixelPicture(40, 40) { Width = 40, Height = 40 };
        // Integer division picks the square: x = 25, y = 5 gives 0 * 2 + 1, Lime at the lower
        // right.
        for (var y = 0; y < 40; y++)
            for (var x = 0; x < 40; x++)
                picture.Pixels[y * 40 + x] = Colours[y / 20 * 2 + x / 20];
        picture.Show();
        return picture;
    }

    /// <summary>The colours of the lower and then the upper corners of a node of 40 x 40.</summary>
    static SKColor[] Corners(Node node)
    {
        using var photo = node.TakePhoto();
        using var bitmap = SKBitmap.FromImage(photo);
        // Bitmap rows count from above, so y = 35 is in the lower row.
        return [bitmap.GetPixel(5, 35), bitmap.GetPixel(35, 35), bitmap.GetPixel(5, 5), bitmap.GetPixel(35, 5)];
    }

    [Test]
    public void A_photo_does_not_turn_with_its_object()
    {
        var turned = World.Root.Add(new Node { Width = 40, Height = 40, X = 200, Turn = 30, Children = [Squares()] });
        Assert.That(Corners(turned), Is.EqualTo(Colours));
    }

    [Test]
    public void Particles_play_together_with_their_children()
    {
        Figure.ClipRow[] clips =
        [
            new("short", 0.2f, Loops: false, Steps: [], Cues: []),
            new("long", 0.4f, Loops: false, Steps: [], Cues: []),
        ];
        using var figure = TestPictures.FigureOf(TestPictures.RowOfSquares(SKColors.Red), detail: 1, images: [], clips);
        var child = new Particles { Clip = figure["long"] };
        var parent = World.Root.Add(new Particles { Clip = figure["short"], Children = [new Node { Children = [child] }] });
        parent.Play();
        // 0.3 seconds lie between the two clip lengths, so only the child still plays. It sits
        // below a plain node, so Play must reach deeper than the direct children.
        World.RunFrames(3, 0.1);
        Assert.That((parent.IsPlaying, child.IsPlaying), Is.EqualTo((false, true)));
        parent.Play();
        Assert.That((parent.IsPlaying, child.IsPlaying), Is.EqualTo((true, true)));
    }

    [Test]
    public void A_line_grows_point_by_point()
    {
        var line = new Stroke { Thickness = 20, Color = SKColors.Red, Points = [new(-15, 15, 0)] };
        var page = new Node { Width = 40, Height = 40, Children = [line] };
        line.Add(new Vector3(-15, -15, 0));
        Corners(page); // draws it with two points
        // Were the drawing of two points kept, the lower right corner would stay empty.
        line.Add(new Vector3(15, -15, 0));
        Assert.That(Corners(page), Is.EqualTo(new[] { SKColors.Red, SKColors.Red, SKColors.Red, SKColors.Empty }));
    }
}
