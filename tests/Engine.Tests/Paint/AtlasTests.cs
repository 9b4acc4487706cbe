/*
 * Checks atlases and figures by packing small pages into bundles, drawing them into a bitmap and
 * reading single pixels. Most pictures come from one row of four coloured squares, so that a
 * colour tells which part of the page was drawn, and its place tells how it was scaled or moved.
 * Sizes in tables are pixels of the page, and dividing them by the detail gives units of the
 * screen. The swapping test also reads the memory map of the process, and changes a static folder
 * that it has to set back.
 */
using SkiaSharp;

namespace Engine.Tests.Paint;

public class AtlasTests : EmptyWorld
{
    /// <summary>
    /// Must stand before Page, because static fields are initialized in the order of the text and
    /// Page is made from these colours.
    /// </summary>
    static readonly SKColor[] Colours = [SKColors.Red, SKColors.Lime, SKColors.Blue, SKColors.Yellow];
    static readonly byte[] Page = TestPictures.RowOfSquares(Colours);

    /// <summary>The first two squares of the page, which stand on their upper left corners.</summary>
    static readonly Atlas.ImageRow[] TwoPieces = [new("0", Page: 0, [0, 0, 10, 10], Anchor: [0, 0]), new("1", Page: 0, [10, 0, 10, 10], Anchor: [0, 0])];

    /// <summary>The matrix of a piece that is moved.</summary>
    static float[] MovedBy(float x, float y) => [1, 0, x, 0, 1, y];

    /// <summary>
    /// Draws into a new bitmap of 60 x 60 pixels, which the caller has to dispose. Pixels that
    /// nothing touches stay empty.
    /// </summary>
    static SKBitmap Draw(Action<SKCanvas> draw)
    {
        SKBitmap bitmap = new(60, 60);
        using SKCanvas canvas = new(bitmap);
        draw(canvas);
        return bitmap;
    }

    [Test]
    public void Trimmed_sprites_keep_their_offset()
    {
        // The green square was at (4, 20) in a picture of 20 x 40 pixels.
        using var atlas = TestPictures.AtlasOf(Page, detail: 2, new Atlas.ImageRow("a", Page: 0, [10, 0, 10, 10], Whole: [20, 40, 4, 20]));
        var image = atlas["a"]!;
        // The size is that of the untrimmed picture: 20 x 40 pixels at 2 pixels per unit.
        Assert.That(image.Size, Is.EqualTo(new SKSize(10, 20)));
        // The area is as large as the untrimmed picture in pixels, so nothing is scaled, and the
        // square covers x from 24 to 34 and y from 40 to 50. The pixels below lie just inside and
        // just outside of these edges.
        using var drawn = Draw(canvas => canvas.Draw(image, SKRect.Create(20, 20, 20, 40)));
        Assert.That(drawn.GetPixel(25, 41), Is.EqualTo(SKColors.Lime));
        Assert.That(drawn.GetPixel(33, 48), Is.EqualTo(SKColors.Lime));
        Assert.That(drawn.GetPixel(23, 41), Is.EqualTo(SKColors.Empty), "nothing is drawn left of the square");
        Assert.That(drawn.GetPixel(35, 48), Is.EqualTo(SKColors.Empty), "nothing is drawn right of the square");
        Assert.That(drawn.GetPixel(28, 38), Is.EqualTo(SKColors.Empty), "nothing is drawn above the square");
        // An unknown name gives null and no exception.
        Assert.That(atlas["b"], Is.Null);
    }

    [Test]
    public void Pages_are_unpacked_at_the_shown_resolution_without_moving_pictures()
    {
        using SKBitmap page = new(1000, 402); // two pictures with a gap of two pixels between them
        page.Erase(SKColors.Red, new SKRectI(0, 0, 1000, 200));
        page.Erase(SKColors.Lime, new SKRectI(0, 202, 1000, 402));
        var table = new Atlas.Table(Detail: 10, [new("red", Page: 0, [0, 0, 1000, 200]), new("green", Page: 0, [0, 202, 1000, 200])]);
        // An atlas needs two kinds of items: the table under the atlas's own name, and the picture
        // under a name made from that and the page's index.
        BundleItem[] items =
        [
            new("a", Atlas.BundleKind, Atlas.WriteTable(table)),
            new(Atlas.PageName("a", 0), Atlas.PageKind, page.Encode(SKEncodedImageFormat.Webp, 100).ToArray()),
        ];
        using var whole = Atlas.Read(new Bundle(Bundle.Pack(items)), "a")!;
        // At scale 1 a tenth of the page's pixels would do, as the detail is 10, but the reduction
        // stops at half: 1000 pixels become 500.
        using var small = Atlas.Read(new Bundle(Bundle.Pack(items), largestScale: 1), "a")!;
        Assert.That(whole["green"]!.Pixels.Width, Is.EqualTo(1000));
        Assert.That(small["green"]!.Pixels.Width, Is.EqualTo(500), "no page is unpacked at less than half its size");
        // The size in units doesn't depend on how far the page was reduced.
        Assert.That(small["green"]!.Size, Is.EqualTo(new SKSize(100, 20)));

        using var drawn = Draw(canvas =>
        {
            canvas.Draw(small["red"]!, SKRect.Create(0, 0, 50, 20));
            canvas.Draw(small["green"]!, SKRect.Create(0, 30, 50, 20));
        });
        // The rows next to the edges matter most: if the reduced page were cut at a slightly wrong
        // place, the gap or the other picture would show there.
        foreach (var y in new[] { 1, 10, 18 })
        {
            Assert.That(IsNear(drawn.GetPixel(25, y), SKColors.Red), $"{y} pixels below the upper edge");
            Assert.That(IsNear(drawn.GetPixel(25, 30 + y), SKColors.Lime), $"{y} pixels below the upper edge");
        }

        // Leaves room for small deviations from packing and scaling: the differences of red, green
        // and alpha may add up to 11.
        static bool IsNear(SKColor a, SKColor b) => Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Alpha - b.Alpha) < 12;
    }

    [Test, Platform("Linux", Reason = "others have a page file")]
    public void Unused_pages_are_swapped_to_disk_and_restored_unchanged()
    {
        using SKBitmap page = new(300, 300);
        page.Erase(SKColors.Red);
        page.Erase(SKColors.Lime, new SKRectI(0, 150, 300, 300));
        using var atlas = TestPictures.AtlasOf(page.ToPng(), detail: 5, new Atlas.ImageRow("a", Page: 0, [0, 0, 300, 300]));
        var image = atlas["a"]!;
        var folder = Directory.CreateTempSubdirectory().FullName;
        // The class has its own Page, the bytes of the squares, so the type needs its namespace
        // here.
        Engine.Page.SwapFolder = folder;
        try
        {
            for (var round = 0; round < 2; round++) // the second finds the copy on disk
            {
                // Runs batches of frames until the page reports that it is swapped out, and fails
                // after 20 seconds.
                Assert.That(SpinWait.SpinUntil(() =>
                {
                    World.RunFrames(World.FrameRate);
                    return image.Page.IsSwappedOut;
                }, 20_000));
                // Swapping out isn't disposal: the image stays valid, though none of the file's
                // memory is resident.
                Assert.That(image.IsDisposed, Is.False);
                Assert.That(KilobytesInMemory(folder), Is.Zero);

                // Drawing alone brings the page back, without any call to load it. The two colours
                // show that both halves return in their places.
                using var drawn = Draw(canvas => canvas.Draw(image, SKRect.Create(0, 0, 60, 60)));
                Assert.That(drawn.GetPixel(30, 10), Is.EqualTo(SKColors.Red));
                Assert.That(drawn.GetPixel(30, 50), Is.EqualTo(SKColors.Lime));
                Assert.That(image.Page.IsSwappedOut, Is.False);
                Assert.That(KilobytesInMemory(folder), Is.GreaterThan(0));
            }
            // Disposing the atlas ends its images and removes the copies on disk. The using
            // declaration disposes it once more afterwards, which must do no harm.
            atlas.Dispose();
            Assert.That(image.IsDisposed);
            Assert.That(Directory.GetFiles(folder), Is.Empty);
        }
        finally
        {
            // The folder is static and would otherwise still be set, though deleted, for later
            // tests.
            Engine.Page.SwapFolder = null;
            Directory.Delete(folder, true);
        }
    }

    /// <summary>Memory that the first mapped file of a folder takes in this process.</summary>
    static int KilobytesInMemory(string folder)
    {
        // A line with the path begins the file's entry, and one such as "Rss:  352 kB" soon follows.
        var entry = File.ReadLines("/proc/self/smaps").SkipWhile(line => !line.Contains(folder, StringComparison.Ordinal)).Take(5);
        // Rss is the fifth line of an entry, after the path, Size, KernelPageSize and MMUPageSize.
        // Taking five lines keeps the next entry out, so there is one match at most.
        var size = entry.SingleOrDefault(line => line.StartsWith("Rss:", StringComparison.Ordinal));
        // Without a mapped file there are no lines at all, which counts as 0. Otherwise the split
        // gives "Rss:", "352" and "kB", of which the second is the number.
        return size == null ? 0 : int.Parse(size.Split(' ', StringSplitOptions.RemoveEmptyEntries)[1]);
    }

    [Test]
    public void Borders_keep_their_size()
    {
        using var atlas = TestPictures.AtlasOf(Page, detail: 1, new Atlas.ImageRow("a", Page: 0, [0, 0, 40, 10], Border: [10, 3, 10, 3]));
        using var drawn = Draw(canvas => canvas.Draw(atlas["a"]!, SKRect.Create(0, 0, 60, 30)));
        // The outer squares are the borders and still 10 wide; the inner ones are 20 wide.
        Assert.That(new[] { 8, 20, 40, 52 }.Select(x => drawn.GetPixel(x, 15)), Is.EqualTo(Colours));
    }

    [TestCase(true, 0.1f, 0, TestName = "first step")]
    [TestCase(true, 0.6f, 1, TestName = "second step")]
    [TestCase(true, 1.1f, 0, TestName = "a loop begins again")]
    [TestCase(false, 7f, 1, TestName = "another clip stays at its end")]
    public void Clips_draw_the_step_of_the_given_time(bool loops, float time, int step)
    {
        // Two steps share one second, so each lasts 0.5 seconds. A time of 1.1 becomes 0.1 in a
        // loop and thus the first step, while a clip that doesn't loop keeps its last step at 7.
        // The cues are given in the wrong order on purpose.
        Figure.ClipRow row = new("Idle", Seconds: 1, loops, Steps: [[new(Image: 0)], [new(Image: 1)]], Cues: [new(0.5f, "late"), new(0, "early", 3)]);
        using var figure = TestPictures.FigureOf(Page, detail: 1, TwoPieces, row);
        var clip = figure["Idle"]!;
        using var drawn = Draw(canvas => clip.Draw(canvas, time));
        // Both pieces have their anchor in the upper left corner and cover the same area, so the
        // colour here tells the step.
        Assert.That(drawn.GetPixel(5, 5), Is.EqualTo(Colours[step]));
        Assert.That(clip.Cues, Is.EqualTo(new Cue[] { new(0, "early", 3), new(0.5f, "late") }), "cues are sorted by time");
    }

    [Test]
    public void A_figure_is_as_high_as_its_highest_piece()
    {
        // Both anchors are at the lower edge of the untrimmed picture. The hat's 6 transparent
        // rows must not count: with them the height would be 4 + 16 / 2 = 12 instead of 9. The
        // body alone is 5 high.
        Atlas.ImageRow body = new("body", Page: 0, [0, 0, 10, 10], Anchor: [5, 10]);
        Atlas.ImageRow hat = new("hat", Page: 0, [10, 0, 10, 10], Whole: [10, 16, 0, 6], Anchor: [5, 16]); // with a transparent border above
        Figure.ClipRow idle = new("Idle", Seconds: 1, Loops: true, Steps: [[new(Image: 0), new(Image: 1, MovedBy(0, -4))]], Cues: []);
        using var figure = TestPictures.FigureOf(Page, detail: 2, [body, hat], idle);
        Assert.That(figure["Idle"]!.Height, Is.EqualTo(4 + 10 / 2), "the hat sits 4 units above the ground and has 10 pixels");
    }

    [Test]
    public void Pieces_are_interpolated_between_steps()
    {
        // Each of the two steps lasts one second, so at 0.5 the piece is halfway between 0 and 40
        // and covers x from 20 to 30.
        Figure.ClipRow row = new("Idle", Seconds: 2, Loops: false, Steps: [[new(Image: 0, MovedBy(0, 0))], [new(Image: 0, MovedBy(40, 0))]], Cues: []);
        using var figure = TestPictures.FigureOf(Page, detail: 1, TwoPieces, row);
        using var drawn = Draw(canvas => figure["Idle"]!.Draw(canvas, 0.5f)); // in the middle of the first step
        Assert.That(new[] { 15, 25, 35 }.Select(x => drawn.GetPixel(x, 5)), Is.EqualTo(new[] { SKColors.Empty, SKColors.Red, SKColors.Empty }));
    }
}
