/*
 * Fills a prize window with one picture and one amount that swell up together; Show sets both,
 * then starts the animation and the effects of the base class.
 */
using Engine;

namespace Game;

/// <summary>Shows what the gift has brought.</summary>
public sealed class CurioResult : PrizeWindow
{
    readonly Sprite picture = new() { Width = 140, Height = 140 };
    readonly Label amount = new() { Style = TextStyle.Display, MaxWidth = 520 };
    readonly TweenScale swell = new() { From = new(0.3f), Duration = 0.35f, Curve = Ease.Pop };

    public CurioResult(Action close) : base("all_getitem2", close)
        => AddPart(new Row { Gap = 18, Children = [picture, amount] }).Attach(swell);

    public void Show(int irewtype, string rewcnt)
    {
        picture.Picture = GoodsIcon.LargePictureOf(irewtype);
        // An empty name hides the sprite, so that the amount stands alone.
        picture.Active = picture.Picture != "";
        amount.Text = rewcnt;
        // A type beyond the end of the colour table gets white.
        amount.Color = irewtype < Global.CLR_GOODS.Length ? Global.CLR_GOODS[irewtype] : Palette.White;
        swell.Replay();
        PlayEffects();
    }
}
