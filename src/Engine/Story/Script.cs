namespace Engine;

/// <summary>
/// Reads stories as authors write them:
/// <code>
/// # A comment.
/// == EP1-100                       a scenario; it ends where the next one begins
/// Mira: Good evening, {player_name}.
/// : The lanterns went out.         nobody speaks
///   All of them.                   one more line of the same text
/// $mira: $ep1_100_1                name and text by their keys
/// @PresetSkip MG_PR_001, 3         a command for the game: its name, then its cells
/// @ShowVerticalWin Line, 4: $ep1_100_2      a command with a text
/// </code>
/// Commands of the <see cref="StoryPlayer"/> itself begin with a small letter:
/// <code>
/// @wait 0.5        waits for seconds
/// @page            waits until the page that a command has shown is turned
/// @hold            waits until the game lets the story go on
/// @sound door      @voice mira_3
/// @window Name     the window for the next texts
/// @jump LABEL      @end
/// </code>
/// </summary>
public static class Script
{
    static readonly string[] EngineCommands = ["wait", "page", "hold", "sound", "voice", "window", "jump", "end"];

    /// <summary>Reads the scenarios of a text, by their labels.</summary>
    /// <exception cref="InvalidDataException">A line can't be understood.</exception>
    public static Dictionary<string, StoryLine[]> Read(string name, string text)
    {
        Dictionary<string, List<StoryLine>> stories = [];
        List<StoryLine>? story = null;
        var lineNumber = 0;
        foreach (var raw in text.EnumerateLines())
        {
            lineNumber++;
            var line = raw.Trim().ToString();
            if (line == "" || line[0] == '#')
                continue;
            if (line.StartsWith("==", StringComparison.Ordinal))
            {
                story = [];
                if (!stories.TryAdd(line[2..].Trim(), story))
                    throw Wrong("this label exists already");
            }
            else if (story == null)
                throw Wrong("a scenario begins with == and its label");
            else if (char.IsWhiteSpace(raw[0]))
            {
                var last = story.LastOrDefault();
                if (last == null || last.Text == "")
                    throw Wrong("there is no text to go on with");
                story[^1] = last with { Text = $"{last.Text}\n{line}" };
            }
            else
                story.Add(line[0] == '@' ? ReadCommand(line[1..]) : ReadText(line));
        }
        return stories.ToDictionary(pair => pair.Key, pair => pair.Value.ToArray());

        StoryLine ReadText(string line)
        {
            var parts = line.Split(':', 2, StringSplitOptions.TrimEntries);
            if (parts.Length < 2 || parts[1] == "")
                throw Wrong("who says it? Write \"Name: text\", or \": text\" for nobody");
            return new(Name: "", Cells: [parts[0]], Text: parts[1]);
        }

        StoryLine ReadCommand(string line)
        {
            var parts = line.Split(':', 2, StringSplitOptions.TrimEntries);
            var words = parts[0].Split(' ', 2, StringSplitOptions.TrimEntries);
            var command = words[0];
            var isForGame = command != "" && !char.IsLower(command[0]);
            if (!isForGame && !EngineCommands.Contains(command))
                throw Wrong($"there is no command \"{command}\"");
            var cells = words.Length > 1 ? words[1].Split(',', StringSplitOptions.TrimEntries) : [];
            return new(command, cells, parts.Length > 1 ? parts[1] : "");
        }

        InvalidDataException Wrong(string why) => new($"{name}, line {lineNumber}: {why}");
    }
}
