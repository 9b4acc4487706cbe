using Engine;

namespace Game;

/// <summary>Turns its object, the same way each second.</summary>
public sealed class Rotation(float degreesASecond) : Component
{
    protected override void OnMotion() => Node.Turn = (Node.Turn + degreesASecond * Clock.RealStep) % 360;
}
