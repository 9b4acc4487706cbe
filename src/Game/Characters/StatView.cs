namespace Game;

/// <summary>Which values and bonuses of a hero count in a mode.</summary>
/// <param name="Key">Text key of the mode's name.</param>
/// <param name="CountsDungeonBonuses">Whether bonuses for dungeons count: in daily ones and in the special dungeon.</param>
/// <param name="IsArena">Whether the formulas of the arena apply.</param>
/// <param name="HasMaxLevels">Whether all heroes have the highest level that their stars allow.</param>
/// <param name="CountsOwnDamDec">
/// Whether the hero's own reduction of damage counts, in addition to that of bonuses. The fights of daily dungeons and of the boss challenge leave it out.
/// </param>
public sealed record StatView(
    string Key, bool CountsStars = false, bool CountsRein = false, bool CountsLevel = false, bool CountsDungeonBonuses = false,
    bool IsArena = false, bool HasMaxLevels = false, bool CountsRelics = true, bool CountsAbilities = true, bool CountsGear = true, bool CountsOwnDamDec = true)
{
    /// <summary>The modes, in the order of the constants <c>CharMgr.Stat...</c>.</summary>
    public static readonly StatView[] All =
    [
        new("all_basicstat", CountsRelics: false, CountsAbilities: false, CountsGear: false),
        new("all_epistage", CountsStars: true, CountsRein: true, CountsLevel: true),
        new("all_bootydg", CountsStars: true, CountsRein: true, CountsDungeonBonuses: true, CountsOwnDamDec: false),
        new("all_spdg", CountsStars: true, CountsDungeonBonuses: true),
        new("all_pvp", CountsStars: true, CountsRein: true, IsArena: true, CountsRelics: false, CountsGear: false),
        new("all_bosschal", CountsStars: true, CountsRein: true, CountsLevel: true, HasMaxLevels: true, CountsOwnDamDec: false),
    ];

    /// <summary>Whether the mode shows the values of the table without any bonus.</summary>
    public bool IsBase => !CountsStars; // all other modes count the stars

    public int StarsOf(sCharData character) => CountsStars ? character.CurStar : character.BaseStar;
    public int ReinOf(sCharData character) => CountsRein ? character.ReinStep : 0;

    /// <summary>The level that counts in this mode. A hero whom the player doesn't have yet is shown with level 1.</summary>
    public int LevelOf(sCharData character) => !CountsLevel ? 1
        : HasMaxLevels ? DataMgr.constData.ar_CharMaxLevel[character.CurStar]
        : Math.Max(1, character.Level);
}
