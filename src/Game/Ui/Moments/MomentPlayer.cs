using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// Plays great moments (<see cref="IMoment"/>) over the whole screen. A press jumps to the end of one, the next closes it. Nothing below is drawn
/// until <see cref="IMoment.OpensAt"/>, as drawing a moment alone takes the whole time of a frame.
/// </summary>
public sealed class MomentPlayer : Node, ITouch
{
    readonly Action close;

    /// <summary>Used in turn, so that up to three sounds can be heard at once.</summary>
    readonly SoundPlayer[] speakers = [new(), new(), new()];

    /// <summary>Says how to close a moment. The lesson of the dungeons points at it, as a won run ends with a moment.</summary>
    readonly Label lblClose = new() { Name = LessonButtons.LeaveDungeon, Key = "all_tapclose", Bottom = 10, Style = TextStyle.Hud, Color = Palette.Soft };
    IMoment? moment, next;

    /// <summary>Paints the moment; null when that is done.</summary>
    BackgroundJob? pendingPreparation;
    BackgroundJob? preparationOfNext;
    (float At, string Name)[] sounds = [];

    int playedSounds;
    bool isStarted;

    public MomentPlayer(Action close)
    {
        Left = Right = Top = Bottom = 0;
        this.close = close;
        Add(lblClose);
        foreach (var speaker in speakers)
            Attach(speaker);
    }

    public bool ClosesItself { get; init; }

    public float Time { get; private set; }

    /// <summary>Paints all of a moment in advance, so that it begins at once when <see cref="Play"/> is called.</summary>
    public void Preload(IMoment newMoment)
    {
        Stop();
        pendingPreparation = SharedPictures.Prepare(newMoment);
        SetMoment(newMoment);
    }

    void SetMoment(IMoment newMoment)
    {
        (moment, Time) = (newMoment, 0);
        (sounds, playedSounds) = (newMoment.Sounds, 0);
        lblClose.Active = false;
    }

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
    public void ContinueWith(IMoment newMoment)
    {
        if (moment == null)
            Play(newMoment);
        else
            (next, preparationOfNext) = (newMoment, SharedPictures.Prepare(newMoment));
    }

    public bool IsReady => isStarted && pendingPreparation == null;

    public void Click()
    {
        if (moment is { End: float.PositiveInfinity })
            return; // it lasts until another one follows
        if (Time < moment?.End)
            Time = moment.End;
        else
            close();
    }

    protected override void OnMotion()
    {
        if (isStarted && pendingPreparation?.IsDone == true)
        {
            pendingPreparation = null;
            ShowScreen(on: false);
        }
        if (!IsReady)
            return;
        if (next != null && preparationOfNext!.IsDone)
        {
            SharedPictures.End(moment!);
            SetMoment(next);
            (next, preparationOfNext) = (null, null);
        }
        Redraw();
        PlaySounds();
        Time += Clock.RealStep;
        if (Time >= moment!.OpensAt)
            ShowScreen(on: true);
        var isOver = Time >= moment.End;
        lblClose.Active = isOver && !ClosesItself;
        if (isOver && ClosesItself)
            close();
    }

    void PlaySounds()
    {
        while (playedSounds < sounds.Length && Time >= sounds[playedSounds].At)
        {
            var speaker = speakers[playedSounds % speakers.Length];
            speaker.Track = DataMgr.GetSound(sounds[playedSounds].Name);
            speaker.Play();
            playedSounds++;
        }
    }

    protected override void OnHidden()
    {
        ShowScreen(on: true);
        Stop();
        if (!ClosesItself) // the player has closed it, and would hear the rest of its sound over the next screen
            foreach (var speaker in speakers)
                speaker.Stop(fade: 0.15f);
    }

    /// <summary>Releases a moment that was prepared but never shown.</summary>
    protected override void OnRemoved() => Stop();

    /// <summary>Ends the current moment, also one that was prepared but never played.</summary>
    public void Stop()
    {
        if (moment == null)
            return;
        if (isStarted && moment.StopsTime)
            GTimeMgr.Instance.ResumeTime();
        SharedPictures.End(moment);
        if (next != null)
            SharedPictures.End(next);
        (moment, next, preparationOfNext, isStarted) = (null, null, null, false);
    }

    void ShowScreen(bool on)
    {
        for (var node = Parent; node != null; node = node.Parent)
            if (node is Layers screen)
                screen.Battle.Alpha = screen.Screens.Alpha = on ? 1 : 0;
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
