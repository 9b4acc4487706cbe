using SkiaSharp;

namespace Content.Art.Effects;

/// <summary>The effects of all skills, of characters and of the player. Several skills may share one: <see cref="Game.SkillUse.Pool"/> names it.</summary>
public static partial class Skills
{
    public static readonly EffectRecipe[] All = [.. Blades, .. Shots, .. Skies, .. Elements, .. Signs, .. Wonders, .. Player];

    /// <summary>Boxes of Range aims. They are as deep as the field.</summary>
    static SKRect Round(float half) => new(-half, -110, half, 110);
    static SKRect Ahead(float reach) => new(0, -110, reach, 110);
}
