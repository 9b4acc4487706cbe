using System.Globalization;

namespace Engine;

/// <summary>One line of a script: a text that is said, or a command with its cells.</summary>
/// <param name="Name">Name of the command; "" for a text that is said.</param>
/// <param name="Cells">What follows the name of a command. For a text that is said, the speaker.</param>
public sealed record StoryLine(string Name, string[] Cells, string Text)
{
    /// <summary>Whether the script waits at this command. The game clears it to go on.</summary>
    public bool Waits { get; set; }

    /// <summary>Who says the text; "" for a narrator, and for commands.</summary>
    public string Speaker => Name == "" ? Cells.FirstOrDefault("") : "";

    /// <summary>A cell of a command as text. The first has the number 2, because the name counts as number 1.</summary>
    public string Cell(int number, string missing = "") => Cells.ElementAtOrDefault(number - 2) is { Length: > 0 } cell ? cell : missing;

    public int CellInt(int number, int missing = 0) =>
        int.TryParse(Cell(number), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : missing;

    public float CellFloat(int number, float missing = 0) =>
        float.TryParse(Cell(number), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : missing;
}
