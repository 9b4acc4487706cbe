/*
 * Times the same sprites, bars, buttons and labels drawn through the scene tree and straight on
 * one shared canvas, then the cost of many waiting routines and tweens. Static fields build the
 * widgets before anything is timed, and both ways of drawing read places and sizes from them.
 * Drawing has to be measured first: it adds its nodes without a reset, while the routines start
 * with one. The limits are only printed beside the results, and nothing here compares them.
 */
using System.Collections;
using System.Diagnostics;
using System.Numerics;
using Engine;
using SkiaSharp;

namespace Bench;

/// <summary>
/// Measures what the scene tree costs above the drawing itself: a full frame drawn through it, against the same pictures, button faces and
/// texts drawn directly on the canvas.
/// </summary>
static class WidgetSpeed
{
    const int SpriteCount = 1000, ButtonCount = 40, BarCount = 70, LabelCount = 150;

    const int ChangingLabelCount = 50;

    const int WarmUpRounds = 10, Rounds = 60;

    const int RoutineCount = 10_000, TweenCount = 1000;

    /// <summary>
    /// Static fields are set in the order they stand in. The atlas must therefore precede the
    /// sprites, and the labels and buttons must precede the lines shaped from them.
    /// </summary>
    static readonly SKSurface Surface = SKSurface.Create(new SKImageInfo(World.Width, World.Height));
    static readonly Atlas Atlas = MakeAtlas();
    /// <summary>
    /// The names "0" to "15" must exist in the atlas from MakeAtlas. Sprite 17, for example, shows
    /// picture "1".
    /// </summary>
    static readonly Sprite[] sprites = [.. Enumerable.Range(0, SpriteCount).Select(i => new Sprite { Atlas = Atlas, Picture = $"{i % 16}" })];
    static readonly Label[] labels = [.. Enumerable.Range(0, LabelCount).Select(i => new Label { Text = $"Label {i}", Position = PlaceOf(i, shift: 0), Width = 130 })];
    static readonly Button[] buttons = [.. Enumerable.Range(0, ButtonCount).Select(i => new Button { Text = $"Go {i}", Position = PlaceOf(i, shift: 1), Width = 100, Height = 50 })];
    static readonly Bar[] bars = [.. Enumerable.Range(0, BarCount).Select(i => new Bar { Value = i / (float)BarCount, Position = PlaceOf(i, shift: 2), Width = 120, Height = 20 })];
    static readonly Line[] lines = [.. labels.Select(label => TextRenderer.Shape(label.Text, label.Style))];
    static readonly Line[] captions = [.. buttons.Select(button => TextRenderer.Shape(button.Text, button.Caption.Style))];
    /// <summary>
    /// Counts drawings, not rounds: DrawTree and DrawDirectly each add one. Neither thus meets a
    /// changing text that the other has just shaped.
    /// </summary>
    static int frame;

    public static void Run()
    {
        MeasureDrawing();
        MeasureRoutines();
    }

    static void MeasureDrawing()
    {
        // The kinds stand in the order in which DrawDirectly paints them.
        World.Root.Add(new Node { Fill = 0, Children = [.. sprites, .. bars, .. buttons, .. labels] });
        double treeTime = 0, directTime = 0;
        for (var round = 0; round < WarmUpRounds + Rounds; round++)
        {
            // Both take turns, so that other work on the machine slows them equally.
            var (tree, direct) = (TimeOf(DrawTree), TimeOf(DrawDirectly));
            // The first ten rounds are run but not counted, which keeps one-time costs such as JIT
            // compilation out of the sums.
            if (round < WarmUpRounds)
                continue;
            treeTime += tree;
            directTime += direct;
        }
        Console.WriteLine($"{SpriteCount} sprites, {ButtonCount + BarCount + LabelCount} widgets, {ChangingLabelCount} texts that change: {treeTime / Rounds:0.00} ms, "
            + $"drawn directly {directTime / Rounds:0.00} ms, ratio {treeTime / directTime:0.00} (at most 1.2)");

        // This counter only grows, whatever the garbage collector frees, so the difference is all
        // that this thread allocated. DrawFrame is called without DrawTree, so no position or text
        // is set in between. The division is one of whole numbers: 150 bytes in 60 frames print as
        // 2.
        var bytesBefore = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Rounds; i++)
            DrawFrame();
        Console.WriteLine($"The same frame without changes: {(GC.GetAllocatedBytesForCurrentThread() - bytesBefore) / Rounds} bytes (at most 0)");
    }

    static void MeasureRoutines()
    {
        World.Reset();
        Node[] moving = [.. Enumerable.Range(0, TweenCount).Select(i => new Node { Components = [new TweenPosition { To = new(100, i, 0), Duration = 1000, PlaysWhenShown = true }] })];
        World.Root.Add(new Node { Children = moving });
        for (var i = 0; i < RoutineCount; i++)
        {
            // Waits run from 0.2 to 2 seconds in ten steps. Each node gets ten routines with the
            // same wait, as 1000 is a multiple of 10: node 3 runs routines 3, 1003, 2003 and so
            // on, all with 0.8 seconds.
            var seconds = 0.2f + i % 10 * 0.2f;
            moving[i % TweenCount].Run(WaitAgainAndAgain(new WaitForSeconds(seconds)));
        }
        // These 60 frames are not timed. The 300 after them are timed one by one, as the median
        // needs single values.
        World.RunFrames(Rounds);
        double[] times = [.. Enumerable.Range(0, Rounds * 5).Select(_ => TimeOf(() => World.RunFrames(1)))];
        Console.WriteLine($"{RoutineCount} waiting routines and {TweenCount} tweens: {times.Average():0.000} ms a frame, half of them below {times.Median():0.000} (at most 1)");
    }

    /// <summary>A routine like those of units and timers: most wait, and some hundred continue in each frame.</summary>
    static IEnumerator WaitAgainAndAgain(Wait wait)
    {
        // The routine never ends by itself, so the load doesn't shrink during the measurement. It
        // hands out the same wait object each time instead of making a new one.
        while (true)
            yield return wait;
    }

    static double TimeOf(Action action)
    {
        var begun = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(begun).TotalMilliseconds;
    }

    /// <summary>Returns a place in a grid with five columns.</summary>
    /// <param name="shift">Number of the kind of widget. It shifts the grid, so that the kinds don't cover each other completely.</param>
    static Vector3 PlaceOf(int index, int shift)
    {
        // Index 7 with shift 1 is in row 1, column 2, which gives x = 0 + 7 and y = -560 + 13.
        var (row, column) = (index / 5, index % 5);
        return new(column * 140 - 280 + shift * 7, row * 40 - 600 + shift * 13, 0);
    }

    /// <summary>Returns the place of a sprite in the present frame. All move in circles.</summary>
    static Vector3 PlaceOfSprite(int index)
    {
        // The index sets both the radii and the starting angle. Sprite 400 swings 100 sideways and
        // 400 up and down, and sprite 0 stays in the middle. A turn takes about 126 steps of the
        // frame counter.
        var (sin, cos) = MathF.SinCos(frame * 0.05f + index);
        return new(cos * (index % 300), sin * (index % 550), 0);
    }

    /// <summary>Changes the widgets and draws them through the scene tree.</summary>
    static void DrawTree()
    {
        frame++;
        for (var i = 0; i < SpriteCount; i++)
            sprites[i].Position = PlaceOfSprite(i);
        // The frame number makes each text differ from the one before, so these labels really
        // change.
        for (var i = 0; i < ChangingLabelCount; i++)
            labels[i].Text = $"{frame}:{i}";
        DrawFrame();
    }

    static void DrawFrame()
    {
        World.Frame();
        World.Draw(Surface.Canvas, World.Width, World.Height);
        World.EndFrame();
    }

    /// <summary>Draws the same on the canvas without the scene tree.</summary>
    static void DrawDirectly()
    {
        frame++;
        var canvas = Surface.Canvas;
        canvas.Clear(SKColors.Black);
        // The tree's places count from the middle of the screen with y upwards, hence the shift
        // here and the negated y below. Without the matching Restore, the shifts would add up on
        // the shared canvas.
        canvas.Save();
        canvas.Translate(World.Width / 2, World.Height / 2);
        for (var i = 0; i < SpriteCount; i++)
        {
            var place = PlaceOfSprite(i);
            canvas.Draw(sprites[i].Image!, place.X, -place.Y);
        }
        foreach (var bar in bars)
            canvas.Progress(Rects.Around(bar.X, -bar.Y, bar.Width, bar.Height), bar.Value, bar.Color);
        for (var i = 0; i < buttons.Length; i++)
        {
            var button = buttons[i];
            canvas.ButtonFace(Rects.Around(button.X, -button.Y, button.Width, button.Height), button.Hue!);
            canvas.Write(captions[i], button.X, -button.Y - 1, outline: 0, Palette.Abyss.Fade(0.45f), Align.Centre); // the dark edge below the letters
            canvas.Write(captions[i], button.X, -button.Y - 2.5f, outline: 0, Palette.White, Align.Centre);
        }
        for (var i = 0; i < LabelCount; i++)
        {
            // Only the changing texts are shaped within the measured time. The others use lines
            // shaped beforehand.
            var line = i < ChangingLabelCount ? TextRenderer.Shape($"{frame}:{i}", TextStyle.Strong) : lines[i];
            canvas.Write(line, labels[i].X, -labels[i].Y, outline: 0, Palette.White, Align.Centre);
        }
        canvas.Restore();
    }

    /// <summary>
    /// Draws 16 stars side by side, packs them as a PNG page with its table, and reads the bundle
    /// back from memory, so no content files are needed.
    /// </summary>
    static Atlas MakeAtlas()
    {
        const int Pictures = 16, Size = 48;
        using var page = SKSurface.Create(new SKImageInfo(Pictures * Size, Size));
        for (var i = 0; i < Pictures; i++)
        {
            using var star = Shapes.Star(i * Size + Size / 2, Size / 2, 22, 12, 5 + i % 3, round: 2);
            page.Canvas.Fill(star, Palette.Grades[i % 6]);
        }
        using var picture = page.Snapshot();
        using var file = picture.Encode(SKEncodedImageFormat.Png, 100);
        // Picture 3 starts at x = 144 on the only page. The rows must follow the same grid as the
        // stars drawn above.
        var rows = Enumerable.Range(0, Pictures).Select(i => new Atlas.ImageRow($"{i}", Page: 0, [i * Size, 0, Size, Size]));
        var table = Atlas.WriteTable(new Atlas.Table(Detail: 1, [.. rows]));
        Bundle bundle = new(Bundle.Pack([new("stars", Atlas.BundleKind, table), new(Atlas.PageName("stars", 0), Atlas.PageKind, file.ToArray())]));
        return Atlas.Read(bundle, "stars")!;
    }
}
