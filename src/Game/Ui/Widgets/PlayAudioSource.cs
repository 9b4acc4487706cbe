using Engine;

namespace Game;

/// <summary>Plays a sound when something happens to its object. A button that is asleep sounds only when it comes or goes.</summary>
/// <param name="play">A speaker's, for instance.</param>
public sealed class PlayAudioSource(Action play, PlayAudioSource.Trigger trigger) : Component, ITouch
{
    public enum Trigger { OnClick, OnMouseOver, OnMouseOut, OnPress, OnRelease, OnEnable, OnDisable }

    bool mIsOver;

    void On(Trigger happened)
    {
        if (happened == trigger && (happened >= Trigger.OnEnable || Node is not Button { IsEnabled: false }))
            play();
    }

    void ITouch.Click() => On(Trigger.OnClick);
    void ITouch.Press(bool down) => On(down ? Trigger.OnPress : Trigger.OnRelease);
    protected override void OnShown() => On(Trigger.OnEnable);

    /// <summary>A pointer that stays may be told again.</summary>
    void ITouch.Hover(bool over)
    {
        if (mIsOver == over)
            return;
        mIsOver = over;
        On(over ? Trigger.OnMouseOver : Trigger.OnMouseOut);
    }

    protected override void OnHidden()
    {
        mIsOver = false;
        On(Trigger.OnDisable);
    }
}
