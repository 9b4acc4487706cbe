using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Plays great moments over the whole screen. A press jumps to the end of one, the next closes it.</summary>
public sealed class Spectacle : Node, ITouch
{
    readonly Action close;
    readonly Speaker voice = new();
    readonly Label lblClose = new() { Key = "all_tapclose", Bottom = 26, Style = TextStyle.Hud, Color = Tone.Soft };
    IMoment? moment;
    float time;
    int ready;

    public Spectacle(Action close)
    {
        (Left, Right, Top, Bottom, this.close) = (0, 0, 0, 0, close);
        Add(lblClose);
        Attach(voice);
    }

    /// <summary>Closes by itself: something follows.</summary>
    public bool Passes { get; init; }

    /// <summary>Begins when all of it is ready, a few frames from now.</summary>
    public void Play(IMoment what)
    {
        moment?.Leave();
        (moment, time, ready, lblClose.Active, voice.Track) = (what, 0, 0, false, DataMgr.GetSound(what.Sound));
        Redraw();
    }

    bool IsReady => ready >= moment?.Firsts.Length;

    void ITouch.Click()
    {
        if (!IsReady)
            return;
        if (time < moment!.End)
            time = moment.End;
        else
            close();
    }

    protected override void OnMotion()
    {
        if (moment == null)
            return;
        Redraw();
        if (!IsReady)
        {
            ready++;
            return;
        }
        if (time == 0)
            voice.Play();
        time += Clock.RealStep;
        lblClose.Active = !Passes && time >= moment.End;
        if (Passes && time >= moment.End)
            close();
    }

    protected override void OnHidden()
    {
        moment?.Leave();
        moment = null;
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (moment == null)
            return;
        canvas.Save();
        canvas.Translate(Box.Left, Box.Top);
        if (!IsReady)
        {
            canvas.ClipRect(SKRect.Empty);
            moment.Draw(canvas, moment.Firsts[ready]);
        }
        else
            moment.Draw(canvas, time);
        canvas.Restore();
    }
}
