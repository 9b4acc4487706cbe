/*
 * Works out once, in the constructor, the second at which each box opens, and draws the whole
 * scene for whatever second it is given. Sounds, end and pictures all follow from those times, and
 * drawing changes no field, so frames don't depend on each other. DrawClosed is static because
 * BoxesWaiting calls it while no prizes are known yet. It shares PositionOf with Draw, so with the
 * same number of boxes they keep their places when the waiting ends.
 */
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// The animation that opens many boxes, which stand like a honeycomb. They open in the order of their grades, and the best one last, after a pause.
/// </summary>
public sealed class BoxesOpening : IMoment
{
    const float Size = 200, ColumnWidth = 175, RowHeight = 182, Y = 640;

    /// <summary>Seconds from one box to the next.</summary>
    const float Interval = 0.07f;

    /// <summary>
    /// Added to the time of the last ordinary box. The darkening (0.12 s) and the approach of the
    /// best box (0.16 s) both start with this pause and must fit into it.
    /// </summary>
    const float PauseBeforeBest = 0.22f;

    const float OpeningTime = 0.12f;

    readonly string title;
    readonly Prize[] prizes;

    /// <summary>
    /// Has the same index as prizes, so it isn't sorted by time.
    /// </summary>
    readonly float[] openTimes;

    readonly int bestIndex;

    readonly float lastOpening;

    public BoxesOpening(string title, params Prize[] prizes)
    {
        (this.title, this.prizes, openTimes) = (title, prizes, new float[prizes.Length]);
        // Needs at least one prize, as Max throws for an empty array.
        var bestGrade = prizes.Max(prize => prize.Grade);
        // If several share the best grade, the first of them is kept for the end and the rest open
        // among the others.
        bestIndex = Array.FindIndex(prizes, prize => prize.Grade == bestGrade);
        var others = Enumerable.Range(0, prizes.Length).Where(i => i != bestIndex);
        var time = 0f;
        // Equal grades keep their order, as OrderBy is stable. Grades 2, 0, 2 open at 0.36, 0.07
        // and 0.14: the first is the best one and waits 0.22 after the last of the others.
        foreach (var i in others.OrderBy(i => prizes[i].Grade))
        {
            time += Interval;
            openTimes[i] = time;
        }
        lastOpening = time + PauseBeforeBest;
        openTimes[bestIndex] = lastOpening;
    }

    public (float At, string Name)[] Sounds
    {
        get
        {
            var clicks = openTimes.Order().SkipLast(1).Select(at => (at, "boxclick")); // the best box opens last, and has a sound of its own
            return [.. clicks, (lastOpening - PauseBeforeBest, "boxbest")]; // begins with the pause before it opens
        }
    }

    public float End => lastOpening + 1.4f;
    public float[] PreparedTimes => [0, lastOpening / 2, .. ShutterBox.OpeningTimes(lastOpening, OpeningTime), lastOpening + 0.2f, lastOpening + 0.5f];

    public static void DrawClosed(SKCanvas canvas, float t, int count)
    {
        ShutterBox.Night(canvas, Y);
        for (var i = 0; i < count; i++)
        {
            // Boxes appear 0.02 s apart. The tremble below begins at 0.5 s, with i as its phase,
            // so that they don't all move in step.
            var shown = t.Progress(0.02f * i, length: 0.22f);
            var (x, y) = PositionOf(i, count);
            var tremble = t > 0.5f ? MathF.Sin(t * 90 + i) * 1.2f : 0;
            if (shown > 0)
                ShutterBox.Draw(canvas, x + tremble, y, Size * Ease.Pop(shown), grade: 0, leak: 0, open: 0);
        }
        GlowShapes.Motes(canvas, Rects.Screen, t, 20, Palette.Lemon, Palette.Magic, 0.7f);
    }

    public void Draw(SKCanvas canvas, float t)
    {
        var (light, shake) = (Palette.Grades[prizes[bestIndex].Grade], t.Shake(lastOpening, 20));
        canvas.Save();
        canvas.Translate(shake.X, shake.Y);
        ShutterBox.Night(canvas, Y);
        var (bestX, bestY) = PositionOf(bestIndex, prizes.Length);
        if (t > lastOpening)
            GlowShapes.Rays(canvas, bestX, bestY, 1100, t * 14, light.Lighter(0.15f), 0.6f * (1 - 0.4f * t.Progress(lastOpening, length: 1)));
        // All glows are drawn before any box. In one common loop the glow of a later box would lie
        // over its neighbours.
        for (var i = 0; i < prizes.Length; i++)
        {
            var (x, y) = PositionOf(i, prizes.Length);
            GlowShapes.Glow(canvas, x, y, Size * 1.15f, Palette.Grades[prizes[i].Grade], 0.8f * t.Progress(openTimes[i] - 0.1f, length: 0.2f));
        }
        for (var i = 0; i < prizes.Length; i++)
            if (i != bestIndex)
                DrawBox(canvas, i, t, near: 0);
        // During the pause the best box comes nearer, and all others are dark. Later it goes back a little.
        var dark = Ease.Both(t.Progress(lastOpening - PauseBeforeBest, length: 0.12f)) * (1 - t.Progress(lastOpening, length: 0.1f));
        // Drawn between the other boxes and the best one, so that only the best stays bright. The
        // rectangle is larger than the screen because the shake moves the canvas.
        if (dark > 0)
            canvas.DrawRect(Rects.Screen.Grow(20), Paints.Paint(Palette.C(0x0C0A30).Fade(0.6f * dark)));
        var comesNearer = Ease.Out(t.Progress(lastOpening - PauseBeforeBest, length: 0.16f));
        // Of the full approach 0.45 remains, so the best box ends about 12% larger than the
        // others.
        var goesBack = 0.55f * Ease.Both(t.Progress(lastOpening + 0.3f, length: 0.2f));
        DrawBox(canvas, bestIndex, t, near: comesNearer - goesBack);
        GlowShapes.Ring(canvas, bestX, bestY, from: Size, to: 1700, t.Progress(lastOpening, length: 0.6f), light);
        GlowShapes.Shards(canvas, bestX, bestY, reach: 620, count: 54, t.Progress(lastOpening, length: 0.9f), light.Lighter(0.4f), Palette.Lemon);
        var titleShown = Ease.Out(t.Progress(lastOpening + 0.1f, length: 0.2f));
        MetalText.Word(canvas, title, 360, 190, 84 * (0.8f + 0.2f * titleShown), IconMaterial.Gold, titleShown);
        GlowShapes.Motes(canvas, Rects.Screen, t, 20, Palette.Lemon, Palette.Magic, 0.7f);
        canvas.Restore();
        // Comes after Restore, so the flash lies over everything and doesn't shake.
        if (t > lastOpening)
            GlowShapes.Glow(canvas, bestX, bestY, 800, Palette.Cream, 0.8f * (1 - t.Progress(lastOpening, length: 0.18f)));
    }

    /// <summary>
    /// Centres each row by itself and all rows around the middle. Rows of 3 and 4 are thus shifted
    /// by half a column, which makes the honeycomb. Of 10 boxes, box 9 is the third in row 2, which
    /// begins with box 7: one column right of the middle and one row below it, at (535, 852).
    /// </summary>
    static (float X, float Y) PositionOf(int box, int boxCount)
    {
        var (row, first) = RowOf(box);
        var rows = RowOf(boxCount - 1).Row + 1;
        var boxesInRow = Math.Min(BoxesIn(row), boxCount - first); // the last row may not be full
        var columnsFromMiddle = box - first - (boxesInRow - 1) / 2f;
        var rowsFromMiddle = row - (rows - 1) / 2f;
        return (360 + columnsFromMiddle * ColumnWidth, Y + 30 + rowsFromMiddle * RowHeight);
    }

    static (int Row, int First) RowOf(int box)
    {
        var (row, first) = (0, 0);
        while (box >= first + BoxesIn(row))
        {
            first += BoxesIn(row);
            row++;
        }
        return (row, first);
    }

    static int BoxesIn(int row) => row % 2 == 0 ? 3 : 4;

    /// <param name="near">0 at its place among the others, 1 in front of them.</param>
    void DrawBox(SKCanvas canvas, int i, float t, float near)
    {
        var (x, y) = PositionOf(i, prizes.Length);
        var (prize, since) = (prizes[i], t - openTimes[i]);
        // Rises from 0 to 1 in the 0.16 s before the box opens, and drives both the tremble and
        // the light in the gaps.
        var tension = t.Progress(openTimes[i] - 0.16f, length: 0.16f);
        var zoom = 1 + 0.26f * near;
        var tremble = since < 0 ? MathF.Sin(t * 120) * 4 * tension : 0;
        var swell = since > 0 ? 0.2f * MathF.Exp(since * -9) : 0;
        ShutterBox.Draw(canvas, x + tremble, y, Size * (zoom + swell), prize.Grade, leak: tension, open: Ease.Clamp(since / OpeningTime));
        if (since <= 0.02f)
            return;
        var isRare = prize.Grade >= 3;
        if (isRare)
            GlowShapes.Ring(canvas, x, y, from: Size * 0.8f, to: Size * 1.9f, since / 0.4f, Palette.Grades[prize.Grade]);
        prize.Draw(canvas, x, y - 12, 124 * Ease.Pop((since - 0.02f) / 0.2f) * (1 + 0.3f * near));
        MetalText.Number(canvas, prize.Count, x, y + 52 * zoom, 36 * zoom, IconMaterial.Silver, Ease.Clamp(since / 0.15f));
    }
}
