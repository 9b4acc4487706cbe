using Engine;

namespace Game;

abstract class OfferShots : IShots
{
    public static IEnumerable<Shot> All =>
    [
        new("shop/offers", () =>
        {
            BattleOffer open = new("menu_speed", () => { }), closed = new("img_tg", () => { });
            open.Later(() => open.Show(""));
            closed.Later(() => closed.Show("29:14"));
            return new Row { Gap = 30, Children = [open, closed] };
        }, 300, 160),
    ];
}
