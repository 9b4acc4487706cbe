using System.Numerics;

namespace Engine;

/// <summary>What happens to a touch in a frame.</summary>
public enum Phase
{
    Began,
    Moved,

    /// <summary>The touch is held without a movement.</summary>
    Resting,

    Ended,

    /// <summary>The touch ends without a click, for instance because the pointer has left the window.</summary>
    Cancelled,
}

/// <summary>The state of one pointer button in this frame.</summary>
/// <param name="Id"><see cref="Left"/> (also for a finger), <see cref="Right"/> or <see cref="Middle"/>.</param>
/// <param name="Position">In units of the screen, whose middle is (0, 0), y upwards.</param>
/// <param name="Movement">Since the last frame.</param>
public readonly record struct Touch(int Id, Vector3 Position, Vector3 Movement, Phase Phase)
{
    public const int Left = 0, Right = -2, Middle = -3; // the numbers have no meaning
}
