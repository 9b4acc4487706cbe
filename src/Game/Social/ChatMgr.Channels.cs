using Engine;

namespace Game;

/// <summary>The chat channels, one for each language, and the one that the player is in.</summary>
public partial class ChatMgr
{
    /// <summary>The number of a channel is its index here. It is stored on the device, so the order must stay.</summary>
    static readonly (string Identifier, string Name, string Speakers)[] Channels =
    [
        ("worldwide", "Worldwide", ""), ("english", "English", "en"), ("korean", "한국어", "ko"), ("japanese", "日本語", "ja"),
        ("russian", "Русский", "ru lt"), ("german", "Deutsch", "de ro"), ("french", "français", "fr"), ("chinese_traditional", "繁體中文", "zh-TW zh-HK zh-MO"),
        ("chinese_simplified", "简体中文", "zh"), ("indonesian", "Bahasa Indonesia", "id"), ("spanish", "Español", "es"), ("vietnamese", "tiếng Việt", "vi"),
        ("thai", "ภาษาไทย", "th"), ("portuguese", "português", "pt"), ("polish", "język polski", "pl"), ("swedish", "svenska", "sv fi"),
        ("hungarian", "Magyar nyelv", "hu"), ("italian", "Italiano", "it"), ("arabic", "الْعَرَبِيَّةُ", "ar"), ("dutch", "Nederlands", "nl"), ("turkish", "Türkçe", "tr"),
    ];

    public static readonly string[]
        CHAT_CHANNEL = [.. Channels.Select(channel => channel.Identifier)],
        CHAT_CHANNEL_NAME = [.. Channels.Select(channel => channel.Name)];

    const int English = 1;

    int iChannel = -1;

    /// <summary>The channel for a language. For "zh" the region decides, too, as some regions use traditional characters.</summary>
    internal static int ChannelFor(string language, string region)
    {
        var own = Array.FindIndex(Channels, channel => channel.Speakers.Split(' ').Contains($"{language}-{region}"));
        var any = Array.FindIndex(Channels, channel => language != "" && channel.Speakers.Split(' ').Contains(language));
        return own >= 0 ? own : any >= 0 ? any : English;
    }

    /// <summary>The channel that the player has chosen. At the first start it is that of the desktop's language.</summary>
    static int GetChannel()
    {
        var chosen = Preferences.GetInt(Global.PREFS_ChatChannel, -1);
        return chosen >= 0 && chosen < Channels.Length ? chosen : Choose(ChannelFor(Device.Locale.Language, Device.Locale.Region));
    }

    static int Choose(int channel)
    {
        Preferences.SetInt(Global.PREFS_ChatChannel, channel);
        Preferences.Save();
        return channel;
    }

    public void BtnChannel()
    {
        if (bLoading)
            return;
        Panel.ShowChannels(iChannel);
        Screen.CheckChatChannel();
    }

    public void BtnChannelChange(int index)
    {
        if (index == iChannel)
        {
            Screen.CloseChatChannel();
            return;
        }
        if (bLoading)
            return;
        var left = Identifier;
        iChannel = Choose(index);
        Panel.Channel = CHAT_CHANNEL_NAME[index];
        Screen.CloseChatChannel();
        if (chatClient!.State == ChatState.Disconnected)
        {
            ConnectChat(); // without a connection nothing confirms that the old channel was left
            return;
        }
        (bChangeChannel, bConnect) = (true, false);
        bReConnect = bReSubscribe = iRegion != Region;
        chatClient.Unsubscribe(left);
        SingleMgr.Instance.Later(CoverMgr.Take().Release, 2 * Clock.Scale);
    }
}
