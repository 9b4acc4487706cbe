using System.Numerics;

namespace Engine;

public sealed class TweenPosition : Tween
{
    public Vector3 From { get; set; }
    public Vector3 To { get; set; }

    protected override void Apply(float share) => Node.Position = Vector3.Lerp(From, To, share);
}

/// <summary>Slides its object to its place from the side. This also works for objects that are anchored to edges.</summary>
public sealed class TweenSlide : Tween
{
    public Vector2 From { get; set; }

    protected override void Apply(float share) => Node.Slide = From * (1 - share);
}

public sealed class TweenScale : Tween
{
    public Vector2 From { get; set; } = Vector2.One;
    public Vector2 To { get; set; } = Vector2.One;

    protected override void Apply(float share) => Node.Scale = Vector2.Lerp(From, To, share);
}

public sealed class TweenAlpha : Tween
{
    public float From { get; set; } = 1;
    public float To { get; set; } = 1;

    protected override void Apply(float share) => Node.Alpha = Between(From, To, share);
}
