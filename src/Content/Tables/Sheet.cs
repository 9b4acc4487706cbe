namespace Content.Tables;

/// <summary>
/// A table as people write it: a line of column names, then a row a line, with tabs between the cells. Lines with # in front are comments.
/// Editors cut blanks off the end of a line, so empty cells there may be missing.
/// </summary>
public sealed class Sheet
{
    public string Name { get; }
    public IReadOnlyList<string> Columns { get; } = [];
    public IReadOnlyList<Row> Rows { get; }

    /// <summary>A row and the line it stands on; it has a cell for every column.</summary>
    public sealed record Row(int Line, string[] Cells);

    public Sheet(string name, string text)
    {
        Name = name;
        List<Row> rows = [];
        var line = 0;
        foreach (var written in text.ReplaceLineEndings("\n").Split('\n'))
        {
            line++;
            if (written == "" || written[0] == '#')
                continue;
            var cells = written.Split('\t');
            if (Columns.Count == 0)
                Columns = cells;
            else if (cells.Length <= Columns.Count)
                rows.Add(new(line, [.. cells, .. Enumerable.Repeat("", Columns.Count - cells.Length)]));
            else
                throw new ContentException($"{name}, line {line}: {cells.Length} cells for {Columns.Count} columns");
        }
        Rows = rows;
    }

    /// <summary>Opens a sheet built into this assembly: "Texts/EN".</summary>
    public static Sheet Open(string name)
    {
        using var stream = typeof(Sheet).Assembly.GetManifestResourceStream(name + ".tsv") ?? throw new ContentException($"There is no sheet {name}");
        using StreamReader reader = new(stream);
        return new(name, reader.ReadToEnd());
    }

    /// <summary>All sheets whose name begins so.</summary>
    public static IEnumerable<string> Names(string start)
        => typeof(Sheet).Assembly.GetManifestResourceNames()
            .Where(name => name.StartsWith(start, StringComparison.Ordinal) && name.EndsWith(".tsv", StringComparison.Ordinal))
            .Select(name => name[..^4]);

    public static bool Exists(string name) => typeof(Sheet).Assembly.GetManifestResourceInfo(name + ".tsv") is not null;
}
