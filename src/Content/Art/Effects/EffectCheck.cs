using Content.Baking;
using Content.Sound;
using Engine;
using Game;
using SkiaSharp;
using Plane = Engine.EffectPlane;
using Spot = Engine.EffectSpot;

namespace Content.Art.Effects;

/// <summary>Finds faults in the effects: missing cues and sounds, and pictures that players would dislike, such as one that hides the unit's face.</summary>
public static class EffectCheck
{
    public static IEnumerable<string> Faults()
    {
        EffectRecipe[] effects = [.. Skills.All, .. Marks.All];
        var missingSounds = EffectSounds.Sounds.Except(SoundBook.SoundEffectNames);
        var missingEffects = EffectSounds.EffectsWithSound.Except(effects.Select(effect => effect.Name));
        var silentSkills = Skills.All.Where(skill => EffectSounds.SoundOf(skill.Name) == null);
        return
        [
            .. EffectRules.Faults(Array.ConvertAll(Skills.All, EffectBaker.DataOf), Array.ConvertAll(Marks.All, EffectBaker.DataOf)),
            .. from effect in effects
               from fault in FaultsOfLook(effect)
               select $"{effect.Name}: {fault}",
            .. missingSounds.Select(sound => $"Effects use the sound \"{sound}\", which doesn't exist"),
            .. missingEffects.Select(name => $"{name}: has a sound, but no effect"),
            .. silentSkills.Select(skill => $"{skill.Name}: has no sound"),
        ];
    }

    static IEnumerable<string> FaultsOfLook(EffectRecipe effect)
    {
        if (effect.Seconds is < 0.6 or > 2.5)
            yield return $"lasts {effect.Seconds} s instead of 0.6 to 2.5 s";
        foreach (var layer in effect.Layers.Where(layer => !layer.Loops))
        {
            var excess = layer.At + layer.Duration - effect.Seconds;
            if (excess > 0.001)
                yield return $"{layer.GetType().Name} at {layer.At} is cut off by {excess:0.00} s";
        }
        if (effect.Lasting != effect.Layers.Any(layer => layer.Loops))
            yield return "a lasting mark needs looping pieces, others may have none";
        if (effect.Layers.Any(layer => layer.Spot == Spot.Each) && effect.MaxTargets == 0)
            yield return "has pieces for each target, but no number of targets (MaxTargets)";
        var hidden = HiddenSeconds(effect);
        if (hidden > 0.2)
            yield return $"hides its unit for {hidden:0.00} s";
    }

    /// <summary>The longest time in seconds for which an effect covers the unit it stands on.</summary>
    static double HiddenSeconds(EffectRecipe effect)
    {
        const double frame = 1 / 30.0;
        const float flight = 130; // usual distance from the caster to its target
        var (longest, hidden) = (0.0, 0.0);
        using var bitmap = new SKBitmap(60, 60);
        using var canvas = new SKCanvas(bitmap);
        var checkedHeight = Marks.All.Contains(effect) ? 62 : 22; // above the ground: a character's face, or the middle of a monster
        var groundY = effect.Lift; // the root is at 0, above the ground; y points down
        var checkedY = groundY - checkedHeight;
        canvas.Translate(30, 30 - checkedY); // moves the checked place to the middle of the picture
        for (var time = 0.0; time < effect.Seconds; time += frame)
        {
            canvas.Clear();
            // The target stands at x = 0. The root flies there from the caster on the left; pieces at End and Each are there from the beginning.
            var flownShare = effect.Fly?.Sample((float)time).Way ?? 1;
            var rootX = (flownShare - 1) * flight;
            foreach (var (i, layer) in effect.Layers.Index())
            {
                if (layer.Plane != Plane.Front || layer.Spot == Spot.Start)
                    continue;
                var x = layer.Spot == Spot.Root ? rootX : 0;
                canvas.At(x, 0, scale: 1, () => layer.DrawAt(canvas, time, i));
            }
            hidden = IsCovered(bitmap) ? hidden + frame : 0;
            longest = Math.Max(longest, hidden);
        }
        return longest;
    }

    /// <summary>Whether opaque pixels cover most of the middle of the picture.</summary>
    static bool IsCovered(SKBitmap bitmap)
    {
        SKRectI middle = new(12, 14, 48, 46);
        var covered = 0;
        for (var y = middle.Top; y < middle.Bottom; y++)
            for (var x = middle.Left; x < middle.Right; x++)
                if (bitmap.GetPixel(x, y).Alpha > 150)
                    covered++;
        return covered > middle.Width * middle.Height * 0.6;
    }
}
