namespace Game;

/// <summary>Which values and bonuses of a hero count in a mode.</summary>
/// <param name="Key">Text key of the mode's name.</param>
/// <param name="Dungeon">Whether bonuses for dungeons count: in daily ones and in the special dungeon.</param>
/// <param name="Arena">Whether the mode has the formulas of the arena.</param>
/// <param name="MaxLevel">Whether all heroes have the highest level that their stars allow.</param>
/// <param name="DamDec">
/// Whether the hero's own reduction of damage counts, in addition to that of bonuses. The fights of daily dungeons and of the boss challenge leave it out.
/// </param>
public sealed record StatView(
    string Key, bool Star = false, bool Rein = false, bool Level = false, bool Dungeon = false, bool Arena = false, bool MaxLevel = false,
    bool Relics = true, bool Abilities = true, bool Gear = true, bool DamDec = true)
{
    /// <summary>The modes, in the order of the constants <c>CharMgr.Stat...</c>.</summary>
    public static readonly StatView[] All =
    [
        new("all_basicstat", Relics: false, Abilities: false, Gear: false),
        new("all_epistage", Star: true, Rein: true, Level: true),
        new("all_bootydg", Star: true, Rein: true, Dungeon: true, DamDec: false),
        new("all_spdg", Star: true, Dungeon: true),
        new("all_pvp", Star: true, Rein: true, Arena: true, Relics: false, Gear: false),
        new("all_bosschal", Star: true, Rein: true, Level: true, MaxLevel: true, DamDec: false),
    ];

    /// <summary>Whether the mode shows the values of the table without any bonus.</summary>
    public bool IsBase => !Star; // all other modes count the stars

    public int StarsOf(sCharData character) => Star ? character.CurStar : character.BaseStar;
    public int ReinOf(sCharData character) => Rein ? character.ReinStep : 0;

    /// <summary>The level that counts in this mode. A hero whom the player doesn't have yet is shown with level 1.</summary>
    public int LevelOf(sCharData character) => !Level ? 1
        : MaxLevel ? DataMgr.constData.ar_CharMaxLevel[character.CurStar]
        : Math.Max(1, character.Level);
}
