using System.Numerics;
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// Coins that burst out of an enemy, hop twice, and slide together to the line where they are collected. What they are worth is
/// credited by others.
/// </summary>
public sealed class DropItem : Node
{
    /// <summary>A normal monster drops little, all others much.</summary>
    readonly record struct Size(int Coins, float SpreadX, float SpreadY, float FirstHop, float FirstTime, float SecondHop, float SecondTime);

    static readonly Size Small = new(2, 0.15f, 0.04f, 0.25f, 0.5f, 0.07f, 0.35f), Big = new(7, 0.3f, 0.05f, 0.4f, 0.7f, 0.1f, 0.45f);

    /// <summary>The coins lie still for a moment before they go, and how long that takes.</summary>
    const float RestTime = 0.5f, SlideTime = 0.2f;

    const float CoinSize = 0.034f;

    /// <summary>Where the coins lie after the first hop; the second takes them half as far again.</summary>
    readonly Vector2[] places = new Vector2[Big.Coins];
    Size size;
    float time, slideAt, line;

    /// <summary>Lies on the field until it is collected.</summary>
    public bool bGetManual { get; init; }

    /// <returns>The seconds until it arrives, if it collects itself.</returns>
    public float ShowEfc(Vector3 v3pos, float fposy, int imtype)
    {
        size = imtype == Global.MTYPE_Normal ? Small : Big;
        (Position, line, time) = (v3pos, fposy, 0);
        for (var i = 0; i < size.Coins; i++)
            (places[i].Y, places[i].X) = (Chance.Range(-size.SpreadY, size.SpreadY), Chance.Range(-size.SpreadX, size.SpreadX));
        var rest = size.FirstTime + size.SecondTime + RestTime;
        slideAt = bGetManual ? float.MaxValue : rest;
        Active = true;
        return rest + SlideTime;
    }

    /// <summary>Collects it, when it has come to rest.</summary>
    public void GetManually()
    {
        if (Active && slideAt == float.MaxValue)
            slideAt = Math.Max(time, size.FirstTime + Small.SecondTime + RestTime);
    }

    protected override void OnMotion()
    {
        time += Clock.Step;
        Redraw();
        if (time >= slideAt + SlideTime)
            Active = false;
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (Sprite.UsualAtlas?[bGetManual ? Global.SIMG_CHALLENGE_COIN : "icon_gold"] is not { } coin)
            return;
        var box = Zone.Around(0, 0, CoinSize, CoinSize * coin.Size.Height / coin.Size.Width);
        var first = Ease.Clip(time / size.FirstTime);
        var second = Ease.Clip((time - size.FirstTime) / size.SecondTime);
        var slide = Ease.Clip((time - slideAt) / SlideTime);
        var hop = Bow(first) * size.FirstHop + Bow(second) * size.SecondHop;
        for (var i = 0; i < size.Coins; i++)
        {
            var place = places[i] * (first + second / 2);
            var height = hop * (1 - MathF.Abs(places[i].X) / size.SpreadX / 2); // a fountain: who goes far doesn't go high
            canvas.Save();
            canvas.Translate(place.X * (1 - slide), -(place.Y + height + (line - Y) * slide));
            canvas.Draw(coin, box, Ink.Picture(alpha));
            canvas.Restore();
        }
    }

    static float Bow(float share) => 4 * share * (1 - share);
}
