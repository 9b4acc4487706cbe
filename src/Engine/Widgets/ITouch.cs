using System.Numerics;

namespace Engine;

/// <summary>
/// Receives what the pointer does to an object. An object, or a component on one, that implements this takes all touches on the object. Each method is
/// optional.
/// </summary>
public interface ITouch
{
    /// <summary>The pointer came over the object or left it, with no button held.</summary>
    void Hover(bool over) { }

    /// <summary>A button was pressed on the object or, later, released, wherever the pointer is by then.</summary>
    void Press(bool down) { }

    /// <summary>A button was pressed and released on this object. Called after <see cref="Press"/>.</summary>
    void Click() { }

    /// <summary>The pointer came over the object while a button was held, which may have been pressed elsewhere.</summary>
    void DragOver() { }

    /// <summary>The pointer left the object while a button was held, or the touch became a drag.</summary>
    void DragOut() { }

    /// <summary>
    /// Called for each movement of a touch, on the pressed object and then its parents, until one returns true. From then on the touch is a drag of that
    /// object, and nothing is clicked.
    /// </summary>
    bool Drag(Vector3 movement) => false;

    /// <summary>The drag that this object took has ended.</summary>
    void Drop() { }

    /// <summary>The wheel was turned over the object or something on it, by this many steps downwards. Returning true keeps it from the parents.</summary>
    bool Wheel(float steps) => false;

    /// <summary>The object got or lost the focus, see <see cref="Input.Focus"/>.</summary>
    void Select(bool on) { }
}
