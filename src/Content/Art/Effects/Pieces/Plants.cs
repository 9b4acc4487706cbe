using Engine;
using SkiaSharp;
using Plane = Engine.EffectPlane;

namespace Content.Art.Effects;

/// <summary>Branches, thorns or whips that grow out of the origin in the direction of Turn and draw back.</summary>
public sealed record Vines(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    public int Count { get; init; } = 5;
    /// <summary>Angle in degrees around Turn over which they spread.</summary>
    public float Spread { get; init; } = 70;
    public float RootHalfWidth { get; init; } = 4;
    public Bit? Buds { get; init; }

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        // The visible part of each vine: it grows from the root, and later vanishes from there.
        var (head, tail) = (Ease.Out(t / 0.4f), Ease.In((t - 0.6f) / 0.4f));
        if (head - tail < 0.05f)
            return;
        for (var i = 0; i < Count; i++)
        {
            var turn = Turn + (Count == 1 ? 0 : Spread * (i / (Count - 1f) - 0.5f));
            var length = Size * clock.Between(0.8f, 1.1f, i);
            var bow = (i % 2 == 0 ? 1 : -1) * Size * 0.24f * (1 + 0.2f * clock.Swing(9, i)); // how far it bends to the sides
            canvas.At(0, 0, turn, scale: 1, () =>
            {
                canvas.Light(scale => Vine(length, bow, RootHalfWidth * scale, tail, head), Ramp, edge: 1.1f, middle: 0.6f, core: 0.25f);
                if (Buds is { } bud)
                    DrawBuds(canvas, bud, length, bow, tail, head);
            });
        }
    }

    /// <summary>A line that bends to one side and then to the other, and gets thinner.</summary>
    static SKPath Vine(float length, float bow, float halfWidth, float tail, float head)
        => Shapes.Band(new(0, 0), new(length * 0.3f, bow), new(length * 0.7f, -bow), new(length, bow * 0.3f), way => halfWidth * MathF.Max(0.08f, 1 - way), tail, head);

    void DrawBuds(SKCanvas canvas, Bit bud, float length, float bow, float tail, float head)
    {
        const float budsPerVine = 3.4f; // a vine has room for this many, so the third and last one grows near the tip
        for (var n = 1; n <= 3; n++)
        {
            var way = n / budsPerVine; // 0 at the root, 1 at the tip
            var y = bow * (0.5f - way) + (n % 2 == 0 ? -6 : 6); // beside the vine, whose curve is roughly this
            if (way < head && way > tail)
                BitArt.Draw(canvas, bud, Ramp, length * way, y, turn: n * 60, scale: 0.5f);
        }
    }
}

/// <summary>A tree of light, Size high: a trunk with branches that bend over and hang. Few of them look like a palm, many like a willow.</summary>
public sealed record Tree(double At, double Duration, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    public int Count { get; init; } = 9;
    /// <summary>Half the thickness of a branch. The trunk is about twice as thick.</summary>
    public float BranchHalfWidth { get; init; } = 4;
    /// <summary>How far the branches hang down, as a share of the height.</summary>
    public float Hang { get; init; } = 0.8f;
    public override Plane Plane { get; init; } = Plane.Back;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        // The part of it that has grown, and the part that has vanished again from below.
        var (grown, gone) = (Ease.Out(t / 0.45f), Ease.In((t - 0.7f) / 0.3f));
        if (grown - gone < 0.05f)
            return;
        // The branches grow when the trunk is complete.
        var trunkGrown = MathF.Min(1, grown * 2);
        var branchesGrown = grown * 2 - 1;
        var parts = new List<Func<float, SKPath>> { scale => Trunk(scale, gone, trunkGrown) };
        if (branchesGrown > 0)
            for (var i = 0; i < Count; i++)
            {
                var x = SideOf(i, Count) * Size * 0.72f;
                var sway = clock.Swing(6, i) * Size * 0.04f;
                const float bend = 1.1f; // height at which branches bend over and begin to hang, as a share of the tree's
                var tip = new SKPoint(x + sway, Size * (Hang * clock.Between(0.85f, 1.1f, i) - bend));
                parts.Add(scale => Branch(x, tip, scale, gone, branchesGrown));
            }
        canvas.Light(parts, Ramp);
    }

    SKPath Trunk(float scale, float from, float to)
        => Shapes.Band(new(0, 0), new(-Size * 0.05f, -Size * 0.3f), new(Size * 0.05f, -Size * 0.6f), new(0, -Size), way => BranchHalfWidth * scale * (2.2f - 1.2f * way), from, to);

    /// <summary>A branch that rises from the top of the trunk, bends over at <paramref name="x"/>, and hangs down to its tip.</summary>
    SKPath Branch(float x, SKPoint tip, float scale, float from, float to)
        => Shapes.Band(new(0, -Size), new(x * 0.4f, -Size * 1.25f), new(x, -Size * 1.2f), tip, way => BranchHalfWidth * scale * MathF.Max(0.2f, 1 - way * 0.8f), from, to);
}
