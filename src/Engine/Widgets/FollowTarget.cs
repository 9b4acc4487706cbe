namespace Engine;

/// <summary>Keeps its object over a point of the battle field, and hides the object's children while that is out of sight.</summary>
public class FollowTarget : Component
{
    public Node? Target { get; set; }

    /// <summary>Shows the target. Looked up when it is missing.</summary>
    public Camera? TargetCamera { get => field.Alive(); set; }

    /// <summary>Shows the object itself, if one does. Looked up with the other.</summary>
    public Camera? OwnCamera { get => field.Alive(); set; }

    /// <summary>Cameras have moved by then.</summary>
    protected override int FrameOrder => 100;

    protected override void OnAfterFrame()
    {
        if (Target.Alive() is not { } target)
            return;
        if (TargetCamera == null)
            (TargetCamera, OwnCamera) = (Camera.Of(target), OwnCamera ?? Camera.Of(Node));
        if (TargetCamera is not { } camera)
            return;
        var point = camera.ToScreen(target.WorldPosition);
        var isSeen = camera.Contains(camera.ToLocal(point));
        for (var i = 0; i < Node.Children.Count; i++)
            Node.Children[i].Active = isSeen;
        if (!isSeen)
            return;
        Node.WorldPosition = OwnCamera?.FromScreen(point) ?? point;
        // Whole units: small letters don't tremble.
        Node.Position = new(MathF.Floor(Node.Position.X), MathF.Floor(Node.Position.Y), 0);
    }
}
