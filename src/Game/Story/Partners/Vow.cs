using System.Numerics;
using Engine;
using SkiaSharp;
using static Game.FilmCurves;

namespace Game;

/// <summary>
/// The ceremony in which a partner stays. The player holds out a lantern that doesn't burn yet, and writes a name in the air. The name flies into the
/// glass as its flame, the light turns warm, and the lantern is hung up by the door.
/// </summary>
public sealed class Vow(string path) : Ceremony(path, KanoMgr.VowPlace)
{
    /// <summary>Y position and size of the lantern in the player's hands.</summary>
    const float LampY = 968, LampSize = 188;

    // Seconds after the pen was lifted
    const float LitAt = 0.6f; // the name burns in the glass
    const float MovesAt = 1.3f; // the lantern begins to move to its hook
    const float HangsAt = 2.1f;

    /// <summary>Seconds for which the partner shows joy.</summary>
    const float JoyTime = 2.6f;

    /// <summary>The second up to which the clip of the smile plays. From then on only a short piece behind it plays, forwards and backwards.</summary>
    const float SmileEnd = 1.37f;
    /// <summary>The length of this piece in seconds.</summary>
    const float SwingLength = 0.42f;

    /// <summary>Petals that fall below this height begin again above the screen, at <see cref="FallStart"/>.</summary>
    const float FallHeight = 1320, FallStart = -40;

    /// <summary>The area that the hands take up around their position.</summary>
    static readonly SKRect HandsArea = new(-370, -110, 370, 380);
    static readonly SKPath Petal = Shapes.Svg("M0 -0.5 C0.34 -0.34 0.4 0.1 0 0.5 C-0.4 0.1 -0.34 -0.34 0 -0.5 Z").ThreadSafe();

    static readonly SKColor[] PetalColors = [Palette.C(0xFFD3DC), Palette.Rose, Palette.C(0xE8486E)];

    readonly List<SKPoint> stroke = [];

    /// <summary>Adds the pen's position, in the world, to the shining line.</summary>
    public void Write(Vector3 pen) => stroke.Add(new(pen.X + MiddleX, Theme.Height / 2 - pen.Y));

    protected override float Warmth(float sinceSigned) => Ease.Both(sinceSigned.Progress(LitAt, length: 0.7f));

    protected override float Rising(float sinceSigned, float random) => sinceSigned.Progress(LitAt + 0.1f + random * 0.9f, length: 1.2f);

    protected override (string Mood, float Time) ClipAt(float t, float sinceSigned, float sinceEnd)
    {
        if (sinceEnd > 0)
        {
            if (sinceEnd < SmileEnd)
                return ("smile", sinceEnd);
            var swing = SwingLength / 2 * (1 - MathF.Cos(1.3f * (sinceEnd - SmileEnd))); // from 0 to SwingLength and back, again and again
            return ("smile", SmileEnd + swing);
        }
        var isGlad = sinceSigned > LitAt && sinceSigned < LitAt + JoyTime;
        return isGlad ? ("special", sinceSigned - LitAt) : ("idle", t);
    }

    protected override void DrawFront(SKCanvas canvas, float t, float sinceOffer, float sinceSigned)
    {
        if (sinceOffer < 0)
            return;
        DrawName(canvas, t, sinceSigned);
        for (var i = 0; i < 2; i++)
        {
            var grown = sinceSigned.Progress(LitAt + i * 0.16f, length: 1);
            GlowShapes.Ring(canvas, MiddleX, LampY - 60, from: LampSize, to: 1500, grown, Palette.Amber);
        }
        var raised = Ease.Out(sinceOffer / 0.6f);
        var moved = Ease.Both(sinceSigned.Progress(MovesAt, length: HangsAt - MovesAt));
        var breath = 5 * MathF.Sin(t * 1.7f);
        var lanternX = MiddleX + (HookX - MiddleX) * moved;
        var belowPlace = (1 - raised) * 460;
        var arc = 60 * MathF.Sin(moved * MathF.PI); // the way to the hook bends upwards
        var lanternBreath = breath * (1 - moved);
        var wayToHook = (HungLampY - LampY) * moved;
        var lanternY = LampY + belowPlace + lanternBreath + wayToHook - arc;
        var handsLowered = Ease.In(sinceSigned.Progress(MovesAt + 0.25f, length: 0.7f)) * 420;
        var handsY = LampY + 96 + belowPlace + breath + handsLowered;
        var glow = 0.4f * sinceSigned.Progress(0.3f, length: 0.3f); // while the name flies in
        var lit = MathF.Max(glow, Ease.Out(sinceSigned.Progress(LitAt, length: 0.18f)));
        if (moved > 0)
            DrawHook(canvas, alpha: Ease.Clamp(moved * 3));
        DrawHands(canvas, handsY, areThumbs: false);
        Lamps.Draw(canvas, lanternX, lanternY, LampSize + (HungLampSize - LampSize) * moved, lit, Palette.Amber, turn: 3 * MathF.Sin(t * 1.3f) * moved);
        DrawHands(canvas, handsY, areThumbs: true);
        DrawPetals(canvas, sinceSigned - LitAt);
    }

    /// <summary>Draws the written name. It glows, and shrinks into the glass when the pen was lifted.</summary>
    void DrawName(SKCanvas canvas, float t, float sinceSigned)
    {
        var size = 1 - Ease.In(sinceSigned.Progress(0, length: 0.5f));
        if (stroke.Count == 0 || size <= 0)
            return;
        canvas.Save();
        canvas.Translate(MiddleX, LampY);
        canvas.Scale(size);
        canvas.Translate(-MiddleX, -LampY);
        for (var i = 1; i < stroke.Count; i++)
            canvas.DrawLine(stroke[i - 1], stroke[i], Paints.Paint(Palette.C(0xF08A34), 26));
        for (var i = 1; i < stroke.Count; i++)
            canvas.DrawLine(stroke[i - 1], stroke[i], Paints.Paint(Palette.Cream, 15));
        canvas.Restore();
        if (sinceSigned > 0)
            return;
        var pen = stroke[^1]; // the tip glows, and sparks fall from it
        GlowShapes.Glow(canvas, pen.X, pen.Y, 100, Palette.Cream, 0.9f);
        for (var i = 0; i < 9; i++)
        {
            var fall = (t * 1.6f + i / 9f) % 1;
            GlowShapes.Hex(canvas, pen.X + 60 * (Noise(i) - 0.5f), pen.Y + 130 * fall * fall, 9 * (1 - fall), turn: i * 40, Palette.Lemon, shines: true);
        }
    }

    /// <summary>Draws the player's own hands around the lantern.</summary>
    /// <param name="areThumbs">Whether only the thumbs are drawn, which lie over the lantern, or all else of the hands.</param>
    static void DrawHands(SKCanvas canvas, float y, bool areThumbs)
    {
        canvas.Save();
        canvas.Translate(MiddleX, y);
        canvas.DrawShared(("hands", areThumbs), HandsArea, detail: 1.2f, alpha: 1, static (canvas, key) =>
        {
            DrawHand(canvas, side: -1, key.areThumbs);
            DrawHand(canvas, side: 1, key.areThumbs);
        });
        canvas.Restore();
    }

    /// <param name="side">-1 for the left hand, 1 for the right one.</param>
    static void DrawHand(SKCanvas canvas, int side, bool isThumb)
    {
        IconMaterial glove = new(Palette.C(0xFFD29A), Palette.C(0xC0743E), Palette.C(0x6A3036)),
            coat = new(Palette.C(0x6C7CD8), Palette.C(0x35419A), Palette.C(0x191C54));
        if (isThumb)
        {
            canvas.Solid(Shapes.Limb(At(118, 40), At(112, -6), At(76, -40), 25, 21, 17), glove, 8, 0.35f);
            return;
        }
        using var sleeve = Shapes.Polygon(10, At(92, 84), At(176, 30), At(408, 430), At(177, 430));
        canvas.Solid(sleeve, coat, 9, 0.35f);
        canvas.Solid(Shapes.Limb(At(128, 62), At(92, 74), At(40, 70), 46, 42, 30), glove, 9, 0.35f);
        for (var i = 0; i < 3; i++)
        {
            using var fold = Shapes.Open(At(22 + i * 22, 54 + i * 2), At(30 + i * 22, 88 + i * 3));
            canvas.Line(fold, 5, glove.Shade.Fade(0.8f));
        }
        using var cuff = Shapes.Polygon(8, At(96, 98), At(172, 34), At(196, 66), At(118, 134));
        canvas.Solid(cuff, IconMaterial.Gold, 8, 0.5f);

        SKPoint At(float x, float y) => new(x * side, y);
    }

    /// <summary>Draws rose petals, which the flame throws up. Then they fall slowly, without an end.</summary>
    /// <param name="age">Seconds since the flame has lit.</param>
    static void DrawPetals(SKCanvas canvas, float age)
    {
        if (age <= 0)
            return;
        // Each petal has two movements, which are added: the throw slows down and ends, the fall gets faster for a second and then goes on steadily.
        var thrownShare = 1 - MathF.Exp(age * -3.4f);
        var fallTime = age < 1 ? age * age : 2 * age - 1;
        for (var i = 0; i < 64; i++)
        {
            var throwLength = 420 + 560 * Noise(i, 2);
            var thrown = Shapes.Polar(-150 + 120 * Noise(i, 1), throwLength * thrownShare);
            var x = MiddleX + thrown.X + 34 * MathF.Sin(age * 1.6f + i);
            var fallSpeed = 36 + 30 * Noise(i, 3);
            var unwrappedY = LampY + thrown.Y + fallSpeed * fallTime;
            var y = unwrappedY < FallHeight ? unwrappedY : (unwrappedY - FallHeight) % (FallHeight - FallStart) + FallStart;
            var size = (15 + 30 * Noise(i, 4)) * Ease.Clamp(age * 6);
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(i * 47 + age * (80 + 90 * Noise(i, 5)));
            canvas.Scale(size * (0.35f + 0.65f * MathF.Abs(MathF.Sin(age * 2.2f + i))), size); // it turns, so its width changes
            canvas.DrawPath(Petal, Paints.Paint(PetalColors[i % PetalColors.Length]));
            canvas.Restore();
        }
    }
}
