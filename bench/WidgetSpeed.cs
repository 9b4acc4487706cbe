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
    const int Sprites = 1000, Buttons = 80, Bars = 70, Labels = 150, Changing = 50, Rounds = 60, Routines = 10_000, Tweens = 1000;

    static readonly SKSurface Surface = SKSurface.Create(new SKImageInfo(World.Width, World.Height));
    static readonly Atlas Atlas = MakeAtlas();
    static readonly Sprite[] sprites = [.. Enumerable.Range(0, Sprites).Select(i => new Sprite { Atlas = Atlas, Picture = $"{i % 16}" })];
    static readonly Label[] labels = [.. Enumerable.Range(0, Labels).Select(i => new Label { Text = $"Label {i}", Position = PlaceOf(i, 0), Width = 130 })];
    static readonly Button[] buttons = [.. Enumerable.Range(0, Buttons / 2).Select(i => new Button { Text = $"Go {i}", Position = PlaceOf(i, 1), Width = 100, Height = 50 })];
    static readonly Bar[] bars = [.. Enumerable.Range(0, Bars).Select(i => new Bar { Value = i / 70f, Position = PlaceOf(i, 2), Width = 120, Height = 20 })];
    static readonly Line[] lines = [.. labels.Select(label => TextRenderer.Shape(label.Text, label.Style))];
    static readonly Line[] captions = [.. buttons.Select(button => TextRenderer.Shape(button.Text, button.Caption.Style))];
    static int frame;

    public static void Run()
    {
        World.Root.Add(new Node { Fill = 0, Children = [.. sprites, .. bars, .. buttons, .. labels] });
        double tree = 0, straight = 0;
        for (var round = 0; round < Rounds + 10; round++)
        {
            // Both take turns, so that other work on the machine slows them equally.
            var first = Time(Tree);
            var second = Time(Straight);
            if (round < 10)
                continue;
            tree += first;
            straight += second;
        }
        Console.WriteLine($"{Sprites} sprites, 300 widgets, {Changing} texts that change: {tree / Rounds:0.00} ms, straight {straight / Rounds:0.00} ms, ratio {tree / straight:0.00} (at most 1.2)");

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Rounds; i++)
            Still();
        Console.WriteLine($"The same frame without changes: {(GC.GetAllocatedBytesForCurrentThread() - before) / Rounds} bytes (0)");

        World.Reset();
        Node[] moving = [.. Enumerable.Range(0, Tweens).Select(i => new Node { Components = [new TweenPosition { To = new(100, i, 0), Duration = 1000, WhenShown = true }] })];
        World.Root.Add(new Node { Children = moving });
        for (var i = 0; i < Routines; i++)
            moving[i % Tweens].Run(Ticks(new WaitForSeconds(0.2f + i % 10 * 0.2f)));
        World.RunFrames(Rounds);
        var times = Enumerable.Range(0, Rounds * 5).Select(_ => Time(() => World.RunFrames(1))).Order().ToArray();
        Console.WriteLine($"{Routines} waiting routines and {Tweens} tweens: {times.Average():0.000} ms a frame, half of them below {times[times.Length / 2]:0.000} (below 1)");
    }

    /// <summary>A routine like those of units and timers: most wait, and some hundred continue in each frame.</summary>
    static IEnumerator Ticks(Wait wait)
    {
        while (true)
            yield return wait;
    }

    static double Time(Action action)
    {
        var begun = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(begun).TotalMilliseconds;
    }

    static Vector3 PlaceOf(int index, int shift) => new(index % 5 * 140 - 280 + shift * 7, index / 5 * 40 - 600 + shift * 13, 0);

    static Vector3 Moving(int index)
    {
        var (sin, cos) = MathF.SinCos(frame * 0.05f + index);
        return new(cos * (index % 300), sin * (index % 550), 0);
    }

    static void Tree()
    {
        frame++;
        for (var i = 0; i < Sprites; i++)
            sprites[i].Position = Moving(i);
        for (var i = 0; i < Changing; i++)
            labels[i].Text = $"{frame}:{i}";
        Still();
    }

    static void Still()
    {
        World.Frame();
        World.Draw(Surface.Canvas, World.Width, World.Height);
        World.EndFrame();
    }

    static void Straight()
    {
        frame++;
        var canvas = Surface.Canvas;
        canvas.Clear(SKColors.Black);
        canvas.Save();
        canvas.Translate(World.Width / 2, World.Height / 2);
        for (var i = 0; i < Sprites; i++)
        {
            var place = Moving(i);
            canvas.Draw(sprites[i].Image!, place.X, -place.Y);
        }
        foreach (var bar in bars)
            canvas.Progress(Rects.Around(bar.X, -bar.Y, bar.Width, bar.Height), bar.Value, bar.Color);
        for (var i = 0; i < buttons.Length; i++)
        {
            var button = buttons[i];
            canvas.Face(Rects.Around(button.X, -button.Y, button.Width, button.Height), button.Hue!);
            canvas.Write(captions[i], button.X, -button.Y - 1, 0, Palette.Abyss.Fade(0.45f), Align.Centre);
            canvas.Write(captions[i], button.X, -button.Y - 2.5f, 0, Palette.White, Align.Centre);
        }
        for (var i = 0; i < Labels; i++)
            canvas.Write(i < Changing ? TextRenderer.Shape($"{frame}:{i}", TextStyle.Strong) : lines[i], labels[i].X, -labels[i].Y, 0, Palette.White, Align.Centre);
        canvas.Restore();
    }

    /// <summary>An atlas of 16 pictures, 48 units each.</summary>
    static Atlas MakeAtlas()
    {
        using var page = SKSurface.Create(new SKImageInfo(16 * 48, 48));
        for (var i = 0; i < 16; i++)
        {
            using var star = Shapes.Star(i * 48 + 24, 24, 22, 12, 5 + i % 3, round: 2);
            page.Canvas.Fill(star, Palette.Grades[i % 6]);
        }
        using var picture = page.Snapshot();
        using var file = picture.Encode(SKEncodedImageFormat.Png, 100);
        return Atlas.Read(Atlas.Write(new Atlas.Table(1, [.. Enumerable.Range(0, 16).Select(i => new Atlas.Row($"{i}", 0, [i * 48, 0, 48, 48]))])), [file.ToArray()]);
    }
}
