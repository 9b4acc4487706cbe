using SkiaSharp;

namespace Engine;

/// <summary>
/// Shows a figure that plays clips, its feet at the object's position. If several tracks play, only the highest is drawn. An <see cref="Animator"/> on the same
/// object controls the figure instead.
/// </summary>
public class Actor : Node
{
    readonly List<ClipTrack> tracks = [];

    /// <summary>Whether a caller sets the time by <see cref="Show"/>, so that clips don't run by themselves.</summary>
    bool isControlled;

    /// <summary>Setting another figure removes all clips.</summary>
    public Figure? Figure
    {
        get;
        set
        {
            field = value;
            Clear();
        }
    }

    /// <summary>Colour that tints the figure, such as white when it is hit and blue when it is frozen.</summary>
    public SKColor Wash { get; set => SetAndRedraw(ref field, value); }

    public bool GameTime { get; set; } = true;

    /// <summary>Plays a clip from its beginning, once or in a loop. Does nothing if the figure has no such clip.</summary>
    public void Play(string clip, bool loops = true, int track = 0)
    {
        var found = Figure?[clip];
        if (found == null)
            return;
        while (tracks.Count <= track)
            tracks.Add(default);
        tracks[track] = new(found, loops, Time: 0);
        isControlled = false;
        Redraw();
    }

    /// <summary>Removes all clips. Nothing is drawn until another one plays.</summary>
    public void Clear()
    {
        tracks.Clear();
        Redraw();
    }

    /// <summary>Shows one moment of a clip, for a caller that controls the time, such as an <see cref="Animator"/>.</summary>
    public void Show(string clip, float time)
    {
        // If Play has started several tracks, the clip replaces them all.
        var shown = tracks.Count == 1 ? tracks[0].Clip : null;
        if (shown?.Name != clip)
        {
            var found = Figure?[clip];
            if (found == null)
                return;
            Clear();
            tracks.Add(new(found, Loops: true, Time: 0));
        }
        isControlled = true;
        if (tracks[0].Time == time)
            return;
        tracks[0] = tracks[0] with { Time = time };
        Redraw();
    }

    protected override void OnMotion()
    {
        var seconds = Clock.StepOf(real: !GameTime);
        if (isControlled || seconds == 0)
            return;
        for (var i = 0; i < tracks.Count; i++)
        {
            var track = tracks[i];
            var clip = track.Clip;
            if (clip == null)
                continue;
            var hasEnded = !track.Loops && track.Time >= clip.Seconds;
            if (hasEnded)
                continue;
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

    /// <param name="Clip">The clip with its pictures; null if nothing plays on this track.</param>
    readonly record struct ClipTrack(Frames? Clip, bool Loops, float Time);
}
