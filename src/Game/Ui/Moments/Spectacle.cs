using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// Plays great moments over the whole screen. A press jumps to the end of one, the next closes it. Nothing below is drawn meanwhile: each
/// of these pictures takes all the time that a frame has.
/// </summary>
public sealed class Spectacle : Node, ITouch
{
    readonly Action close;
    readonly Speaker voice = new();
    readonly Label lblClose = new() { Key = "all_tapclose", Bottom = 10, Style = TextStyle.Hud, Color = Tone.Soft };
    IMoment? moment;
    Aside? preparation;
    bool isCalled;

    public Spectacle(Action close)
    {
        (Left, Right, Top, Bottom, this.close) = (0, 0, 0, 0, close);
        Add(lblClose);
        Attach(voice);
    }

    /// <summary>Closes by itself.</summary>
    public bool Passes { get; init; }

    /// <summary>Seconds since the moment began.</summary>
    public float Time { get; private set; }

    /// <summary>Paints all of it now: then it begins at once when it is called.</summary>
    public void Expect(IMoment what)
    {
        Leave();
        (moment, preparation, Time, lblClose.Active, voice.Track) = (what, Props.Prepare(what), 0, false, DataMgr.GetSound(what.Sound));
    }

    /// <summary>Begins when all of it is painted, a moment from now.</summary>
    public void Play(IMoment what)
    {
        if (what != moment)
            Expect(what);
        isCalled = true;
        if (what.StopsTime)
            GTimeMgr.Instance.PauseTime();
    }

    bool IsReady => isCalled && preparation == null;

    void ITouch.Click()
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
        if (isCalled && preparation?.IsDone == true)
        {
            preparation = null;
            Cover(true);
            voice.Play();
        }
        if (!IsReady)
            return;
        Redraw();
        Time += Clock.RealStep;
        if (Time >= moment!.Opens)
            Cover(false);
        lblClose.Active = !Passes && Time >= moment.End;
        if (Passes && Time >= moment.End)
            close();
    }

    protected override void OnHidden()
    {
        Cover(false);
        Leave();
    }

    /// <summary>Also one that was expected and never called.</summary>
    public void Leave()
    {
        if (moment == null)
            return;
        if (isCalled && moment.StopsTime)
            GTimeMgr.Instance.ResumeTime();
        Props.Clear(moment);
        (moment, isCalled) = (null, false);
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
        canvas.Translate(Box.Left, Box.Top);
        moment!.Draw(canvas, Time);
        canvas.Restore();
    }
}
