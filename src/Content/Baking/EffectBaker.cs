using Content.Art.Effects;
using Engine;
using SkiaSharp;

namespace Content.Baking;

/// <summary>
/// Bakes battle effects. All layers on the same plane and spot become one strip of frames; the battle decides where the spots are.
/// Flashes over the whole view aren't drawn but stored as numbers.
/// </summary>
static class EffectBaker
{
    /// <summary>Bounds of all that effects draw, around their spot.</summary>
    static readonly SKRect Bounds = new(-520, -700, 760, 260);

    /// <summary>
    /// Upper limit of an effect's pixels, six megabytes in memory. Only effects that fill the view exceed
    /// it; they are baked with less detail, which nobody sees in so short a time.
    /// </summary>
    const int MaxPixels = 1_500_000;

    public static IEnumerable<BundleItem> Bake(EffectRecipe effect)
        => FigureBaker.Bake(effect.Name, Bounds, detail: 1, [.. Strips(effect).Select(strip => strip.Movie)], MaxPixels);

    /// <summary>Timelines of all effects. Battles read the moments of hits from them, also battles that aren't drawn.</summary>
    public static IEnumerable<BundleItem> Timelines
        => ArtFiles.Effects.Select(set => new BundleItem(set.Name, EffectData.BundleKind, Atlas.WriteTable(set.Effects.Select(DataOf))));

    public static EffectData DataOf(EffectRecipe effect) => new(effect.Name, (float)effect.Seconds)
    {
        Kinds = new()
        {
            ["skillRangeType"] = (int)effect.Aim,
            ["skillSubDamType"] = (int)effect.SubDam,
            ["buffType1"] = (int)effect.Buff1,
            ["buffType2"] = (int)effect.Buff2,
            ["subEfcType1"] = (int)effect.Status1,
            ["subEfcType2"] = (int)effect.Status2,
        },
        Cues = [.. effect.Cues],
        Sound = EffectSounds.SoundOf(effect.Name),
        MaxTargets = effect.MaxTargets,
        Lasts = effect.Lasting,
        Box = effect.Box.IsEmpty ? [] : [effect.Box.Left, effect.Box.Top, effect.Box.Right, effect.Box.Bottom],
        Fly = effect.Fly,
        Strips = [.. Strips(effect).Select(strip => strip.Data)],
        Flashes = [.. effect.Layers.OfType<Flash>().Select(flash => flash.Data)],
    };

    /// <summary>The strips of an effect: one for all layers on the same plane and spot, and another for those that loop.</summary>
    static IEnumerable<(EffectData.Strip Data, Movie Movie)> Strips(EffectRecipe effect)
    {
        var drawn = effect.Layers.Index().Where(layer => layer.Item is not Flash); // the index gives each layer random values of its own
        foreach (var layers in drawn.GroupBy(layer => (layer.Item.Plane, layer.Item.Spot, layer.Item.Loops)))
        {
            var (plane, spot, loops) = layers.Key;
            var name = $"{plane} {spot}{(loops ? " loop" : "")}";
            yield return (new(name, plane, spot), MovieOf(name, loops, [.. layers]));
        }
    }

    static Movie MovieOf(string name, bool loops, (int Index, Layer Item)[] layers)
    {
        // A layer that loops has no beginning: At only shifts it within its round, and adds no time.
        var seconds = layers.Max(layer => loops ? layer.Item.Duration : layer.Item.At + layer.Item.Duration);
        return new(name, (float)seconds, loops, (canvas, t) =>
        {
            foreach (var (index, layer) in layers)
                layer.DrawAt(canvas, t * seconds, index);
        })
        { FramesASecond = 20 };
    }
}
