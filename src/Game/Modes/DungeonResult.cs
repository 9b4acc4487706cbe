using Engine;
using SkiaSharp;

namespace Game;

/// <param name="Atlas">Atlas that has the picture. Without one it is that of the screens.</param>
public sealed record Loot(string PictureName, long Amount, SKColor Light, int MaxPieces, Atlas? Atlas = null)
{
    readonly Image? picture = (Atlas ?? Sprite.DefaultAtlas)?[PictureName];

    public void Draw(SKCanvas canvas, SKRect r)
    {
        if (picture != null)
            canvas.Draw(picture, r);
    }

    /// <summary>Number of pieces that fly. In a large amount each piece stands for several.</summary>
    public int PieceCount => (int)Math.Clamp(Amount, 1, MaxPieces);
}

/// <summary>
/// The animation that plays when a dungeon is cleared. The rewards fly out of a hexagonal gate into a bag, which swells with each and snaps shut at the end.
/// </summary>
public sealed class DungeonResult(string place, string level, string headline, params Loot[] loot) : IMoment
{
    /// <summary>The middle of the gate and of the bag, and the upper edge of the bag.</summary>
    const float X = 360, GateY = 396, BagY = 902, BagOpeningY = BagY - 118;

    /// <summary>Moments of the animation, and how long each reward flies, in seconds.</summary>
    const float GateOpensAt = 0.16f, FirstLeavesAt = 0.24f, FlightTime = 0.5f, BagShutsAt = 1.34f;

    public string Sound => "bag";
    public float End => 1.8f;
    public float[] PreparedTimes => [0, GateOpensAt, FirstLeavesAt + 0.2f, FirstLeavesAt + FlightTime, BagShutsAt - 0.08f, BagShutsAt - 0.02f, BagShutsAt + 0.1f];

    /// <summary>Text that says to which attacks the enemies were immune; empty for none.</summary>
    public string Note { get; init; } = "";

    readonly int pieceCount = loot.Sum(reward => reward.PieceCount);
    readonly string placeAndLevel = $"{place} · {level}";

    public void Draw(SKCanvas canvas, float t)
    {
        var shake = t.Shake(BagShutsAt, 14);
        canvas.Save();
        canvas.Translate(shake.X, shake.Y);
        canvas.DrawShared("dungeon end", Rects.Screen.Grow(20), detail: 1, alpha: 1, static (canvas, _) => DrawCellar(canvas, Rects.Screen.Grow(20)));
        DrawGate(canvas, t);
        var (landedCount, bump) = LandedAt(t);
        DrawBag(canvas, t, landedCount, bump);
        DrawPlates(canvas, t, bump);
        var fall = t.Progress(GateOpensAt - 0.1f, length: 0.1f); // the headline falls onto the screen, and shrinks to its size
        var linesAlpha = Ease.Out(t.Progress(GateOpensAt, length: 0.2f));
        var lift = Note == "" ? 0 : 14; // with a note the lines stand higher, or the gate's upper stone would cover it
        MetalText.Word(canvas, headline, X, 108 - lift, 92 * (1.5f - 0.5f * Ease.In(fall)), IconMaterial.Gold, Ease.Clamp(fall * 3));
        canvas.Text(placeAndLevel, X, 182 - lift, TextStyle.Hud with { Size = 26 }, Palette.C(0xBFF0FF).Fade(linesAlpha), Align.Centre, maxWidth: 640);
        canvas.Text(Note, X, 216 - lift, TextStyle.Hud with { Size = 21 }, Palette.Gold.Fade(linesAlpha), Align.Centre, maxWidth: 640);
        GlowShapes.Motes(canvas, Rects.Screen, t, 24, Palette.Lemon, Palette.Mint, 0.8f);
        canvas.Restore();
    }

    static void DrawCellar(SKCanvas canvas, SKRect r)
    {
        canvas.Fill(r, Paints.Spot(r.MidX, GateY + 20, 1000, Palette.C(0x3FC0C4), Palette.C(0x2477A8), Palette.C(0x1F3F8E), Palette.C(0x1A1F62), Palette.C(0x0E0D38)));
        // Rings of stones around the gate, and the floor on which the bag stands.
        for (var i = 0; i < 7; i++)
        {
            using var ring = Shapes.Hexagon(r.MidX, GateY + 20, 520 + i * 190, 8);
            canvas.Line(ring, 5, Palette.C(0x0E1448).Fade(0.34f));
        }
        for (var i = 0; i < 12; i++)
        {
            var (from, to) = (Shapes.Polar(i * 30 + 15, 250), Shapes.Polar(i * 30 + 15, 1100));
            canvas.DrawLine(r.MidX + from.X, GateY + 20 + from.Y, r.MidX + to.X, GateY + 20 + to.Y, Paints.Paint(Palette.C(0x0E1448).Fade(0.3f), 5));
        }
        var floor = new SKRect(r.Left, 1010, r.Right, r.Bottom);
        canvas.Fill(floor, Paints.Down(floor, Palette.C(0x2B3C92), Palette.C(0x141646), Palette.C(0x0A0A2C)));
        canvas.Fill(new SKRect(r.Left, 1010, r.Right, 1016), Palette.C(0x7FD8EC).Fade(0.5f));
    }

    void DrawGate(SKCanvas canvas, float t)
    {
        var open = Ease.Pop(t.Progress(0, length: GateOpensAt + 0.08f));
        var shine = 1 - 0.6f * t.Progress(BagShutsAt - 0.2f, length: 0.3f);
        GlowShapes.Glow(canvas, X, GateY, 520, Palette.Lemon, 0.6f * open * shine);
        GlowShapes.Rays(canvas, X, GateY, 1000, t * 14, Palette.C(0xA4F6FF), 0.5f * open * shine);
        canvas.Save();
        canvas.Translate(X, GateY);
        canvas.Scale(MathF.Max(0.01f, open)); // a matrix with scale 0 can't be inverted
        canvas.DrawShared("dungeon gate", Rects.Around(0, 0, 400, 400), detail: 1.2f, alpha: 1, static (canvas, _) =>
        {
            using var gate = Shapes.Hexagon(0, 0, 300, 5);
            canvas.Line(gate, 52, Palette.C(0x0C0F3C));
            canvas.Line(gate, 38, Paints.Down(gate.Bounds, Palette.C(0xBFE6F2), Palette.C(0x4F7CB8), Palette.C(0x28357C)));
            canvas.Fill(gate, Paints.Spot(0, 0, 160, SKColors.White, Palette.C(0xFFE9A0), Palette.C(0xF79A48), Palette.C(0xB23A5C), Palette.C(0x5A2070)));
            canvas.Line(gate, 6, Palette.C(0x3A1648));
            for (var i = 0; i < 6; i++)
            {
                var place = Shapes.Polar(i * 60 + 30, 152);
                using var stud = Shapes.Hexagon(place.X * 1.02f, place.Y * 1.02f, 52, 4);
                canvas.Line(stud, 9, Palette.C(0x0C0F3C));
                canvas.Fill(stud, Paints.Down(stud.Bounds, Palette.C(0xFFF3B0), Palette.C(0xF0A432), Palette.C(0xA2501A)));
            }
        });
        // Rings of light that grow out of the gate.
        for (var i = 0; i < 4; i++)
        {
            var growth = (i / 4f + t * 1.1f) % 1;
            var size = 30 + 250 * growth * growth;
            var alpha = 0.8f * growth * (1 - growth * growth); // 0 at both ends
            GlowShapes.Hex(canvas, 0, 0, size, turn: 0, Palette.Cream.Fade(alpha), line: 3 + 9 * growth, shines: true);
        }
        GlowShapes.Glow(canvas, 0, 0, 150, Palette.Cream, 0.8f * shine);
        canvas.Restore();
    }

    /// <summary>The movement of something that was hit: 1 at the hit, then a fading swing around 0.</summary>
    /// <param name="since">Seconds since the hit.</param>
    static float Bounce(float since, float fading, float speed) => MathF.Exp(since * -fading) * MathF.Cos(since * speed);

    /// <summary>The number of pieces in the bag, and how much it still bounces from their landing.</summary>
    (float Count, float Bump) LandedAt(float t)
    {
        var (count, bump) = (0f, 0f);
        for (var i = 0; i < pieceCount; i++)
        {
            var sinceLanding = t - LeavesAt(i) - FlightTime;
            if (sinceLanding < 0)
                continue;
            count++;
            bump += Bounce(sinceLanding, fading: 16, speed: 30);
        }
        return (count, bump);
    }

    /// <summary>Draws the bag and the rewards that fly into it.</summary>
    void DrawBag(SKCanvas canvas, float t, float landedCount, float bump)
    {
        var filled = landedCount / pieceCount; // the share of the rewards that are in the bag; the bag grows with each
        var shut = Ease.Out(t.Progress(BagShutsAt - 0.1f, length: 0.1f));
        var snap = t > BagShutsAt ? Bounce(t - BagShutsAt, fading: 8, speed: 30) : 0;
        var squash = Math.Clamp(0.07f * bump, -0.08f, 0.16f) + 0.16f * snap; // by this share the bag is wider and lower; below 0 narrower and higher
        var risen = Ease.Pop(t.Progress(0.08f, length: 0.24f)); // the bag comes from below the screen
        canvas.Save();
        MoveToBag();
        canvas.Fill(Shadow, Palette.C(0x080828).Fade(0.6f));
        LootBag.Back(canvas, shut);
        GlowShapes.Glow(canvas, 0, -96, 170, Palette.Amber, Math.Clamp(filled * 0.7f + 0.3f * bump, 0, 1) * (1 - shut), flat: 0.5f);
        canvas.Restore();
        DrawPieces(canvas, t);
        canvas.Save();
        MoveToBag();
        LootBag.Front(canvas);
        LootBag.Flap(canvas, shut);
        if (t > BagShutsAt)
        {
            GlowShapes.Glow(canvas, 0, 70, 240, Palette.Gold, 0.9f * (1 - t.Progress(BagShutsAt, length: 0.5f)));
            GlowShapes.Ring(canvas, 0, 70, from: 100, to: 900, t.Progress(BagShutsAt, length: 0.45f), Palette.Amber);
        }
        canvas.Restore();
        GlowShapes.Shards(canvas, X, BagY, reach: 520, count: 36, t.Progress(BagShutsAt, length: 0.7f), Palette.Lemon, Palette.Mint, flat: 0.7f);

        void MoveToBag()
        {
            canvas.Translate(X, BagY + 150 + (1 - risen) * 500); // its foot stays on the ground while it changes its size
            canvas.Scale((1 + squash) * (1 + 0.08f * filled), (1 - squash) * (1 + 0.05f * filled));
            canvas.Translate(0, -150);
        }
    }

    static readonly SKPath Shadow = Shapes.Oval(0, 166, 230, 30).ThreadSafe();

    float LeavesAt(int i)
    {
        const float LastLeavesAt = BagShutsAt - 0.1f - FlightTime; // so that it lands just before the bag shuts
        return FirstLeavesAt + (LastLeavesAt - FirstLeavesAt) * i / Math.Max(1, pieceCount - 1);
    }

    /// <summary>Draws the rewards that fly: out of the gate to the sides, then down into the bag. The front of the bag is drawn over them afterwards.</summary>
    void DrawPieces(SKCanvas canvas, float t)
    {
        for (var i = 0; i < pieceCount; i++)
        {
            var progress = t.Progress(LeavesAt(i), length: FlightTime);
            if (progress is <= 0 or >= 1)
                continue;
            var reward = LootOf(i);
            var direction = i % 2 == 0 ? 1 : -1; // the pieces fly to the right and to the left in turn
            var side = direction * (130 + 170 * FilmCurves.Noise(i, 5));
            var (x, y) = PositionAt(progress, side);
            var scale = reward.PieceCount < 6 ? 1.35f : 1; // rare rewards are drawn larger
            var size = (54 + 74 * MathF.Sin(MathF.PI * MathF.Min(1, progress * 1.1f))) * scale; // largest about halfway
            for (var k = 1; k < 8; k++) // a tail of light
            {
                var (oldX, oldY) = PositionAt(MathF.Max(0, progress - k * 0.028f), side);
                GlowShapes.Glow(canvas, oldX, oldY, size * (0.62f - k * 0.06f), reward.Light, 0.42f - k * 0.045f);
            }
            GlowShapes.Glow(canvas, x, y, size * 0.9f, reward.Light, 0.5f);
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(direction * (progress * 260 - 60));
            reward.Draw(canvas, Rects.Around(0, 0, size, size));
            canvas.Restore();
        }

        // progress: 0 at the gate, 1 in the bag
        static (float X, float Y) PositionAt(float progress, float side)
        {
            // The paths of both sides together look like a heart.
            var outward = MathF.Sin(MathF.PI * MathF.Pow(progress, 0.75f)); // quickly to the side, and more slowly back to the middle
            var fall = (BagOpeningY + 50 - GateY) * MathF.Pow(progress, 1.9f); // slow at first
            var rise = 110 * MathF.Sin(MathF.PI * MathF.Min(1, progress * 1.25f)); // so that it first goes up
            return (X + side * outward, GateY + fall - rise);
        }
    }

    /// <summary>The reward to which the piece with this number belongs. Pieces fly in the order of the rewards, the rarest of which stand last.</summary>
    Loot LootOf(int i)
    {
        foreach (var reward in loot)
        {
            if (i < reward.PieceCount)
                return reward;
            i -= reward.PieceCount;
        }
        return loot[^1];
    }

    int LandedPieces(int index, float t)
    {
        var (first, landed) = (0, 0);
        for (var i = 0; i < index; i++)
            first += loot[i].PieceCount;
        for (var i = first; i < first + loot[index].PieceCount; i++)
            if (t >= LeavesAt(i) + FlightTime)
                landed++;
        return landed;
    }

    void DrawPlates(SKCanvas canvas, float t, float bump)
    {
        for (var i = 0; i < loot.Length; i++)
        {
            var shown = t.Progress(FirstLeavesAt + 0.1f + i * 0.08f, length: 0.2f);
            if (shown <= 0)
                break;
            var x = X + (i - (loot.Length - 1) / 2f) * 330;
            canvas.Save();
            canvas.Translate(x, 1162);
            canvas.Scale(Ease.Pop(shown));
            canvas.Panel(Rects.Around(0, 0, 306, 92), t > BagShutsAt ? Surface.Prize : Surface.Card);
            var hop = 1 + Math.Clamp(0.1f * bump, 0, 0.25f);
            loot[i].Draw(canvas, Rects.Around(-104, 0, 88 * hop, 88 * hop));
            var countedAmount = loot[i].Amount * LandedPieces(i, t) / loot[i].PieceCount;
            MetalText.Number(canvas, countedAmount, 40, 0, 50, IconMaterial.Gold, maxWidth: 200); // the room beside the picture
            canvas.Restore();
        }
    }
}
