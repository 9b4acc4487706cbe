namespace Game;

public enum Payment { Diamonds, Advertisement, Free }

/// <summary>What the button of a product shows and does now.</summary>
/// <param name="Text">The price, the time until it can be bought, or the reason why it can't be bought any more.</param>
public sealed record ShopOffer(Payment Payment, string Text, bool CanBuy, Action Buy);
