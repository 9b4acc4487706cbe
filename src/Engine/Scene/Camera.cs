using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A window on another part of the tree: shows what lies around <see cref="Eye"/> inside its own rectangle.
/// Hiding it ends only the drawing; places can still be converted.
/// </summary>
public class Camera : Node
{
    /// <summary>What it looks at; mark it <see cref="Node.OnlyByCamera"/>.</summary>
    public Node? Sees { get; set { field = value; Redraw(); } }

    /// <summary>The point of the world in the middle of the picture.</summary>
    public Vector3 Eye { get; set { if (field != value) { field = value; Redraw(); } } }

    /// <summary>Half of the world's height that fits into the picture.</summary>
    public float Size { get; set { if (field != value) { field = value; Redraw(); } } } = 1;

    /// <summary>Units of the screen for one of the world.</summary>
    public float Zoom => Size == 0 ? 0 : Height / 2 / Size;

    /// <summary>From the world to the screen, whose middle is (0, 0).</summary>
    public Vector3 ToScreen(Vector3 world) => ToWorld(new((world.X - Eye.X) * Zoom, (world.Y - Eye.Y) * Zoom, world.Z));

    /// <summary>From the screen, whose middle is (0, 0), to the world.</summary>
    public Vector3 FromScreen(Vector3 screen)
    {
        var local = ToLocal(screen);
        return Zoom == 0 ? Eye : new(local.X / Zoom + Eye.X, local.Y / Zoom + Eye.Y, local.Z);
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (Sees is not { IsLive: true })
            return;
        canvas.Save();
        canvas.ClipRect(Box);
        canvas.Scale(Zoom);
        canvas.Translate(-Eye.X, Eye.Y);
        Sees.RenderAnyway(canvas, alpha);
        canvas.Restore();
    }
}
