using System.Numerics;

namespace Engine;

/// <summary>Position and size. The origin of a parent is its pivot, usually the middle; y points up.</summary>
public partial class Node
{
    Vector3 position;
    float? left, right, top, bottom;
    bool hasWidth, hasHeight;

    /// <summary>While it is not set, or set to 0, the size follows from the content, if there is any that can be measured.</summary>
    public float Width
    {
        get;
        set
        {
            hasWidth = value != 0;
            Resize(ref field, value);
        }
    }

    /// <inheritdoc cref="Width"/>
    public float Height
    {
        get;
        set
        {
            hasHeight = value != 0;
            Resize(ref field, value);
        }
    }

    /// <summary>The point of the object that lies at its position: (0, 0) is its lower left corner, (0.5, 0.5) its middle.</summary>
    public Vector2 Pivot { get; set => SetAndRelayout(ref field, value); } = new(0.5f, 0.5f);

    /// <summary>Distances from the parent's edges. Two opposite ones also set the size. Setting <see cref="Position"/> removes them.</summary>
    public float? Left { get => left; set => SetAndRelayout(ref left, value); }
    public float? Right { get => right; set => SetAndRelayout(ref right, value); }
    public float? Top { get => top; set => SetAndRelayout(ref top, value); }
    public float? Bottom { get => bottom; set => SetAndRelayout(ref bottom, value); }

    /// <summary>Fills the parent, with this margin on each side.</summary>
    public float Fill { init => left = right = top = bottom = value; }

    public Vector3 Position
    {
        get => position;
        set
        {
            left = right = top = bottom = null;
            MoveTo(value);
        }
    }

    public float X { get => position.X; set => Position = position with { X = value }; }
    public float Y { get => position.Y; set => Position = position with { Y = value }; }
    public float Z => position.Z;

    /// <summary>A negative value mirrors the object.</summary>
    public Vector2 Scale
    {
        get;
        set
        {
            if (SetIfChanged(ref field, value))
                MarkScaling();
        }
    } = Vector2.One;

    /// <summary>Offset at which the object is drawn. Layout, touches and positions ignore it.</summary>
    public Vector2 Slide
    {
        get;
        set
        {
            if (SetIfChanged(ref field, value))
                RedrawAround();
        }
    }

    /// <summary>Rotation in degrees, counter-clockwise.</summary>
    public float Turn
    {
        get;
        set
        {
            if (SetIfChanged(ref field, value))
                RedrawAround();
        }
    }

    public Vector3 WorldPosition
    {
        get => ToWorld(default);
        set => Position = Parent?.ToLocal(value) ?? value;
    }

    public Vector3 ToWorld(Vector3 local)
    {
        for (Node? node = this; node != null; node = node.Parent)
            local = node.ToParent(local);
        return local;
    }

    public Vector3 ToLocal(Vector3 world)
    {
        if (Parent != null)
            world = Parent.ToLocal(world);
        return FromParent(world);
    }

    Vector3 FromParent(Vector3 point)
    {
        point -= position;
        if (Turn != 0)
            point = Rotate(point, -Turn);
        return new(Divide(point.X, Scale.X), Divide(point.Y, Scale.Y), point.Z);
    }

    Vector3 ToParent(Vector3 local)
    {
        var scaled = new Vector3(local.X * Scale.X, local.Y * Scale.Y, local.Z);
        return (Turn == 0 ? scaled : Rotate(scaled, Turn)) + position;
    }

    static Vector3 Rotate(Vector3 point, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(point.X * cos - point.Y * sin, point.X * sin + point.Y * cos, point.Z);
    }

    /// <summary>With a scale of 0 the whole object is one point.</summary>
    static float Divide(float value, float by) => by == 0 ? 0 : value / by;

    /// <summary>Whether the width was set from outside, so that the content has to fit into it.</summary>
    protected bool HasWidth => hasWidth;
    protected bool HasHeight => hasHeight;

    /// <summary>Sets the size that the content needs, for each side that wasn't set from outside.</summary>
    protected void Measure(float width, float height)
    {
        if (!hasWidth)
        {
            Width = width;
            hasWidth = false; // the setter has marked it as set from outside
        }
        if (!hasHeight)
        {
            Height = height;
            hasHeight = false;
        }
    }

    void MoveTo(Vector3 value)
    {
        if (position == value)
            return;
        position = value;
        RedrawAround();
    }

    void Resize(ref float size, float value)
    {
        if (size == value)
            return;
        size = value;
        Relayout();
    }
}
