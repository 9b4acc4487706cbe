using Engine;

namespace Server;

/// <summary>
/// A key under which an account waits for its player on another device. Key and password are kept only as one sum: four characters alone
/// would be found out in a moment.
/// </summary>
sealed class TransferKey
{
    [Key] public string Sum = "";
    public string Password = "";
    public string User = "";
    public string UsedBy = "";
    public int WrongTries;
    public DateTime Expires;
}

/// <summary>Accounts that change their user.</summary>
partial class Store
{
    const int MostTries = 10;

    /// <summary>Nobody is told of an end, and a guest may have signed out with it. Guesses wear a key out long before.</summary>
    static readonly TimeSpan KeyLife = TimeSpan.FromDays(3650);

    /// <summary>The device of an account that was taken away; no game says so.</summary>
    const string Moved = "moved";

    public void AddKey(string user, string key, string password)
        => db.Run(SqlDatabase.UpsertOf(new TransferKey { Sum = SumOf(key), Password = SumOf(key + password), User = user, Expires = Now + KeyLife }));

    /// <summary>The key, unless it is unknown, worn out by guesses or the password is wrong.</summary>
    public TransferKey? KeyOf(string key, string password)
    {
        var row = db.Query<TransferKey>("select * from TransferKey where Sum = ? and Expires > ? and WrongTries < ?", SumOf(key), Now, MostTries).FirstOrDefault();
        if (row == null || row.Password == SumOf(key + password))
            return row;
        db.Run("update TransferKey set WrongTries = WrongTries + 1 where Sum = ?", row.Sum);
        return null;
    }

    /// <summary>The account that belongs to the key becomes the user's; what the user had is gone. False when it belongs to nobody any more.</summary>
    public bool Move(TransferKey key, string user, string device)
    {
        if (PlayerOf(key.User) == null)
            return false;
        Delete(user);
        Unlink(key.User); // or the player could never link the account that he plays on with
        db.Run("update Account set User = ?, Device = ? where User = ?", user, device, key.User);
        db.Run("update Standing set User = ?, Id = Ranking || ' ' || ? where User = ?", user, user, key.User);
        db.Run("update TransferKey set UsedBy = ? where User = ?", user, key.User);
        // Whoever still plays there hears it.
        db.Insert(new Account { User = key.User, Device = Moved });
        return true;
    }
}
