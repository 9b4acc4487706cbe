using Engine;

namespace Game;

/// <summary>The button of a gift that flies over the battle until the player presses it.</summary>
public sealed class Curio : Button
{
    /// <summary>The middle of its flight, beside the HUD of the stage.</summary>
    const float MiddleX = -230, MiddleY = 26;
    const float SwingX = 60, SwingY = 20;

    /// <summary>Seconds in which it flies in from the left.</summary>
    const float ArrivalTime = 0.7f;

    /// <summary>Seconds for which its name is shown before it fades out.</summary>
    const float NameTime = 2;
    const float NameFadeTime = 0.5f;

    readonly Node left, right, name;
    float time;

    public Curio(Action caught)
    {
        Name = "goBtnCurio";
        Active = false;
        Width = 116;
        Height = 110;
        Hue = null;
        Sound = DataMgr.GetSound("coin");
        OnClick = caught;
        Children =
        [
            left = Wing(side: -1),
            right = Wing(side: 1),
            new Sprite { Picture = "menu_pack", Width = 62, Y = 6 },
            name = new Label { Key = "curio_name", Style = TextStyle.HudSmall, Y = -46, MaxWidth = 180 },
        ];
    }

    static Sprite Wing(int side) => new()
    {
        Width = 48,
        Height = 60,
        X = side * 20,
        Y = 16,
        Pivot = new(side < 0 ? 1 : 0, 0.4f),
        FlipX = side < 0,
        Art = static (canvas, r) =>
        {
            canvas.Save();
            canvas.Translate(r.Left, r.Bottom);
            foreach (var feather in new[] { "M0 -22 C4 -54 26 -62 44 -54 C46 -36 26 -18 0 -18 Z", "M0 -20 C16 -20 34 -20 36 -8 C26 2 8 -2 0 -14 Z" })
            {
                var path = Shapes.Svg(feather);
                canvas.Fill(path, Paints.Down(path.Bounds, Palette.White, Palette.Cyan));
                canvas.Line(path, 2.5f, Palette.Navy);
            }
            canvas.Restore();
        },
    };

    protected override void OnShown() => time = 0;

    protected override void OnMotion()
    {
        time += Clock.RealStep;
        name.Alpha = Math.Clamp(1 + (NameTime - time) / NameFadeTime, 0, 1);
        var outside = -(World.Width + Width) / 2;
        var arrived = Ease.Out(time / ArrivalTime);
        var x = MiddleX + SwingX * MathF.Sin(time * 0.43f);
        Position = new(outside + (x - outside) * arrived, MiddleY + SwingY * MathF.Sin(time * 1.1f), 0);
        left.Scale = right.Scale = new(0.75f + 0.3f * MathF.Sin(time * 11), 1);
    }
}
