using System.Numerics;

namespace Engine;

/// <summary>A part of the space that can be asked what lies in it. It moves, grows and mirrors with the objects above it.</summary>
public class Volume : Node
{
    static readonly List<Volume> Live = [];

    /// <summary>Its size along z. Units and effects stand at many depths, so by default it holds them all.</summary>
    public float Depth { get; init; } = 10000;

    /// <summary>A body has come in.</summary>
    public Action<Body>? Entered { get; set; }

    /// <summary>The box around the volume as it lies in the world at this moment.</summary>
    public Bounds Bounds
    {
        get
        {
            var low = new Vector2(-Width * Pivot.X, -Height * Pivot.Y);
            var high = low + new Vector2(Width, Height);
            Vector3 a = ToWorld(new(low, 0)), b = ToWorld(new(high, 0)), c = ToWorld(new(low.X, high.Y, 0)), d = ToWorld(new(high.X, low.Y, 0));
            var (least, most) = (Vector3.Min(Vector3.Min(a, b), Vector3.Min(c, d)), Vector3.Max(Vector3.Max(a, b), Vector3.Max(c, d)));
            return new((least + most) / 2, (most - least) / 2 + new Vector3(0, 0, Depth / 2));
        }
    }

    /// <summary>The newest live volume of one of these layers that holds a point of the world, whatever its depth.</summary>
    public static Volume? At(Vector2 point, params ReadOnlySpan<string> layers)
    {
        for (var i = Live.Count - 1; i >= 0; i--)
            if (layers.Contains(Live[i].Layer) && Live[i].Holds(point))
                return Live[i];
        return null;
    }

    /// <summary>Tells the volumes that a body has come into, and keeps the list of those it is in.</summary>
    internal static void Meet(Body body, List<Volume> inside)
    {
        var place = body.Node.WorldPosition;
        for (var i = Live.Count - 1; i >= 0; i--)
        {
            // Who is told may hide volumes, or the body.
            if (i >= Live.Count || !body.IsLive)
                continue;
            var volume = Live[i];
            if (volume.Entered == null || volume.Holds(new(place.X, place.Y)) == inside.Contains(volume))
                continue;
            if (inside.Remove(volume))
                continue;
            inside.Add(volume);
            volume.Entered(body);
        }
    }

    bool Holds(Vector2 point)
    {
        var local = ToLocal(new(point, 0));
        var (x, y) = (local.X + Width * Pivot.X, local.Y + Height * Pivot.Y);
        return x >= 0 && x <= Width && y >= 0 && y <= Height;
    }

    protected override void OnShown() => Live.Add(this);
    protected override void OnHidden() => Live.Remove(this);
}
