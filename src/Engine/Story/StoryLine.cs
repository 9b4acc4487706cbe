using System.Globalization;

namespace Engine;

/// <summary>One line of a script: something said, or a command with its cells.</summary>
/// <param name="Name">Of the command; "" for something said, whose first cell is the speaker.</param>
public sealed record StoryLine(string Name, string[] Cells, string Text)
{
    /// <summary>Whether the script stands still at this command; whoever carries it out may say so.</summary>
    public bool Waits { get; set; }

    /// <summary>A cell as text. They are counted from 2, after the name.</summary>
    public string Cell(int number, string missing = "") =>
        number - 2 is >= 0 and var at && at < Cells.Length && Cells[at] != "" ? Cells[at] : missing;

    public int CellInt(int number, int missing = 0) =>
        int.TryParse(Cell(number), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : missing;

    public float CellFloat(int number, float missing = 0) =>
        float.TryParse(Cell(number), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : missing;
}
