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
    float time;

    public Spectacle(Action close)
    {
        (Left, Right, Top, Bottom, this.close) = (0, 0, 0, 0, close);
        Add(lblClose);
        Attach(voice);
    }

    /// <summary>Closes by itself; the fight that follows waits for it.</summary>
    public bool Passes { get; init; }

    /// <summary>Begins when all of it is painted, a moment from now.</summary>
    public void Play(IMoment what)
    {
        Leave();
        (moment, preparation, time, lblClose.Active, voice.Track) = (what, Props.Prepare(what), 0, false, DataMgr.GetSound(what.Sound));
        if (Passes)
            GTimeMgr.Instance.PauseTime();
    }

    bool IsReady => moment != null && preparation == null;

    void ITouch.Click()
    {
        if (time < moment?.End)
            time = moment.End;
        else
            close();
    }

    protected override void OnMotion()
    {
        if (preparation?.IsDone == true)
        {
            preparation = null;
            Cover(true);
            voice.Play();
        }
        if (!IsReady)
            return;
        Redraw();
        time += Clock.RealStep;
        lblClose.Active = !Passes && time >= moment!.End;
        if (Passes && time >= moment!.End)
            close();
    }

    protected override void OnHidden()
    {
        Cover(false);
        Leave();
    }

    void Leave()
    {
        if (moment == null)
            return;
        Props.Clear(moment);
        moment = null;
        if (Passes)
            GTimeMgr.Instance.ResumeTime();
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
        moment!.Draw(canvas, time);
        canvas.Restore();
    }
}
