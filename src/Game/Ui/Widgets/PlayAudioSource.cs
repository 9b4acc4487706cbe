using Engine;

namespace Game;

/// <summary>Plays a sound when something happens to its object; not on a button that is asleep.</summary>
/// <param name="play">A speaker's, for instance.</param>
public sealed class PlayAudioSource(Action play, PlayAudioSource.Trigger trigger) : Component, ITouch
{
    public enum Trigger { OnClick, OnMouseOver, OnMouseOut, OnPress, OnRelease, OnEnable, OnDisable }

    void On(Trigger happened)
    {
        if (happened == trigger && Node is not Button { IsEnabled: false })
            play();
    }

    void ITouch.Click() => On(Trigger.OnClick);
    void ITouch.Hover(bool over) => On(over ? Trigger.OnMouseOver : Trigger.OnMouseOut);
    void ITouch.Press(bool down) => On(down ? Trigger.OnPress : Trigger.OnRelease);
    protected override void OnShown() => On(Trigger.OnEnable);
    protected override void OnHidden() => On(Trigger.OnDisable);
}
