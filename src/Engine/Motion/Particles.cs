using SkiaSharp;

namespace Engine;

/// <summary>Sparks, smoke, coins: a baked clip that shows while it plays and is gone afterwards. It stands still and hurries with the game.</summary>
public class Particles : Node
{
    readonly Timeline timeline;

    public Particles() => timeline = new(this);

    public Frames? Clip { get; set; }

    /// <summary>The length of its own clip.</summary>
    public float Seconds => Clip?.Seconds ?? 0;

    public bool IsPlaying => !timeline.IsOver;

    /// <summary>From the beginning, also when it plays already; and so do all particles below it.</summary>
    public void Play()
    {
        foreach (var one in Tree().OfType<Particles>())
        {
            one.timeline.Start(one.Clip);
            one.Redraw();
        }
    }

    protected override void OnHidden() => timeline.Start(null);

    protected override void OnMotion()
    {
        if (!IsPlaying || Clock.Step == 0)
            return;
        timeline.Advance(Clock.Step);
        Redraw();
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (IsPlaying)
            Clip?.Draw(canvas, timeline.Time, alpha);
    }
}
