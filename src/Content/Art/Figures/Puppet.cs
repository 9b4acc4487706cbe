using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>
/// A bone of a puppet. <paramref name="X"/> and <paramref name="Y"/> are the position of its joint relative to the parent's. A free bone moves, but
/// doesn't turn, with its parent. <paramref name="Wide"/> and <paramref name="High"/> stretch everything that hangs on it.
/// </summary>
public sealed record Bone(string Name, string? Parent, float X, float Y, bool Free = false, float Wide = 1, float High = 1);

/// <summary>Change of a bone from its rest: rotation in degrees (clockwise), offset, and stretch.</summary>
public readonly record struct Turn(float Angle = 0, float X = 0, float Y = 0, float Wide = 1, float High = 1)
{
    public static readonly Turn Rest = new(0); // new() would set the stretch to 0

    public static Turn Between(Turn a, Turn b, float t) => new(
        a.Angle + (b.Angle - a.Angle) * t, a.X + (b.X - a.X) * t, a.Y + (b.Y - a.Y) * t,
        a.Wide + (b.Wide - a.Wide) * t, a.High + (b.High - a.High) * t);
}

public enum Mood { Calm, Smile, Fierce, Hurt, Dizzy, Joy, Asleep, Shy, Blink }

/// <summary>A figure at one moment: the turns of its bones, and its face.</summary>
public sealed class Pose
{
    readonly Dictionary<string, Turn> turns = [];
    public Mood Mood { get; set; }
    public float Alpha { get; set; } = 1;
    /// <summary>Colour of the sparks that rise while the figure fades out.</summary>
    public SKColor Light { get; set; } = Palette.Lemon;
    /// <summary>1 at the moment of the hit, then fading to 0.</summary>
    public float Strike { get; set; }
    /// <summary>
    /// Poses of one figure look the same if their keys are equal. All poses of a figure set the same bones in the same order, so the key has only the values.
    /// </summary>
    public string Key
    {
        get
        {
            var values = turns.Values.SelectMany(turn => new[] { turn.Angle, turn.X, turn.Y, turn.Wide, turn.High }).Append(Alpha).Append(Strike);
            return string.Join(' ', values.Select(value => (int)MathF.Round(value * 1000))) + Mood;
        }
    }

    public Turn this[string bone] { get => turns.GetValueOrDefault(bone, Turn.Rest); set => turns[bone] = value; }
}

/// <summary>A drawing that hangs on a bone. Lower layers are drawn first.</summary>
public sealed record Part(string Bone, int Layer, Action<CelPainter, Pose> Draw);

public sealed class Puppet
{
    readonly List<Bone> bones = [];
    readonly List<Part> parts = [];

    public void Add(Bone bone) => bones.Add(bone);
    public void Add(string bone, int layer, Action<CelPainter, Pose> draw) => parts.Add(new(bone, layer, draw));

    /// <summary>Draws the figure with its feet at the canvas origin, facing right.</summary>
    /// <param name="detailed">Whether to draw small details too, as in large figures.</param>
    /// <param name="line">Width of the coloured lines.</param>
    public void Draw(SKCanvas canvas, Pose pose, bool detailed = false, float line = 1.7f)
    {
        var transforms = Transforms(pose);
        if (pose.Alpha < 1)
        {
            using var fade = new SKPaint { Color = SKColors.White.WithAlpha((byte)(255 * pose.Alpha)) };
            canvas.SaveLayer(fade);
        }
        foreach (var isOutline in new[] { true, false })
            DrawParts(canvas, Parts, pose, transforms, isOutline, detailed, line);
        if (pose.Alpha < 1)
        {
            canvas.Restore();
            DrawSparks(canvas, pose);
        }
    }

    /// <summary>All parts in the order they are drawn: by layer, and within a layer as they were added.</summary>
    internal IEnumerable<Part> Parts => parts.OrderBy(part => part.Layer);

    /// <summary>Draws some parts, or with <paramref name="isOutline"/> the thick line behind all of them.</summary>
    internal static void DrawParts(SKCanvas canvas, IEnumerable<Part> parts, Pose pose, Dictionary<string, SKMatrix> transforms, bool isOutline, bool detailed = false,
        float line = 1.7f)
    {
        var cel = new CelPainter(canvas) { Detailed = detailed, LineWidth = line, OuterWidth = line * 2.1f, OutlineOnly = isOutline };
        foreach (var part in parts)
        {
            canvas.Save();
            canvas.Concat(transforms[part.Bone]);
            part.Draw(cel, pose);
            cel.Stretch = SKMatrix.Identity; // the part may have changed it
            canvas.Restore();
        }
    }

    static void DrawSparks(SKCanvas canvas, Pose pose)
    {
        var progress = 1 - pose.Alpha;
        var strength = MathF.Sin(MathF.PI * MathF.Min(1, progress + 0.1f)); // visible at once, and gone before the figure
        for (var i = 0; i < 14; i++)
        {
            // the remainders scatter the sparks over the figure, and give each its own speed and size
            var x = -54 + i * 47 % 108;
            var y = -24 - i * 31 % 90 - progress * (70 + i * 13 % 50);
            using var spark = Shapes.Hexagon(x, y, 5 + i * 7 % 9, 1);
            canvas.Blur(spark, pose.Light.Fade(strength), 4);
            canvas.Fill(spark, pose.Light.Lighter(0.6f).Fade(strength));
        }
    }

    /// <summary>Draws the soft shadow of a figure on the ground. Call it before any figure is drawn.</summary>
    public static void DrawShadow(SKCanvas canvas, float halfWidth)
    {
        using var spot = Shapes.Oval(0, 0, halfWidth, halfWidth * 0.24f);
        canvas.Fill(spot, Palette.Ink.Fade(0.26f));
    }

    /// <summary>Position of a bone's joint, for bars, labels and bullets.</summary>
    public SKPoint Find(string bone, Pose pose) => Transforms(pose)[bone].MapPoint(0, 0);

    /// <summary>The matrix of each bone, by name. Parents must have been added before their children.</summary>
    internal Dictionary<string, SKMatrix> Transforms(Pose pose)
    {
        var transforms = new Dictionary<string, SKMatrix>();
        foreach (var bone in bones)
        {
            var turn = pose[bone.Name];
            var (x, y) = (bone.X + turn.X, bone.Y + turn.Y); // of the joint, relative to the parent
            var rotationAndStretch = SKMatrix.CreateRotationDegrees(turn.Angle)
                .PreConcat(SKMatrix.CreateScale(turn.Wide * bone.Wide, turn.High * bone.High));
            if (bone.Parent is null)
                transforms[bone.Name] = SKMatrix.CreateTranslation(x, y).PreConcat(rotationAndStretch);
            else if (bone.Free)
            {
                var joint = transforms[bone.Parent].MapPoint(x, y);
                transforms[bone.Name] = SKMatrix.CreateTranslation(joint.X, joint.Y).PreConcat(rotationAndStretch);
            }
            else
                transforms[bone.Name] = transforms[bone.Parent].PreConcat(SKMatrix.CreateTranslation(x, y).PreConcat(rotationAndStretch));
        }
        return transforms;
    }
}
