using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The contents of a box.</summary>
/// <param name="Grade">Decides the colour, 0 to 5.</param>
public sealed record Prize(Image? Picture, string Name, long Count, int Grade)
{
    /// <param name="isAlone">Whether it is shown alone, and so large that the usual picture would be blurred.</param>
    public static Prize Of(GoodsGet good, bool isAlone)
    {
        var icon = GoodsIcon.Of(good.ItemType, good.SubType);
        var large = isAlone ? Sprite.DefaultAtlas?[icon?.Large.Picture ?? ""] : null;
        var picture = large ?? DataMgr.Instance.GetAtlasShopIcon()?[icon?.Picture ?? ""];
        return new(picture, SpInfoItem.NameOf(good.ItemType, good.SubType), good.ItemCount, Math.Clamp(icon?.Grade ?? 0, 0, Palette.Grades.Length - 1));
    }

    public void Draw(SKCanvas canvas, float x, float y, float size)
    {
        if (Picture != null)
            canvas.Draw(Picture, Rects.Around(x, y, size, size));
    }
}

/// <summary>The animation of one or many boxes that are still closed. They tremble until the server has sent their contents.</summary>
public sealed class BoxesWaiting(int count) : IMoment
{
    public string Sound => "box";
    public float End => float.PositiveInfinity;
    public float[] PreparedTimes => [0, 0.5f];

    public void Draw(SKCanvas canvas, float t)
    {
        if (count == 1)
            BoxOpening.DrawClosed(canvas, t);
        else
            BoxesOpening.DrawClosed(canvas, t, count);
    }
}

/// <summary>
/// The animation that opens a single box. The light in its gaps changes through the colours of the grades up to that of the prize. Then the shutter opens,
/// the box tips over, and the prize rises from it.
/// </summary>
public sealed class BoxOpening(Prize prize) : IMoment
{
    const float X = 360, Y = 610, Size = 430;

    const float OpensAt = 0.44f;

    const float OpeningTime = 0.16f;

    const float NamedAt = 0.71f;

    /// <summary>Until this second the light changes its colour. The time is shared evenly by the grades from 0 to that of the prize.</summary>
    const float GradesEndAt = OpensAt - 0.08f;

    const float LandsAt = 0.2f;

    public (float At, string Name)[] Sounds => [(OpensAt, "boxopen")];
    public float End => 2.2f;
    public float[] PreparedTimes
    {
        get
        {
            var middleOfEachGrade = Enumerable.Range(1, prize.Grade).Select(grade => StartOf(grade + 0.5f));
            return [0, .. middleOfEachGrade, .. ShutterBox.OpeningTimes(OpensAt, OpeningTime), OpensAt + 0.3f, NamedAt + 0.1f];
        }
    }

    /// <summary>The second at which the light takes the colour of a grade. Half a grade more is the middle of its time.</summary>
    float StartOf(float grade) => GradesEndAt * grade / (prize.Grade + 1);

    /// <summary>The grade whose colour is shown. It rises up to that of the prize.</summary>
    int GradeAt(float t) => Math.Min(prize.Grade, (int)(t.Progress(0, length: GradesEndAt) * (prize.Grade + 1)));

    public static void DrawClosed(SKCanvas canvas, float t)
    {
        var shake = t.Shake(LandsAt, 16);
        canvas.Save();
        canvas.Translate(shake.X, shake.Y);
        ShutterBox.Night(canvas, Y);
        GlowShapes.Glow(canvas, X, Y, 620, Palette.Grades[0], 0.25f);
        // By this share the box is wider and lower. It is narrow while it falls, and swings after it has landed.
        var squash = t < LandsAt ? -0.08f : 0.16f * MathF.Exp((LandsAt - t) * 12) * MathF.Cos((t - LandsAt) * 36);
        var isAtRest = t > LandsAt + 0.14f;
        var tremble = isAtRest ? MathF.Sin(t * 110) : 0;
        var y = Y - (1 - Ease.In(t / LandsAt)) * 900; // it falls from above
        ShutterBox.Draw(canvas, X + tremble, y, Size, grade: 0, leak: isAtRest ? 0.35f : 0, open: 0, stretchX: 1 + squash, stretchY: 1 - squash);
        GlowShapes.Motes(canvas, Rects.Screen, t, 24, Palette.Grades[0], Palette.Lemon, 0.8f);
        canvas.Restore();
    }

    public void Draw(SKCanvas canvas, float t)
    {
        var grade = GradeAt(t);
        var light = Palette.Grades[grade];
        var tension = t.Progress(0, length: OpensAt); // it shines and trembles more and more until it opens
        var openingProgress = t.Progress(OpensAt, length: OpeningTime);
        var open = Ease.Both(openingProgress);
        var shake = t.Shake(OpensAt, 20);
        canvas.Save();
        canvas.Translate(shake.X, shake.Y);
        ShutterBox.Night(canvas, Y);
        GlowShapes.Glow(canvas, X, Y, 620, light, 0.25f + 0.35f * tension);
        if (t > OpensAt)
            GlowShapes.Rays(canvas, X, Y, 1000, t * 16, light.Lighter(0.15f), 0.5f * open);
        var tremble = t < OpensAt ? MathF.Sin(t * 110) * (1 + 5 * tension) : 0;
        var tilt = Ease.Both(t.Progress(OpensAt + 0.1f, length: 0.2f));
        var y = Y + 250 * tilt;
        var size = Size * (1 + 0.07f * tension * (1 - open) - 0.1f * tilt);
        GlowShapes.Glow(canvas, X, y, size * (0.8f + 0.4f * open), light, 0.7f * MathF.Max(tension, open));
        var leak = 0.35f + 0.65f * tension;
        ShutterBox.Draw(canvas, X + tremble, y, size, grade, leak, openingProgress, stretchY: 1 - 0.5f * tilt); // Draw eases the progress
        if (tilt > 0)
        {
            GlowShapes.Beam(canvas, X, y + 130, turn: 180, length: 700, width: 760, light, 0.55f * tilt);
            GlowShapes.Glow(canvas, X, y, 240, Palette.Cream, 0.8f * tilt, flat: 0.45f);
        }
        for (var i = 1; i <= grade; i++) // a ring with each new grade
            GlowShapes.Ring(canvas, X, Y, from: Size, to: Size * 1.7f, t.Progress(StartOf(i), length: 0.2f), Palette.Grades[i]);
        GlowShapes.Ring(canvas, X, Y, from: Size * 0.6f, to: 1700, t.Progress(OpensAt + 0.04f, length: 0.5f), light);
        GlowShapes.Shards(canvas, X, Y, reach: 640, count: 54, t.Progress(OpensAt + 0.04f, length: 0.9f), light.Lighter(0.4f), Palette.Lemon);
        DrawRisingPrize(canvas, t, light);
        GlowShapes.Motes(canvas, Rects.Screen, t, 24, light, Palette.Lemon, 0.8f);
        canvas.Restore();
        if (t > OpensAt)
        {
            var flashComes = t.Progress(OpensAt, length: 0.1f);
            var flashGoes = t.Progress(OpensAt + 0.1f, length: 0.16f);
            GlowShapes.Glow(canvas, X, Y, 900, Palette.Cream, 0.75f * flashComes * (1 - flashGoes));
        }
    }

    void DrawRisingPrize(SKCanvas canvas, float t, SKColor light)
    {
        var rise = t.Progress(OpensAt + 0.06f, length: NamedAt - OpensAt - 0.06f);
        if (rise <= 0)
            return;
        var size = 430 * (0.2f + 0.8f * Ease.Pop(rise));
        var y = Y + 40 - 200 * Ease.Out(rise) + 8 * MathF.Sin(t * 2.4f);
        GlowShapes.Glow(canvas, X, y, size * 0.9f, light, 0.9f);
        GlowShapes.Hex(canvas, X, y, size * 1.12f, 0, light.Darker(0.55f).Fade(0.55f));
        GlowShapes.Hex(canvas, X, y, size * 1.12f, 0, light, line: 12);
        GlowShapes.Hex(canvas, X, y, size * 1.12f, 0, light.Lighter(0.7f), line: 4, shines: true);
        GlowShapes.Glow(canvas, X, y, size * 0.5f, Palette.Cream, 0.75f);
        prize.Draw(canvas, X, y, size);
        var textShown = t.Progress(NamedAt, length: 0.14f);
        if (textShown <= 0)
            return;
        canvas.Text(prize.Name, X, 1066, TextStyle.Display with { Size = 44 }, light.Lighter(0.75f).Fade(textShown), Align.Centre, maxWidth: 660);
        MetalText.Number(canvas, prize.Count, X, 1152, 92 * (1.6f - 0.6f * Ease.In(textShown)), IconMaterial.Gold, textShown, sign: '×');
    }
}
