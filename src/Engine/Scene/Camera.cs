using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Draws another part of the tree, its <see cref="Subject"/>, inside its own rectangle, with <see cref="Eye"/> in the middle. Positions can be converted even
/// while the camera is hidden.
/// </summary>
public class Camera : Node
{
    /// <summary>The object that the camera shows; mark it <see cref="Node.OnlyByCamera"/>.</summary>
    public Node? Subject
    {
        get;
        set
        {
            field?.viewer = null;
            field = value;
            value?.viewer = this;
            Redraw();
        }
    }

    /// <summary>The camera that shows an object, even if that camera is hidden. Null for objects that stand on the screen itself.</summary>
    public static Camera? Of(Node node)
    {
        Node? seen = node;
        while (seen is { OnlyByCamera: false })
            seen = seen.Parent;
        return seen?.viewer;
    }

    /// <summary>The point of the subject that is drawn in the middle.</summary>
    public Vector3 Eye { get; set => SetAndRedraw(ref field, value); }

    /// <summary>Half of the height of the visible part of the subject, in its own units.</summary>
    public float Size { get; set => SetAndRedraw(ref field, value); } = 1;

    /// <summary>Offset of the picture, for a shake. Conversions of positions ignore it.</summary>
    public Vector2 Shift { get; set => SetAndRedraw(ref field, value); }

    /// <summary>Units of the screen for one unit of the subject.</summary>
    public float Zoom => Size == 0 ? 0 : Height / 2 / Size;

    /// <summary>Converts a point of the subject to the screen, whose middle is (0, 0).</summary>
    public Vector3 ToScreen(Vector3 point) => ToWorld(new((point.X - Eye.X) * Zoom, (point.Y - Eye.Y) * Zoom, point.Z));

    /// <summary>Converts a point of the screen, whose middle is (0, 0), to the subject.</summary>
    public Vector3 FromScreen(Vector3 screen)
    {
        var local = ToLocal(screen);
        return Zoom == 0 ? Eye : new(local.X / Zoom + Eye.X, local.Y / Zoom + Eye.Y, local.Z);
    }

    private protected override Node? HitChildren(Vector3 point, ref Node? nearMiss)
    {
        if (base.HitChildren(point, ref nearMiss) is { } hit)
            return hit;
        if (Zoom == 0 || !Contains(point) || Subject is not { IsLive: true })
            return null;
        return Subject.FindHit(new(point.X / Zoom + Eye.X, point.Y / Zoom + Eye.Y, 0), ref nearMiss);
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (Subject is not { IsLive: true })
            return;
        canvas.Save();
        canvas.ClipRect(Box);
        canvas.Scale(Zoom);
        canvas.Translate(Shift.X - Eye.X, Eye.Y - Shift.Y);
        Subject.RenderAnyway(canvas, alpha);
        canvas.Restore();
    }
}
