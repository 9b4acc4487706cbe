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

    /// <summary>Does nothing while the last one is still visible. More than three flashes a second, by quick presses, can cause seizures.</summary>
    public void Play()
    {
        if (Active)
            return;
        Active = true;
        fade.Replay();
    }
}
