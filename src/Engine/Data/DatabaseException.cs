using Microsoft.Data.Sqlite;

namespace Engine;

public enum DatabaseFault
{
    /// <summary>The statement is wrong, or breaks a rule of its table.</summary>
    Statement,
    /// <summary>The file is no database, or broken inside.</summary>
    Damaged,
    /// <summary>Another program holds the file.</summary>
    Locked,
    /// <summary>The file or its folder can't be written.</summary>
    ReadOnly,
    /// <summary>A newer version of the program wrote the file.</summary>
    Newer,
    DiskFull,
}

public sealed class DatabaseException(DatabaseFault fault, string message, Exception? cause = null) : Exception(message, cause)
{
    public DatabaseFault Fault => fault;

    internal static DatabaseException From(SqliteException error, string path, string sql)
    {
        var fault = error.SqliteErrorCode switch
        {
            SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB => DatabaseFault.Damaged,
            _ when error.Message.Contains("unsupported file format") => DatabaseFault.Damaged, // SQLite also says so when the file's first bytes are damaged
            SQLitePCL.raw.SQLITE_BUSY or SQLitePCL.raw.SQLITE_LOCKED => DatabaseFault.Locked,
            SQLitePCL.raw.SQLITE_READONLY or SQLitePCL.raw.SQLITE_CANTOPEN or SQLitePCL.raw.SQLITE_PERM => DatabaseFault.ReadOnly,
            SQLitePCL.raw.SQLITE_FULL => DatabaseFault.DiskFull,
            _ when error.SqliteExtendedErrorCode == SQLitePCL.raw.SQLITE_IOERR_SHMSIZE => DatabaseFault.DiskFull, // the log's index can't grow
            // For SQLite a disk isn't full when only the user's quota is used up. Then a write fails or, on a network drive, the sync after it.
            _ when error.SqliteExtendedErrorCode is SQLitePCL.raw.SQLITE_IOERR_WRITE or SQLitePCL.raw.SQLITE_IOERR_FSYNC => DatabaseFault.DiskFull,
            _ => DatabaseFault.Statement,
        };
        return new(fault, $"{Path.GetFileName(path)}: {error.Message} {sql}", error);
    }
}
