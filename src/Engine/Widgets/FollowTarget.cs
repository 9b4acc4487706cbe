namespace Engine;

/// <summary>Keeps its object over a point of the battlefield, and hides the object's children while that point is out of sight.</summary>
public class FollowTarget : Component
{
    public Node? Target { get; set; }

    /// <summary>The camera that shows the target. It is found automatically if it isn't set.</summary>
    public Camera? TargetCamera { get => field.Alive(); set; }

    /// <summary>The camera that shows the object itself, if there is one. It is found together with the other.</summary>
    public Camera? OwnCamera { get => field.Alive(); set; }

    /// <summary>Runs after the cameras have moved.</summary>
    protected override int FrameOrder => 100;

    protected override void OnAfterFrame()
    {
        var target = Target.Alive();
        if (target == null)
            return;
        if (TargetCamera == null)
        {
            TargetCamera = Camera.Of(target);
            OwnCamera ??= Camera.Of(Node);
        }
        var camera = TargetCamera;
        if (camera == null)
            return;
        var point = camera.ToScreen(target.WorldPosition);
        var isSeen = camera.Contains(camera.ToLocal(point));
        // The object itself stays active: otherwise this method would no longer be called, and nothing would show it again.
        for (var i = 0; i < Node.Children.Count; i++)
            Node.Children[i].Active = isSeen;
        if (!isSeen)
            return;
        Node.WorldPosition = OwnCamera?.FromScreen(point) ?? point;
        // Whole units, otherwise small letters tremble.
        Node.Position = new(MathF.Floor(Node.Position.X), MathF.Floor(Node.Position.Y), 0);
    }
}
