using Engine;

namespace Game;

/// <summary>The banner that announces an arena battle, over the heads of both parties. It fades out with the first blows.</summary>
public sealed class BeginBanner : Node
{
    const float SecondsShown = 0.9f, FadeSeconds = 0.25f;

    public BeginBanner()
    {
        Name = nameof(BeginBanner);
        Width = World.Width;
        Height = 92;
        Y = 112;
        Children =
        [
            new Sprite { Fill = 0, Art = static (canvas, r) => BossBanner.DrawBand(canvas, r, Palette.Panel, Palette.Gold) },
            new Label { Key = "arena_begin", Style = TextStyle.Display, Gradient = (Palette.White, Palette.Gold), MaxWidth = 600 },
        ];
        Attach(Growth);
        Attach(new TweenAlpha { To = 0, Delay = SecondsShown, Duration = FadeSeconds, PlaysWhenShown = true, OnEnd = () => Active = false });
    }

    /// <summary>The banner's entrance. <see cref="BattleMgr"/> shows the banner and plays this when both parties have entered.</summary>
    public TweenScale Growth { get; } = new() { From = new(0.3f), Duration = 0.3f, Curve = Ease.Pop };

    protected override void OnReshaped() => Width = World.Width;

    /// <summary>Ends the banner when its screen is hidden, so that it doesn't come back late.</summary>
    protected override void OnHidden() => Active = false;
}
