using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The large figure of a hero in a great moment (<see cref="IMoment"/>). It is placed by the head.</summary>
/// <param name="path">The hero's art, which is held until <see cref="Release"/>.</param>
public sealed class LargeHero(string path)
{
    /// <summary>Where the head of most heroes is, from the feet.</summary>
    static readonly SKPoint UsualHead = new(-12, -795);

    /// <summary>Where the head is of heroes who are smaller or taller, or whose head isn't above their feet.</summary>
    static readonly (SKPoint Head, string[] Heroes)[] OtherHeads =
    [
        (new(-5, -540), ["110000", "110018", "110028", "110029", "110030", "110078"]),
        (new(59, -641), ["110023", "110039"]),
        (new(-10, -681), ["110011", "110013", "110034", "110065"]),
        (new(-12, -710), ["110002", "110003", "110004", "110006", "110007", "110012", "110017", "110021", "110026", "110032", "110052"]),
        (new(40, -790), ["110016"]),
        (new(-18, -860), ["110010", "110014", "110020", "110024", "110040"]),
    ];

    readonly Figure? figure = DataMgr.Instance.GetSkDataIndex(path);
    readonly SKPoint head = HeadOf(path);

    public static SKPoint HeadOf(string path)
    {
        foreach (var (head, heroes) in OtherHeads)
            if (heroes.Contains(path))
                return head;
        return UsualHead;
    }

    public void Release() => DataMgr.Instance.UnloadAssetIndex(path);

    /// <param name="scale">1 is the size at home.</param>
    /// <param name="direction">1 looks to the right, -1 to the left.</param>
    public void Draw(SKCanvas canvas, float x, float y, float scale, string mood, float time, int direction = 1, float alpha = 1)
    {
        canvas.Save();
        Place(canvas, x, y, scale, direction);
        canvas.Translate(-head.X, -head.Y);
        figure?[mood]?.Draw(canvas, time, alpha);
        canvas.Restore();
    }

    /// <summary>The part of the figure that is seen in a still picture, from the middle of the head.</summary>
    static readonly SKRect Bust = new(-400, -320, 400, 400);

    /// <summary>
    /// PERF: draws head and shoulders as a still picture, kept for each mood. A large figure has fifty parts, which take longer than a frame.
    /// </summary>
    public void DrawStill(SKCanvas canvas, float x, float y, float scale, string mood, int direction = 1)
    {
        canvas.Save();
        Place(canvas, x, y, scale, direction);
        canvas.DrawShared((Hero: this, mood), Bust, detail: 1.3f, alpha: 1, static (canvas, key) => key.Hero.DrawPose(canvas, 0, 0, scale: 1, key.mood));
        canvas.Restore();
    }

    static void Place(SKCanvas canvas, float x, float y, float scale, int direction)
    {
        canvas.Translate(x, y);
        canvas.Scale(direction * scale, scale);
    }

    /// <summary>Draws the clip at seven tenths of its length, when the mood shows best.</summary>
    public void DrawPose(SKCanvas canvas, float x, float y, float scale, string mood) => Draw(canvas, x, y, scale, mood, 0.7f * (figure?[mood]?.Seconds ?? 0));
}
