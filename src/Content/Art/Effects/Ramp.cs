using Engine;
using SkiaSharp;

namespace Content.Art.Effects;

/// <summary>Four tones of a light, from its bright middle to its dark edge. The edge keeps it visible on snow and at night.</summary>
public sealed record Ramp(SKColor Core, SKColor Light, SKColor Main, SKColor Deep)
{
    public static readonly Ramp
        Steel = new(Tone.Snow, Tone.Snow.Mix(Tone.Sky, 0.45f), Tone.Sky, Tone.Navy),
        Fire = new(Tone.Cream, Tone.Lemon, Tone.Amber.Mix(Tone.Coral, 0.5f), Tone.Crimson),
        Ember = new(Tone.Lemon, Tone.Amber, Tone.Crimson, Tone.Wine),
        Ice = new(Tone.Snow, Tone.Snow.Mix(Tone.Sky, 0.55f), Tone.Sky.Mix(Tone.Azure, 0.3f), Tone.Navy),
        Volt = new(Tone.Snow, Tone.Lemon, Tone.Gold, Tone.Violet),
        Storm = new(Tone.Snow, Tone.Sky, Tone.Azure, Tone.Navy),
        Dark = new(Tone.Blush, Tone.Orchid, Tone.Violet, Tone.Night),
        Void = new(Tone.Lilac, Tone.Violet, Tone.Night, Tone.Ink),
        Blood = new(Tone.Blush, Tone.Rose, Tone.Crimson, Tone.Wine),
        Leaf = new(Tone.Cream, Tone.Lime, Tone.Leaf, Tone.Forest),
        Poison = new(Tone.Lemon, Tone.Lime, Tone.Leaf.Mix(Tone.Teal, 0.4f), Tone.Violet),
        Water = new(Tone.Snow, Tone.Mint, Tone.Teal.Mix(Tone.Sky, 0.35f), Tone.Navy),
        Sun = new(Tone.Snow, Tone.Cream.Mix(Tone.Lemon, 0.6f), Tone.Gold, Tone.Amber.Mix(Tone.Wine, 0.55f)),
        Rose = new(Tone.Snow, Tone.Blush, Tone.Rose, Tone.Wine),
        Heal = new(Tone.Snow, Tone.Mint, Tone.Leaf, Tone.Forest),
        Moon = new(Tone.Snow, Tone.Lilac, Tone.Violet, Tone.Navy),
        Earth = new(Tone.Cream, Tone.Sand, Tone.Tan, Tone.Bark),
        Smoke = new(Tone.Snow, Tone.Silver, Tone.Steel, Tone.Night);

    /// <summary>A paler form for large areas behind a unit.</summary>
    public Ramp Soft => new(Core, Core.Mix(Light, 0.5f), Light, Main);
}
