using Engine;

namespace Game;

/// <summary>Springs up over the heads of two parties that are about to fight, and is gone again with the first blows.</summary>
public sealed class BeginBanner : Node
{
    const float Seen = 0.9f, Fade = 0.25f;

    public BeginBanner()
    {
        (Name, Width, Height, Y) = (nameof(BeginBanner), World.Width, 92, 112);
        Children =
        [
            new Sprite { Fill = 0, Art = static (canvas, r) => BossBanner.DrawBand(canvas, r, Tone.Panel, Tone.Gold) },
            new Label { Key = "arena_begin", Style = TextStyle.Display, Gradient = (Tone.White, Tone.Gold), Room = 600 },
        ];
        Attach(Growth);
        Attach(new TweenAlpha { To = 0, Delay = Seen, Duration = Fade, WhenShown = true, OnEnd = () => Active = false });
    }

    public TweenScale Growth { get; } = new() { From = new(0.3f), Duration = 0.3f, Curve = Ease.Pop };

    protected override void OnReshaped() => Width = World.Width;

    /// <summary>Who looks elsewhere meanwhile has missed it.</summary>
    protected override void OnHidden() => Active = false;
}
