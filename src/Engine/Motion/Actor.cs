using SkiaSharp;

namespace Engine;

/// <summary>
/// Shows a figure that plays a clip, its feet at the object's position. An <see cref="Animator"/> on the same object controls the figure instead.
/// </summary>
public class Actor : Node
{
    /// <summary>The clip that is shown; null until one plays.</summary>
    Frames? shownClip;

    /// <summary>Seconds since the start of the clip.</summary>
    float clipTime;
    bool repeatsClip;

    /// <summary>Whether a caller sets the time by <see cref="Show"/>, so that the clip doesn't run by itself.</summary>
    bool isControlled;

    /// <summary>Setting another figure removes the clip. Nothing is drawn until another one plays.</summary>
    public Figure? Figure
    {
        get;
        set
        {
            field = value;
            shownClip = null;
            Redraw();
        }
    }

    /// <summary>Colour that tints the figure, such as white when it is hit and blue when it is frozen.</summary>
    public SKColor Tint { get; set => SetAndRedraw(ref field, value); }

    public bool UsesGameTime { get; set; } = true;

    /// <summary>Plays a clip from its beginning, once or in a loop. Does nothing if the figure has no such clip.</summary>
    public void Play(string clip, bool loops = true)
    {
        if (Figure?[clip] is not { } found)
            return;
        Begin(found);
        repeatsClip = loops;
        isControlled = false;
    }

    /// <summary>Shows one moment of a clip, for a caller that controls the time, such as an <see cref="Animator"/>.</summary>
    public void Show(string clip, float time)
    {
        if (shownClip?.Name != clip)
        {
            if (Figure?[clip] is not { } found)
                return;
            Begin(found);
        }
        isControlled = true;
        SetAndRedraw(ref clipTime, time);
    }

    void Begin(Frames clip)
    {
        shownClip = clip;
        clipTime = 0;
        Redraw();
    }

    protected override void OnMotion()
    {
        var seconds = Clock.StepOf(real: !UsesGameTime);
        if (isControlled || seconds == 0 || shownClip == null)
            return;
        var time = clipTime + seconds;
        SetAndRedraw(ref clipTime, repeatsClip ? time % shownClip.Seconds : Math.Min(time, shownClip.Seconds));
    }

    protected override void Draw(SKCanvas canvas, float alpha) => shownClip?.Draw(canvas, clipTime, alpha, Tint);
}
