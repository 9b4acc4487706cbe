using Engine;
using SkiaSharp;
using static Game.FilmCurves;

namespace Game;

/// <summary>
/// The film of eleven summons. Eleven lights leave a lantern and become cards, of which rare ones tremble. A card turns when the player presses it. For one
/// with five stars the others get dark.
/// </summary>
public sealed class ElevenReveal(ElevenPictures art)
{
    /// <summary>The second from which cards can be turned.</summary>
    public const float Ready = 2.9f;

    public const int CardCount = 11;

    public const float CardWidth = 160, CardHeight = 258;

    const float MidX = 360;

    /// <summary>Height at which the lantern throws its lights.</summary>
    const float LanternY = 680;

    static readonly SKPath CardRim = Shapes.Cut(new(-CardWidth / 2, -CardHeight / 2, CardWidth / 2, CardHeight / 2), 20, 4);

    readonly LightPen pen = new();
    readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    static float LandsAt(int card) => 1.35f + card * 0.09f;

    /// <summary>The middle of a card. Two rows have four cards, the last one has three.</summary>
    public static SKPoint PlaceOf(int card)
    {
        var (row, column) = (card / 4, card % 4);
        var firstX = row < 2 ? 97 : 185;
        return new(firstX + column * 175, 292 + row * 274);
    }

    /// <summary>Seconds from the moment when a card begins to turn until its face shows. Rare cards tremble first.</summary>
    public static float TimeUntilFace(int stars) => stars switch { < 4 => 0.2f, 4 => 0.5f, _ => 1.25f };

    /// <param name="turnsAt">The second at which each card begins to turn; infinity until the player has pressed it.</param>
    public void Draw(SKCanvas canvas, float t, float[] turnsAt)
    {
        var (darkness, shake) = (0f, 0f);
        for (var i = 0; i < art.Cards.Length; i++)
        {
            var stars = art.Cards[i].Stars;
            var faceShowsAt = turnsAt[i] + TimeUntilFace(stars);
            if (stars >= 5)
            {
                var darkened = Ease.Both(t.Progress(turnsAt[i], length: 0.25f));
                var lit = Ease.Both(t.Progress(faceShowsAt + 0.4f, length: 0.35f));
                darkness = MathF.Max(darkness, darkened * (1 - lit));
            }
            if (stars > 3)
                shake += (stars - 3) * 4 * t.Decay(faceShowsAt, 0.4f);
        }
        canvas.Save();
        canvas.Translate(shake * MathF.Sin(t * 90), shake * MathF.Cos(t * 76));
        canvas.DrawImage(art.Night, SKRect.Create(-20, -30, 760, 1340).EnlargeToScreen(), smooth, Paints.Picture());
        pen.Rays(canvas, MidX, 566, 1300, turn: t * 5, RevealLight.High, 0.2f * t.Progress(1.4f, length: 1.2f));
        DrawLantern(canvas, t);
        // Rarer cards are drawn over the others, those of the highest grade also over the darkness.
        for (var grade = 3; grade <= 5; grade++)
        {
            if (grade == 5)
                pen.Cover(canvas, Palette.C(0x0A0620), 0.84f * darkness);
            for (var i = 0; i < art.Cards.Length; i++)
                if (Math.Clamp(art.Cards[i].Stars, 3, 5) == grade)
                    DrawCard(canvas, t, i, turnsAt[i]);
        }
        canvas.Restore();
        var title = Ease.Out(t.Progress(2.5f, length: 0.3f)) * (1 - darkness);
        if (title > 0)
            canvas.DrawImage(art.Title, SKRect.Create(0, 12 - 40 * (1 - title), 720, 130), smooth, Paints.Picture(title));
    }

    /// <summary>Draws the lantern. It rises into the screen, trembles, throws the lights, and sinks out of it again.</summary>
    void DrawLantern(SKCanvas canvas, float t)
    {
        var belowScreen = Rects.Screen.Bottom + 140;
        var y = float.Lerp(belowScreen, LanternY, Ease.Out(t.Progress(0, length: 0.6f)));
        y = float.Lerp(y, belowScreen, Ease.Both(t.Progress(2.1f, length: 0.6f)));
        var fire = t.Progress(0.35f, length: 0.2f);
        var tremble = t.Progress(0.55f, length: 0.3f) * (1 - t.Progress(1.7f, length: 0.2f));
        pen.Glow(canvas, MidX, y, 360 + 90 * tremble, Palette.Amber, 0.8f * fire);
        pen.Burst(canvas, MidX, y, 420, turn: t * 50, RevealLight.Lantern, 0.9f * tremble);
        canvas.Save();
        canvas.Translate(MidX + 4 * tremble * MathF.Sin(t * 95), y);
        canvas.RotateDegrees(6 * MathF.Sin(t * 3) * (1 - tremble) + 3 * tremble * MathF.Sin(t * 70));
        canvas.Scale(1 + 0.1f * tremble);
        var r = SKRect.Create(-100, -132, 200, 240);
        canvas.DrawImage(art.Lantern, r, smooth, Paints.Picture());
        canvas.DrawImage(art.LanternLit, r, smooth, Paints.Picture(fire));
        canvas.Restore();
    }

    void DrawCard(SKCanvas canvas, float t, int i, float turnsAt)
    {
        var card = art.Cards[i];
        var place = PlaceOf(i);
        var landsAt = LandsAt(i);
        var isRare = card.Stars >= 4;
        if (t < landsAt)
        {
            DrawComet(canvas, t, place, landsAt, isRare);
            return;
        }
        var light = RevealLight.Of(card.Stars);
        var (x, y) = (place.X, place.Y);
        var turningTime = TimeUntilFace(card.Stars);
        var faceShowsAt = turnsAt + turningTime;
        var arrival = t.Progress(landsAt, length: 0.3f);
        // The turn is in degrees: at 0 the card faces the viewer, at 90 he sees its edge.
        var turn = 90 * (1 - Ease.Out(arrival));
        var scale = 0.7f + 0.3f * Ease.Pop(arrival);
        var tilt = 0f;
        if (t < turnsAt)
        {
            // The cards rise a little one after the other, like a wave. Only its crest lifts a card, so most of them lie still.
            var lift = MathF.Max(0, MathF.Sin(t * 2.4f - i * 0.42f) * 3 - 2); // 0 to 1
            y -= 7 * lift * t.Progress(Ready, length: 0.5f);
            if (isRare && t > Ready)
            {
                var move = CardbackMove.At(t, i);
                (x, y) = (x + move.X, y + move.Y);
                tilt = move.Tilt;
            }
        }
        else
        {
            // The card grows, turns, flashes, and goes back to its place.
            var isBest = card.Stars >= 5;
            var grown = Ease.Both((t - turnsAt) / (turningTime * 0.55f));
            var halfTurnTime = isBest ? 0.42f : 0.16f;
            turn = t < faceShowsAt
                ? 90 * Ease.In(t.Progress(faceShowsAt - halfTurnTime, halfTurnTime))
                : 90 * (1 - Ease.Out(t.Progress(faceShowsAt, length: 0.3f)));
            var settled = isBest ? Ease.Both(t.Progress(faceShowsAt + 0.65f, length: 0.35f)) : Ease.Out(t.Progress(faceShowsAt, length: 0.35f));
            var lifted = grown * (1 - settled);
            var growth = card.Stars switch { >= 5 => 1.15f, 4 => 0.28f, _ => 0.1f };
            scale = 1 + growth * lifted + 0.12f * t.Decay(faceShowsAt, 0.25f);
            if (isBest) // it comes to the middle of the screen
                (x, y) = (float.Lerp(x, MidX, lifted), float.Lerp(y, 560, lifted));
            var tremble = isRare && t < faceShowsAt - 0.4f ? grown : 0;
            (x, y) = (x + 4 * tremble * MathF.Sin(t * 90), y + 4 * tremble * MathF.Cos(t * 81));
        }
        var isOpen = t >= faceShowsAt;
        var scaleAcross = scale * MathF.Max(0.03f, MathF.Cos(turn * MathF.PI / 180));
        canvas.Save();
        canvas.Translate(x, y);
        if (isRare && !isOpen)
            DrawRareBackGlow(canvas, t, i, scaleAcross, scale);
        DrawGlow(canvas, t, i, turnsAt, scaleAcross, scale);
        canvas.Save();
        canvas.RotateDegrees(tilt);
        canvas.Scale(scaleAcross, scale);
        var back = isRare ? art.RareBack : art.Back;
        canvas.DrawImage(isOpen ? card.Face : back, SKRect.Create(-CardWidth / 2, -CardHeight / 2, CardWidth, CardHeight), smooth, Paints.Picture());
        canvas.Restore();
        // A card that is seen from its edge is a line of light.
        if (turn > 55)
        {
            var edgeColor = isOpen || t > turnsAt ? light.Core : Palette.Snow;
            var halfLength = CardHeight * 0.62f * scale;
            var strength = (turn - 55) / 35;
            pen.Streak(canvas, 0, halfLength, length: 2 * halfLength, width: 9 * scale, angle: 90, edgeColor, strength);
        }
        // The impact of its landing, and the sparks when its face shows.
        pen.Ring(canvas, LightPen.Hexagon, 0, 0, 60 + 90 * Ease.Out((t - landsAt) / 0.4f), turn: 0, width: 4, isRare ? Palette.Magic : Palette.Cyan, t.Decay(landsAt, 0.4f));
        pen.Sparks(canvas, 0, 0, since: t - faceShowsAt, count: card.Stars * 4, reach: 90 + 60 * MathF.Max(0, card.Stars - 2), light.Main, salt: i);
        canvas.Restore();
    }

    /// <summary>Draws the light around a card that turns or lies open. The middle of the card is at (0, 0).</summary>
    /// <param name="scaleAcross">Less than <paramref name="scale"/> while the card turns.</param>
    void DrawGlow(SKCanvas canvas, float t, int i, float turnsAt, float scaleAcross, float scale)
    {
        var stars = art.Cards[i].Stars;
        var light = RevealLight.Of(stars);
        var faceShowsAt = turnsAt + TimeUntilFace(stars);
        if (light == RevealLight.Highest)
        {
            var tension = t.Progress(turnsAt, length: TimeUntilFace(stars));
            var settled = t.Progress(faceShowsAt + 0.6f, length: 0.4f);
            // The rays of an open card fade, quickly at first and then slowly. Pointed ones stay.
            pen.Rays(canvas, 0, 0, 1400, turn: t * 22, light, 0.95f * tension * (1 - 0.75f * settled) * (1 - settled));
            DrawShine(canvas, art.Gold, scaleAcross, scale, tension);
            pen.Burst(canvas, 0, 0, 215 * scale, turn: t * 14, light, 0.7f * t.Progress(faceShowsAt + 0.5f, length: 0.5f));
        }
        else if (light == RevealLight.High && t >= faceShowsAt)
            DrawShine(canvas, art.Violet, scaleAcross, scale, strength: 1);
        // The flash when the face shows.
        var flash = t.Decay(faceShowsAt, 0.5f);
        var reach = light == RevealLight.Low ? 170
            : light == RevealLight.High ? 330
            : 620;
        pen.Burst(canvas, 0, 0, reach * (0.6f + 0.4f * Ease.Out((t - faceShowsAt) / 0.2f)), turn: i * 20, light, flash * 1.2f);
        var (ringGrowth, ringWidth) = light == RevealLight.Low ? (70, 4) : (260, 9);
        var ringRadius = (100 + ringGrowth * Ease.Out((t - faceShowsAt) / 0.5f)) * scale;
        pen.Ring(canvas, LightPen.Hexagon, 0, 0, ringRadius, turn: 0, ringWidth, light.Main, flash);
    }

    /// <summary>
    /// Draws the light around a rare card that lies face down, its middle at (0, 0). It changes between violet and gold, so that it doesn't tell four stars
    /// from five.
    /// </summary>
    void DrawRareBackGlow(SKCanvas canvas, float t, int i, float scaleAcross, float scale)
    {
        var violetShare = 0.5f + 0.5f * MathF.Sin(t * 3.4f + i);
        var strength = Ease.Both(t.Progress(Ready - 0.5f, length: 0.5f));
        DrawShine(canvas, art.Violet, scaleAcross, scale, strength);
        DrawShine(canvas, art.Gold, scaleAcross, scale, strength * (1 - violetShare));
        // An outline that grows and fades, again and again.
        var wave = (t * 0.8f + Noise(i)) % 1;
        var rimColor = violetShare > 0.5f ? Palette.Magic : Palette.Gold;
        canvas.Save();
        canvas.Scale(scale * (1 + 0.22f * wave));
        canvas.DrawPath(CardRim, Paints.Paint(rimColor.Lighter(0.3f).Fade(strength * (1 - wave)), 5 * (1 - wave) + 1));
        canvas.Restore();
        // Sparks that rise behind the card, from below its lower edge to above the upper one.
        for (var k = 0; k < 7; k++)
        {
            var risen = (t * 0.55f + Noise(k, i)) % 1;
            var sparkX = (Noise(k, i + 20) - 0.5f) * 170 * scale;
            var sparkY = (150 - 330 * risen) * scale;
            var sparkColor = k % 2 == 0 ? Palette.Gold : Palette.Magic.Lighter(0.3f);
            pen.Shape(canvas, LightPen.Hexagon, sparkX, sparkY, 5 * (1 - risen) + 1, turn: k * 20, sparkColor, strength * MathF.Sin(MathF.PI * risen));
        }
    }

    /// <summary>Draws one of the pictures of a glow, which are 300 by 398.</summary>
    void DrawShine(SKCanvas canvas, SKImage picture, float scaleAcross, float scale, float strength)
    {
        if (strength > 0.01f)
            canvas.DrawImage(picture, SKRect.Create(-150 * scaleAcross, -199 * scale, 300 * scaleAcross, 398 * scale), smooth, Paints.Picture(strength));
    }

    /// <summary>Draws a light with its tail, on its way from the lantern to its card. Those of rare cards fly in a wider curve.</summary>
    void DrawComet(SKCanvas canvas, float t, SKPoint place, float landsAt, bool isRare)
    {
        const int tailLength = 9;
        var start = landsAt - 0.55f - (isRare ? 0.2f : 0);
        if (t < start)
            return;
        var color = isRare ? Palette.Magic : Palette.Cyan;
        for (var k = tailLength; k >= 0; k--) // the head is drawn last, over its tail
        {
            var flown = Ease.Both(Ease.Clamp((t - start) / (landsAt - start) - k * 0.028f));
            var side = place.X < MidX ? -1 : 1;
            var x = float.Lerp(MidX, place.X, flown) + side * (isRare ? 190 : 90) * MathF.Sin(MathF.PI * flown);
            var y = float.Lerp(LanternY, place.Y, flown) - (isRare ? 150 : 60) * MathF.Sin(MathF.PI * flown);
            var isHead = k == 0;
            if (isHead)
                pen.Glow(canvas, x, y, isRare ? 80 : 52, color, 1);
            var tailColor = isRare && k % 2 == 0 ? Palette.Gold : color;
            var size = isRare ? 21 : 14;
            pen.Shape(canvas, LightPen.Hexagon, x, y, size * (1 - k * 0.09f), turn: t * 300 + k * 20, isHead ? Palette.Snow : tailColor, 1 - k * 0.09f);
        }
    }
}
