using Engine;

namespace Game;

/// <summary>Plays a sound when something happens to its object. A disabled button only sounds when it is shown or hidden.</summary>
/// <param name="play">Plays the sound, for instance that of a <see cref="SoundPlayer"/>.</param>
public sealed class PlayAudioSource(Action play, PlayAudioSource.Trigger trigger) : Component, ITouch
{
    public enum Trigger { OnClick, OnMouseOver, OnMouseOut, OnPress, OnRelease, OnEnable, OnDisable }

    bool mIsOver;

    void On(Trigger happened)
    {
        var isTouch = happened is not (Trigger.OnEnable or Trigger.OnDisable);
        var isSilent = isTouch && Node is Button { IsEnabled: false };
        if (happened == trigger && !isSilent)
            play();
    }

    void ITouch.Click() => On(Trigger.OnClick);
    void ITouch.Press(bool down) => On(down ? Trigger.OnPress : Trigger.OnRelease);
    protected override void OnShown() => On(Trigger.OnEnable);

    /// <summary>Can get the same value twice, for instance when the right mouse button was pressed elsewhere and is released here.</summary>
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
