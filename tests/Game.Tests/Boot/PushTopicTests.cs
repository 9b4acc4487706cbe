using Engine;

namespace Game.Tests.Boot;

public class PushTopicTests : IPush
{
    List<string> told = [];

    event Action<string>? IPush.TokenReceived { add { } remove { } }
    event Action<IReadOnlyList<(string Key, string Value)>>? IPush.MessageReceived { add { } remove { } }
    void IPush.Start() { }
    void IPush.Subscribe(string topic) => told.Add("+" + topic);
    void IPush.Unsubscribe(string topic) => told.Add("-" + topic);

    [TearDown]
    public void GiveBack() => (Services.Push, Global.iLanguage) = (new ServerPush(""), 0);

    [TestCase(-1, -1, "+all +notilive +android +lang_de", TestName = "A new installation")]
    [TestCase(1, 1, "+all -notitest +notilive +android -lang_ko +lang_de", TestName = "An installation with the test topic and another language")]
    [TestCase(2, 4, "+all +android", TestName = "A start without changes")]
    [TestCase(2, 12, "+all +android +lang_de", TestName = "A language that no longer exists")]
    public void Renew_subscribes_only_to_the_current_topics(int notes, int language, string expected)
    {
        told = [];
        Preferences.Open(null);
        if (notes > 0)
            Preferences.SetInt(Global.PREFS_TopicNoti, notes);
        if (language > 0)
            Preferences.SetInt(Global.PREFS_TopicLang, language);
        (Services.Push, Global.iLanguage) = (this, 4);
        PushTopics.Renew();
        Assert.That(string.Join(' ', told), Is.EqualTo(expected));
        Assert.That((Preferences.GetText(Global.PREFS_TopicAll), Preferences.GetInt(Global.PREFS_TopicNoti), Preferences.GetInt(Global.PREFS_TopicLang)), Is.EqualTo(("android", 2, 4)));
    }
}
