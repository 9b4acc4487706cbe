/*
 * Spins its object on real time, keeping the angle within one turn.
 */
using Engine;

namespace Game;

public sealed class Rotation(float degreesASecond) : Component
{
    protected override void OnMotion() => Node.Turn = (Node.Turn + degreesASecond * Clock.RealStep) % 360;
}
