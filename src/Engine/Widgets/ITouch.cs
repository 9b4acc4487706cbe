using System.Numerics;

namespace Engine;

/// <summary>
/// What the pointer does to an object. Whatever implements it, an object or a component on one, catches the touches that
/// land on the object; write only the calls that matter.
/// </summary>
public interface ITouch
{
    /// <summary>The free pointer came over the object, or left it.</summary>
    void Hover(bool over) { }

    /// <summary>A button went down on the object; later, wherever the pointer is by then, it went up.</summary>
    void Press(bool down) { }

    /// <summary>Pressed and released on this object. Comes after the release.</summary>
    void Click() { }

    /// <summary>The pointer came over the object with a button held, which it may have pressed elsewhere.</summary>
    void DragOver() { }

    /// <summary>The pointer left the object with a button held, or something took the touch for a drag.</summary>
    void DragOut() { }

    /// <summary>
    /// The pressed object, then its parents, are asked about each movement until one says yes. From then on the touch is
    /// its drag, and nothing will be clicked.
    /// </summary>
    bool Drag(Vector3 movement) => false;

    /// <summary>The drag that this object took has ended.</summary>
    void Drop() { }

    /// <summary>The wheel turned over the object or something on it, by this many steps downwards; yes ends the asking.</summary>
    bool Wheel(float steps) => false;

    /// <summary>Became the object that the player works with, or ceased to be it.</summary>
    void Select(bool on) { }
}
