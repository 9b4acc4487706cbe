using Engine;

namespace Players;

static class Finger
{
    /// <summary>Presses the node. Input ignores a press on something that has only just appeared, so the press is repeated after a pause.</summary>
    public static void Press(Node node)
    {
        Input.Tap(node);
        World.RunFrames(1);
        if (Input.Pressed == null) // the press was ignored
        {
            World.RunFrames(World.FrameRate);
            Input.Tap(node);
        }
        World.RunFrames(3);
    }
}
