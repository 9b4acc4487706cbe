using Engine;

namespace Game;

/// <summary>Removes its particles when they are over.</summary>
/// <param name="DestoryPlusTime">Seconds that they stay longer.</param>
/// <param name="OnlyDeactivate">Only hides them, so that they can be played again.</param>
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
