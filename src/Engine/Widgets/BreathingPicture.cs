using SkiaSharp;

namespace Engine;

/// <summary>
/// Lets the people in the cached picture of a <see cref="Panel"/> breathe: the area around each head moves up and down a little, and fades into the parts that
/// stand still. The picture itself is drawn only once.
/// </summary>
public sealed class BreathingPicture : Component
{
    /// <summary>Steps of one whole movement.</summary>
    const int Steps = 64;

    const int StepsASecond = 15;

    /// <summary>How far a head moves, as a share of its reach.</summary>
    const float HeadMovement = 0.026f;

    /// <summary>Radius around the middle of a head that moves as a whole, as a share of its reach.</summary>
    const float HeadRadius = 0.55f;

    /// <summary>The moving part around a head is a polygon with so many corners.</summary>
    const int HeadCorners = 10;

    /// <summary>Width of the picture's rim, which stands still.</summary>
    const float Rim = 5;

    /// <summary>The deformed meshes for all steps of the movement. Their size is 1, and all heads share them.</summary>
    static readonly Lazy<SKVertices[]> Meshes = new(() => [.. Enumerable.Range(0, Steps).Select(step => MakeMesh(step * MathF.Tau / Steps))]);

    readonly SKPaint paint = new();
    readonly List<SKShader> shaders = [];
    SKImage? shownPicture;
    double time;
    int step;

    /// <summary>
    /// The middle of each head, from the upper left corner of the cached picture, and the radius in which anything moves. These circles must not overlap. The
    /// picture of a panel that clips its content begins at the panel's corner, that of any other panel outside it.
    /// </summary>
    public (float X, float Y, float Reach)[] Heads
    {
        get;
        set
        {
            field = value;
            Release();
        }
    } = [];

    protected override void OnMotion()
    {
        time += Clock.RealStep;
        var newStep = (int)(time * StepsASecond);
        if (newStep == step)
            return;
        step = newStep;
        Node.RedrawAround();
    }

    /// <param name="box">The rectangle of the panel's canvas that the picture covers.</param>
    /// <param name="detail">The picture's pixels per unit.</param>
    internal void Draw(SKCanvas canvas, SKImage picture, SKRect box, float detail)
    {
        if (shownPicture != picture)
            SetPicture(picture, detail);
        canvas.Save();
        var matrix = canvas.TotalMatrix;
        var isPictureUnscaled = matrix.ScaleX == detail;
        if (isPictureUnscaled)
        {
            // PictureCache.Put then rounds the picture's corner to whole pixels. The moving parts are shifted as far, so that they lie exactly on it.
            var corner = matrix.MapPoint(box.Left, box.Top);
            canvas.Translate((MathF.Round(corner.X) - corner.X) / detail, (MathF.Round(corner.Y) - corner.Y) / detail);
        }
        canvas.ClipRect(box.Grow(-Rim));
        for (var i = 0; i < Heads.Length; i++)
        {
            var (x, y, reach) = Heads[i];
            canvas.Save();
            canvas.Translate(box.Left + x, box.Top + y);
            canvas.Scale(reach);
            paint.Shader = shaders[i];
            var pace = 1 - 0.17f * i; // another for each head, otherwise all would breathe together
            var headStep = (int)(time * StepsASecond * pace) % Steps;
            canvas.DrawVertices(Meshes.Value[headStep], SKBlendMode.Modulate, paint);
            canvas.Restore();
        }
        canvas.Restore();
    }

    void SetPicture(SKImage picture, float detail)
    {
        Release();
        shownPicture = picture;
        foreach (var (x, y, reach) in Heads)
        {
            var meshUnitsPerPixel = 1 / (detail * reach);
            // Places the picture in the units of a mesh: the head is at (0, 0), and its reach is 1.
            var toMesh = SKMatrix.CreateScaleTranslation(meshUnitsPerPixel, meshUnitsPerPixel, -x / reach, -y / reach);
            shaders.Add(picture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear), toMesh));
        }
    }

    void Release()
    {
        shownPicture = null;
        paint.Shader = null;
        foreach (var shader in shaders)
            shader.Dispose();
        shaders.Clear();
    }

    protected override void OnHidden() => Release();

    /// <summary>
    /// A mesh of a head that moves as a whole, and a ring around it whose outer edge stands still. PERF: without a graphics card each triangle takes as long as
    /// a thousand pixels.
    /// </summary>
    static SKVertices MakeMesh(float phase)
    {
        // The head rises and sinks once, and meanwhile sways to both sides.
        SKPoint movement = new(0.4f * HeadMovement * MathF.Sin(2 * phase), -HeadMovement * MathF.Sin(phase));
        SKPoint[] head = [.. Enumerable.Range(0, HeadCorners).Select(corner => Shapes.Polar(corner * 360f / HeadCorners, HeadRadius))];
        var edge = Array.ConvertAll(head, point => new SKPoint(point.X / HeadRadius, point.Y / HeadRadius));
        List<ushort> triangles = [.. Mesh.Fan(HeadCorners)];
        for (var corner = 0; corner < HeadCorners; corner++)
        {
            var next = (corner + 1) % HeadCorners;
            // Two triangles between a side of the head and the same side of the edge, whose corners follow those of the head.
            var (outer, nextOuter) = (corner + HeadCorners, next + HeadCorners);
            triangles.AddRange([(ushort)corner, (ushort)next, (ushort)outer, (ushort)next, (ushort)nextOuter, (ushort)outer]);
        }
        SKPoint[] picture = [.. head, .. edge], moved = [.. head.Select(point => point + movement), .. edge];
        return SKVertices.CreateCopy(SKVertexMode.Triangles, moved, texs: picture, colors: null, [.. triangles]);
    }
}
