using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// The banner that announces a boss by his name, below the labels of the stage. It slides in from the right, stays just long enough to be read, and leaves
/// to the left.
/// </summary>
sealed class BossBanner : Node
{
    const float BandHeight = 64, Seconds = 1.7f;

    readonly TweenPosition slide = new() { Duration = Seconds, Curve = Rush, PlaysWhenShown = true };
    readonly Label name = new() { Style = TextStyle.Display, Gradient = (Palette.White, Palette.Blush) };
    readonly Node band;

    public BossBanner()
    {
        Name = nameof(BossBanner);
        Left = Right = 0;
        Top = StageHud.LabelsBottom;
        Height = BandHeight;
        band = Add(new Node
        {
            Height = BandHeight,
            Components = [slide],
            Children =
            [
                new Sprite { Fill = 0, Art = static (canvas, r) => DrawBand(canvas, r, Palette.Wine, Palette.Alarm) },
                new Row { Gap = 18, Children = [new Sprite { Picture = "task_boss", Width = 60 }, name] },
            ],
        });
        slide.OnEnd = () => Active = false;
        OnReshaped();
    }

    public void Announce(string nameKey)
    {
        name.MaxWidth = Parent!.Width - 200; // an enlarged field is less wide than the screen
        name.Key = nameKey;
        Active = true;
    }

    protected override void OnReshaped()
    {
        band.Width = World.Width;
        (slide.From, slide.To) = (new(World.Width + 40, 0, 0), new(-World.Width - 40, 0, 0));
    }

    /// <summary>Ends the banner when its screen is hidden, so that it doesn't come back late.</summary>
    protected override void OnHidden() => Active = false;

    static float Rush(float share) => share switch
    {
        < 0.2f => 0.48f * Ease.Out(share / 0.2f), // comes to just before the middle
        > 0.82f => 0.52f + 0.48f * Ease.In((share - 0.82f) / 0.18f), // leaves from just behind it
        _ => 0.48f + 0.04f * (share - 0.2f) / 0.62f, // crosses it slowly, so that the name can be read
    };

    /// <summary>A band across the field that fades at both ends.</summary>
    internal static void DrawBand(SKCanvas canvas, SKRect r, SKColor color, SKColor rim)
    {
        canvas.Fill(r, Paints.Across(r, color.Fade(0), color.Fade(0.92f), Palette.Abyss.Fade(0.92f), color.Fade(0.92f), color.Fade(0)));
        foreach (var y in new[] { r.Top, r.Bottom - 3 })
            canvas.Fill(new SKRect(r.Left, y, r.Right, y + 3), Paints.Across(r, rim.Fade(0), rim, rim.Fade(0)));
    }
}
