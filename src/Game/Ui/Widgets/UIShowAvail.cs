namespace Game;

/// <summary>Switches a group of widgets between the looks for what is available and for what isn't.</summary>
/// <param name="applyLook">Sets colours, pictures and what is shown; called only for a change, and the first time.</param>
public sealed class UIShowAvail(Action<bool> applyLook)
{
    bool isSet;

    public bool bEnable { get; private set; } = true;

    public void SetEnable(bool bable)
    {
        if (isSet && bEnable == bable)
            return;
        (bEnable, isSet) = (bable, true);
        applyLook(bable);
    }
}
