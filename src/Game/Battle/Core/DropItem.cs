using System.Numerics;
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// The animation of dropped coins: they burst out of an enemy, hop twice, and slide together to the line where they are
/// collected. The battle credits their value.
/// </summary>
public sealed class DropItem : Node
{
    /// <summary>Number of coins and size of their hops. Normal monsters drop a <see cref="Small"/> heap, all others a <see cref="Big"/> one.</summary>
    readonly record struct Heap(int Coins, float SpreadX, float SpreadY, float FirstHop, float FirstTime, float SecondHop, float SecondTime);

    static readonly Heap
        Small = new(Coins: 2, SpreadX: 0.15f, SpreadY: 0.04f, FirstHop: 0.25f, FirstTime: 0.5f, SecondHop: 0.07f, SecondTime: 0.35f),
        Big = new(Coins: 7, SpreadX: 0.3f, SpreadY: 0.05f, FirstHop: 0.4f, FirstTime: 0.7f, SecondHop: 0.1f, SecondTime: 0.45f);

    /// <summary>Seconds for which the coins lie still, and seconds that they slide to the line.</summary>
    const float RestTime = 0.5f, SlideTime = 0.2f;

    const float CoinSize = 0.034f;

    /// <summary>Where the coins lie after the first hop; the second takes them half as far again.</summary>
    readonly Vector2[] places = new Vector2[Big.Coins];
    Heap heap;

    float time;

    /// <summary>Value of <see cref="time"/> at which the coins begin to slide. The highest one while they wait for <see cref="GetManually"/>.</summary>
    float slideAt;

    /// <summary>Y position of the line where the coins are collected.</summary>
    float line;

    /// <summary>The coins lie on the field until <see cref="GetManually"/> is called.</summary>
    public bool bGetManual { get; init; }

    /// <summary>Drops the coins.</summary>
    /// <param name="fposy">Y position of the line where they are collected.</param>
    /// <param name="imtype">Rank of the monster.</param>
    /// <returns>Seconds until the coins reach the line, unless <see cref="bGetManual"/> is set.</returns>
    public float ShowEfc(Vector3 v3pos, float fposy, int imtype)
    {
        heap = imtype == Global.MTYPE_Normal ? Small : Big;
        Position = v3pos;
        line = fposy;
        time = 0;
        for (var i = 0; i < heap.Coins; i++)
        {
            places[i].Y = GameRandom.Range(-heap.SpreadY, heap.SpreadY);
            places[i].X = GameRandom.Range(-heap.SpreadX, heap.SpreadX);
        }
        var secondsOnField = heap.FirstTime + heap.SecondTime + RestTime;
        slideAt = bGetManual ? float.MaxValue : secondsOnField;
        Active = true;
        return secondsOnField + SlideTime;
    }

    /// <summary>Collects the coins, at the earliest when they have lain still for a moment.</summary>
    public void GetManually()
    {
        var isWaiting = Active && slideAt == float.MaxValue;
        if (!isWaiting)
            return;
        // A rule: after the first hop both heaps have to wait equally long, though the second hop of a large one takes longer.
        var earliest = heap.FirstTime + Small.SecondTime + RestTime;
        slideAt = Math.Max(time, earliest);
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
        var picture = bGetManual ? Global.SIMG_CHALLENGE_COIN : "icon_gold";
        var coin = Sprite.DefaultAtlas?[picture];
        if (coin == null)
            return;
        var box = Rects.Around(0, 0, CoinSize, CoinSize * coin.Size.Height / coin.Size.Width);
        var first = Ease.Clamp(time / heap.FirstTime);
        var second = Ease.Clamp((time - heap.FirstTime) / heap.SecondTime);
        var slide = Ease.Clamp((time - slideAt) / SlideTime);
        var hop = HopHeight(first) * heap.FirstHop + HopHeight(second) * heap.SecondHop;
        for (var i = 0; i < heap.Coins; i++)
        {
            var place = places[i] * (first + second / 2);
            var height = hop * (1 - MathF.Abs(places[i].X) / heap.SpreadX / 2); // coins that fly far don't fly high
            var x = place.X * (1 - slide);
            var y = place.Y + height + (line - Y) * slide;
            canvas.Save();
            canvas.Translate(x, -y);
            canvas.Draw(coin, box, Paints.Picture(alpha));
            canvas.Restore();
        }
    }

    /// <summary>Height of a hop at a share of its time: 1 in the middle, 0 at both ends.</summary>
    static float HopHeight(float share) => 4 * share * (1 - share);
}
