/*
 * Checks when cached pictures are drawn anew while the window changes its size. Screen counts how
 * often its stripes are really drawn, and DrawFrame runs one complete frame in a window of a given
 * size. During a resize the old picture is stretched; afterwards frames must run until the root is
 * no longer stale, and then the pictures are sharp again.
 */
using SkiaSharp;

namespace Engine.Tests.Paint;

class PictureCacheTests : EmptyWorld
{
    /// <summary>A background of cached stripes, and a popup with the same stripes in another size.</summary>
    sealed class Screen : Node
    {
        public bool IsPopupOpen;

        /// <summary>How often the stripes were drawn, and not only copied.</summary>
        public int Drawings;

        protected override void Draw(SKCanvas canvas, float alpha)
        {
            DrawStripes(canvas, Box);
            if (IsPopupOpen)
                canvas.DrawCached("popup", Box.Grow(-100), border: 0, (canvas, r, _) => DrawStripes(canvas, r.Grow(-20)));
        }

        /// <summary>
        /// The callback runs when the cache has no fitting picture, so Drawings counts real drawing
        /// and not copies.
        /// </summary>
        void DrawStripes(SKCanvas canvas, SKRect r) => canvas.DrawCached("stripes", r, border: 4, (canvas, r, _) =>
        {
            Drawings++;
            // Stripes of fixed width and distance make stretching visible: a stretched picture
            // differs from a fresh one.
            for (var x = r.Left; x < r.Right; x += 9)
                canvas.Fill(SKRect.Create(x, r.Top, 3, r.Height), SKColors.White);
        });
    }

    /// <summary>
    /// DrawFrame changes the shape of the static world, which would affect later tests.
    /// </summary>
    [TearDown]
    public void ResetShape() => World.Fit(720, 1280);

    [Test]
    public void A_cached_shade_covers_its_edge_pixels()
    {
        using SKBitmap bitmap = new(7, 7);
        using SKCanvas canvas = new(bitmap);
        canvas.Scale(0.7f); // the shade ends within the last pixel, at 6.3
        canvas.DrawCached("shade", SKRect.Create(9, 9), border: 0, static (canvas, r, _) => canvas.Fill(r, SKColors.Black));
        // The shade covers 0.3 of this pixel, yet the cached picture must fill it completely.
        Assert.That(bitmap.GetPixel(6, 6).Alpha, Is.EqualTo(255));
    }

    [Test]
    public void Large_pictures_are_redrawn_only_after_a_resize_has_ended()
    {
        // Distances of 0 on all sides make the node follow the window's size.
        var screen = World.Root.Add(new Screen { Left = 0, Right = 0, Top = 0, Bottom = 0 });
        DrawFrame(720);
        for (var width = 730; width < 800; width += 10)
            DrawFrame(width);
        Assert.That(screen.Drawings, Is.EqualTo(1), "while an edge is dragged");

        screen.IsPopupOpen = true; // the popup's picture must not keep stretched stripes
        DrawFrame(800);
        byte[] pixels;
        // Stale means that another frame is needed. The loop draws at least once, so pixels holds
        // the last frame, in which everything has settled.
        do
            pixels = DrawFrame(800);
        while (World.Root.IsStale);
        // With an empty cache the next frame draws everything afresh and serves as the reference.
        PictureCache.Clear();
        Assert.That(pixels, Is.EqualTo(DrawFrame(800)), "nothing is stretched any more");
    }

    [Test]
    public void Small_pictures_are_redrawn_only_after_a_resize_has_ended()
    {
        var badge = World.Root.Add(new Screen { Width = 60, Height = 60 });
        // All three windows have the shape 9:16, such as 675 x 1200, so the badge keeps its 60
        // units and just its scale in pixels changes.
        foreach (var width in new[] { 720, 675, 630 })
            DrawFrame(width, width * 16 / 9);
        Assert.That(badge.Drawings, Is.EqualTo(1), "while a corner is dragged");
        do
            DrawFrame(630, 1120);
        while (World.Root.IsStale);
        // One drawing at the start and a single one after the resize.
        Assert.That(badge.Drawings, Is.EqualTo(2));
    }

    /// <summary>Runs a frame in a window of this size, and returns its pixels.</summary>
    static byte[] DrawFrame(int width, int height = 1280)
    {
        // Fit has to come first, since the frame and the drawing use the new size.
        using var bitmap = new SKBitmap(width, height);
        using SKCanvas canvas = new(bitmap);
        World.Fit(width, height);
        World.Frame();
        World.Draw(canvas, width, height);
        World.EndFrame();
        return bitmap.Bytes;
    }
}
