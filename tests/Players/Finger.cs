using Engine;

namespace Players;

/// <summary>The hand of somebody who reads.</summary>
static class Finger
{
    /// <summary>What has come up just there takes a press only after a pause. Then he presses once more.</summary>
    public static void Press(Node node)
    {
        Input.Tap(node);
        World.RunFrames(1);
        if (Input.Pressed == null)
        {
            World.RunFrames(World.FrameRate);
            Input.Tap(node);
        }
        World.RunFrames(3);
    }
}
