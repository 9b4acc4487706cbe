using System.Text.RegularExpressions;
using Microsoft.Data.Sqlite;

namespace Engine;

/// <summary>A statement with the values for its question marks, in their order.</summary>
public readonly record struct SqlStatement(string Text, params object?[] Values);

/// <summary>
/// A database in one file. Every change is on disk when its call returns, and whole or absent after a crash. Usable from
/// any thread; all failures are <see cref="DatabaseException"/>s.
/// </summary>
public sealed partial class SqlDatabase : IDisposable
{
    /// <summary>Seconds to wait for another program before the file counts as locked.</summary>
    const int Patience = 2;

    /// <summary>In place of a path: all is gone at the end.</summary>
    public const string Memory = ":memory:";

    readonly string path;
    readonly SqliteConnection connection;
    readonly JobQueue jobs = new();

    /// <summary>Opens the file, or makes it.</summary>
    /// <param name="path">The file; <see cref="Memory"/> for none.</param>
    /// <param name="version">The program's form of the file; one that a program with a higher number has opened is refused. 0 asks and marks nothing.</param>
    /// <param name="alone">No other program can use the file meanwhile.</param>
    public SqlDatabase(string path, int version = 0, bool alone = false)
    {
        this.path = path;
        if (new FileInfo(path) is { Exists: true, IsReadOnly: true })
            throw new DatabaseException(DatabaseFault.ReadOnly, $"{Path.GetFileName(path)} is read-only");
        connection = new(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = Patience }.ToString());
        try
        {
            Use(() => Open(version, alone));
        }
        catch
        {
            connection.Dispose();
            throw;
        }
        World.Ended += jobs.Finish;
    }

    /// <summary>Waits until all is written.</summary>
    public void Dispose()
    {
        World.Ended -= jobs.Finish;
        jobs.Finish();
        lock (connection)
            connection.Dispose();
    }

    /// <summary>Gives the number of rows that changed.</summary>
    public int Run(string sql, params object?[] values) => Use(() =>
    {
        using var command = Command(sql, values);
        try
        {
            return command.ExecuteNonQuery();
        }
        catch (SqliteException error) when (error.Message.Contains("duplicate column name") && sql.StartsWith("alter", StringComparison.OrdinalIgnoreCase))
        {
            return 0; // an upgrade that was cut off has added it already
        }
    }, sql);

    public int Run(SqlStatement statement) => Run(statement.Text, statement.Values);

    /// <summary>All that the work does to this database counts, or, when it throws, nothing of it; changes of tables too.</summary>
    public void Together(Action work)
    {
        if (Monitor.IsEntered(connection) && SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0)
        {
            work();
            return;
        }
        Use(() =>
        {
            Run("begin immediate");
            try
            {
                work();
                return Run("commit");
            }
            catch
            {
                // Some failures, such as a full disk, have undone it already.
                if (SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0)
                    Run("rollback");
                throw;
            }
        });
    }

    /// <summary>A new record for each row. Fields without a column of their name stay as the class sets them.</summary>
    public List<T> Query<T>(string sql, params object?[] values) where T : class, new() => Use(() =>
    {
        using var command = Command(sql, values);
        using var reader = command.ExecuteReader();
        var table = SqlTable.Of(typeof(T));
        var columns = Enumerable.Range(0, reader.FieldCount).Select(at => table.Column(reader.GetName(at))).ToArray();
        List<T> rows = [];
        while (reader.Read())
        {
            T row = new();
            for (var at = 0; at < columns.Length; at++)
                columns[at]?.Write(row, reader, at);
            rows.Add(row);
        }
        return rows;
    });

    /// <summary>Adds the record to the table of its class.</summary>
    public void Insert(object record)
    {
        var table = SqlTable.Of(record.GetType());
        Run(table.Insert, table.Values(record));
    }

    /// <summary>Adds all records, or none when one fails.</summary>
    public void InsertAll(IEnumerable<object> records) => Together(() =>
    {
        foreach (var record in records)
            Insert(record);
    });

    /// <summary>Writes the record over the row with its key, with the values that it has now; to be run, also later.</summary>
    public static SqlStatement UpdateOf(object record)
    {
        var table = SqlTable.Of(record.GetType());
        return new(table.Update, table.ValuesForUpdate(record));
    }

    /// <summary>The same for a row that may not be there yet.</summary>
    public static SqlStatement UpsertOf(object record)
    {
        var table = SqlTable.Of(record.GetType());
        return new(table.Upsert, table.Values(record));
    }

    /// <summary>Makes the table of a record class, or adds the columns that it lacks.</summary>
    public void CreateTable<T>() => Together(() =>
    {
        var table = SqlTable.Of(typeof(T));
        var existing = Query<ColumnName>("select name as Name from pragma_table_info(?)", table.Name);
        if (existing.Count == 0)
            Run(table.Create);
        else
            foreach (var column in table.Columns.ExceptBy(existing.Select(column => column.Name), column => column.Name))
                Run($"alter table \"{table.Name}\" add column {column.Declaration(added: true)}");
    });

    /// <summary>
    /// Does the work beside the main thread, after all that was asked for before; every other call here waits for it.
    /// It gets values, not living records: take <see cref="UpdateOf"/> first, or it writes what the game changes meanwhile.
    /// </summary>
    public void Later(Action work)
    {
        // Inside a transaction the work runs at once and is a part of it.
        if (Monitor.IsEntered(connection))
            World.Guard(work);
        else
            jobs.Add(() =>
            {
                lock (connection)
                    work();
            });
    }

    int Open(int version, bool alone)
    {
        connection.Open();
        if (alone)
            Run("pragma locking_mode = exclusive"); // has to come before the first read
        // One sync for each change, beside the file; a killed program loses nothing that was written.
        Run("pragma journal_mode = wal");
        Run("pragma synchronous = full");
        if (Value("pragma quick_check(1)") is not "ok" and var damage)
            throw new DatabaseException(DatabaseFault.Damaged, $"{Path.GetFileName(path)} is damaged: {damage}");
        if (version == 0)
            return 0;
        var found = (long)Value("pragma user_version")!;
        if (found > version)
            throw new DatabaseException(DatabaseFault.Newer, $"{Path.GetFileName(path)} has version {found}; this program knows {version}");
        return found == version ? 0 : Run($"pragma user_version = {version}");
    }

    object? Value(string sql)
    {
        using var command = Command(sql, []);
        return command.ExecuteScalar();
    }

    SqliteCommand Command(string sql, object?[] values)
    {
        var command = connection.CreateCommand();
        // The library finds values only by name: ?1, ?2 and so on.
        var marks = 0;
        command.CommandText = QuotedOrMark().Replace(sql, match => match.Value == "?" ? $"?{++marks}" : match.Value);
        for (var i = 0; i < values.Length; i++)
            command.Parameters.Add(new($"?{i + 1}", SqlColumn.Stored(values[i])));
        return command;
    }

    [GeneratedRegex("""'[^']*'|"[^"]*"|\?""")]
    private static partial Regex QuotedOrMark();

    /// <summary>The only way to the connection: after the jobs, one at a time. Calls from inside a job or a transaction go straight through.</summary>
    T Use<T>(Func<T> work, string sql = "")
    {
        if (!Monitor.IsEntered(connection))
            jobs.Finish();
        lock (connection)
        {
            try { return work(); }
            catch (SqliteException error) { throw DatabaseException.From(error, path, sql); }
        }
    }

    sealed class ColumnName { public string Name = ""; }
}
