using SkiaSharp;

namespace Engine.Tests.Widgets;

public class PictureTests : EmptyWorld
{
    static Atlas Colours(params (string Name, SKColor Colour)[] images)
    {
        using var bitmap = new SKBitmap(images.Length * 10, 10);
        for (var x = 0; x < bitmap.Width; x++)
            for (var y = 0; y < 10; y++)
                bitmap.SetPixel(x, y, images[x / 10].Colour);
        var rows = images.Select((image, i) => new Atlas.Row(image.Name, 0, [i * 10, 0, 10, 10])).ToArray();
        return Atlas.Read(Atlas.Write(new Atlas.Table(1, rows)), [bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray()]);
    }

    /// <summary>Returns the colours at some points of the screen.</summary>
    static SKColor[] Seen(params (int X, int Y)[] places)
    {
        World.Frame();
        using var bitmap = new SKBitmap(200, 200);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Black);
        canvas.Translate(100, 100);
        World.Root.Render(canvas, 1);
        return [.. places.Select(place => bitmap.GetPixel(100 + place.X, 100 - place.Y))];
    }

    [Test]
    public void A_sprite_shows_the_named_picture_of_its_current_atlas()
    {
        var first = Colours(("a", SKColors.Red), ("b", SKColors.Lime));
        var sprite = World.Root.Add(new Sprite { Picture = "b", Atlas = first });
        Assert.That((Seen((0, 0))[0], sprite.Width), Is.EqualTo((SKColors.Lime, 10f)));
        sprite.Height = 25;
        Assert.That((Seen((0, 12))[0], sprite.Width), Is.EqualTo((SKColors.Lime, 25f)));
        sprite.Atlas = Colours(("b", SKColors.Blue));
        Assert.That(Seen((0, 0))[0], Is.EqualTo(SKColors.Blue));
        foreach (var nothing in new[] { "a", "trans", "" })
        {
            sprite.Picture = nothing;
            Assert.That(Seen((0, 0))[0], Is.EqualTo(SKColors.Black), nothing);
        }
        (sprite.Picture, sprite.Atlas) = ("a", first);
        first.Dispose();
        Assert.That(Seen((0, 0))[0], Is.EqualTo(SKColors.Black), "a picture from a closed atlas isn't drawn");
    }

    [Test]
    public void A_framed_picture_has_cut_corners_in_any_size()
    {
        Sprite red = new() { Width = 180, Height = 180, Art = (canvas, r) => canvas.Fill(r, SKColors.Red) };
        var panel = World.Root.Add(new Panel { Width = 100, Height = 100, Cut = 30, Rim = SKColors.Blue, Children = [red] });
        Assert.That(Seen((0, 0), (48, 48), (60, 0)), Is.EqualTo(new[] { SKColors.Red, SKColors.Black, SKColors.Black }));
        panel.Width = 160;
        Assert.That(Seen((60, 0), (78, 48), (79, 0)), Is.EqualTo(new[] { SKColors.Red, SKColors.Black, SKColors.Blue }));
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
            Breathing = new() { Heads = [(100, 100, 80)] },
            Children =
            [
                new Sprite
                {
                    Fill = 0,
                    Art = (canvas, r) =>
                    {
                        drawings++;
                        canvas.Fill(r, SKColors.Red);
                        canvas.Fill(r with { Bottom = r.MidY }, SKColors.White);
                    },
                },
            ],
        });
        SKColor[] Above() => Seen((0, 1), (90, 1));
        Assert.That(Above(), Is.EqualTo(new[] { SKColors.White, SKColors.White }));
        World.RunFrames(World.FrameRate);
        Assert.That(World.Root.IsStale, "a breathing picture makes the screen redraw");
        Assert.That(Above(), Is.EqualTo(new[] { SKColors.Red, SKColors.White }), "a head has risen, and what is beside it stands still");
        Assert.That(drawings, Is.EqualTo(1));
    }

    [Test]
    public void A_sprite_is_filled_mirrored_and_coloured()
    {
        var both = new Image("both", SKImage.FromBitmap(Halves()), new(0, 0, 2, 1));
        var sprite = World.Root.Add(new Sprite { Image = both, Width = 80, Height = 40 });
        SKColor[] Sides() => Seen((-30, 0), (30, 0));
        Assert.That(Sides(), Is.EqualTo(new[] { SKColors.White, SKColors.Red }));
        sprite.FlipX = true;
        Assert.That(Sides(), Is.EqualTo(new[] { SKColors.Red, SKColors.White }));
        sprite.Part = 0.5f;
        Assert.That(Sides(), Is.EqualTo(new[] { SKColors.Red, SKColors.Black }));
        (sprite.From, sprite.Color) = (Side.Right, SKColors.Blue);
        Assert.That(Sides(), Is.EqualTo(new[] { SKColors.Black, SKColors.Blue }));

        static SKBitmap Halves()
        {
            var bitmap = new SKBitmap(2, 1);
            bitmap.SetPixel(0, 0, SKColors.White);
            bitmap.SetPixel(1, 0, SKColors.Red);
            return bitmap;
        }
    }

    [Test]
    public void A_truncated_picture_is_named_in_the_log_and_shows_nothing()
    {
        using var bitmap = new SKBitmap(64, 64);
        for (var i = 0; i < 64 * 64; i++)
            bitmap.SetPixel(i % 64, i / 64, new((byte)(i * 7), (byte)(i * 13), (byte)(i * 31)));
        foreach (var format in new[] { SKEncodedImageFormat.Png, SKEncodedImageFormat.Jpeg, SKEncodedImageFormat.Webp })
        {
            var file = bitmap.Encode(format, 100).ToArray();
            Assert.That(Image.FromFile("whole", file), Is.Not.Null);
            Assert.That((Image.FromFile("half", file.AsMemory(0, file.Length / 2)), TakeLog()), Is.EqualTo(((Image?)null, "WARNING The picture \"half\" can't be read")), $"{format}");
        }
        // A bitmap whose header claims 30,000 x 30,000 pixels.
        byte[] boast = [.. "BM"u8, .. new byte[8], 54, 0, 0, 0, 40, 0, 0, 0, 0x30, 0x75, 0, 0, 0x30, 0x75, 0, 0, 1, 0, 32, 0, .. new byte[24], .. new byte[400]];
        Assert.That((Image.FromFile("boast", boast), TakeLog()), Is.EqualTo(((Image?)null, "WARNING The picture \"boast\" can't be read")));
    }

    [Test]
    public void An_exception_in_a_drawing_is_logged_once_and_affects_no_other()
    {
        World.Root.Add(new Counter(() => throw new InvalidOperationException("broken")));
        World.Root.Add(new Node { Alpha = 0.5f, Children = [new Torn { X = 30 }] });
        World.Root.Add(new Counter(() => { }) { X = 40 });
        for (var i = 0; i < 2; i++)
            Assert.That(Seen((0, 0), (40, 0)), Is.EqualTo(new[] { SKColors.Black, SKColors.Lime }));
        Assert.That(Log, Has.Count.EqualTo(2).And.All.Contains("broken"));
    }

    sealed class Torn : Node
    {
        protected override void Draw(SKCanvas canvas, float alpha)
        {
            canvas.Save();
            canvas.Translate(50, 50);
            throw new InvalidOperationException("broken");
        }
    }

    [Test]
    public void A_kept_panel_is_redrawn_only_after_a_change()
    {
        var drawn = 0;
        var sprite = new Counter(() => drawn++);
        var panel = World.Root.Add(new Panel { IsCached = true, Width = 100, Height = 100, Children = [new Node { Children = [sprite] }] });
        for (var i = 0; i < 3; i++)
            Assert.That((Seen((0, 0))[0], drawn), Is.EqualTo((SKColors.Lime, 1)));
        sprite.X = 40;
        Assert.That((Seen((0, 0), (40, 0)), drawn), Is.EqualTo((new[] { SKColors.Black, SKColors.Lime }, 2)));
        panel.X = -40;
        Assert.That((Seen((0, 0))[0], drawn), Is.EqualTo((SKColors.Lime, 2)), "moving the panel doesn't draw its content again");
    }

    [TestCase(5, false, 1, TestName = "A menu that opens again soon finds its picture")]
    [TestCase(30, false, 2, TestName = "The picture of a menu that stays closed is dropped")]
    [TestCase(30, true, 1, TestName = "A screen that stands still, and so isn't drawn, keeps its pictures")]
    public void Unseen_pictures_are_dropped(int seconds, bool staysOpen, int times)
    {
        var drawn = 0;
        var menu = World.Root.Add(new Node { Width = 100, Height = 100, Children = [new Sprite { Fill = 0, Art = Draw }] });
        World.Root.Add(new Sprite { Left = 60, Width = 20, Height = 20, Art = static (_, _) => { } });
        Seen((0, 0));
        menu.Active = staysOpen;
        World.RunFrames(seconds * World.FrameRate);
        if (!staysOpen)
            Seen((0, 0));
        World.RunFrames(World.FrameRate);
        menu.Active = true;
        Assert.That((Seen((0, 0))[0], drawn), Is.EqualTo((SKColors.Lime, times)));

        void Draw(SKCanvas canvas, SKRect box)
        {
            drawn++;
            canvas.Fill(box, SKColors.Lime);
        }
    }

    sealed class Counter(Action count) : Node
    {
        protected override void Draw(SKCanvas canvas, float alpha)
        {
            count();
            canvas.Fill(Rects.Around(0, 0, 20, 20), SKColors.Lime);
        }
    }

    [Test]
    public void Parts_of_a_fading_object_dont_shine_through_each_other()
    {
        static Cover Over(SKColor color) => new() { Color = color };
        World.Root.Add(new Node { Width = 40, Height = 40, Alpha = 0.5f, Children = [Over(SKColors.Red), Over(SKColors.Blue)] });
        var seen = Seen((0, 0))[0];
        Assert.That((seen.Red, (int)seen.Blue), Is.EqualTo(((byte)0, 128)).Within(1));
    }
}
