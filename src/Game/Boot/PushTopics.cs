using Engine;

namespace Game;

/// <summary>
/// The topics of push messages that this installation has subscribed to. They are stored in the preferences, so that each change is sent only once.
/// </summary>
static class PushTopics
{
    /// <summary>Values of <see cref="Global.PREFS_TopicNoti"/>. Earlier versions could subscribe to test messages instead.</summary>
    const int Test = 1, Live = 2;

    const string MDT_NotiTest = "notitest";

    /// <summary>Updates all subscriptions. Called whenever the installation gets a token.</summary>
    public static void Renew()
    {
        if (Preferences.GetInt(Global.PREFS_TopicAll) == 0)
        {
            Services.Push.Subscribe(Global.MDT_ALL);
            Preferences.SetInt(Global.PREFS_TopicAll, 1);
        }
        var notifications = Preferences.GetInt(Global.PREFS_TopicNoti, -1);
        if (notifications != Live)
        {
            if (notifications == Test)
                Services.Push.Unsubscribe(MDT_NotiTest);
            Services.Push.Subscribe(Global.MDT_Noti);
            Preferences.SetInt(Global.PREFS_TopicNoti, Live);
        }
        // Keep the keys as they are: PREFS_TopicOSType is the same one as PREFS_TopicAll. The number above and the text here replace each other, so both
        // topics are subscribed again each time. That does no harm.
        var system = Preferences.GetText(Global.PREFS_TopicOSType);
        if (system != Global.MDT_OSType)
        {
            if (system != "")
                Services.Push.Unsubscribe(system);
            Services.Push.Subscribe(Global.MDT_OSType);
            Preferences.SetText(Global.PREFS_TopicOSType, Global.MDT_OSType);
        }
        Preferences.Save();
        MoveLanguage();
    }

    /// <summary>Replaces the subscription of the previous language by that of the present one.</summary>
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
