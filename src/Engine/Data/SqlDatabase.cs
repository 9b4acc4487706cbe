using System.Text.RegularExpressions;
using Microsoft.Data.Sqlite;

namespace Engine;

/// <summary>An SQL statement with the values for its question marks, in their order.</summary>
public readonly record struct SqlStatement(string Text, params object?[] Values);

/// <summary>
/// An SQLite database in one file. Each change is on the disk when its call returns; after a crash it is there completely or not at all. Usable from any
/// thread. All failures are <see cref="DatabaseException"/>s.
/// </summary>
public sealed partial class SqlDatabase : IDisposable
{
    /// <summary>Seconds to wait for another program's lock before a call fails with <see cref="DatabaseFault.Locked"/>.</summary>
    const int LockTimeout = 2;

    /// <summary>In place of a path: a database in memory, which is gone when it closes.</summary>
    public const string Memory = ":memory:";

    readonly string path;
    readonly SqliteConnection connection;
    readonly JobQueue jobs = new();

    /// <summary>Opens the file, or creates it.</summary>
    /// <param name="path">The file, or <see cref="Memory"/>.</param>
    /// <param name="version">The program's version of the file. A file with a higher version is refused. 0 neither checks nor sets the version.</param>
    /// <param name="alone">Whether to lock other programs out while the file is open.</param>
    public SqlDatabase(string path, int version = 0, bool alone = false)
    {
        this.path = path;
        if (new FileInfo(path) is { Exists: true, IsReadOnly: true }) // SQLite opens such a file too, and only the first change fails
            throw new DatabaseException(DatabaseFault.ReadOnly, $"{Path.GetFileName(path)} is read-only");
        // With pooling the file would stay open after Dispose.
        connection = new(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = LockTimeout }.ToString());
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

    /// <summary>Finishes all queued work, then closes the file.</summary>
    public void Dispose()
    {
        World.Ended -= jobs.Finish;
        jobs.Finish();
        lock (connection)
            connection.Dispose();
    }

    /// <summary>Runs a statement and returns the number of rows that changed.</summary>
    public int Run(string sql, params object?[] values) => Use(() =>
    {
        using var command = Command(sql, values);
        try
        {
            return command.ExecuteNonQuery();
        }
        catch (SqliteException error) when (error.Message.Contains("duplicate column name") && sql.StartsWith("alter", StringComparison.OrdinalIgnoreCase))
        {
            return 0; // an upgrade that was cut off has added the column already
        }
    }, sql: sql);

    public int Run(SqlStatement statement) => Run(statement.Text, statement.Values);

    /// <summary>
    /// Runs the work in one transaction: when it throws, none of its changes are kept, not even new tables and columns. Within another transaction it becomes a
    /// part of that one.
    /// </summary>
    public void InTransaction(Action work)
    {
        if (IsInsideCall && IsTransactionOpen)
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
                Run("commit");
            }
            catch
            {
                // After some failures, such as a full disk, SQLite has rolled back by itself.
                if (IsTransactionOpen)
                    Run("rollback");
                throw;
            }
        });
    }

    /// <summary>Whether this thread is already inside a call, a transaction or background work of this database.</summary>
    bool IsInsideCall => Monitor.IsEntered(connection);

    /// <summary>Whether a transaction has begun: only then SQLite doesn't commit each statement by itself.</summary>
    bool IsTransactionOpen => SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0;

    /// <summary>Runs a query and returns a new record for each row. Fields without a column of their name keep the values that the class sets.</summary>
    public List<T> Query<T>(string sql, params object?[] values) where T : class, new() => Use(() =>
    {
        using var command = Command(sql, values);
        using var reader = command.ExecuteReader();
        var table = SqlTable.Of(typeof(T));
        var columns = Enumerable.Range(0, reader.FieldCount).Select(index => table.Column(reader.GetName(index))).ToArray();
        List<T> rows = [];
        while (reader.Read())
        {
            T row = new();
            for (var index = 0; index < columns.Length; index++)
                columns[index]?.Write(row, reader, index);
            rows.Add(row);
        }
        return rows;
    });

    public void Insert(object record)
    {
        var table = SqlTable.Of(record.GetType());
        Run(table.Insert, table.Values(record));
    }

    /// <summary>Adds all records, or none when one fails.</summary>
    public void InsertAll(IEnumerable<object> records) => InTransaction(() =>
    {
        foreach (var record in records)
            Insert(record);
    });

    /// <summary>A statement that updates the row with the record's key. It holds the record's present values, so it can be run later.</summary>
    public static SqlStatement UpdateOf(object record)
    {
        var table = SqlTable.Of(record.GetType());
        return new(table.Update, table.ValuesForUpdate(record));
    }

    /// <summary>Like <see cref="UpdateOf"/>, but inserts the row if it is missing.</summary>
    public static SqlStatement UpsertOf(object record)
    {
        var table = SqlTable.Of(record.GetType());
        return new(table.Upsert, table.Values(record));
    }

    /// <summary>Creates the table of a record class, or adds the columns that it lacks.</summary>
    public void CreateTable<T>() => InTransaction(() =>
    {
        var table = SqlTable.Of(typeof(T));
        var existing = Query<ColumnName>("select name as Name from pragma_table_info(?)", table.Name);
        if (existing.Count == 0)
        {
            Run(table.Create);
            return;
        }
        foreach (var column in table.Columns)
            if (!existing.Exists(known => known.Name == column.Name))
                Run($"alter table \"{table.Name}\" add column {column.Declaration(added: true)}");
    });

    /// <summary>
    /// Runs the work on another thread, after all work that was queued before. Every other call here waits for it. Records have to be turned into statements by
    /// <see cref="UpdateOf"/> first, otherwise the work writes what the game changes meanwhile.
    /// </summary>
    public void RunInBackground(Action work)
    {
        // Inside a transaction or other background work, this work runs at once and is a part of that.
        if (IsInsideCall)
            World.Guard(work); // logs an error, as the queue does with its jobs
        else
            jobs.Add(() =>
            {
                lock (connection)
                    work();
            });
    }

    void Open(int version, bool alone)
    {
        connection.Open();
        if (alone)
            Run("pragma locking_mode = exclusive"); // must come before the first read
        // A change goes into a log beside the file and needs one sync. A killed program loses nothing that was committed.
        Run("pragma journal_mode = wal");
        Run("pragma synchronous = full");
        var checkResult = Value("pragma quick_check(1)"); // ends at the first fault
        if (checkResult is not "ok")
            throw new DatabaseException(DatabaseFault.Damaged, $"{Path.GetFileName(path)} is damaged: {checkResult}");
        if (version == 0)
            return;
        var fileVersion = (long)Value("pragma user_version")!;
        if (fileVersion > version)
            throw new DatabaseException(DatabaseFault.Newer, $"{Path.GetFileName(path)} has version {fileVersion}; this program knows {version}");
        if (fileVersion < version)
            Run($"pragma user_version = {version}");
    }

    object? Value(string sql)
    {
        using var command = Command(sql, []);
        return command.ExecuteScalar();
    }

    SqliteCommand Command(string sql, object?[] values)
    {
        var command = connection.CreateCommand();
        // The library binds values only by name, so the question marks outside of quotes become ?1, ?2 and so on.
        var markCount = 0;
        command.CommandText = QuotedOrMark().Replace(sql, NumberMark);
        for (var i = 0; i < values.Length; i++)
            command.Parameters.Add(new($"?{i + 1}", SqlColumn.Stored(values[i])));
        return command;

        string NumberMark(Match match)
        {
            if (match.Value != "?")
                return match.Value;
            markCount++;
            return $"?{markCount}";
        }
    }

    [GeneratedRegex("""'[^']*'|"[^"]*"|\?""")]
    private static partial Regex QuotedOrMark();

    /// <summary>
    /// All calls use the connection through this method: it finishes queued work first and lets in one caller at a time. Calls from inside a job or a
    /// transaction don't wait for queued work, because that waits for them.
    /// </summary>
    /// <param name="sql">The statement, for the message of a failure.</param>
    T Use<T>(Func<T> work, string sql = "")
    {
        if (!IsInsideCall)
            jobs.Finish();
        lock (connection)
        {
            try { return work(); }
            catch (SqliteException error) { throw DatabaseException.From(error, path, sql); }
        }
    }

    void Use(Action work) => Use(() =>
    {
        work();
        return true;
    });

    sealed class ColumnName { public string Name = ""; }
}
