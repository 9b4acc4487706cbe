using Engine;

namespace Game;

/// <summary>Says what a product costs, and buys it.</summary>
public sealed class PriceButton : Button
{
    static readonly (Hue Hue, string Icon)[] Looks = [(Hue.Gold, "icon_dia"), (Hue.Violet, "icon_ad"), (Hue.Mint, "")];

    public void Show(ShopOffer offer)
    {
        (Hue, Icon.Picture) = Looks[(int)offer.Payment];
        Icon.Active = offer.IsOpen && Icon.Picture != "";
        (Price.Text, IsEnabled, OnClick) = (offer.Text, offer.IsOpen, offer.Buy);
    }
}
