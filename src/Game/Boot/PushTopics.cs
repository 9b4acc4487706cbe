using Engine;

namespace Game;

/// <summary>
/// What this installation hears of the server's messages. The preferences tell what it has subscribed to, so that each change is made once.
/// </summary>
static class PushTopics
{
    /// <summary>Notes for everybody; earlier programs could hear those of a test instead.</summary>
    const int Test = 1, Live = 2;

    const string MDT_NotiTest = "notitest";

    /// <summary>Whenever the installation gets a name.</summary>
    public static void Renew()
    {
        var (all, notes) = (Preferences.GetInt(Global.PREFS_TopicAll), Preferences.GetInt(Global.PREFS_TopicNoti, -1));
        if (all == 0)
        {
            Services.Push.Subscribe(Global.MDT_ALL);
            Preferences.SetInt(Global.PREFS_TopicAll, 1);
        }
        if (notes != Live)
        {
            if (notes == Test)
                Services.Push.Unsubscribe(MDT_NotiTest);
            Services.Push.Subscribe(Global.MDT_Noti);
            Preferences.SetInt(Global.PREFS_TopicNoti, Live);
        }
        // The number above and this text share a key, so both topics are asked for each time: the service knows them already.
        if (Preferences.GetText(Global.PREFS_TopicOSType) is var system && system != Global.MDT_OSType)
        {
            if (system != "")
                Services.Push.Unsubscribe(system);
            Services.Push.Subscribe(Global.MDT_OSType);
            Preferences.SetText(Global.PREFS_TopicOSType, Global.MDT_OSType);
        }
        Preferences.Save();
        MoveLanguage();
    }

    /// <summary>Subscribes to the notes in the game's language, and no longer to those in the old one.</summary>
    public static void MoveLanguage()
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
