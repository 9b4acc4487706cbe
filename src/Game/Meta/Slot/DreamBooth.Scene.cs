using Engine;
using SkiaSharp;
using static Game.FilmCurves;

namespace Game;

/// <summary>The moving parts of the slot machine.</summary>
public sealed partial class DreamBooth
{
    static void TurningRays(SKCanvas canvas, float turn, float speed)
    {
        var strength = 0.16f + 0.4f * Ease.Clamp(speed / 900);
        GlowShapes.Rays(canvas, DrumX, DrumY, length: 980, turn, Palette.C(0xFF9CC4), strength);
    }

    void Drum(SKCanvas canvas, float turn, float speed, float now)
    {
        canvas.DrawShared("drum feet", Rects.Around(DrumX, DrumY + DrumHeight / 2 + 16, 640, 130), detail: 1, alpha: 1, static (canvas, _) => Cap(canvas, isFoot: true));
        // From back to front, as the faces at the back shine through those in front.
        var blur = Ease.Clamp((speed - 240) / 900);
        for (var i = 0; i < Faces; i++)
            Face(canvas, i, turn, blur, isFront: false);
        GlowShapes.Glow(canvas, DrumX, DrumY, 190, Palette.Cream, 0.8f + 0.1f * MathF.Sin(now * 9));
        Lamps.Draw(canvas, DrumX, DrumY + 8, 84, 1, Palette.Amber);
        for (var i = 0; i < Faces; i++)
            Face(canvas, i, turn, blur, isFront: true);
        if (blur > 0)
            Streaks(canvas, blur, now);
        canvas.DrawShared("drum cap", Rects.Around(DrumX, DrumY - DrumHeight / 2 - 46, 640, 180), detail: 1, alpha: 1, static (canvas, _) => Cap(canvas, isFoot: false));
    }

    /// <summary>Draws one face of the drum if it is on the given side.</summary>
    void Face(SKCanvas canvas, int i, float turn, float blur, bool isFront)
    {
        var angle = (turn + i * FaceAngle) * MathF.PI / 180;
        var near = MathF.Cos(angle); // 1 at the front, -1 at the back
        var side = MathF.Sin(angle); // 1 at the right, -1 at the left
        var width = MathF.Abs(near); // 0 when the face is seen from its edge
        var isAtFront = near > 0;
        if (isAtFront != isFront || width < 0.06f)
            return;
        canvas.Save();
        // Nearer faces stand a little lower and are a little taller.
        canvas.Translate(DrumX + side * DrumRadius, DrumY + near * 12);
        canvas.Scale(width, 1 + near * 0.05f);
        canvas.DrawShared(("drum paper", Paper: i % PaperColors.Length), Rects.Around(0, 0, 164, DrumHeight), detail: 1.3f, alpha: isFront ? 0.97f : 0.35f,
            static (canvas, key) => Paper(canvas, PaperColors[key.Paper]));
        // Motion blur: several copies, each more transparent.
        var copies = isFront ? 1 + (int)(blur * 4) : 0;
        for (var k = 0; k < copies; k++)
        {
            var fromMiddle = k - (copies - 1) / 2f;
            Picture(canvas, prizes[i], x: fromMiddle * 26, y: 0, size: 136, alpha: 1f / copies);
        }
        canvas.Restore();
    }

    static void Streaks(SKCanvas canvas, float blur, float now)
    {
        canvas.Save();
        canvas.ClipRect(Rects.Around(DrumX, DrumY, 2 * DrumRadius + 60, DrumHeight));
        for (var i = 0; i < 20; i++)
        {
            var y = DrumY - DrumHeight / 2 + 20 + i * (DrumHeight - 40) / 19;
            // The bright head begins at the left edge of the drum and flies past the right one, as it pulls a long tail. It fades in and out on the way.
            var progress = (Noise(i) + now * 2.3f) % 1;
            var x = DrumX - DrumRadius + 2.5f * DrumRadius * progress;
            var strength = 0.42f * blur * MathF.Sin(progress * MathF.PI);
            GlowShapes.Streak(canvas, x, y, turn: 0, length: 460, width: 30, ColorOf(i), strength);
        }
        canvas.Restore();
    }

    static void Picture(SKCanvas canvas, SlotPrize prize, float x, float y, float size, float alpha)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size / 200);
        canvas.DrawShared(prize, Rects.Around(0, 0, 240, 240), detail: 1, alpha, static (canvas, prize) =>
        {
            if (prize.Icon != null)
                canvas.Draw(prize.Icon, Rects.Around(0, 0, 200, 200));
            if (prize.Count != "")
                canvas.MetalText(prize.Count, 0, 78, 62, IconMaterial.Silver);
        });
        canvas.Restore();
    }

    /// <summary>Draws the title, and the lamps below the awning: they pulse at rest, run along while the drum spins, and all flicker after a win.</summary>
    void TitleAndLamps(SKCanvas canvas, float now, float sinceStart, float sinceStop)
    {
        const int lampDistance = 80;
        var firstLamp = (int)MathF.Floor(Rects.Screen.Left / lampDistance);
        for (var i = firstLamp; i * lampDistance <= Rects.Screen.Right; i++)
        {
            var isOdd = (i & 1) == 1;
            Lamps.Draw(canvas, i * lampDistance, isOdd ? 270 : 262, 44, Ease.Clamp(LightOf(i)), isOdd ? Palette.C(0xFF8FA8) : Palette.Amber);
        }
        MetalText.Word(canvas, title, DrumX, 116, 82, IconMaterial.Gold);

        float LightOf(int lamp)
        {
            if (sinceStop > 0)
                return 0.6f + 0.4f * MathF.Sin(now * 20 + (lamp & 1) * MathF.PI);
            if (sinceStart >= 0)
            {
                // Waves of light run along the lamps. Two or three in the middle of a wave are fully lit, three or four at its ends are dark.
                const float lampsInWave = 10, wavesInSecond = 1.8f;
                var phase = (now * wavesInSecond + 10 - lamp / lampsInWave) % 1; // the lamp's place in its wave, from 0 to 1; the 10 keeps it above 0
                var fromBrightest = 2 * MathF.Abs(phase - 0.5f); // 0 in the middle of the wave, 1 at its ends
                return Ease.Clamp(1.4f - fromBrightest * 2.2f);
            }
            return 0.55f + 0.35f * MathF.Sin(now * 2 + lamp);
        }
    }

    void People(SKCanvas canvas, float now, float sinceStart, float sinceStop)
    {
        canvas.Save();
        canvas.ClipRect(Rects.Screen.Grow(ShakeMargin) with { Right = 794 }); // further right a wide window would show only the tip of a tail
        if (sinceStart >= 0)
        {
            // PERF: while the drum spins, the characters are drawn as still pictures. Their fifty parts take a third of a frame.
            var mood = sinceStop > 0 ? "smile" : "special";
            left.DrawStill(canvas, 112, 826 - Hop(sinceStart), 0.74f, mood);
            right.DrawStill(canvas, 608, 826 - Hop(sinceStart + 0.2f), 0.74f, mood, direction: -1);
        }
        else
        {
            left.Draw(canvas, 112, 826, 0.74f, "idle", now);
            right.Draw(canvas, 608, 826, 0.74f, "idle", now + 0.1f, direction: -1);
        }
        canvas.Restore();
        const float counterTop = 940;
        var hasButtons = sinceStart < 0; // the window hides them during a spin and while prizes are shown
        canvas.DrawShared(("booth counter", HasButtons: hasButtons), CounterArea(), detail: 1, alpha: 1, static (canvas, key) =>
        {
            canvas.Translate(0, counterTop);
            var area = CounterArea();
            area.Offset(0, -counterTop); // the same place after the translation
            Counter(canvas, area, key.HasButtons);
        });

        static SKRect CounterArea() => Rects.Screen.Grow(ShakeMargin) with { Top = counterTop };
    }

    /// <summary>Height by which the characters jump for joy, in whole pixels.</summary>
    static float Hop(float sinceStart) => MathF.Round(16 * MathF.Abs(MathF.Sin(sinceStart * 6)));

    /// <summary>Centres of the prizes in units of their size: one alone, or five in a honeycomb.</summary>
    static readonly SKPoint[] CentreOfOne = [default],
        CentresOfFive = [new(-0.52f, -0.4f), new(0.52f, -0.4f), new(-1.04f, 0.48f), new(0, 0.48f), new(1.04f, 0.48f)];

    /// <summary>Draws the prizes, which appear one after the other, and the words about them.</summary>
    void Win(SKCanvas canvas, float sinceStop, int[] won, string word)
    {
        var (centres, size) = won.Length == 1 ? (CentreOfOne, 420f) : (CentresOfFive, 238f);
        GlowShapes.Glow(canvas, DrumX, DrumY, 420, ColorOf(won[0]), 0.8f);
        GlowShapes.Ring(canvas, DrumX, DrumY, from: 300, to: 1600, sinceStop.Progress(0, length: 0.55f), ColorOf(won[0]));
        for (var i = 0; i < won.Length; i++)
        {
            var progress = (sinceStop - i * 0.09f) / 0.28f;
            if (progress <= 0)
                break;
            var pop = Ease.Pop(progress);
            var light = ColorOf(won[i]);
            var (x, y) = (DrumX + centres[i].X * size * 0.9f, DrumY + centres[i].Y * size * 0.9f);
            GlowShapes.Hex(canvas, x, y, size * pop, turn: 0, Palette.C(0x2A1250).Fade(won.Length == 1 ? 0.75f : 0.9f));
            GlowShapes.Hex(canvas, x, y, size * pop, turn: 0, light, line: 12);
            GlowShapes.Hex(canvas, x, y, size * pop, turn: 0, Palette.Cream, line: 4, shines: true);
            GlowShapes.Glow(canvas, x, y, size * 0.48f, Palette.Cream, 0.9f);
            Picture(canvas, prizes[won[i]], x, y + 6 * MathF.Sin(sinceStop * 3 + i), size * 0.69f * pop, alpha: 1);
        }
        Confetti(canvas, sinceStop);
        var wordProgress = sinceStop.Progress(0.2f, length: 0.14f);
        if (wordProgress <= 0)
            return;
        var wordSize = 92 * (1.12f - 0.12f * Ease.In(wordProgress));
        MetalText.Word(canvas, word, DrumX, 1100, wordSize, IconMaterial.Gold, Ease.Clamp(wordProgress * 3), maxWidthAsHeadline: 640);
    }

    /// <summary>Pieces of paper that fly apart, slow down and fall.</summary>
    static void Confetti(SKCanvas canvas, float sinceStop)
    {
        for (var i = 0; i < 70; i++)
        {
            var direction = -160 + 140 * Noise(i, 1);
            var distance = (500 + 500 * Noise(i, 2)) * (1 - MathF.Exp(sinceStop * -3.6f));
            var flight = Shapes.Polar(direction, distance);
            var x = DrumX + flight.X + 26 * MathF.Sin(sinceStop * 3 + i);
            var y = DrumY + 60 + flight.Y + 210 * sinceStop * sinceStop;
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(i * 40 + sinceStop * 200 * (Noise(i, 3) - 0.5f));
            canvas.Scale(1, MathF.Abs(MathF.Sin(sinceStop * 5 + i)) + 0.15f);
            GlowShapes.Hex(canvas, 0, 0, 14 + 18 * Noise(i, 4), turn: 0, ColorOf(i));
            canvas.Restore();
        }
    }
}
