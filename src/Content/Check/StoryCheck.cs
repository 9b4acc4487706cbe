using Engine;
using Game;

namespace Content.Check;

/// <summary>Finds stories that nobody can see, and scripts that would stand still or say more than their window holds.</summary>
static class StoryCheck
{
    /// <summary>More than fits into five lines.</summary>
    public const int MostLetters = 180;

    /// <summary>After these the game lets the story go on, so it must stand still.</summary>
    static readonly Dictionary<string, string> Waits = new()
    {
        ["SetInGameInput"] = "hold",
        ["HideVerticalWin"] = "hold",
        ["ShowVerticalWin"] = "page",
        ["ShowVerticalWinVoice"] = "page",
    };

    /// <param name="scripts">Names and texts.</param>
    /// <param name="wanted">The labels that the game begins with.</param>
    /// <param name="speakers">Everybody who may say something.</param>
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
        var jumps = stories.Values.SelectMany(story => story).Where(line => line.Name is "jump" or "PresetSkip").Select(line => line.Cell(2)).Where(label => label != "");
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
