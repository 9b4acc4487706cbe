using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A row of banners, of which one is visible. A short swipe moves to the next one, and the row never stops between two.</summary>
public sealed class ShopBannerScrollCon : Scroll
{
    /// <summary>Share of a banner's width from which on a drag moves to another banner.</summary>
    const float MinSwipe = 0.25f;

    /// <summary>Speed of the row on its way to the chosen banner, in remaining distances per second.</summary>
    const float MoveSpeed = 12;

    readonly Row banners;
    int shownIndex;
    float dragStart;
    bool isHeld;

    /// <param name="swiped">Runs with the index of the banner to which the player has swiped.</param>
    public ShopBannerScrollCon(IEnumerable<ShopBanner> banners, Action<int> swiped)
    {
        (Sideways, Width) = (true, World.Width);
        Add(this.banners = new() { Gap = 0, Children = [.. banners] });
        DragStarted = () => (isHeld, dragStart) = (true, Offset);
        DragEnded = () =>
        {
            if (!isHeld)
                return;
            isHeld = false;
            var before = shownIndex;
            var target = shownIndex + StepsOf(swipe: Offset - dragStart);
            shownIndex = Math.Clamp(target, 0, LastIndex);
            if (shownIndex != before)
                swiped(shownIndex);
        };
    }

    /// <summary>Index of the last banner. Inactive ones aren't counted, as the row leaves no gap for them.</summary>
    int LastIndex
    {
        get
        {
            var last = -1;
            for (var i = 0; i < banners.Children.Count; i++)
                if (banners.Children[i].Active)
                    last++;
            return last;
        }
    }

    /// <summary>The scroll position, counted in banners.</summary>
    float Offset { get => ScrolledShare * LastIndex; set => ScrolledShare = LastIndex > 0 ? value / LastIndex : 0; }

    /// <summary>Number of banners by which a swipe moves on, at least one from <see cref="MinSwipe"/> on.</summary>
    /// <param name="swipe">The distance in banners, below 0 to the left.</param>
    static int StepsOf(float swipe)
    {
        var distance = MathF.Abs(swipe);
        if (distance < MinSwipe)
            return 0;
        var steps = Math.Max(1, (int)MathF.Round(distance));
        return MathF.Sign(swipe) * steps;
    }

    public void GoTo(int banner) => shownIndex = Math.Min(banner, LastIndex);

    protected override void OnMotion()
    {
        base.OnMotion();
        var bannersLeft = Math.Min(shownIndex, LastIndex) - Offset;
        if (bannersLeft == 0 || isHeld)
            return;
        const float pixel = 1 / Theme.Width; // the row is measured in banners, each as wide as the screen
        var isAlmostThere = MathF.Abs(bannersLeft) < pixel;
        // Each frame moves the row by a share of the way that is left, so it slows down. The exponential makes this equally fast at any frame rate.
        var share = 1 - MathF.Exp(-MoveSpeed * Clock.RealStep);
        Offset += isAlmostThere ? bannersLeft : bannersLeft * share;
    }

    /// <summary>Keeps the same banner visible.</summary>
    protected override void OnReshaped()
    {
        Width = World.Width;
        Offset = Math.Min(shownIndex, LastIndex);
    }

    /// <summary>Draws a dot for each banner, so that the player knows of the others.</summary>
    protected override void DrawOver(SKCanvas canvas, float alpha)
    {
        if (LastIndex < 1)
            return;
        for (var i = 0; i <= LastIndex; i++)
        {
            var color = i == shownIndex ? Palette.White : Palette.Soft.Fade(0.5f);
            canvas.DrawCircle(Box.MidX - Theme.Width / 2 + 42 + i * 20, Box.Bottom - 14, 5, Paints.Paint(color.Fade(alpha)));
        }
    }
}
