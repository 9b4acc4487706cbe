/*
 * Supplies the tones with which effect layers paint light; drawing code picks them by role, as
 * when a wave fills its foam with Core and outlines it with Deep. The named ramps are built once
 * from the palette and shared by the layers that use them. Soft builds a new ramp at each read: it
 * moves the tones one place towards the bright end, so that the old Main becomes the edge and the
 * old Deep drops out.
 */
using Engine;
using SkiaSharp;

namespace Content.Art.Effects;

/// <summary>Four tones of a light, from its bright middle to its dark edge. The edge keeps it visible on snow and at night.</summary>
public sealed record Ramp(SKColor Core, SKColor Light, SKColor Main, SKColor Deep)
{
    /// <summary>
    /// The arguments go by position, from Core to Deep. Two swapped colours still compile, but put
    /// a dark tone in the middle of the light or a bright one at its edge.
    /// </summary>
    public static readonly Ramp
        Steel = new(Palette.Snow, Palette.Snow.Mix(Palette.Sky, 0.45f), Palette.Sky, Palette.Navy),
        Fire = new(Palette.Cream, Palette.Lemon, Palette.Amber.Mix(Palette.Coral, 0.5f), Palette.Crimson),
        Ember = new(Palette.Lemon, Palette.Amber, Palette.Crimson, Palette.Wine),
        Ice = new(Palette.Snow, Palette.Snow.Mix(Palette.Sky, 0.55f), Palette.Sky.Mix(Palette.Azure, 0.3f), Palette.Navy),
        Volt = new(Palette.Snow, Palette.Lemon, Palette.Gold, Palette.Violet),
        Storm = new(Palette.Snow, Palette.Sky, Palette.Azure, Palette.Navy),
        Dark = new(Palette.Blush, Palette.Orchid, Palette.Violet, Palette.Night),
        Void = new(Palette.Lilac, Palette.Violet, Palette.Night, Palette.Ink),
        Blood = new(Palette.Blush, Palette.Rose, Palette.Crimson, Palette.Wine),
        Leaf = new(Palette.Cream, Palette.Lime, Palette.Leaf, Palette.Forest),
        Poison = new(Palette.Lemon, Palette.Lime, Palette.Leaf.Mix(Palette.Teal, 0.4f), Palette.Violet),
        Water = new(Palette.Snow, Palette.Mint, Palette.Teal.Mix(Palette.Sky, 0.35f), Palette.Navy),
        Sun = new(Palette.Snow, Palette.Cream.Mix(Palette.Lemon, 0.6f), Palette.Gold, Palette.Amber.Mix(Palette.Wine, 0.55f)),
        Rose = new(Palette.Snow, Palette.Blush, Palette.Rose, Palette.Wine),
        Heal = new(Palette.Snow, Palette.Mint, Palette.Leaf, Palette.Forest),
        Moon = new(Palette.Snow, Palette.Lilac, Palette.Violet, Palette.Navy),
        Earth = new(Palette.Cream, Palette.Sand, Palette.Tan, Palette.Bark),
        Smoke = new(Palette.Snow, Palette.Silver, Palette.Steel, Palette.Night);

    /// <summary>A paler form for large areas behind a unit.</summary>
    public Ramp Soft => new(Core, Core.Mix(Light, 0.5f), Light, Main);
}
