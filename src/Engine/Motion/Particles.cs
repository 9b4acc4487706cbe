using SkiaSharp;

namespace Engine;

/// <summary>
/// Sparks, smoke, coins: a baked clip that shows while it plays and is gone afterwards. Playing and stopping also count for
/// all particles below it.
/// </summary>
public class Particles : Node
{
    readonly Timeline timeline;
    long steppedIn = -1;

    public Particles() => timeline = new(this);

    public Frames? Clip { get; set; }

    /// <summary>The length of its own clip.</summary>
    public float Seconds => Clip?.Seconds ?? 0;

    /// <summary>Begins by itself each time it is shown.</summary>
    public bool PlaysWhenShown { get; init; }

    /// <summary>Stands still and hurries with the game; else it runs on real time.</summary>
    public bool GameTime { get; set; } = true;

    public bool IsPlaying => !timeline.IsOver;

    /// <summary>From the beginning, also when it plays already.</summary>
    public void Play() => Start(true);

    public void Stop() => Start(false);

    /// <summary>Moves it on by hand, with those below; in such a frame it doesn't move by itself.</summary>
    public void Step(float seconds)
    {
        foreach (var one in Tree().OfType<Particles>())
        {
            one.steppedIn = Clock.Frame;
            one.Advance(seconds);
        }
    }

    protected override void OnShown()
    {
        if (PlaysWhenShown)
            timeline.Start(Clip);
    }

    protected override void OnHidden() => timeline.Start(null);

    protected override void OnMotion()
    {
        if (steppedIn != Clock.Frame)
            Advance(Clock.StepOf(real: !GameTime));
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (IsPlaying)
            Clip?.Draw(canvas, timeline.Time, alpha);
    }

    void Start(bool on)
    {
        foreach (var one in Tree().OfType<Particles>())
        {
            one.timeline.Start(on ? one.Clip : null);
            one.Redraw();
        }
    }

    void Advance(float seconds)
    {
        if (!IsPlaying || seconds == 0)
            return;
        timeline.Advance(seconds);
        Redraw();
    }
}
