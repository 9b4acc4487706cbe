using Engine;
using SkiaSharp;

namespace Game;

/// <param name="IsSound">Whether it only plays a sound. Such actions are left out when the player jumps over them.</param>
public readonly record struct FilmCue(float At, Action Do, bool IsSound = false);

/// <summary>The film of a single summon or of a new star.</summary>
public interface IReveal
{
    /// <param name="t">Seconds since the film began.</param>
    void Draw(SKCanvas canvas, float t);
}

/// <summary>
/// Plays a film, which is drawn anew for each moment, with its sounds. It runs in real time, however fast the battle behind it is. It is a part of a window,
/// which acts at moments of the film; a <see cref="MomentPlayer"/> covers the whole screen instead.
/// </summary>
public sealed class RevealFilm : Node
{
    /// <summary>Several of them, as sounds overlap: a new one must not cut off the last, also when eleven cards turn within half a second.</summary>
    readonly SoundPlayer[] soundPlayers = [new(), new(), new(), new(), new(), new()];

    Action<SKCanvas, float>? draw;
    FilmCue[] cues = [];
    int nextCue, nextPlayer;
    bool isOpen;

    public RevealFilm()
    {
        Left = Right = Top = Bottom = 0;
        foreach (var player in soundPlayers)
            Attach(player);
    }

    /// <summary>Seconds since the film began.</summary>
    public float Time { get; private set; }

    /// <summary>The moment after which only the background still moves.</summary>
    public float End { get; private set; }

    public bool IsOver => isOpen && Time >= End;

    /// <param name="draw">Draws a moment of the film; null if there are no pictures yet.</param>
    /// <param name="cues">Ordered by time.</param>
    public void Play(Action<SKCanvas, float>? draw, float end, params FilmCue[] cues)
    {
        StopSounds();
        this.draw = draw;
        this.cues = cues;
        End = end;
        Time = 0;
        nextCue = 0;
        isOpen = true;
        RunCues();
        Redraw();
    }

    /// <summary>Jumps to the end without the sounds on the way. Other actions on the way are called.</summary>
    public void SkipToEnd()
    {
        if (!isOpen || IsOver)
            return;
        StopSounds();
        Time = End;
        RunCues(isQuiet: true);
        Redraw();
    }

    public void PlaySound(string name)
    {
        var player = soundPlayers[nextPlayer];
        nextPlayer = (nextPlayer + 1) % soundPlayers.Length;
        player.Track = DataMgr.GetSound(name);
        player.Play();
    }

    public void StopSounds() => Array.ForEach(soundPlayers, player => player.Stop(fade: 0.15f));

    public void Close()
    {
        StopSounds();
        draw = null;
        cues = [];
        isOpen = false;
    }

    void RunCues(bool isQuiet = false)
    {
        while (nextCue < cues.Length && cues[nextCue].At <= Time)
        {
            var cue = cues[nextCue];
            nextCue++; // before the action, which may play another film
            if (!isQuiet || !cue.IsSound)
                cue.Do();
        }
    }

    protected override void OnMotion()
    {
        if (!isOpen)
            return;
        Time += Clock.RealStep;
        RunCues();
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
