using Engine;

namespace Game;

/// <summary>Lets an object be pressed that is no button.</summary>
public sealed class QzTouchObject(Action onPressed) : Component, ITouch
{
    void ITouch.Press(bool down)
    {
        if (down)
            onPressed();
    }
}
