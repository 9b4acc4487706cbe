using Content.Art.Effects;
using Content.Tables;
using Content.Texts;
using Game;

namespace Content.Check;

/// <summary>Finds faults in texts, tables, stories and effects.</summary>
public static class ContentCheck
{
    /// <summary>Returns a line for each fault, with its place and how to correct it.</summary>
    public static IReadOnlyList<string> Faults()
        => [.. TextCheck.Faults(), .. TableCheck.Faults(GameTables.SystemData()), .. StoryFaults(), .. EffectCheck.Faults()];

    static IEnumerable<string> StoryFaults()
    {
        var tables = GameTables.SystemData();
        var texts = GameTexts.Of(GameTexts.English);
        // The scenes that the server sends, and the built-in ones, which the game uses if it gets none.
        var landScenes = tables.scenarioDatas!.Concat(JsonScenarioData.LocalScenarioDatas().SelectMany(scenes => scenes));
        string[] startedByGame =
        [
            "MainDownload", "CharacterTest", TimedModes.ArchiveOpening,
            .. Enumerable.Range(0, 6).Select(lesson => $"MG_PR_00{lesson}"),
            .. landScenes.Select(scene => scene.ScenarioName),
            .. TimedModes.ArchiveStages().SelectMany(room => new[] { room.PrevScenario, room.PostScenario }).Where(label => label != ""),
        ];
        var heroes = tables.charDatas!.Select(hero => texts[hero.Name]).ToHashSet();
        return [.. StoryCheck.Faults(StoryBook.Scripts, startedByGame, heroes), .. LongTranslations()];
    }

    static IEnumerable<string> LongTranslations() =>
        from language in GameTexts.Languages
        from line in StoryBook.Texts
        where GameTexts.Of(language).GetValueOrDefault(line.Key)?.Length > StoryCheck.MaxLetters
        select $"Texts/{language} {line.Key}: it is too long for its window";
}
