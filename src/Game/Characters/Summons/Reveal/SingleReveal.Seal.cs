using Engine;
using SkiaSharp;
using static Game.FilmCurves;

namespace Game;

/// <summary>The film from the appearance of the sealed card to its burst.</summary>
public sealed partial class SingleReveal
{
    /// <summary>How near the card is to its burst: 0 when it begins to crack, 1 when it bursts.</summary>
    float Tension(float t) => t.Progress(At.Crack, length: At.Burst - At.Crack);

    /// <summary>Draws the sealed card. It comes out of the sea, out of the moths, or out of the sunrise.</summary>
    void DrawSealedCard(SKCanvas canvas, float t)
    {
        if (t < At.Card || t >= At.Burst)
            return;
        var arrivalTime = stars < 4 ? 0.9f : 0.6f;
        var arrival = t.Progress(At.Card, length: arrivalTime);
        var tension = Tension(t);
        var x = MidX;
        var y = MidY;
        var turn = 0f;
        var scale = 1f;
        if (stars < 4)
        {
            y = float.Lerp(1050, MidY, Ease.Pop(arrival));
            turn = 360 * Ease.Both(t.Progress(At.Crack - 1.1f, length: 1.1f));
        }
        else if (stars == 4)
        {
            scale = 0.55f + 0.45f * Ease.Pop(arrival);
            turn = 180 * (1 - Ease.Out(arrival));
        }
        else
        {
            scale = 0.2f + 0.8f * Ease.Out(arrival);
            y = float.Lerp(SunY, MidY, Ease.Out(arrival));
        }
        if (t <= At.Burst - 0.2f) // stops trembling just before it bursts
        {
            x += tension * (stars - 1) * 1.6f * MathF.Sin(t * 97);
            y += tension * (stars - 1) * 1.3f * MathF.Cos(t * 83);
        }
        card.Draw(canvas, x, y, scale, turn, alpha: Ease.Clamp(arrival * 4));
        card.DrawCracks(canvas, x, y, scale, stages: 3 * tension, light.Core);
    }

    /// <summary>Draws rays of light that come out from behind the card, one after another.</summary>
    void DrawRaysBehindCard(SKCanvas canvas, float t)
    {
        var tension = Tension(t);
        if (tension is <= 0 or >= 1)
            return;
        for (var i = 0; i < 11; i++)
        {
            var length = (330 + 330 * tension + 90 * Noise(i)) * Ease.Out(tension * 6 - i * 0.45f);
            var angle = i * 360f / 11 + 12 + t * 6;
            pen.Streak(canvas, MidX, MidY, length, width: 15 + 16 * tension, angle, i % 2 == 0 ? light.Core : light.Main, 0.85f);
        }
    }

    /// <summary>Draws hexagons of light that turn around the card. Higher grades have more of them.</summary>
    void DrawRings(SKCanvas canvas, float t)
    {
        if (t < At.Card || t > At.Burst)
            return;
        var tension = Ease.In(Tension(t));
        pen.Glow(canvas, MidX, MidY, 470, light.Main, 0.75f * t.Progress(At.Card, length: 0.5f));
        for (var i = 0; i < stars - 1; i++)
        {
            var grown = Ease.Pop(t.Progress(At.Card + i * 0.08f, length: 0.45f));
            var radius = (318 + i * 62) * grown * (1 - 0.2f * tension);
            var direction = i % 2 == 0 ? 1 : -1;
            var turn = direction * (t - At.Card) * (24 + 50 * tension) + i * 15;
            pen.Ring(canvas, LightPen.Hexagon, MidX, MidY, radius, turn, width: 7 - i * 1.3f, light.Second, 0.95f - i * 0.16f);
            if (i % 2 != 0)
                continue;
            // Every other ring has a light on each of its corners. It stands on one, so they are at 30 degrees, 90 degrees and so on.
            for (var k = 0; k < 6; k++)
            {
                var corner = Shapes.Polar(turn + k * 60 + 30, radius * 0.99f);
                pen.Shape(canvas, LightPen.Hexagon, MidX + corner.X, MidY + corner.Y, 11, turn, light.Core, 1);
            }
        }
    }
}
