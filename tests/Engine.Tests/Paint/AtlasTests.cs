using SkiaSharp;

namespace Engine.Tests.Paint;

public class AtlasTests
{
    static readonly SKColor[] Colours = [SKColors.Red, SKColors.Lime, SKColors.Blue, SKColors.Yellow];

    /// <summary>A page with 4 squares in a row, 10 pixels each.</summary>
    static byte[][] Page()
    {
        using var bitmap = new SKBitmap(40, 10);
        for (var x = 0; x < 40; x++)
            for (var y = 0; y < 10; y++)
                bitmap.SetPixel(x, y, Colours[x / 10]);
        return [bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray()];
    }

    static Func<int, int, SKColor> Drawn(Action<SKCanvas> draw)
    {
        var bitmap = new SKBitmap(60, 60);
        using var canvas = new SKCanvas(bitmap);
        draw(canvas);
        return bitmap.GetPixel;
    }

    [Test]
    public void Trimmed_sprites_keep_their_offset()
    {
        using var atlas = Atlas.Read(Atlas.Write(new Atlas.Table(2, [new("a", 0, [10, 0, 10, 10], Whole: [20, 40, 4, 20])])), Page());
        var image = atlas["a"]!;
        Assert.That(image.Size, Is.EqualTo(new SKSize(10, 20)));
        var pixel = Drawn(canvas => canvas.Draw(image, SKRect.Create(20, 20, 20, 40))); // twice its size
        Assert.That((pixel(23, 41), pixel(25, 41), pixel(33, 48), pixel(35, 48), pixel(28, 38)), Is.EqualTo((SKColors.Empty, SKColors.Lime, SKColors.Lime, SKColors.Empty, SKColors.Empty)));
        Assert.That(atlas["b"], Is.Null);
    }

    [Test]
    public void Pages_are_unpacked_at_the_shown_resolution_without_moving_pictures()
    {
        using SKBitmap page = new(1000, 402); // two pictures with a gap of two pixels between them
        page.Erase(SKColors.Red, new SKRectI(0, 0, 1000, 200));
        page.Erase(SKColors.Lime, new SKRectI(0, 202, 1000, 402));
        BundleItem[] items =
        [
            new("a", Atlas.Kind, Atlas.Write(new Atlas.Table(10, [new("red", 0, [0, 0, 1000, 200]), new("green", 0, [0, 202, 1000, 200])]))),
            new(Atlas.PageName("a", 0), Atlas.PageKind, page.Encode(SKEncodedImageFormat.Webp, 100).ToArray()),
        ];
        using var whole = Atlas.Read(new Bundle(Bundle.Pack(items)), "a")!;
        using var small = Atlas.Read(new Bundle(Bundle.Pack(items), shown: 1), "a")!;
        Assert.That((whole["green"]!.Pixels.Width, small["green"]!.Pixels.Width, small["green"]!.Size), Is.EqualTo((1000, 500, new SKSize(100, 20))));
        foreach (var (name, top, colour) in new[] { ("red", 0, SKColors.Red), ("green", 30, SKColors.Lime) })
        {
            var pixel = Drawn(canvas => canvas.Draw(small[name]!, SKRect.Create(0, top, 50, 20)));
            foreach (var y in new[] { 1, 10, 18 })
                Assert.That(Near(pixel(25, top + y), colour), $"{name} at {y}");
        }

        static bool Near(SKColor a, SKColor b) => Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Alpha - b.Alpha) < 12;
    }

    [Test, Platform("Linux", Reason = "others have a page file")]
    public void Unused_pages_are_swapped_to_disk_and_restored_unchanged()
    {
        using SKBitmap bitmap = new(300, 300);
        bitmap.Erase(SKColors.Red);
        bitmap.Erase(SKColors.Lime, new SKRectI(0, 150, 300, 300));
        using var atlas = Atlas.Read(Atlas.Write(new Atlas.Table(5, [new("a", 0, [0, 0, 300, 300])])), [bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray()]);
        var (image, folder) = (atlas["a"]!, Directory.CreateTempSubdirectory().FullName);
        Engine.Page.SwapFolder = folder;
        try
        {
            for (var round = 0; round < 2; round++) // the second finds the copy on disk
            {
                Assert.That(SpinWait.SpinUntil(() =>
                {
                    World.RunFrames(World.FrameRate);
                    return image.Page.IsSwappedOut;
                }, 20_000));
                Assert.That((image.IsGone, InMemory(folder)), Is.EqualTo((false, 0)));
                var pixel = Drawn(canvas => canvas.Draw(image, SKRect.Create(0, 0, 60, 60)));
                Assert.That((pixel(30, 10), pixel(30, 50), image.Page.IsSwappedOut), Is.EqualTo((SKColors.Red, SKColors.Lime, false)));
                Assert.That(InMemory(folder), Is.GreaterThan(0));
            }
            atlas.Dispose();
            Assert.That((image.IsGone, Directory.GetFiles(folder).Length), Is.EqualTo((true, 0)));
        }
        finally
        {
            Engine.Page.SwapFolder = null;
            Directory.Delete(folder, true);
        }

        // Kilobytes of memory that the mapped files of the folder take in this process.
        static int InMemory(string folder) => File.ReadLines("/proc/self/smaps").SkipWhile(line => !line.Contains(folder, StringComparison.Ordinal)).Take(5)
            .Where(line => line.StartsWith("Rss:", StringComparison.Ordinal)).Sum(line => int.Parse(line.Split(' ', StringSplitOptions.RemoveEmptyEntries)[1]));
    }

    [Test]
    public void Borders_keep_their_size()
    {
        using var atlas = Atlas.Read(Atlas.Write(new Atlas.Table(1, [new("a", 0, [0, 0, 40, 10], Border: [10, 3, 10, 3])])), Page());
        var pixel = Drawn(canvas => canvas.Draw(atlas["a"]!, SKRect.Create(0, 0, 60, 30)));
        Assert.That((pixel(8, 15), pixel(20, 15), pixel(40, 15), pixel(52, 15)), Is.EqualTo((Colours[0], Colours[1], Colours[2], Colours[3])));
    }

    [TestCase(true, 0.1f, 0, TestName = "first step")]
    [TestCase(true, 0.6f, 1, TestName = "second step")]
    [TestCase(true, 1.1f, 0, TestName = "a loop begins again")]
    [TestCase(false, 7f, 1, TestName = "another clip stays at its end")]
    public void Clips_draw_the_step_of_the_given_time(bool loops, float time, int step)
    {
        var table = new Figure.Table(new(1, [new("0", 0, [0, 0, 10, 10], Anchor: [0, 0]), new("1", 0, [10, 0, 10, 10], Anchor: [0, 0])]),
            [new("Idle", 1, loops, [[new(0)], [new(1)]], [new(0.5f, "late"), new(0, "early", 3)])]);
        using var figure = Figure.Read(Atlas.Write(table), Page());
        var clip = figure["Idle"]!;
        Assert.That(Drawn(canvas => clip.Draw(canvas, time))(5, 5), Is.EqualTo(Colours[step]));
        Assert.That(clip.Cues, Is.EqualTo(new Cue[] { new(0, "early", 3), new(0.5f, "late") }));
    }

    [Test]
    public void A_figure_is_as_high_as_its_highest_piece()
    {
        // Two pixels for a unit. The transparent border above the hat was cut off.
        var table = new Figure.Table(new(2, [new("body", 0, [0, 0, 10, 10], Anchor: [5, 10]), new("hat", 0, [10, 0, 10, 10], [10, 16, 0, 6], [5, 16])]),
            [new("Idle", 1, true, [[new(0), new(1, [1, 0, 0, 0, 1, -4])]], [])]);
        using var figure = Figure.Read(Atlas.Write(table), Page());
        Assert.That(figure["Idle"]!.Height, Is.EqualTo(9));
    }

    [Test]
    public void Pieces_are_interpolated_between_steps()
    {
        var table = new Figure.Table(new(1, [new("0", 0, [0, 0, 10, 10], Anchor: [0, 0])]),
            [new("Idle", 2, false, [[new(0, [1, 0, 0, 0, 1, 0])], [new(0, [1, 0, 40, 0, 1, 0])]], [])]);
        using var figure = Figure.Read(Atlas.Write(table), Page());
        var pixel = Drawn(canvas => figure["Idle"]!.Draw(canvas, 0.5f));
        Assert.That((pixel(15, 5), pixel(25, 5), pixel(35, 5)), Is.EqualTo((SKColors.Empty, SKColors.Red, SKColors.Empty)));
    }
}
