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

    public const float CardWidth = 160, CardHeight = 258;

    const float MidX = 360, LanternY = 1010;

    readonly LightPen pen = new();
    readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    static float Land(int i) => 1.35f + i * 0.09f;

    public static SKPoint Place(int i) => i < 8 ? new(97 + i % 4 * 175, 292 + i / 4 * 274) : new(185 + (i - 8) * 175, 840);

    /// <summary>Seconds from the press until the face of the card shows.</summary>
    public static float Turning(int stars) => stars switch { < 4 => 0.2f, 4 => 0.5f, _ => 1.25f };

    /// <param name="turned">The second at which each card was pressed; infinity for those that still lie face down.</param>
    public void Draw(SKCanvas canvas, float t, float[] turned)
    {
        var (hush, shake) = (0f, 0f);
        for (var i = 0; i < art.Cards.Length; i++)
        {
            var stars = art.Cards[i].Stars;
            var shows = turned[i] + Turning(stars);
            if (stars >= 5)
                hush = MathF.Max(hush, t.During(turned[i], shows + 0.75f, 0.25f, 0.35f));
            if (stars > 3)
                shake += (stars - 3) * 4 * t.Kick(shows, 0.4f);
        }
        canvas.Save();
        canvas.Translate(shake * MathF.Sin(t * 90), shake * MathF.Cos(t * 76));
        canvas.DrawImage(art.Night, SKRect.Create(-20, -30, 760, 1340).EnlargeToScreen(), smooth, Paints.Picture());
        pen.Rays(canvas, MidX, 566, 1300, t * 5, RevealLight.High, 0.2f * t.Share(1.4f, 2.6f));
        Lantern(canvas, t);
        // Rarer cards are drawn over the others.
        for (var grade = 3; grade <= 5; grade++)
        {
            if (grade == 5)
                pen.Dim(canvas, Palette.C(0x0A0620), 0.84f * hush);
            for (var i = 0; i < art.Cards.Length; i++)
                if (Math.Clamp(art.Cards[i].Stars, 3, 5) == grade)
                    Card(canvas, t, i, turned[i]);
        }
        canvas.Restore();
        var title = Ease.Out(t.Share(2.5f, 2.8f)) * (1 - hush);
        if (title > 0)
            canvas.DrawImage(art.Title, SKRect.Create(0, 12 - 40 * (1 - title), 720, 130), smooth, Paints.Picture(title));
    }

    /// <summary>Draws the lantern. It rises into the screen, trembles, throws the lights, and sinks out of it again.</summary>
    void Lantern(SKCanvas canvas, float t)
    {
        var deep = Rects.Screen.Bottom + 140;
        var y = Mix(deep, LanternY - 330, Ease.Out(t.Share(0, 0.6f)));
        y = Mix(y, deep, Ease.Both(t.Share(2.1f, 2.7f)));
        var fire = t.Share(0.35f, 0.55f);
        var tremble = t.Share(0.55f, 0.85f) * (1 - t.Share(1.7f, 1.9f));
        pen.Glow(canvas, MidX, y, 360 + 90 * tremble, Palette.Amber, 0.8f * fire);
        pen.Burst(canvas, MidX, y, 420, t * 50, RevealLight.Highest, 0.9f * tremble);
        canvas.Save();
        canvas.Translate(MidX + 4 * tremble * MathF.Sin(t * 95), y);
        canvas.RotateDegrees(6 * MathF.Sin(t * 3) * (1 - tremble) + 3 * tremble * MathF.Sin(t * 70));
        canvas.Scale(1 + 0.1f * tremble);
        var r = SKRect.Create(-100, -132, 200, 240);
        canvas.DrawImage(art.Lantern, r, smooth, Paints.Picture());
        canvas.DrawImage(art.LanternLit, r, smooth, Paints.Picture(fire));
        canvas.Restore();
    }

    void Card(SKCanvas canvas, float t, int i, float pressed)
    {
        var (card, place, land) = (art.Cards[i], Place(i), Land(i));
        var rare = card.Stars >= 4;
        if (t < land)
        {
            Comet(canvas, t, place, land, rare);
            return;
        }
        var light = RevealLight.Of(card.Stars);
        var (x, y) = (place.X, place.Y);
        var length = Turning(card.Stars);
        var shows = pressed + length;
        var come = t.Share(land, land + 0.3f);
        var (turn, scale, tilt) = (90 * (1 - Ease.Out(come)), 0.7f + 0.3f * Ease.Pop(come), 0f);
        if (t < pressed)
        {
            // The cards rise a little one after the other, like a wave.
            y -= 7 * MathF.Max(0, MathF.Sin(t * 2.4f - i * 0.42f) * 3 - 2) * t.Share(Ready, Ready + 0.5f);
            if (rare && t > Ready && CardbackMove.At(t, i) is var move)
                (x, y, tilt) = (x + move.X, y + move.Y, move.Tilt);
        }
        else
        {
            // The card grows, turns, and flashes.
            var breath = Ease.Both((t - pressed) / (length * 0.55f));
            turn = t < shows
                ? 90 * Ease.In(t.Share(shows - (card.Stars >= 5 ? 0.42f : 0.16f), shows))
                : 90 * (1 - Ease.Out(t.Share(shows, shows + 0.3f)));
            var settled = card.Stars >= 5 ? Ease.Both(t.Share(shows + 0.65f, shows + 1)) : Ease.Out(t.Share(shows, shows + 0.35f));
            var up = breath * (1 - settled);
            var growth = card.Stars switch { >= 5 => 1.15f, 4 => 0.28f, _ => 0.1f };
            scale = 1 + growth * up + 0.12f * t.Kick(shows, 0.25f);
            if (card.Stars >= 5)
                (x, y) = (Mix(x, MidX, up), Mix(y, 560, up));
            var tremble = rare && t < shows - 0.4f ? breath : 0;
            (x, y) = (x + 4 * tremble * MathF.Sin(t * 90), y + 4 * tremble * MathF.Cos(t * 81));
        }
        var open = t >= shows;
        var wide = scale * MathF.Max(0.03f, MathF.Cos(turn * MathF.PI / 180));
        var promise = t >= pressed ? t.Share(pressed, shows) : 0;
        Glow(canvas, t, i, x, y, wide, scale, rare, open, light, come, shows, promise);
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(tilt);
        canvas.Scale(wide, scale);
        var back = rare ? art.RareBack : art.Back;
        canvas.DrawImage(open ? card.Face : back, SKRect.Create(-CardWidth / 2, -CardHeight / 2, CardWidth, CardHeight), smooth, Paints.Picture());
        canvas.Restore();
        // A card that is seen from its edge is a line of light.
        if (turn > 55)
            pen.Shape(canvas, LightPen.Needle, x, y + CardHeight * 0.62f * scale, CardHeight * 1.24f * scale, 9 * scale, 90,
                open || t > pressed ? light.Core : Palette.Snow, (turn - 55) / 35);
        pen.Ring(canvas, LightPen.Hexagon, x, y, 60 + 90 * Ease.Out((t - land) / 0.4f), 0, 4, rare ? Palette.Magic : Palette.Cyan, t.Kick(land, 0.4f));
        pen.Sparks(canvas, x, y, t - shows, card.Stars * 4, 90 + 60 * MathF.Max(0, card.Stars - 2), light.Main, i);
    }

    void Glow(SKCanvas canvas, float t, int i, float x, float y, float wide, float scale, bool rare, bool open, RevealLight light, float come,
        float shows, float promise)
    {
        if (!open && rare)
        {
            // The glow changes between violet and gold, so that it doesn't tell four stars from five.
            var beat = 0.5f + 0.5f * MathF.Sin(t * 3.4f + i);
            var near = Ease.Both(t.Share(Ready - 0.5f, Ready)) * come;
            Shine(canvas, art.Violet, x, y, wide, scale, near);
            Shine(canvas, art.Gold, x, y, wide, scale, near * (1 - beat));
            var wave = (t * 0.8f + Chance(i)) % 1;
            Rim(canvas, x, y, scale * (1 + 0.22f * wave), 5 * (1 - wave) + 1, beat > 0.5f ? Palette.Magic : Palette.Gold, near * (1 - wave));
            for (var k = 0; k < 7; k++)
            {
                var way = (t * 0.55f + Chance(k, i)) % 1;
                pen.Shape(canvas, LightPen.Hexagon, x + (Chance(k, i + 20) - 0.5f) * 170 * scale, y + (150 - 330 * way) * scale,
                    5 * (1 - way) + 1, k * 20, k % 2 == 0 ? Palette.Gold : Palette.Magic.Lighter(0.3f), near * MathF.Sin(MathF.PI * way));
            }
        }
        if (light == RevealLight.Highest && (promise > 0 || open))
        {
            var glory = open ? 1 - 0.75f * t.Share(shows + 0.6f, shows + 1) : promise;
            pen.Rays(canvas, x, y, 1400, t * 22, light, 0.95f * glory * (1 - t.Share(shows + 0.6f, shows + 1)));
            Shine(canvas, art.Gold, x, y, wide, scale, MathF.Max(glory, open ? 1 : 0));
            if (open) // stays after the turn
                pen.Burst(canvas, x, y, 215 * scale, t * 14, light, 0.7f * t.Share(shows + 0.5f, shows + 1));
        }
        else if (light == RevealLight.High && open)
            Shine(canvas, art.Violet, x, y, wide, scale, 1);
        var blow = t.Kick(shows, 0.5f);
        var reach = light == RevealLight.Low ? 170
            : light == RevealLight.High ? 330
            : 620;
        pen.Burst(canvas, x, y, reach * (0.6f + 0.4f * Ease.Out((t - shows) / 0.2f)), i * 20, light, blow * 1.2f);
        pen.Ring(canvas, LightPen.Hexagon, x, y, (100 + (light == RevealLight.Low ? 70 : 260) * Ease.Out((t - shows) / 0.5f)) * scale, 0,
            light == RevealLight.Low ? 4 : 9, light.Main, blow);
    }

    void Shine(SKCanvas canvas, SKImage picture, float x, float y, float wide, float scale, float strength)
    {
        if (strength > 0.01f)
            canvas.DrawImage(picture, SKRect.Create(x - 150 * wide, y - 199 * scale, 300 * wide, 398 * scale), smooth, Paints.Picture(strength));
    }

    static readonly SKPath CardRim = Shapes.Cut(new(-CardWidth / 2, -CardHeight / 2, CardWidth / 2, CardHeight / 2), 20, 4);

    static void Rim(SKCanvas canvas, float x, float y, float scale, float width, SKColor color, float strength)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        canvas.DrawPath(CardRim, Paints.Paint(color.Lighter(0.3f).Fade(strength), width));
        canvas.Restore();
    }

    /// <summary>Draws a light on its way from the lantern to its card. Those of rare cards fly in a wider curve.</summary>
    void Comet(SKCanvas canvas, float t, SKPoint place, float land, bool rare)
    {
        var start = land - 0.55f - (rare ? 0.2f : 0);
        if (t < start)
            return;
        var color = rare ? Palette.Magic : Palette.Cyan;
        for (var k = 9; k >= 0; k--)
        {
            var way = Ease.Both(Ease.Clip((t - start) / (land - start) - k * 0.028f));
            var side = place.X < MidX ? -1 : 1;
            var x = Mix(MidX, place.X, way) + side * (rare ? 190 : 90) * MathF.Sin(MathF.PI * way);
            var y = Mix(LanternY - 330, place.Y, way) - (rare ? 150 : 60) * MathF.Sin(MathF.PI * way);
            if (k == 0)
                pen.Glow(canvas, x, y, rare ? 80 : 52, color, 1);
            var tailColor = rare && k % 2 == 0 ? Palette.Gold : color;
            pen.Shape(canvas, LightPen.Hexagon, x, y, (rare ? 21 : 14) * (1 - k * 0.09f), t * 300 + k * 20,
                k == 0 ? Palette.Snow : tailColor, 1 - k * 0.09f);
        }
    }
}
