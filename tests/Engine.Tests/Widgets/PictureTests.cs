/*
 * Tests what sprites, panels and other widgets draw, by reading single pixels. A test adds nodes
 * to World.Root and asks ColourAt or ColoursAt, which run a frame, render the root into a fresh
 * black bitmap and return the colours at the given points, so black stands for "nothing drawn
 * here". Tests of caching also count how often a drawing delegate is called. As rendering happens
 * in these two helpers, World.RunFrames alone lets time pass without a drawing.
 */
using Engine.Tests.Paint;
using SkiaSharp;

namespace Engine.Tests.Widgets;

public class PictureTests : EmptyWorld
{
    /// <summary>An atlas of squares in one colour each.</summary>
    static Atlas AtlasOf(params (string Name, SKColor Colour)[] images)
    {
        // Each image is the 10 x 10 square at x = 10 * i, in the order in which RowOfSquares gets
        // the colours: the second one covers x from 10 to 20.
        var rows = images.Select((image, i) => new Atlas.ImageRow(image.Name, Page: 0, [i * 10, 0, 10, 10]));
        return TestPictures.AtlasOf(TestPictures.RowOfSquares([.. images.Select(image => image.Colour)]), detail: 1, [.. rows]);
    }

    static SKColor ColourAt(int x, int y) => ColoursAt((x, y))[0];

    /// <summary>Runs a frame and returns the colours at some points of the screen, whose middle is (0, 0).</summary>
    static SKColor[] ColoursAt(params (int X, int Y)[] places)
    {
        // The frame comes before the rendering, so that changes made by the test, such as a new
        // size, are worked out first.
        World.Frame();
        using var bitmap = new SKBitmap(200, 200);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Black);
        canvas.Translate(100, 100);
        World.Root.Render(canvas, 1);
        // Here y grows upwards but in the bitmap downwards, hence the minus: (0, 12) is read from
        // pixel (100, 88). Points have to stay less than 100 from the middle to lie in the bitmap.
        return [.. places.Select(place => bitmap.GetPixel(100 + place.X, 100 - place.Y))];
    }

    [Test]
    public void A_sprite_shows_the_named_picture_of_its_current_atlas()
    {
        var first = AtlasOf(("a", SKColors.Red), ("b", SKColors.Lime));
        var sprite = World.Root.Add(new Sprite { Picture = "b", Atlas = first });
        Assert.That(ColourAt(0, 0), Is.EqualTo(SKColors.Lime));
        Assert.That(sprite.Width, Is.EqualTo(10));
        // Only the height is set; the width has to follow from the square shape of the picture.
        // Half of 25 is 12.5, so the point (0, 12) is covered only by the enlarged sprite.
        sprite.Height = 25;
        Assert.That(ColourAt(0, 12), Is.EqualTo(SKColors.Lime));
        Assert.That(sprite.Width, Is.EqualTo(25), "it keeps its proportions");
        // The name "b" stays while its place changes: it was the second square in the first atlas
        // and is the first one here, so the sprite has to look the name up again.
        sprite.Atlas = AtlasOf(("b", SKColors.Blue));
        Assert.That(ColourAt(0, 0), Is.EqualTo(SKColors.Blue));
        foreach (var missing in new[] { "a", "unknown", "" }) // only the first atlas has an "a"
        {
            sprite.Picture = missing;
            Assert.That(ColourAt(0, 0), Is.EqualTo(SKColors.Black), $"the sprite still shows something for \"{missing}\"");
        }
        (sprite.Picture, sprite.Atlas) = ("a", first);
        // The sprite still refers to the atlas when it is disposed, and must notice that by itself
        // at the next drawing.
        first.Dispose();
        Assert.That(ColourAt(0, 0), Is.EqualTo(SKColors.Black), "a picture from a closed atlas isn't drawn");
    }

    [Test]
    public void Each_widget_has_a_face()
    {
        Node[] widgets = [new Bar { Value = 1 }, new Button(), new HexButton(), new Panel { Surface = Surface.Card }, new Tab(), new TextField(), new Toggle(), new Window { Dim = 0 }];
        foreach (var widget in widgets)
        {
            (widget.Width, widget.Height) = (160, 160);
            World.Root.Add(widget);
            // A widget of 160 reaches 80 from the middle, so (95, 95) shows the bare screen.
            // Is.Unique fails if both colours are equal, that is, if the widget draws nothing in
            // its middle.
            Assert.That(ColoursAt((0, 0), (95, 95)), Is.Unique, $"the middle of {widget.GetType().Name} looks like the screen beside it");
            // Otherwise the next widget would be judged with this one still on the screen.
            widget.Remove();
        }
    }

    [Test]
    public void A_framed_picture_has_cut_corners_in_any_size()
    {
        // At 180 the picture is larger than the panel in both of its widths, so it is the panel
        // that has to cut it off.
        Sprite red = new() { Width = 180, Height = 180, Art = (canvas, r) => canvas.Fill(r, SKColors.Red) };
        var panel = World.Root.Add(new Panel { Width = 100, Height = 100, Cut = 30, Rim = SKColors.Blue, Children = [red] });
        Assert.That(ColourAt(0, 0), Is.EqualTo(SKColors.Red));
        Assert.That(ColourAt(48, 48), Is.EqualTo(SKColors.Black), "the corner is cut off");
        Assert.That(ColourAt(60, 0), Is.EqualTo(SKColors.Black), "the picture isn't drawn beside the panel");
        // The right edge moves from 50 to 80: (60, 0) now lies inside, and (78, 48) is as close to
        // the new corner as (48, 48) was to the old one.
        panel.Width = 160;
        Assert.That(ColourAt(60, 0), Is.EqualTo(SKColors.Red));
        Assert.That(ColourAt(78, 48), Is.EqualTo(SKColors.Black), "the corner of the wider panel is cut off too");
        Assert.That(ColourAt(79, 0), Is.EqualTo(SKColors.Blue), "the rim lies over the picture");
    }

    [Test]
    public void A_breathing_panel_draws_its_picture_only_once()
    {
        var drawings = 0;
        World.Root.Add(new Panel
        {
            Width = 200,
            Height = 200,
            Clips = true,
            IsCached = true,
            Breathing = new() { Heads = [(X: 100, Y: 100, Reach: 80)] }, // in the middle, from the upper left corner
            Children =
            [
                new Sprite
                {
                    Fill = 0,
                    Art = (canvas, r) =>
                    {
                        drawings++;
                        canvas.Fill(r, SKColors.Red);
                        canvas.Fill(r with { Bottom = r.MidY }, SKColors.White); // the upper half
                    },
                },
            ],
        });
        // Both points lie one pixel above the border between white and red, so that even a small
        // rise of the picture brings red to them. The second is 90 away from the head, beyond its
        // reach of 80.
        Assert.That(ColoursAt((0, 1), (90, 1)), Is.EqualTo(new[] { SKColors.White, SKColors.White }));
        World.RunFrames(World.FrameRate);
        Assert.That(World.Root.IsStale, "a breathing picture makes the screen redraw");
        Assert.That(ColoursAt((0, 1), (90, 1)), Is.EqualTo(new[] { SKColors.Red, SKColors.White }), "a head has risen, and what is beside it stands still");
        // The movement has to come from bending the cached picture; calling Art again for each
        // frame would raise the count.
        Assert.That(drawings, Is.EqualTo(1));
    }

    [Test]
    public void A_sprite_is_filled_mirrored_and_coloured()
    {
        using SKBitmap twoPixels = new(2, 1);
        twoPixels.SetPixel(0, 0, SKColors.White);
        twoPixels.SetPixel(1, 0, SKColors.Red);
        // The two pixels are stretched to 80 x 40, so each fills a half 40 wide. The points at -30
        // and 30 keep away from the middle, where the colours can blend.
        Image image = new("two pixels", SKImage.FromBitmap(twoPixels), new(0, 0, 2, 1));
        var sprite = World.Root.Add(new Sprite { Image = image, Width = 80, Height = 40 });
        Assert.That(LeftAndRight(), Is.EqualTo(new[] { SKColors.White, SKColors.Red }));
        sprite.FlipX = true;
        Assert.That(LeftAndRight(), Is.EqualTo(new[] { SKColors.Red, SKColors.White }));
        // The share is taken after mirroring: the left half of the screen stays, which now shows
        // the red pixel.
        sprite.VisibleShare = 0.5f;
        Assert.That(LeftAndRight(), Is.EqualTo(new[] { SKColors.Red, SKColors.Black }));
        (sprite.VisibleFrom, sprite.Color) = (Side.Right, SKColors.Blue);
        // The right half shows the white pixel, and white tinted with blue gives pure blue. The
        // red pixel would have become black.
        Assert.That(LeftAndRight(), Is.EqualTo(new[] { SKColors.Black, SKColors.Blue }));

        static SKColor[] LeftAndRight() => ColoursAt((-30, 0), (30, 0));
    }

    [Test]
    public void A_truncated_picture_is_named_in_the_log_and_shows_nothing()
    {
        using var bitmap = new SKBitmap(64, 64);
        // The casts keep the lowest eight bits, so the channels run through their values at
        // different speeds: for i = 40, red is 280 - 256 = 24.
        for (var i = 0; i < 64 * 64; i++) // many colours, so that half of the file isn't enough for all of them
            bitmap.SetPixel(i % 64, i / 64, new((byte)(i * 7), (byte)(i * 13), (byte)(i * 31)));
        foreach (var format in new[] { SKEncodedImageFormat.Png, SKEncodedImageFormat.Jpeg, SKEncodedImageFormat.Webp })
        {
            var file = bitmap.Encode(format, 100).ToArray();
            Assert.That(Image.FromFile("whole", file), Is.Not.Null);
            Assert.That(Image.FromFile("half", file.AsMemory(0, file.Length / 2)), Is.Null, $"half of a {format} file is read as a picture");
            // TakeLog also empties the log, so each format has to add exactly one warning of its
            // own, and the whole file none.
            Assert.That(TakeLog(), Is.EqualTo("WARNING The picture \"half\" can't be read"));
        }

        // A BMP file for 30,000 x 30,000 pixels that holds only 100 of them.
        byte[] side = [0x30, 0x75, 0, 0]; // 30,000
        // The file header has 2 + 8 + 4 = 14 bytes. Its last number is where the pixels start: 14
        // + 40 = 54.
        byte[] fileHeader = [.. "BM"u8, .. new byte[8], 54, 0, 0, 0];
        // After its own length of 40 come width, height, one plane and 32 bits per pixel. Such a
        // picture would need 30,000 * 30,000 * 4 bytes, or 3.6 billion; 400 follow.
        byte[] pictureHeader = [40, 0, 0, 0, .. side, .. side, 1, 0, 32, 0, .. new byte[24]];
        byte[] fewerPixels = new byte[400];
        Assert.That(Image.FromFile("short", (byte[])[.. fileHeader, .. pictureHeader, .. fewerPixels]), Is.Null);
        Assert.That(TakeLog(), Is.EqualTo("WARNING The picture \"short\" can't be read"));
    }

    [Test]
    public void An_exception_in_a_drawing_is_logged_once_and_affects_no_other()
    {
        World.Root.Add(new GreenSquare(() => throw new InvalidOperationException("broken")));
        World.Root.Add(new Node { Alpha = 0.5f, Children = [new BrokenAfterMove { X = 30 }] });
        // Added last, so it is drawn after both broken nodes. If the move by 50 were left on the
        // canvas, this square would miss the point (40, 0).
        World.Root.Add(new GreenSquare(() => { }) { X = 40 });
        // The second frame shows that the failing drawings aren't logged again.
        for (var frame = 0; frame < 2; frame++)
            Assert.That(ColoursAt((0, 0), (40, 0)), Is.EqualTo(new[] { SKColors.Black, SKColors.Lime }));
        Assert.That(Log, Has.Count.EqualTo(2).And.All.Contains("broken"), "one line for each broken drawing");
    }

    /// <summary>Throws without taking back what it has changed on the canvas.</summary>
    sealed class BrokenAfterMove : Node
    {
        protected override void Draw(SKCanvas canvas, float alpha)
        {
            canvas.Save();
            canvas.Translate(50, 50);
            throw new InvalidOperationException("broken");
        }
    }

    [Test]
    public void A_cached_panel_is_redrawn_only_after_a_change()
    {
        var drawings = 0;
        var square = new GreenSquare(() => drawings++);
        // The square is a grandchild, so its change has to get through the plain node in between
        // to make the panel's picture stale.
        var panel = World.Root.Add(new Panel { IsCached = true, Width = 100, Height = 100, Children = [new Node { Children = [square] }] });
        // The tuple is evaluated from left to right: ColourAt renders first, and the counter is
        // read afterwards.
        for (var frame = 0; frame < 3; frame++)
            Assert.That((ColourAt(0, 0), drawings), Is.EqualTo((SKColors.Lime, 1)));
        square.X = 40;
        Assert.That(ColoursAt((0, 0), (40, 0)), Is.EqualTo(new[] { SKColors.Black, SKColors.Lime }));
        Assert.That(drawings, Is.EqualTo(2));
        // The square is at 40 within the panel, so this move brings it back to the middle of the
        // screen.
        panel.X = -40;
        Assert.That((ColourAt(0, 0), drawings), Is.EqualTo((SKColors.Lime, 2)), "moving the panel doesn't draw its content again");
    }

    /// <param name="seconds">Time without a drawing of the menu.</param>
    [TestCase(5, false, 1, TestName = "A menu that opens again soon finds its picture")]
    [TestCase(30, false, 2, TestName = "The picture of a menu that stays closed is dropped")]
    [TestCase(30, true, 1, TestName = "A screen that stands still, and so isn't drawn, keeps its pictures")]
    public void Unseen_pictures_are_dropped(int seconds, bool staysOpen, int expectedDrawings)
    {
        var drawings = 0;
        var menu = World.Root.Add(new Node { Width = 100, Height = 100, Children = [new Sprite { Fill = 0, Art = Draw }] });
        World.Root.Add(new Sprite { Left = 60, Width = 20, Height = 20, Art = static (_, _) => { } }); // is still drawn while the menu is closed
        Assert.That(ColourAt(0, 0), Is.EqualTo(SKColors.Lime));
        menu.Active = staysOpen;
        // These frames run without rendering. With an open menu, even 30 seconds therefore mustn't
        // age its picture.
        World.RunFrames(seconds * World.FrameRate);
        if (!staysOpen)
            ColourAt(0, 0); // draws the screen: only then does the age of a picture count
        World.RunFrames(World.FrameRate); // the ages are checked once a second
        menu.Active = true;
        Assert.That(ColourAt(0, 0), Is.EqualTo(SKColors.Lime));
        // One drawing means that the picture was kept, two that it was dropped and had to be made
        // again. The time allowed thus lies between the two closed cases, 5 and 30 seconds.
        Assert.That(drawings, Is.EqualTo(expectedDrawings));

        void Draw(SKCanvas canvas, SKRect box)
        {
            drawings++;
            canvas.Fill(box, SKColors.Lime);
        }
    }

    /// <summary>A square of 20 x 20 that reports each drawing.</summary>
    sealed class GreenSquare(Action drawn) : Node
    {
        protected override void Draw(SKCanvas canvas, float alpha)
        {
            // The callback runs before the square is filled, so if it throws, nothing of the
            // square appears.
            drawn();
            canvas.Fill(Rects.Around(0, 0, 20, 20), SKColors.Lime);
        }
    }

    [Test]
    public void Parts_of_a_fading_object_dont_shine_through_each_other()
    {
        Cover red = new() { Color = SKColors.Red }, blueOverRed = new() { Color = SKColors.Blue };
        World.Root.Add(new Node { Width = 40, Height = 40, Alpha = 0.5f, Children = [red, blueOverRed] });
        var colour = ColourAt(0, 0);
        // The group has to be faded as a whole. If each part were faded by itself, red would shine
        // through the half transparent blue with about 64.
        Assert.That(colour.Red, Is.Zero);
        Assert.That(colour.Blue, Is.EqualTo(128).Within(1));
    }
}
