using Engine;

namespace Game;

/// <summary>The user who signed in last on this device, and how.</summary>
static class SavedUser
{
    /// <summary>Ways to sign in, besides those of <see cref="MainMgr"/>.</summary>
    public const int Guest = 0, Unknown = -1;

    public static bool Is(string id) => Preferences.GetText(Global.PREFS_UIK) == id;

    /// <param name="way"><see cref="Unknown"/> keeps the stored way if the user is the same.</param>
    public static void Save(string id, int way)
    {
        var keepsWay = way == Unknown && Is(id);
        var newWay = keepsWay ? Preferences.GetInt(Global.PREFS_PLF, Unknown) : way;
        Preferences.SetText(Global.PREFS_UIK, id);
        Preferences.SetInt(Global.PREFS_PLF, newWay);
        Preferences.Save();
    }

    /// <summary>True when the account is linked to a provider. Stored here, as the sign-in service still reports a linked guest as a guest.</summary>
    public static bool IsLinked
    {
        get => Preferences.GetInt(Global.PREFS_Linked) == 1;
        set => Preferences.SetInt(Global.PREFS_Linked, value ? 1 : 0);
    }

    /// <summary>Preference with the account that the user wants to delete. It survives a sign-out, as a guest can come back.</summary>
    static string DeletionKey => Global.PREFS_Deleted + Preferences.GetText(Global.PREFS_UIK);

    /// <summary>Notes that the server is asked to delete an account. If the reply gets lost, <see cref="WasDeleted"/> tells later whether it did.</summary>
    public static void NoteDeletion(string account)
    {
        Preferences.SetText(DeletionKey, account);
        Preferences.Save();
    }

    /// <summary>True when the noted account was deleted: the server then has another one for its user.</summary>
    /// <param name="account">The user's present account on the server; null if the server didn't say.</param>
    public static bool WasDeleted(string? account)
        => account != null && Preferences.GetText(DeletionKey) is { Length: > 0 } noted && noted != account;

    /// <summary>Deletes the note, once the user's account on the server is known.</summary>
    public static void ClearDeletionNote() => Preferences.Delete(DeletionKey);
}
