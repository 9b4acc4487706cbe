/*
 * Checks which chat channel is chosen first for a language and region. For plain "zh" the region
 * decides, but a script such as "zh-Hant" outranks it, even with the region US. Unknown or empty
 * languages lead to English.
 */
namespace Game.Tests.Social;

public class ChatChannelTests
{
    [TestCase("en", "US", "english")]
    [TestCase("ro", "RO", "german", TestName = "A language without a channel shares that of another")]
    [TestCase("fi", "", "swedish")]
    [TestCase("zh", "HK", "chinese_traditional")]
    [TestCase("zh", "CN", "chinese_simplified")]
    [TestCase("zh-Hant", "US", "chinese_traditional", TestName = "macOS names the characters of Chinese")]
    [TestCase("zh-Hans", "CN", "chinese_simplified")]
    [TestCase("xx", "", "english")]
    [TestCase("", "", "english")]
    public void The_first_channel_speaks_the_desktops_language(string language, string region, string channel)
        => Assert.That(ChatMgr.CHAT_CHANNEL[ChatMgr.ChannelFor(language, region)], Is.EqualTo(channel));
}
