using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The base of windows that show a prize, with light, sparks and a title over the whole screen. A touch anywhere closes them.</summary>
public abstract class PrizeWindow : Window
{
    readonly TweenScale swell = new() { From = new(1.6f), Duration = 0.3f, Curve = Ease.Pop };
    readonly ScreenEffect sparks = new("ptcGoodsGetRes") { Size = 3 };
    readonly SoundPlayer speaker = new();
    readonly Shockwave wave = new(620, Palette.Cream);
    readonly Column column;

    protected PrizeWindow(string title, Action close)
    {
        Left = Right = Top = Bottom = 0;
        Surface = null;
        Dim = 0.93f;
        Label text = new() { Key = title, Style = new(66, Outline: 9), Gradient = (Palette.C(0xFFF3B0), Palette.C(0xF59A1C)) };
        text.Attach(swell);
        Attach(speaker);
        Children =
        [
            new Button { Fill = 0, Hue = null, OnClick = close },
            column = new()
            {
                Gap = 18,
                Children =
                [
                    new Node { Width = 600, Height = 84, Children = [new Sprite { Width = 1000, Height = 1000, Art = Light }, wave, sparks, text] },
                    new Divider { Width = 620, Color = Palette.Gold },
                    new Label { Key = "all_tapclose", Height = 60, Color = Palette.Soft },
                ],
            },
        ];
    }

    /// <summary>Adds a part to the prize, below the others and above the line that says how to close the window.</summary>
    protected T AddPart<T>(T part) where T : Node => column.Add(part, column.Children.Count - 1);

    /// <summary>Plays the light, the sparks and the sound. To be called when the prize is shown.</summary>
    protected void PlayEffects()
    {
        swell.Replay();
        sparks.Play();
        wave.launchShockwave();
        speaker.Track = DataMgr.GetSound("reward");
        speaker.Play();
    }

    protected override void OnHidden() => speaker.Stop();

    /// <summary>PERF: painted at a quarter of the resolution, which is enough for soft light. At the full one it takes longer than a frame.</summary>
    static void Light(SKCanvas canvas, SKRect r)
        => canvas.DrawCachedMoving(("prize", r), r, detail: 0.25f, alpha: 1, static (canvas, key) => Rays(canvas, key.r));

    static void Rays(SKCanvas canvas, SKRect r)
    {
        canvas.Fill(r, Paints.Spot(r.MidX, r.MidY, r.Width / 2, Palette.Amber.Fade(0.5f), Palette.C(0x4A3F6E).Fade(0.45f), Palette.C(0x2A3585).Fade(0.3f), Palette.Panel.Fade(0)));
        const float rayLength = 390;
        for (var degrees = 0; degrees < 360; degrees += 20)
            using (var ray = Shapes.Polygon(radius: 0, new(r.MidX, r.MidY), At(degrees - 4), At(degrees + 4)))
                canvas.Fill(ray, Paints.Spot(r.MidX, r.MidY, rayLength, Palette.Gold.Fade(0.5f), Palette.Gold.Fade(0.28f), Palette.Gold.Fade(0)));

        SKPoint At(float degrees) => new SKPoint(r.MidX, r.MidY) + Shapes.Polar(degrees, rayLength);
    }
}
