using Engine;

namespace Game;

/// <summary>The chat channels, one for each language, and the one that the player is in.</summary>
public partial class ChatMgr
{
    /// <summary>
    /// The number of a channel is its index here. It is stored on the device, so the order must stay. <c>Locales</c> are the desktop's languages that lead to
    /// the channel at first; some languages share that of another.
    /// </summary>
    static readonly (string Identifier, string Name, string Locales)[] Channels =
    [
        ("worldwide", "Worldwide", ""), ("english", "English", "en"), ("korean", "한국어", "ko"), ("japanese", "日本語", "ja"),
        ("russian", "Русский", "ru lt"), ("german", "Deutsch", "de ro"), ("french", "français", "fr"), ("chinese_traditional", "繁體中文", "zh-Hant zh-TW zh-HK zh-MO"),
        ("chinese_simplified", "简体中文", "zh zh-Hans"), ("indonesian", "Bahasa Indonesia", "id"), ("spanish", "Español", "es"), ("vietnamese", "tiếng Việt", "vi"),
        ("thai", "ภาษาไทย", "th"), ("portuguese", "português", "pt"), ("polish", "język polski", "pl"), ("swedish", "svenska", "sv fi"),
        ("hungarian", "Magyar nyelv", "hu"), ("italian", "Italiano", "it"), ("arabic", "الْعَرَبِيَّةُ", "ar"), ("dutch", "Nederlands", "nl"), ("turkish", "Türkçe", "tr"),
    ];

    public static readonly string[]
        CHAT_CHANNEL = [.. Channels.Select(channel => channel.Identifier)],
        CHAT_CHANNEL_NAME = [.. Channels.Select(channel => channel.Name)];

    /// <summary>The channel for all other languages.</summary>
    const int English = 1;

    /// <summary>The channel that the player is in or wants to be in; -1 if the server offers no chat.</summary>
    int iChannel = -1;

    /// <summary>The channel for a language. For "zh" the region decides, too, as some regions use traditional characters.</summary>
    internal static int ChannelFor(string language, string region)
    {
        var ofRegion = Find($"{language}-{region}");
        if (ofRegion >= 0)
            return ofRegion;
        var ofLanguage = Find(language);
        return ofLanguage >= 0 ? ofLanguage : English;

        static int Find(string locale)
            => Array.FindIndex(Channels, channel => channel.Locales.Split(' ', StringSplitOptions.RemoveEmptyEntries).Contains(locale));
    }

    /// <summary>Reads the channel that the player has chosen. The first start chooses and saves that of the desktop's language.</summary>
    static int GetChannel()
    {
        var chosen = Preferences.GetInt(Global.PREFS_ChatChannel, -1);
        if (chosen >= 0 && chosen < Channels.Length)
            return chosen;
        var channel = ChannelFor(Device.Locale.Language, Device.Locale.Region);
        SaveChannel(channel);
        return channel;
    }

    static void SaveChannel(int channel)
    {
        Preferences.SetInt(Global.PREFS_ChatChannel, channel);
        Preferences.Save();
    }

    public void BtnChannel()
    {
        if (bLoading)
            return;
        Panel.ShowChannels(iChannel);
        Screen.CheckChatChannel(); // opens or closes the list
    }

    /// <summary>Leaves the present channel. <see cref="IChatListener.OnUnsubscribed"/> then enters the new one.</summary>
    public void BtnChannelChange(int index)
    {
        if (index == iChannel)
        {
            Screen.CloseChatChannel();
            return;
        }
        if (bLoading)
            return;
        var previousChannel = CurrentChannel;
        SaveChannel(index);
        iChannel = index;
        Panel.Channel = CHAT_CHANNEL_NAME[index];
        Screen.CloseChatChannel();
        if (chatClient!.State == ChatState.Disconnected)
        {
            ConnectChat(); // without a connection nothing confirms that the old channel was left
            return;
        }
        bChangeChannel = true;
        bConnect = false; // nothing can be sent until the new channel is entered
        bReConnect = bReSubscribe = false; // no attempt to enter the old channel is repeated any more
        chatClient.Unsubscribe(previousChannel);
        // Covers the screen for two seconds, so that the player can't choose yet another channel before the old one is left.
        // SingleMgr ends it, as this screen may close before.
        var cover = CoverMgr.TakeHold();
        SingleMgr.Instance.LaterInRealTime(cover.Release, delay: 2);
    }
}
