using System.Numerics;
using Engine;

namespace Game;

/// <summary>Moves its object from corner to corner, again and again, on real time. After a pause it begins at the last corner that it has reached.</summary>
/// <param name="loopTime">Seconds for a round.</param>
public sealed class PointMoveCtr(float loopTime, params Vector3[] cornerPointList) : Component
{
    int startPoint;
    float passed;

    protected override void OnShown() => passed = 0;

    protected override void OnMotion()
    {
        if (cornerPointList.Length == 0 || loopTime <= 0)
            return;
        var leg = loopTime / cornerPointList.Length;
        passed += Clock.RealStep;
        while (passed >= leg)
        {
            passed -= leg;
            startPoint = Next;
        }
        Node.Position = Vector3.Lerp(cornerPointList[startPoint], cornerPointList[Next], passed / leg);
    }

    int Next => (startPoint + 1) % cornerPointList.Length;
}
