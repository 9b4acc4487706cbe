using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Something happens at a moment of a film.</summary>
/// <param name="IsHeard">Only a sound: who jumps over it misses it.</param>
public readonly record struct FilmCue(float At, Action Do, bool IsHeard = false);

/// <summary>Plays what is drawn anew for each moment, with its sounds. It runs on real time, whatever the battle behind it does.</summary>
public sealed class RevealFilm : Node
{
    /// <summary>Sounds overlap: a next one must not cut the last, also when eleven cards turn within half a second.</summary>
    readonly Speaker[] speakers = [new(), new(), new(), new(), new(), new()];

    Action<SKCanvas, float>? draw;
    FilmCue[] cues = [];
    int next, speaker;
    bool isOn;

    public RevealFilm()
    {
        Left = Right = Top = Bottom = 0;
        foreach (var one in speakers)
            Attach(one);
    }

    /// <summary>Seconds since it began.</summary>
    public float Time { get; private set; }

    /// <summary>From there on only what moves by itself goes on.</summary>
    public float End { get; private set; }

    public bool IsOver => isOn && Time >= End;

    /// <param name="draw">Null where there are no pictures yet.</param>
    /// <param name="cues">In order.</param>
    public void Play(Action<SKCanvas, float>? draw, float end, params FilmCue[] cues)
    {
        Hush();
        (this.draw, this.cues, next, Time, End, isOn) = (draw, cues, 0, 0, end, true);
        Call();
        Redraw();
    }

    /// <summary>To the end at once, and quietly. What was to appear on the way appears.</summary>
    public void Jump()
    {
        if (!isOn || IsOver)
            return;
        Hush();
        Time = End;
        Call(isQuiet: true);
        Redraw();
    }

    public void Sound(string name)
    {
        var free = speakers[speaker++ % speakers.Length];
        free.Track = DataMgr.GetSound(name);
        free.Play();
    }

    public void Hush() => Array.ForEach(speakers, speaker => speaker.Stop(0.15f));

    /// <summary>Forgets its pictures.</summary>
    public void Close()
    {
        Hush();
        (draw, cues, isOn) = (null, [], false);
    }

    void Call(bool isQuiet = false)
    {
        while (next < cues.Length && cues[next].At <= Time)
            if (cues[next++] is var cue && !(isQuiet && cue.IsHeard))
                cue.Do();
    }

    protected override void OnMotion()
    {
        if (!isOn)
            return;
        Time += Clock.RealStep;
        Call();
        Redraw();
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (draw == null)
            return;
        canvas.Save();
        canvas.Translate(-Theme.Width / 2, -Theme.Height / 2);
        draw(canvas, Time);
        canvas.Restore();
    }
}
