using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Two wings that close over the battle while another one is prepared, with a lantern where they meet.</summary>
public sealed class Door : Node
{
    const float CloseSeconds = 0.35f, OpenSeconds = 0.8f;

    readonly Node bothWings;

    /// <summary>The movements of the wings, which close the door; played back they open it.</summary>
    readonly TweenPosition[] wingMoves;

    public Door(SKColor wood, SKColor light)
    {
        Name = nameof(Door);
        Active = false;
        Clips = true;
        Left = Right = Top = Bottom = 0;
        bothWings = Add(new Node());
        wingMoves = [AddWing(side: -1), AddWing(side: 1)];

        TweenPosition AddWing(int side)
        {
            const float closedX = Theme.Width / 4; // the middle of a wing that covers its half of the screen
            const float openX = Theme.Width * 3 / 4 + 20; // the wing lies 20 beyond the edge
            var wing = bothWings.Add(new Sprite
            {
                Width = Theme.Width / 2,
                Height = StageHud.HudHeight,
                Art = (canvas, r) => DrawWing(canvas, r, side, wood, light),
            });
            return wing.Attach(new TweenPosition { From = new(side * openX, 0, 0), To = new(side * closedX, 0, 0), Duration = CloseSeconds });
        }
    }

    /// <summary>Enlarges the wings where the field is larger than on a screen of the usual shape.</summary>
    protected override void Arrange() => bothWings.Scale = new(MathF.Max(1, MathF.Max(Width / Theme.Width, Height / StageHud.HudHeight)));

    public Wait Close()
    {
        Active = true;
        EventSounds.Play("door");
        foreach (var move in wingMoves)
        {
            move.Duration = CloseSeconds;
            move.Curve = Ease.In;
            move.Replay();
        }
        return new WaitForRealSeconds(CloseSeconds);
    }

    public Wait Open()
    {
        foreach (var move in wingMoves)
        {
            move.Duration = OpenSeconds;
            move.Curve = Ease.Both;
            move.PlayBack();
        }
        return new WaitForRealSeconds(OpenSeconds);
    }

    static void DrawWing(SKCanvas canvas, SKRect r, int side, SKColor wood, SKColor light)
    {
        var isLeft = side < 0;
        var meetingX = isLeft ? r.Right : r.Left;
        var dark = wood.Darker(0.55f);
        canvas.Fill(r, Paints.Across(r, isLeft ? [dark.Darker(0.5f), dark] : [dark, dark.Darker(0.5f)]));
        for (var x = r.Left + 60; x < r.Right; x += 60)
            canvas.Fill(new SKRect(x - 2, r.Top, x + 2, r.Bottom), Palette.Abyss.Fade(0.45f));
        foreach (var y in new[] { r.Top + 70, r.Bottom - 110 })
        {
            SKRect band = new(r.Left, y, r.Right, y + 40);
            canvas.Fill(band, Paints.Down(band, wood.Lighter(0.25f), wood.Darker(0.4f)));
            for (var x = r.Left + 30; x < r.Right; x += 60)
                canvas.Fill(Shapes.Hexagon(x, band.MidY, 16, 2), light.Darker(0.2f));
        }
        canvas.Glow(meetingX, r.MidY, 230, light, 0.6f);
        using var lantern = Shapes.Hexagon(meetingX, r.MidY, 170, 10);
        canvas.Save();
        canvas.ClipRect(r);
        canvas.Line(lantern, 22, Palette.Abyss.Fade(0.8f));
        canvas.Fill(lantern, Paints.Spot(meetingX, r.MidY, 90, Palette.White, light, wood));
        canvas.Line(lantern, 10, Paints.Down(lantern.Bounds, light.Lighter(0.5f), wood.Darker(0.2f)));
        canvas.Restore();
        canvas.Fill(new SKRect(meetingX - 2, r.Top, meetingX + 2, r.Bottom), Palette.Abyss.Fade(0.7f));
    }
}
