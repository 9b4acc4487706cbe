using Engine;

namespace Game;

/// <summary>Turns its object at a constant speed.</summary>
public sealed class Rotation(float degreesASecond) : Component
{
    protected override void OnMotion() => Node.Turn = (Node.Turn + degreesASecond * Clock.RealStep) % 360;
}
