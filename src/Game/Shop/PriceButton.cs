using Engine;

namespace Game;

public sealed class PriceButton : Button
{
    readonly Track? buySound = DataMgr.GetSound("buy");

    /// <summary>One of many buttons side by side. A less striking colour then replaces gold, because none of them is the main action.</summary>
    public bool IsOneOfMany { get; init; }

    /// <summary>Colour and icon, by the number of the <see cref="Payment"/>.</summary>
    static readonly (Hue Hue, string Icon)[] Styles = [(Hue.Gold, "icon_dia"), (Hue.Violet, "icon_ad"), (Hue.Mint, "")];

    public void Show(ShopOffer offer)
    {
        (Hue, Icon.Picture) = Styles[(int)offer.Payment];
        if (IsOneOfMany && Hue == Hue.Gold)
            Hue = Hue.Blue;
        Sound = offer.Payment == Payment.Diamonds ? buySound : null;
        Icon.Active = offer.CanBuy && Icon.Picture != "";
        Price.Text = offer.Text;
        IsEnabled = offer.CanBuy;
        OnClick = offer.Buy;
    }
}
