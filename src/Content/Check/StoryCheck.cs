using Engine;
using Game;

namespace Content.Check;

/// <summary>Finds stories that nothing starts, and scripts that would get stuck or have lines too long for their window.</summary>
static class StoryCheck
{
    /// <summary>Upper limit of a text's length. Longer ones don't fit into the five lines of the window.</summary>
    public const int MostLetters = 180;

    /// <summary>Commands that need a waiting command behind them, and which one. The game continues the story by itself when they are done.</summary>
    static readonly Dictionary<string, string> Waits = new()
    {
        ["SetInGameInput"] = "hold",
        ["HideVerticalWin"] = "hold",
        ["ShowVerticalWin"] = "page",
        ["ShowVerticalWinVoice"] = "page",
    };

    /// <param name="scripts">Names and texts of the scripts.</param>
    /// <param name="wanted">Labels of the stories that the game starts.</param>
    /// <param name="speakers">Names of all who may speak.</param>
    public static IEnumerable<string> Faults(IEnumerable<(string Name, string Text)> scripts, IEnumerable<string> wanted, IReadOnlySet<string> speakers)
    {
        Dictionary<string, StoryLine[]> stories = [];
        List<string> faults = [];
        foreach (var (name, text) in scripts)
        {
            try
            {
                foreach (var (label, story) in Script.Read(name, text))
                    if (!stories.TryAdd(label, story))
                        faults.Add($"{name}, {label}: another script has this label too");
            }
            catch (InvalidDataException error) { faults.Add(error.Message); }
        }
        var jumps = stories.Values.SelectMany(story => story).Where(line => line.Name is "jump" or "PresetSkip")
            .Select(line => line.Cell(2)).Where(label => label != "");
        var all = wanted.Concat(jumps).ToHashSet();
        return
        [
            .. faults,
            .. all.Except(stories.Keys).Select(label => $"Stories: there is no story \"{label}\""),
            .. stories.Keys.Except(all).Select(label => $"Stories {label}: nothing begins this story"),
            .. stories.SelectMany(story => story.Value.Index()
                .SelectMany(line => FaultsOf(line.Item, story.Value.ElementAtOrDefault(line.Index + 1)).Select(fault => $"Stories {story.Key}: {fault}"))),
        ];

        IEnumerable<string> FaultsOf(StoryLine line, StoryLine? next)
        {
            if (line.Text.Length > MostLetters)
                yield return $"\"{line.Text[..20]}...\" is too long for its window";
            if (line.Name == "" && line.Cell(2) != "" && !speakers.Contains(line.Cell(2)))
                yield return $"nobody is called {line.Cell(2)}";
            if (line.Name == "" || char.IsLower(line.Name[0]))
                yield break;
            if (!AdvConnectMgr.CommandNames.Contains(line.Name))
                yield return $"the game knows no command {line.Name}";
            if (Waits.TryGetValue(line.Name, out var wait) && next?.Name != wait)
                yield return $"after {line.Name} the story must wait: @{wait}";
            if (line.Name == "SetInGameInput" && !AdvConnectMgr.StepNumbers.Contains(line.CellInt(2)))
                yield return $"the game can't point at step {line.CellInt(2)}";
        }
    }
}
