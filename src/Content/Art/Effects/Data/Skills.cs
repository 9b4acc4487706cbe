using SkiaSharp;

namespace Content.Art.Effects;

/// <summary>The effects of all skills, of characters and of the player. Several skills may share one: <see cref="Game.SkillUse.Pool"/> names it.</summary>
public static partial class Skills
{
    public static readonly EffectRecipe[] All = [.. Blades, .. Shots, .. Skies, .. Elements, .. Signs, .. Wonders, .. Player];

    // Boxes of Range aims, around the root and in front of it. They are as deep as the field.
    static SKRect Around(float halfWidth) => new(-halfWidth, -110, halfWidth, 110);
    static SKRect Ahead(float reach) => new(0, -110, reach, 110);
}
