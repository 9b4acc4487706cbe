namespace Content.Tables;

/// <summary>
/// A table as authors write it: a line of column names, then a line for each row, with tabs between the cells. Lines that begin with # are
/// comments. Editors may strip tabs at the end of a line, so the last cells can be missing if they are empty.
/// </summary>
public sealed class Sheet
{
    public string Name { get; }
    public IReadOnlyList<string> Columns { get; } = [];
    public IReadOnlyList<Row> Rows { get; }

    /// <summary>A row with a cell for every column, and the number of its line.</summary>
    public sealed record Row(int Line, string[] Cells);

    public Sheet(string name, string text)
    {
        Name = name;
        List<Row> rows = [];
        var lineNumber = 0;
        foreach (var line in text.ReplaceLineEndings("\n").Split('\n'))
        {
            lineNumber++;
            if (line == "" || line[0] == '#')
                continue;
            var cells = line.Split('\t');
            if (Columns.Count == 0)
                Columns = cells;
            else if (cells.Length <= Columns.Count)
                rows.Add(new(lineNumber, [.. cells, .. Enumerable.Repeat("", Columns.Count - cells.Length)]));
            else
                throw new ContentException($"{name}, line {lineNumber}: {cells.Length} cells for {Columns.Count} columns");
        }
        Rows = rows;
    }

    /// <summary>Opens a sheet built into this assembly, such as "Texts/EN".</summary>
    public static Sheet Open(string name)
    {
        using var stream = typeof(Sheet).Assembly.GetManifestResourceStream(name + ".tsv") ?? throw new ContentException($"There is no sheet {name}");
        using StreamReader reader = new(stream);
        return new(name, reader.ReadToEnd());
    }

    public static IEnumerable<string> Names(string start)
        => typeof(Sheet).Assembly.GetManifestResourceNames()
            .Where(name => name.StartsWith(start, StringComparison.Ordinal) && name.EndsWith(".tsv", StringComparison.Ordinal))
            .Select(name => name[..^".tsv".Length]);

    public static bool Exists(string name) => typeof(Sheet).Assembly.GetManifestResourceInfo(name + ".tsv") is not null;
}
