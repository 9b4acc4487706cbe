using Engine;

namespace Game;

/// <summary>A cover that fades in over the whole screen and out again, with two captions. For the rebirth and the reset of the special dungeon.</summary>
public sealed class CoverRein : Cover
{
    readonly Label lblMain = new() { Style = new(38, Outline: 8), Gradient = (Palette.C(0xFFFBE2), Palette.C(0xFFBE48)), MaxWidth = 660, Y = -220 };
    readonly Label lblSub = new() { Style = TextStyle.Hud, Y = -274 };
    readonly TweenAlpha twaCover = new() { Duration = Duration };

    public CoverRein()
    {
        Active = false;
        Color = Palette.Abyss;
        Add(new TurningLight());
        Add(lblMain);
        Add(lblSub);
        Attach(twaCover);
        twaCover.OnEnd = StopCoverPlay;
    }

    /// <summary>Seconds to fade in or out.</summary>
    public const float Duration = 0.8f;

    public float CoverDuration => Duration; // not used

    public bool IsPlaying() => Active;

    public void PlayCover() => Fade(from: 0, to: 1);
    public void PlayCoverReverse() => Fade(from: 1, to: 0);

    void Fade(float from, float to)
    {
        Active = true;
        (twaCover.From, twaCover.To) = (from, to);
        twaCover.Replay();
    }

    public void StopCover() => (Alpha, Active) = (0, false);

    public void SetMainText(string strtext) => lblMain.Text = strtext;
    public void SetSubText(string strtext) => lblSub.Text = strtext;

    void StopCoverPlay()
    {
        if (Alpha <= 0)
            StopCover();
    }
}
