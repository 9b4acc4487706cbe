using Engine;

namespace Game;

/// <summary>Takes its particles away when they are over.</summary>
/// <param name="DestoryPlusTime">Seconds that they stay longer.</param>
/// <param name="OnlyDeactivate">Hides them, for the next time.</param>
public sealed class AutoDestroyPtc(float DestoryPlusTime = 0, bool OnlyDeactivate = false) : Component
{
    protected override void OnShown() => Later(End, ((Particles)Node).Seconds + DestoryPlusTime);

    protected override void OnHidden() => CancelLater(End);

    void End()
    {
        if (OnlyDeactivate)
            Node.Active = false;
        else
            Node.Remove();
    }
}
