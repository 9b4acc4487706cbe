using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using Microsoft.Data.Sqlite;

namespace Engine;

/// <summary>Maps a record class to its table: the class gives the table's name, its fields the columns.</summary>
sealed class SqlTable
{
    static readonly ConcurrentDictionary<Type, SqlTable> Known = [];

    readonly Dictionary<string, SqlColumn> byName;
    readonly string? update, upsert;

    SqlTable(Type type)
    {
        Name = type.Name;
        Columns = [.. Fields.Of(type).Select(field => new SqlColumn(field))];
        byName = Columns.ToDictionary(column => column.Name);
        Create = $"create table \"{Name}\" (\n{string.Join(",\n", Columns.Select(column => column.Declaration()))})";
        Insert = $"insert into \"{Name}\" ({JoinColumns(Columns, "\"{0}\"")}) values ({JoinColumns(Columns, "?")})";
        var key = Array.Find(Columns, column => column.IsKey);
        if (key == null)
            return;
        update = $"update \"{Name}\" set {JoinColumns(Others, "\"{0}\" = ?")} where \"{key.Name}\" = ?";
        upsert = $"{Insert} on conflict (\"{key.Name}\") do update set {JoinColumns(Others, "\"{0}\" = excluded.\"{0}\"")}";
    }

    public string Name { get; }
    public SqlColumn[] Columns { get; }
    public string Create { get; }
    public string Insert { get; }

    /// <summary>Takes the values of <see cref="ValuesForUpdate"/>.</summary>
    public string Update => update ?? throw NoKey;

    /// <summary>Takes the values of <see cref="Values"/>.</summary>
    public string Upsert => upsert ?? throw NoKey;

    InvalidOperationException NoKey => new($"{Name} has no field with [Key]");

    IEnumerable<SqlColumn> Others => Columns.Where(column => !column.IsKey);

    public static SqlTable Of(Type type) => Known.GetOrAdd(type, type => new(type));

    public SqlColumn? Column(string name) => byName.GetValueOrDefault(name);

    public object?[] Values(object record) => [.. Columns.Select(column => column.Read(record))];

    public object?[] ValuesForUpdate(object record)
        => [.. Others.Concat(Columns.Where(column => column.IsKey)).Select(column => column.Read(record))];

    static string JoinColumns(IEnumerable<SqlColumn> columns, string format)
        => string.Join(", ", columns.Select(column => string.Format(format, column.Name)));
}

/// <summary>A field of a record and the column that holds it.</summary>
sealed class SqlColumn(FieldInfo source)
{
    const string DateForm = "yyyy-MM-dd HH:mm:ss";

    /// <summary>The column for each type of field: its declared type, the value that fills old rows when a required one is added, and how it is read.</summary>
    static readonly Dictionary<Type, (string Declared, string Neutral, Func<SqliteDataReader, int, object> Read)> Kinds = new()
    {
        [typeof(int)] = ("integer", "0", (reader, index) => (int)reader.GetInt64(index)),
        [typeof(bool)] = ("integer", "0", (reader, index) => reader.GetInt64(index) == 1),
        [typeof(long)] = ("bigint", "0", (reader, index) => reader.GetInt64(index)),
        // The format of the save file asks for this type. SQLite accepts longer texts too.
        [typeof(string)] = ("varchar(140)", "''", (reader, index) => reader.GetString(index)),
        [typeof(DateTime)] = ("datetime", "'0001-01-01 00:00:00'", (reader, index) => ReadDate(reader.GetString(index))),
    };

    readonly (string Declared, string Neutral, Func<SqliteDataReader, int, object> Read) kind = Kinds.TryGetValue(source.FieldType, out var found)
        ? found
        : throw new NotSupportedException($"{source.DeclaringType!.Name}.{source.Name}: no column holds a {source.FieldType.Name}");
    readonly bool required = source.IsDefined(typeof(RequiredAttribute));
    readonly string? defaultValue = source.GetCustomAttribute<DefaultAttribute>()?.Value.ToString(CultureInfo.InvariantCulture);

    public string Name => source.Name;
    public bool IsKey { get; } = source.IsDefined(typeof(KeyAttribute));

    /// <summary>The column's declaration in "create table" or, if <paramref name="added"/>, in "add column", where old rows need a value for it.</summary>
    public string Declaration(bool added = false)
    {
        var valueForOldRows = added && required ? kind.Neutral : null;
        var value = defaultValue ?? valueForOldRows;
        var text = $"\"{Name}\" {kind.Declared} ";
        if (IsKey)
            text += "primary key ";
        if (IsKey || required)
            text += "not null ";
        if (value != null)
            text += $"default {value} ";
        return text;
    }

    public object? Read(object record) => source.GetValue(record);

    public void Write(object record, SqliteDataReader reader, int index)
    {
        if (!reader.IsDBNull(index))
            source.SetValue(record, kind.Read(reader, index));
    }

    /// <summary>Converts a value to the form that the file holds. The library itself would write dates with fractions of a second.</summary>
    public static object Stored(object? value) => value switch
    {
        null => DBNull.Value,
        bool yes => yes ? 1 : 0,
        DateTime time => time.ToString(DateForm, CultureInfo.InvariantCulture),
        _ => value,
    };

    static DateTime ReadDate(string text)
    {
        if (DateTime.TryParseExact(text, DateForm, CultureInfo.InvariantCulture, default, out var time))
            return time;
        Log.Warning($"The database holds \"{text}\" in place of a date");
        return default;
    }
}
