namespace Game;

public enum Payment { Diamonds, Film, Nothing }

/// <summary>How a product can be had now, as its button tells it.</summary>
/// <param name="Text">What it costs, how long it can't be had, or why not any more.</param>
public sealed record ShopOffer(Payment Payment, string Text, bool IsOpen, Action Buy);
