using SkiaSharp;

namespace Engine;

/// <summary>
/// Shows a figure that plays its clips, its feet on the object's place. Of several tracks the highest that plays is seen.
/// An <see cref="Animator"/> on the same object leads the figure instead.
/// </summary>
public class Actor : Node
{
    readonly List<Track> tracks = [];
    bool isLed;

    /// <summary>Another figure begins without a clip.</summary>
    public Figure? Figure
    {
        get;
        set
        {
            field = value;
            Clear();
        }
    }

    /// <summary>Covers the figure with a colour: white when it is hit, blue when it is frozen.</summary>
    public SKColor Wash { get; set => Redraw(ref field, value); }

    /// <summary>Stands still and hurries with the game; else it runs on real time.</summary>
    public bool GameTime { get; set; } = true;

    /// <summary>Plays a clip from its beginning, once or again and again. One that the figure doesn't have changes nothing.</summary>
    public void Play(string clip, bool loops = true, int track = 0)
    {
        if (Figure?[clip] is not { } found)
            return;
        while (tracks.Count <= track)
            tracks.Add(default);
        tracks[track] = new(found, loops, 0);
        isLed = false;
        Redraw();
    }

    /// <summary>Drops all clips and the pose they left.</summary>
    public void Clear()
    {
        tracks.Clear();
        Redraw();
    }

    /// <summary>Shows one moment of a clip, for whoever keeps the time.</summary>
    public void Show(string clip, float time)
    {
        if (tracks is not [{ Clip: { } now }] || now.Name != clip)
        {
            if (Figure?[clip] is not { } found)
                return;
            Clear();
            tracks.Add(new(found, true, 0));
        }
        isLed = true;
        if (tracks[0].Time == time)
            return;
        tracks[0] = tracks[0] with { Time = time };
        Redraw();
    }

    protected override void OnMotion()
    {
        var seconds = Clock.StepOf(real: !GameTime);
        if (isLed || seconds == 0)
            return;
        for (var i = 0; i < tracks.Count; i++)
            if (tracks[i] is { Clip: { } clip } track && (track.Loops || track.Time < clip.Seconds))
            {
                var time = track.Time + seconds;
                tracks[i] = track with { Time = track.Loops ? time % clip.Seconds : Math.Min(time, clip.Seconds) };
                Redraw();
            }
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        for (var i = tracks.Count - 1; i >= 0; i--)
            if (tracks[i].Clip is { } clip)
            {
                clip.Draw(canvas, tracks[i].Time, alpha, Wash);
                return;
            }
    }

    readonly record struct Track(Frames? Clip, bool Loops, float Time);
}
