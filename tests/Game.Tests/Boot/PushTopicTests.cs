/*
 * Checks which push topics a renewal joins and leaves, given what an earlier start stored. The
 * fixture itself serves as the push service: it notes each call in order, so one string shows both
 * the changes and their sequence. Each case fills the preferences, installs the fixture, renews,
 * and then reads back the stored values.
 */
using Engine;

namespace Game.Tests.Boot;

public class PushTopicTests : IPush
{
    /// <summary>Changes of the subscriptions: + for a new one, - for one that ended.</summary>
    readonly List<string> changes = [];

    /// <summary>
    /// The interface demands these events, but no test here raises them, so handlers are discarded.
    /// </summary>
    event Action<string>? IPush.TokenReceived { add { } remove { } }
    event Action<IReadOnlyList<(string Key, string Value)>>? IPush.MessageReceived { add { } remove { } }
    void IPush.Start() { }
    void IPush.Subscribe(string topic) => changes.Add("+" + topic);
    void IPush.Unsubscribe(string topic) => changes.Add("-" + topic);

    [TearDown]
    public void Restore() => (Services.Push, Global.iLanguage) = (new ServerPush(""), 0);

    /// <summary>Values of the preferences: nothing is stored yet, test messages, real messages, and languages.</summary>
    const int Missing = -1, Test = 1, Live = 2, Korean = 1, German = 4, Unknown = 12;

    /// <summary>
    /// In the second case, stored 1 and 1 differ from the current 2 and 4, so each old topic is
    /// left just before its successor is joined. Language 12 has no topic to leave, hence a lone
    /// +lang_de.
    /// </summary>
    [TestCase(Missing, Missing, "+all +notilive +android +lang_de", TestName = "A new installation")]
    [TestCase(Test, Korean, "+all -notitest +notilive +android -lang_ko +lang_de", TestName = "An installation with the test topic and another language")]
    [TestCase(Live, German, "+all +android", TestName = "A start without changes")]
    [TestCase(Live, Unknown, "+all +android +lang_de", TestName = "A language that no longer exists")]
    public void Renew_subscribes_only_to_the_current_topics(int storedMessages, int storedLanguage, string expected)
    {
        // NUnit shares one fixture instance among the cases by default, so entries of the previous
        // case would remain.
        changes.Clear();
        Preferences.Open(null);
        // A missing value leaves the key absent instead of storing -1.
        if (storedMessages != Missing)
            Preferences.SetInt(Global.PREFS_TopicNoti, storedMessages);
        if (storedLanguage != Missing)
            Preferences.SetInt(Global.PREFS_TopicLang, storedLanguage);
        (Services.Push, Global.iLanguage) = (this, German);
        PushTopics.Renew();
        Assert.That(string.Join(' ', changes), Is.EqualTo(expected));
        Assert.That(Preferences.GetText(Global.PREFS_TopicAll), Is.EqualTo("android"));
        Assert.That(Preferences.GetInt(Global.PREFS_TopicNoti), Is.EqualTo(Live));
        Assert.That(Preferences.GetInt(Global.PREFS_TopicLang), Is.EqualTo(German));
    }
}
