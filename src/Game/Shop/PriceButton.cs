using Engine;

namespace Game;

/// <summary>Says what a product costs, and buys it.</summary>
public sealed class PriceButton : Button
{
    readonly Track? purse = DataMgr.GetSound("buy");

    /// <summary>Where many stand side by side, none is the main act.</summary>
    public bool IsOneOfMany { get; init; }

    static readonly (Hue Hue, string Icon)[] Looks = [(Hue.Gold, "icon_dia"), (Hue.Violet, "icon_ad"), (Hue.Mint, "")];

    public void Show(ShopOffer offer)
    {
        (Hue, Icon.Picture) = Looks[(int)offer.Payment];
        if (IsOneOfMany && Hue == Hue.Gold)
            Hue = Hue.Blue;
        Sound = offer.Payment == Payment.Diamonds ? purse : null;
        Icon.Active = offer.IsOpen && Icon.Picture != "";
        (Price.Text, IsEnabled, OnClick) = (offer.Text, offer.IsOpen, offer.Buy);
    }
}
