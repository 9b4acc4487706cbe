using SkiaSharp;

namespace Engine;

/// <summary>A pre-rendered clip of particles, such as sparks, smoke or coins. It is drawn only while it plays, and runs on game time.</summary>
public class Particles : Node
{
    readonly Timeline timeline;

    public Particles() => timeline = new(this);

    public Frames? Clip { get; set; }

    /// <summary>The length of its own clip, without those below it.</summary>
    public float Seconds => Clip?.Seconds ?? 0;

    public bool IsPlaying => !timeline.IsOver;

    /// <summary>Plays from the beginning, also when it is playing already. All particles below it play too.</summary>
    public void Play()
    {
        foreach (var particles in Tree().OfType<Particles>())
        {
            particles.timeline.Start(particles.Clip);
            particles.Redraw();
        }
    }

    protected override void OnHidden() => timeline.Stop();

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
