using Engine;

namespace Game;

/// <summary>Covers something that has just changed, and fades away.</summary>
public abstract class ChangeHighlight : Node
{
    readonly TweenAlpha fade = new() { From = 1, To = 0 };

    protected ChangeHighlight(float seconds)
    {
        (Left, Right, Top, Bottom) = (0, 0, 0, 0);
        Active = false;
        Attach(fade);
        fade.Duration = seconds;
        fade.OnEnd = () => Active = false;
    }

    /// <summary>Begins anew, also while the last one is still visible.</summary>
    public void Play()
    {
        Active = true;
        fade.Replay();
    }
}
