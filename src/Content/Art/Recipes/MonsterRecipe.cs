using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>What a monster wears. <see cref="Pot"/>, <see cref="Cloth"/> and <see cref="Hat"/> are drawn for the dragon alone.</summary>
public enum Crest { None, Horns, Leaf, Crown, Spikes, Crystals, Flower, Pot, Cloth, Hat }
public enum Rank { Normal, Middle, Boss, LastBoss }

/// <summary>How a monster moves. Every gait has its own clips.</summary>
public enum Gait { Hop, Fly, Crawl, Trot, Stomp }

/// <summary>A kind of monster: its gait, its drawing, and how far its limbs beat while it flies.</summary>
public sealed record Species(string Name, Gait Gait, Action<MonsterKit> Draw, float Beat = 0);

/// <summary>The complete data of a monster's look: a species, three colours, a crest and a rank.</summary>
public sealed record MonsterRecipe(string Id, Species Species)
{
    public SKColor Skin { get; init; } = Palette.Teal;
    public SKColor Belly { get; init; } = Palette.Cream;
    public SKColor Accent { get; init; } = Palette.Lemon;
    /// <summary>The colour round the eyes, when it is not <see cref="Skin"/>.</summary>
    public SKColor? Mask { get; init; }
    public Crest Crest { get; init; }
    public Rank Rank { get; init; }

    public float Scale => Rank switch { Rank.Middle => 1.4f, Rank.Boss => 2.2f, Rank.LastBoss => 2.8f, _ => 1 };
}
