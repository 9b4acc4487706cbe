using Engine;

namespace Server;

/// <summary>
/// A key with which the player fetches an account from another device. The password is stored only as a hash that includes the key, because four characters
/// alone would be found at once.
/// </summary>
sealed class TransferKey
{
    /// <summary>The hash of the key.</summary>
    [Key] public string Sum = "";
    public string Password = "";
    public string User = "";
    /// <summary>The user who has fetched the account; empty before that.</summary>
    public string UsedBy = "";
    public int WrongTries;
    public DateTime Expires;
}

/// <summary>Moves accounts to other users.</summary>
partial class Store
{
    const int MaxTries = 10;

    /// <summary>Upper limit of a user's keys, far above what anybody notes down. Without it, a game that asks for keys without pause would fill the disk.</summary>
    const int MaxKeys = 100;

    /// <summary>
    /// Lifetime of a key, practically without end: players aren't told when a key expires, and a guest may have signed out relying on it. Wrong passwords end a
    /// key long before.
    /// </summary>
    static readonly TimeSpan KeyLife = TimeSpan.FromDays(3650);

    /// <summary>The device of an account that was moved away. No game has this name, so each finds that another device plays.</summary>
    const string Moved = "moved";

    /// <summary>Adds a key. The user keeps only his newest ones.</summary>
    public void AddKey(string user, string key, string password)
    {
        db.Run(SqlDatabase.UpsertOf(new TransferKey { Sum = HashOf(key), Password = HashOf(key + password), User = user, Expires = ReadTime() + KeyLife }));
        db.Run("delete from TransferKey where rowid in (select rowid from TransferKey where User = ? order by rowid desc limit -1 offset ?)", user, MaxKeys);
    }

    /// <summary>Finds a key. Null if it is unknown, has had too many wrong passwords, or if this one is wrong. Counts wrong passwords.</summary>
    public TransferKey? TryKey(string key, string password)
    {
        var row = db.Query<TransferKey>("select * from TransferKey where Sum = ? and Expires > ? and WrongTries < ?", HashOf(key), ReadTime(), MaxTries).FirstOrDefault();
        if (row == null || row.Password == HashOf(key + password))
            return row;
        db.Run("update TransferKey set WrongTries = WrongTries + 1 where Sum = ?", row.Sum);
        return null;
    }

    /// <summary>Gives the account of a key to the user, whose present one is deleted. False if the key's account no longer exists.</summary>
    public bool Move(TransferKey key, string user, string device)
    {
        if (LoadPlayer(key.User) == null)
            return false;
        DeleteAccount(user);
        // Otherwise the player's Google or Facebook identity would stay linked to his old user, and LinkTo would refuse to link it to the new one.
        Unlink(key.User);
        db.Run("update Account set User = ?, Device = ? where User = ?", user, device, key.User);
        db.Run("update Standing set User = ?, Id = Ranking || ' ' || ? where User = ?", user, user, key.User);
        db.Run("update TransferKey set UsedBy = ? where User = ?", user, key.User);
        // A game that still plays the account there gets an error because of this row.
        db.Insert(new Account { User = key.User, Device = Moved });
        return true;
    }
}
