using Engine;

namespace Game;

/// <summary>Covers something that has just changed, and fades away.</summary>
public abstract class ChangeHighlight : Node
{
    /// <summary>Seconds until it has faded. With less than a third of a second, quick presses would cause more than three flashes a second.</summary>
    const float Duration = 0.4f;

    readonly TweenAlpha fade = new() { From = 1, To = 0, Duration = Duration };

    protected ChangeHighlight()
    {
        (Left, Right, Top, Bottom) = (0, 0, 0, 0);
        Active = false;
        Attach(fade);
        fade.OnEnd = () => Active = false;
    }

    /// <summary>Does nothing while the last one is still visible, because more than three flashes a second can cause seizures.</summary>
    public void Play()
    {
        if (Active)
            return;
        Active = true;
        fade.Replay();
    }

    /// <summary>Otherwise the rest of it would be seen when the page opens again, and the next <see cref="Play"/> ignored.</summary>
    protected override void OnHidden() => Active = false;
}
