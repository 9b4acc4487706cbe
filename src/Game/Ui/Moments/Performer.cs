using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The figure of a unit, such as a boss, in a great moment (<see cref="IMoment"/>). It is placed by the face.</summary>
public sealed class Performer
{
    readonly string path;
    readonly bool isLarge;
    readonly Figure? figure;

    /// <summary>Where the face is, from the feet.</summary>
    readonly SKPoint face;

    /// <param name="path">The unit's art, which is held until <see cref="Release"/>. The large form is used if it is downloaded.</param>
    public Performer(string path)
    {
        this.path = path;
        face = BossFaces.GetValueOrDefault(path, UsualFace);
        isLarge = DataMgr.Instance.HasLargeAnim(path);
        figure = DataMgr.Instance.GetSkDataCharAnim(path, Global.WTYPE_MONSTER, isLarge);
    }

    static readonly SKPoint UsualFace = new(4, -60);

    static readonly Dictionary<string, SKPoint> BossFaces = new()
    {
        ["191001"] = new(11, -64),
        ["191002"] = new(18, -50),
        ["191003"] = new(4, -66),
        ["191004"] = new(27, -57),
        ["191005"] = new(3, -71),
        ["191006"] = new(3, -66),
        ["191007"] = new(5, -44),
        // the first one again, with something on
        ["191008"] = new(11, -64),
        ["191009"] = new(11, -64),
        ["191010"] = new(11, -64),
    };

    public void Release() => DataMgr.Instance.UnloadAssetCharAnim(path, isLarge);

    /// <param name="scale">1 is the size of a battle.</param>
    public void Draw(SKCanvas canvas, float x, float y, float scale, string clip, float time, float alpha = 1, SKColor tint = default)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(-scale, scale); // mirrored: figures are drawn looking to the right, but monsters face the party on the left
        canvas.Translate(-face.X, -face.Y);
        figure?[clip]?.Draw(canvas, time, alpha, tint);
        canvas.Restore();
    }
}
