using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// Plays great moments (<see cref="IMoment"/>) over the whole screen. A press jumps to the end of one, the next closes it. Nothing below is drawn
/// meanwhile: each of these pictures takes all the time that a frame has.
/// </summary>
public sealed class MomentPlayer : Node, ITouch
{
    readonly Action close;
    readonly SoundPlayer[] voices = [new(), new(), new()];
    readonly Label lblClose = new() { Name = Marks.LeaveDungeon, Key = "all_tapclose", Bottom = 10, Style = TextStyle.Hud, Color = Palette.Soft };
    IMoment? moment, next;
    BackgroundJob? preparation, preparationOfNext;
    (float At, string Name)[] sounds = [];
    int heard;
    bool isStarted;

    public MomentPlayer(Action close)
    {
        (Left, Right, Top, Bottom, this.close) = (0, 0, 0, 0, close);
        Add(lblClose);
        foreach (var voice in voices)
            Attach(voice);
    }

    /// <summary>Whether a moment closes by itself at its end.</summary>
    public bool ClosesItself { get; init; }

    /// <summary>Seconds since the moment began.</summary>
    public float Time { get; private set; }

    /// <summary>Paints all of a moment in advance, so that it begins at once when <see cref="Play"/> is called.</summary>
    public void Preload(IMoment newMoment)
    {
        Leave();
        preparation = SharedPictures.Prepare(newMoment);
        Begin(newMoment);
    }

    void Begin(IMoment newMoment) => (moment, sounds, heard, Time, lblClose.Active) = (newMoment, newMoment.Sounds, 0, 0, false);

    /// <summary>Begins a moment as soon as all of it is painted.</summary>
    public void Play(IMoment newMoment)
    {
        if (newMoment != moment)
            Preload(newMoment);
        isStarted = true;
        if (newMoment.StopsTime)
            GTimeMgr.Instance.PauseTime();
    }

    /// <summary>Goes on with another moment as soon as that is painted.</summary>
    public void GoOn(IMoment newMoment)
    {
        if (moment == null)
            Play(newMoment);
        else
            next = newMoment;
    }

    /// <summary>Whether a moment is being shown.</summary>
    public bool IsReady => isStarted && preparation == null;

    public void Click()
    {
        if (moment is { End: float.PositiveInfinity })
            return;
        if (Time < moment?.End)
            Time = moment.End;
        else
            close();
    }

    protected override void OnMotion()
    {
        if (isStarted && preparation?.IsDone == true)
        {
            preparation = null;
            Cover(true);
        }
        if (!IsReady)
            return;
        if (next != null && (preparationOfNext ??= SharedPictures.Prepare(next)).IsDone)
        {
            Begin(next);
            (next, preparationOfNext) = (null, null);
        }
        Redraw();
        for (; heard < sounds.Length && Time >= sounds[heard].At; heard++)
            Say(voices[heard % voices.Length], sounds[heard].Name);
        Time += Clock.RealStep;
        if (Time >= moment!.Opens)
            Cover(false);
        lblClose.Active = !ClosesItself && Time >= moment.End;
        if (ClosesItself && Time >= moment.End)
            close();
    }

    static void Say(SoundPlayer voice, string sound)
    {
        voice.Track = DataMgr.GetSound(sound);
        voice.Play();
    }

    protected override void OnHidden()
    {
        Cover(false);
        Leave();
    }

    /// <summary>Ends the current moment, also one that was prepared but never played.</summary>
    public void Leave()
    {
        if (moment == null)
            return;
        if (isStarted && moment.StopsTime)
            GTimeMgr.Instance.ResumeTime();
        SharedPictures.Clear(moment);
        (moment, next, preparationOfNext, isStarted) = (null, null, null, false);
    }

    void Cover(bool isOn)
    {
        for (var node = Parent; node != null; node = node.Parent)
            if (node is Layers screen)
                screen.Battle.Alpha = screen.Screens.Alpha = isOn ? 0 : 1;
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (!IsReady)
            return;
        canvas.Save();
        canvas.Translate(-Theme.Width / 2, -Theme.Height / 2);
        moment!.Draw(canvas, Time);
        canvas.Restore();
    }
}
