using Engine;

namespace Game;

/// <summary>Who signed in last on this device, how, and in which language the server's notes reach the device.</summary>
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

    /// <summary>Subscribes to the notes in the game's language, and no longer to those in the old one.</summary>
    public static void MoveTopic()
    {
        var old = Preferences.GetInt(Global.PREFS_TopicLang, -1);
        if (old == Global.iLanguage)
            return;
        if (old >= 0 && old < Global.arStrLangTopic.Length)
            Services.Push.Unsubscribe(Global.arStrLangTopic[old]);
        Services.Push.Subscribe(Global.arStrLangTopic[Global.iLanguage]);
        Preferences.SetInt(Global.PREFS_TopicLang, Global.iLanguage);
        Preferences.Save();
    }
}
