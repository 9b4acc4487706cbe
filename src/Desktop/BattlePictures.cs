/*
 * Begins a seeded battle, puts a land's two background pictures behind it and steps the world
 * until the clock reaches a given second, so that the shot shows a fight under way.
 */
using Content.Baking;
using Engine;
using Game;

namespace Desktop;

/// <summary>Battles for the gallery, as the player sees them.</summary>
static class BattlePictures
{
    /// <summary>
    /// Names must differ across both lists, since a duplicate throws here.
    /// </summary>
    static readonly Dictionary<string, ArtFile> Files = ArtFiles.BuiltIn.Concat(ArtFiles.Bundles).ToDictionary(file => file.Name);
    static readonly BattleArt Art = new(name => Files.TryGetValue(name, out var file) ? new(Bundle.Pack(file.Draw())) : null);

    public static IEnumerable<Shot> All =>
    [
        Shot("stage", 1, BattleMode.Stage, "glow_desert", 12),
    ];

    static Shot Shot(string name, int seed, BattleMode mode, string land, float second)
        => new("battle/" + name, () => View(seed, mode, land, second), 720, 548);

    /// <summary>A battle that has run for a while.</summary>
    public static BattleView View(int seed, BattleMode mode, string land, float second)
    {
        var fight = Fight.Begin(seed, mode, Art);
        // For "glow_desert" this packs the file "bg/glow_desert", from which the back layer takes
        // "glow_desert01" and the front one "glow_desert".
        var ground = new Bundle(Bundle.Pack(Files["bg/" + land].Draw()));
        fight.Battle.Field.sprBGBack.Image = Image.Read(ground, land + "01");
        fight.Battle.Field.sprBG.Image = Image.Read(ground, land);
        // Single frames end the run at the first one that reaches the second.
        while (Clock.Time < second)
            World.RunFrames(1);
        return fight.View;
    }
}
