using Engine;
using Game;

namespace Content.Check;

/// <summary>Finds stories that nothing starts, and scripts that would get stuck or have lines too long for their window.</summary>
static class StoryCheck
{
    /// <summary>Upper limit of a text's length. Longer ones don't fit into the five lines of the window.</summary>
    public const int MaxLetters = 180;

    /// <summary>
    /// Commands for which the script doesn't wait by itself, and the command that must follow each to make it wait: until the player has done the step or read
    /// the page, or until the page is hidden.
    /// </summary>
    static readonly Dictionary<string, string> WaitAfter = new()
    {
        ["SetInGameInput"] = "hold",
        ["HideVerticalWin"] = "hold",
        ["ShowVerticalWin"] = "page",
        ["ShowVerticalWinVoice"] = "page",
    };

    /// <summary>Number of the first cell behind the name of a command. The name counts as cell 1, see <see cref="StoryLine.Cell"/>.</summary>
    const int FirstCell = 2;

    /// <param name="scripts">Names and texts of the scripts.</param>
    /// <param name="startedByGame">Labels of the stories that the game starts.</param>
    /// <param name="speakers">Names of all who may speak.</param>
    public static IEnumerable<string> Faults(IEnumerable<(string Name, string Text)> scripts, IEnumerable<string> startedByGame, IReadOnlySet<string> speakers)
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
            .Select(line => line.Cell(FirstCell)).Where(label => label != "");
        var begun = startedByGame.Concat(jumps).ToHashSet();
        faults.AddRange(begun.Except(stories.Keys).Select(label => $"Stories: there is no story \"{label}\""));
        faults.AddRange(stories.Keys.Except(begun).Select(label => $"Stories {label}: nothing begins this story"));
        foreach (var (label, lines) in stories)
            for (var i = 0; i < lines.Length; i++)
                faults.AddRange(FaultsOf(lines[i], next: lines.ElementAtOrDefault(i + 1)).Select(fault => $"Stories {label}: {fault}"));
        return faults;

        IEnumerable<string> FaultsOf(StoryLine line, StoryLine? next)
        {
            if (line.Text.Length > MaxLetters)
                yield return $"\"{line.Text[..20]}...\" is too long for its window";
            if (line.Speaker != "" && !speakers.Contains(line.Speaker))
                yield return $"nobody is called {line.Speaker}";
            var isCommandOfGame = line.Name != "" && !char.IsLower(line.Name[0]); // those of the story player begin with a small letter
            if (!isCommandOfGame)
                yield break;
            if (!AdvConnectMgr.CommandNames.Contains(line.Name))
                yield return $"the game knows no command {line.Name}";
            if (WaitAfter.TryGetValue(line.Name, out var wait) && next?.Name != wait)
                yield return $"after {line.Name} the story must wait: @{wait}";
            if (line.Name == "SetInGameInput" && !AdvConnectMgr.StepNumbers.Contains(line.CellInt(FirstCell)))
                yield return $"the game can't point at step {line.CellInt(FirstCell)}";
        }
    }
}
