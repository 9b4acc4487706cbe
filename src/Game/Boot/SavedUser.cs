using Engine;

namespace Game;

/// <summary>Who signed in last on this device, and how.</summary>
static class SavedUser
{
    /// <summary>Ways to sign in; below 0 it isn't known.</summary>
    public const int Guest = 0;

    public static bool Is(string id) => Preferences.GetText(Global.PREFS_UIK) == id;

    /// <param name="way">Below 0 keeps what is known of the same user.</param>
    public static void Save(string id, int way)
    {
        var known = Preferences.GetInt(Global.PREFS_PLF, -1);
        if (known >= 0 && Is(id) && (way < 0 || way == known))
            return;
        Preferences.SetText(Global.PREFS_UIK, id);
        Preferences.SetInt(Global.PREFS_PLF, way);
        Preferences.Save();
    }

    /// <summary>The account is linked to a provider. The sign-in doesn't tell that at the title, as who began as a guest is still signed in as one.</summary>
    public static bool IsLinked
    {
        get => Preferences.GetInt(Global.PREFS_Linked) == 1;
        set => Preferences.SetInt(Global.PREFS_Linked, value ? 1 : 0);
    }

    /// <summary>The key under which the account is noted that the user wants to delete. It stays after a sign-out, as a guest can come back.</summary>
    static string Deleted => Global.PREFS_Deleted + Preferences.GetText(Global.PREFS_UIK);

    /// <summary>The server is asked to delete an account. Should its answers get lost, the next start sees by <see cref="HasLost"/> what has become of it.</summary>
    public static void Leave(string account)
    {
        Preferences.SetText(Deleted, account);
        Preferences.Save();
    }

    /// <summary>Whether that account was deleted: the server has begun another one for its user.</summary>
    /// <param name="account">The user's account on the server now; null when it didn't say.</param>
    public static bool HasLost(string? account) => account != null && Preferences.GetText(Deleted) is { Length: > 0 } left && left != account;

    /// <summary>Forgets the note, once the user's account on the server is known.</summary>
    public static void EndDoubt() => Preferences.Delete(Deleted);
}
