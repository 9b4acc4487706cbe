using Engine;

namespace Game;

/// <summary>Lies over something that has just changed, and fades away.</summary>
public abstract class Fading : Node
{
    readonly TweenAlpha fade = new() { From = 1, To = 0 };

    protected Fading(float seconds)
    {
        (Left, Right, Top, Bottom, Active) = (0, 0, 0, 0, false);
        Attach(fade);
        (fade.Duration, fade.OnEnd) = (seconds, () => Active = false);
    }

    /// <summary>From the start, also when the last one is still seen.</summary>
    public void Play()
    {
        Active = true;
        fade.Replay();
    }
}
