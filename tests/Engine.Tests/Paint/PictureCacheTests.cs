using SkiaSharp;

namespace Engine.Tests.Paint;

class PictureCacheTests : EmptyWorld
{
    /// <summary>A background as wide as the window, and a popup that shares a part with it and opens while the window is resized.</summary>
    sealed class Screen : Node
    {
        public bool IsPopupOpen;
        public int Painted;

        protected override void Draw(SKCanvas canvas, float alpha)
        {
            Stripes(canvas, Box);
            if (IsPopupOpen)
                canvas.DrawCached("popup", Box.Grow(-100), 0, (canvas, r, _) => Stripes(canvas, r.Grow(-20)));
        }

        void Stripes(SKCanvas canvas, SKRect r) => canvas.DrawCached("stripes", r, 4, (canvas, r, _) =>
        {
            Painted++;
            for (var x = r.Left; x < r.Right; x += 9)
                canvas.Fill(SKRect.Create(x, r.Top, 3, r.Height), SKColors.White);
        });
    }

    [TearDown]
    public void BackToUsual() => World.Fit(720, 1280);

    [Test]
    public void A_cached_shade_covers_its_edge_pixels()
    {
        using SKBitmap bitmap = new(7, 7);
        using SKCanvas canvas = new(bitmap);
        canvas.Scale(0.7f);
        canvas.DrawCached("shade", SKRect.Create(9, 9), 0, static (canvas, r, _) => canvas.Fill(r, SKColors.Black));
        Assert.That(bitmap.GetPixel(6, 6).Alpha, Is.EqualTo(255));
    }

    [Test]
    public void Large_pictures_are_redrawn_only_after_a_resize_has_ended()
    {
        var screen = World.Root.Add(new Screen { Left = 0, Right = 0, Top = 0, Bottom = 0 });
        Picture(720);
        for (var width = 730; width < 800; width += 10)
            Picture(width);
        Assert.That(screen.Painted, Is.EqualTo(1), "while an edge is dragged");

        screen.IsPopupOpen = true;
        Picture(800);
        var still = Picture(800);
        while (World.Root.IsStale)
            still = Picture(800);
        PictureCache.Clear();
        Assert.That(still, Is.EqualTo(Picture(800)));
    }

    [Test]
    public void Small_pictures_are_redrawn_only_after_a_resize_has_ended()
    {
        var badge = World.Root.Add(new Screen { Width = 60, Height = 60 });
        foreach (var width in new[] { 720, 675, 630 })
            Picture(width, width * 16 / 9);
        Assert.That(badge.Painted, Is.EqualTo(1), "while a corner is dragged");
        do
            Picture(630, 1120);
        while (World.Root.IsStale);
        Assert.That(badge.Painted, Is.EqualTo(2));
    }

    static byte[] Picture(int width, int height = 1280)
    {
        using var bitmap = new SKBitmap(width, height);
        using SKCanvas canvas = new(bitmap);
        World.Fit(width, height);
        World.Frame();
        World.Draw(canvas, width, height);
        World.EndFrame();
        return bitmap.Bytes;
    }
}
