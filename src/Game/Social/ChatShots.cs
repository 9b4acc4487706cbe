/*
 * Defines screenshots of the chat in its various states, with invented players instead of a
 * server. Prepare puts a Sample behind Services.Chat and sets the player, the channel and the
 * block list; a shot then opens the chat and runs its action on ChatMgr. Sample answers by
 * queueing events, which reach the listener only when PassOnEvents runs. The channel's place in
 * ChatMgr.CHAT_CHANNEL decides whether it sends Scripts, Talk or nothing.
 */
using Engine;

namespace Game;

public abstract class ChatShots : IShots
{
    public static IEnumerable<Shot> All =>
    [
        Open("log", _ => { }),
        Open("scripts", chat => chat.BtnChannelChange(0)), // messages in many scripts
        Open("quiet", chat => chat.BtnChannelChange(15)), // no messages
        Open("off", chat => chat.BtnChatOnOff()),
        Open("lost", chat => ((IChatListener)chat).OnDisconnected()),
        Open("channels", chat => chat.BtnChannel()),
        Open("player", chat => ChatLogClick.Follow("""ClickChatP?{"UserId":"R","PlayerName":"Old Bridge Club","OperatorLevel":1077}""")),
        Open("settings", chat => chat.BtnChatSettings()),
        Open("settings-blocked", chat =>
        {
            // Talk has 15 lines by 7 names. DistinctBy keeps the first line of each, so a name is
            // blocked once: (141, "Rowan") gives the label "Lv.141 Rowan".
            foreach (var (level, name, _) in Talk.DistinctBy(line => line.Name))
                chat.Block(name, $"Lv.{level} {name}");
            // Comes after the blocking, so that the list is filled when the settings open.
            chat.BtnChatSettings();
        }),
    ];

    static Shot Open(string name, Action<ChatMgr> act) => ScreenShots.Shot("chat/" + name, before: 1, screen =>
    {
        screen.GoToQuest();
        screen.GoToChat();
        // GoToChat has to come first: the ! only asserts that there is a manager by now, and an
        // action that uses it would fail on null.
        act(ChatMgr.curMgr!);
    }, after: 2.5f); // enough time for a change of channel

    static readonly (int Level, string Name, string Text)[] Talk =
    [
        (141, "Rowan", "Stage 1,300 at last. Thank you all"), (96, "mir_07", "congratulations"), (128, "Aurelia", "Well done. How did you pass the foreman?"),
        (141, "Rowan", "Two healers and a lot of patience. Noctra did the rest"), (54, "Tikka", "Is it worth keeping star tickets for the feast?"),
        (133, "Hasso", "Yes. The last week always has a new face"), (128, "Aurelia", "And the tides bring more shards after dusk, I think"),
        (77, "Old Bridge Club", "we play at nine, two places are free"),
        (88, "Lampion", "Is the road to the harbour open again?"), (141, "Rowan", "Since this morning"),
        (54, "Tikka", "I am in"), (96, "mir_07", "me too, if the cats let me"), (141, "Rowan", "Bring the cats"),
        (133, "Hasso", "Somebody has to guard the lamps, though"), (128, "Aurelia", "The lamps are lit. Go on, all of you, and whoever is last puts out the stars"),
    ];

    /// <summary>
    /// Hard cases for the layout: text from right to left with a Latin name and digits inside, Thai
    /// without spaces, markup typed by a player, and one long word that can't be wrapped at a
    /// space.
    /// </summary>
    static readonly (int Level, string Name, string Text)[] Scripts =
    [
        (31, "نور", "مساء الخير من الميناء! وصلت اليوم إلى المرحلة 1,300 مع فريق Rowan بعد ثلاث محاولات (طويلة جدا)."), (12, "Noa", "שלום לכולם, מי ער?"),
        (54, "มะลิ", "สวัสดีตอนเย็นทุกคนวันนี้เปิดกล่องได้ฮีโร่ใหม่แล้วแต่ยังไม่มีเวลาเล่นเลยเพราะต้องไปทำงานแต่เช้า"),
        (77, "ゆうな", "こんばんは。今日の塔はとても長かったですね、でも最後の敵はなんとか倒せました!"), (80, "민준", "다들 좋은 저녁이에요! 오늘 상자를 열 개나 열었어요."),
        (65, "小雨", "晚上好,今天的灯笼真漂亮。首领时间不够怎么办?"), (20, "Оля", "Всем добрый вечер!"), (9, "Ngọc", "Chào buổi tối cả nhà!"),
        (128, "Aurelia", "[FF0000]red[-] [url=x]link[/url]"), (3, "Hm", "aaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaa"),
    ];

    /// <summary>Gives the sample player a chat with <see cref="Sample"/> players.</summary>
    internal static void Prepare()
    {
        DataMgr.diubf = "Aurelia"; // the player's code: the messages of this sender are his own
        Services.Chat = (listener, _) => new Sample(listener);
        Preferences.SetInt(Global.PREFS_ChatChannel, 1); // English, the channel of Talk
        Preferences.Delete(Global.PREFS_ChatBlock);
    }

    /// <summary>A chat in which sample players always write the same, and nobody answers.</summary>
    internal sealed class Sample(IChatListener listener) : IChat
    {
        readonly Queue<Action> events = [];
        string channel = "";

        public ChatState State { get; private set; }

        public void Connect(string application, string version, string user, string region)
        {
            State = ChatState.Connected;
            events.Enqueue(listener.OnConnected);
        }

        public void Disconnect() => State = ChatState.Disconnected;

        public void PassOnEvents()
        {
            // A handler may call Subscribe while this runs. The events that it adds are delivered
            // in the same call, as the loop ends only with an empty queue.
            while (events.TryDequeue(out var next))
                next();
        }

        public void Subscribe(params string[] channels)
        {
            // Only the first channel counts, so there must be at least one. A name that isn't in
            // CHAT_CHANNEL gives the index -1 and, like index 15, no messages.
            channel = channels[0];
            (int Level, string Name, string Text)[] talk = Array.IndexOf(ChatMgr.CHAT_CHANNEL, channel) switch
            {
                0 => Scripts,
                1 => Talk,
                _ => [],
            };
            events.Enqueue(() => listener.OnSubscribed(channels, [true]));
            // Runs after OnSubscribed, as the queue keeps its order. Both arrays come from the
            // same lines, so a sender and his message share an index.
            events.Enqueue(() => listener.OnMessages(channel, [.. talk.Select(line => line.Name)],
                [.. talk.Select(line => Json.Write(new ChatInfo { PlayerName = line.Name, Text = line.Text, OperatorLevel = line.Level }))]));
        }

        public void Unsubscribe(params string[] channels) => events.Enqueue(() => listener.OnUnsubscribed(channels));
        public void Publish(string channel, string text) { }
        /// <summary>
        /// True only for the channel subscribed last; Unsubscribe doesn't change that.
        /// </summary>
        public bool CanChat(string channel) => this.channel == channel;
    }
}
