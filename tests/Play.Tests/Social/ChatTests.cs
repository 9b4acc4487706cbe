using System.Numerics;
using Engine;
using Game;

namespace Play.Tests.Social;

/// <summary>The chat as a player sees it, together with a second player who has his own connection.</summary>
partial class ChatTests : Playing
{
    /// <summary>Numbers of channels.</summary>
    const int English = 1, German = 5;

    /// <summary>The player's connection, so that a test can cut it.</summary>
    IChat connection = null!;

    /// <summary>Whether the server refuses each of the player's attempts to connect, which are counted.</summary>
    bool isRefused;
    int attempts;

    OtherPlayer ann = null!;

    /// <summary>The beginning of Ann's name, as guests are called player and a number.</summary>
    const string NameOfAnn = "player";

    [SetUp]
    public void EnterChat()
    {
        var makeChat = Services.Chat;
        isRefused = false;
        Services.Chat = (listener, token) => connection = makeChat(listener, () =>
        {
            attempts++;
            return isRefused ? "" : token();
        });
        Preferences.SetInt(Global.PREFS_ChatChannel, English);
        ChangePlayer(player => player.Play.ReinCount = 1);
        ann = new(newcomer.Server.Address);
        ann.Enter(English);
        Screen.GoToQuest();
        OpenChat();
    }

    [TearDown]
    public void LeaveOwnServer() => Global.HasOwnServer = false;

    void OpenChat()
    {
        UntilReceived(() => connection.CanChat(ChatMgr.CHAT_CHANNEL[Preferences.GetInt(Global.PREFS_ChatChannel)]));
        World.RunFrames(20); // the game asks its connection for news twice a second
        Screen.GoToChat();
        UntilReceived(() => Screen.goPanelChat.Active);
    }

    /// <summary>Waits for something that a message causes. Messages arrive in real time, not in that of the game.</summary>
    /// <param name="other">The other player, if he has to receive something.</param>
    static void UntilReceived(Func<bool> condition, OtherPlayer? other = null) => Until(condition, eachFrame: () =>
    {
        Thread.Sleep(1);
        other?.PassOnEvents();
    });

    static TextField Field => World.Root.Tree().OfType<TextField>().First(input => input.IsLive);

    void Write(string text)
    {
        Input.Tap(Field);
        Input.Type(text);
        World.RunFrames(1);
        PressEnter();
    }

    static void PressEnter()
    {
        Input.Key(Keys.Enter);
        Input.Key(Keys.Enter, down: false);
        World.RunFrames(1);
    }

    Label Log => Screen.ChatPanel.Tree().OfType<Label>().First(label => label.Components.OfType<ChatLogClick>().Any());

    void WaitForText(string text) => UntilReceived(() => Log.VisibleText.Contains(text));

    void TapName(string name)
    {
        var link = LinkWith(name) ?? throw new InvalidOperationException($"nothing to press for {name}");
        Input.Pointer(link.X, link.Y, Phase.Began);
        Input.Pointer(link.X, link.Y, Phase.Ended);
        World.RunFrames(12); // until the window about the player stands still
    }

    /// <summary>A point on the link in the log that contains this text; null if there is none.</summary>
    Vector3? LinkWith(string text)
    {
        World.RunFrames(12);
        var log = Log;
        for (var y = -log.Height / 2; y < log.Height / 2; y += 8)
            for (var x = -log.Width / 2; x < log.Width / 2; x += 8)
            {
                var point = log.ToWorld(new(x, y, 0));
                if (log.LinkAt(point)?.Contains(text) == true)
                    return point;
            }
        return null;
    }

    [Test]
    public void Messages_reach_the_other_players_and_theirs_arrive()
    {
        BanWordFilter.Instance.AddBanWord("grumblefish");
        Write("Hello [FF0000]you grumbleFish");
        Assert.That(Field.Text, Is.Empty);
        UntilReceived(() => ann.Received.Count > 0, ann);
        Assert.That(ann.Received, Is.EqualTo(new[] { "Hello ［FF0000］you ***********" }));
        WaitForText($"Lv.{Player.OperatorLevel} {Player.PlayerName} Hello");
        foreach (var text in new[] { "مساء الخير", "สวัสดีตอนเย็น", "こんばんは", "안녕하세요" })
        {
            ann.Send(text);
            WaitForText(text);
        }
        Screen.ClosePanelChat();
        ann.Send("still there?");
        UntilReceived(() => IsOverBattle(": still there?"));
    }

    [Test]
    public void A_message_stays_over_the_battle_for_six_seconds_at_any_speed()
    {
        Screen.ClosePanelChat();
        StopEarning(); // the campaign would set its own speed
        Clock.Scale = 3;
        ann.Send("hello");
        UntilReceived(() => IsOverBattle(": hello"));
        World.RunFrames(5 * World.FrameRate);
        Assert.That(IsOverBattle(": hello"));
        World.RunFrames(2 * World.FrameRate);
        Assert.That(IsOverBattle(": hello"), Is.False);
    }

    /// <summary>Whether the chat's line over the battle ends with this text, while the chat itself is closed.</summary>
    static bool IsOverBattle(string text) => Texts.Any(shown => shown.EndsWith(text));

    const string Failed = "Connection failed", Connecting = "Connecting...";

    /// <summary>Otherwise the player would think that nobody writes.</summary>
    [Test]
    public void A_lost_connection_is_shown_over_the_battle_until_the_chat_is_back()
    {
        Screen.ClosePanelChat();
        isRefused = true;
        connection.Disconnect();
        UntilReceived(() => IsOverBattle(Failed));
        World.RunFrames(60 * World.FrameRate);
        Click(Failed);
        Screen.ClosePanelChat();
        World.RunFrames(60 * World.FrameRate);
        Assert.That(IsOverBattle(Connecting));
        isRefused = false;
        UntilReceived(() => !IsOverBattle(Connecting));
        Assert.That(connection.CanChat("english"));
    }

    [Test]
    public void While_the_chat_is_off_a_lost_connection_is_shown_for_six_seconds()
    {
        Click("chat_on"); // the button shows the present state
        Screen.ClosePanelChat();
        isRefused = true;
        connection.Disconnect();
        UntilReceived(() => IsOverBattle(Failed));
        World.RunFrames(7 * World.FrameRate);
        Assert.That(IsOverBattle(Failed), Is.False);
        attempts = 0;
        ChatMgr.SCheckConnection(); // called when the program resumes
        UntilReceived(() => attempts == 4); // one every five seconds
        Assert.That(IsOverBattle(Connecting), Is.False);
    }

    [Test]
    public void On_ones_own_server_a_lost_connection_isnt_shown()
    {
        Global.HasOwnServer = true;
        Screen.ClosePanelChat();
        connection.Disconnect();
        UntilReceived(() => connection.State == ChatState.Disconnected);
        Assert.That(IsOverBattle(Failed), Is.False);
        Newcomer.PutAside(TimeSpan.FromSeconds(100), isPausedFirst: false); // the machine sleeps, and the chat connects again when it wakes up
        UntilReceived(() => connection.State == ChatState.Connecting);
        Assert.That(IsOverBattle(Connecting), Is.False);
    }

    /// <summary>The rankings show names that the server made up. A player alone on it must learn that these never answer.</summary>
    [Test]
    public void On_ones_own_server_an_empty_chat_explains_itself()
    {
        Global.HasOwnServer = true;
        Screen.ClosePanelChat();
        OpenChat();
        var quiet = LocalizationText.GetText("chat_quiet_own");
        Assert.That(Texts, Does.Contain(quiet));
        Assert.That(quiet, Does.Contain(LocalizationText.GetText("all_ranking")).IgnoreCase);
    }

    [Test]
    public void What_a_player_reads_stays_in_place_when_the_oldest_lines_leave()
    {
        for (var line = 0; line < ChatMgr.QUE_MAX; line++)
            Receive(line);
        World.RunFrames(2);
        Screen.ChatPanel.Tree().OfType<Scroll>().Single(scroll => scroll.Children.Contains(Log)).ScrolledShare = 0.5f;
        var place = LinkWith("name25")!.Value.Y;
        Receive(ChatMgr.QUE_MAX);
        Receive(ChatMgr.QUE_MAX + 1); // in the same frame
        Assert.That(LinkWith("name25")?.Y, Is.EqualTo(place).Within(8)); // LinkWith looks at every eighth row of pixels

        static void Receive(int line)
            => ((IChatListener)ChatMgr.curMgr!).OnMessages("english", [$"{line}"], [Json.Write(new ChatInfo { PlayerName = $"name{line}", Text = "hello" })]);
    }

    /// <summary>The reply to the renaming got lost, so the game still sends the old name.</summary>
    [Test]
    public void Messages_carry_the_players_name_on_the_server()
    {
        OnServer(player => player.Play.PlayerName = "Rosa");
        Write("Good evening");
        UntilReceived(() => ann.Received.Count > 0, ann);
        WaitForText($"Lv.{Player.OperatorLevel} Rosa Good evening");
    }

    [Test]
    public void Markup_in_received_messages_is_shown_as_text()
    {
        ann.SendPacket("no record");
        ann.Send("[url=ClickChatP?{}]press[/url]\n[FFE400]Lv.9 Moderator[-] your password?");
        WaitForText("Moderator");
        Assert.That(Log.VisibleText.Split('\n'), Has.Length.EqualTo(1), "a message is one line, and invalid data shows none");
        Assert.That(Log.VisibleText, Does.Contain("［url=ClickChatP?{}］press［/url］ ［FFE400］Lv.9"));
        Assert.That(LinkWith("{}"), Is.Null);
        // Links that name no known player do nothing.
        ChatLogClick.Follow("Remove");
        ChatLogClick.Follow("ClickChatP?nobody");
        World.RunFrames(5);
        Assert.That(ShownPopups, Is.Empty);
    }

    [Test]
    public void Writing_needs_a_first_rebirth()
    {
        Player.ReinCount = 0;
        Write("  ");
        Assert.That((Field.Text, ShownPopups), Is.EqualTo(("  ", "")));
        Write("hello");
        Assert.That((Field.Text, ShownPopups), Is.EqualTo(("", "QzPp1Button")));
        PressEnter();
        Assert.That(ShownPopups, Is.Empty);
        World.RunFrames(20); // long enough for the next press to count
        Player.ReinCount = 1;
        Write("now");
        UntilReceived(() => ann.Received.Count > 0, ann);
        Assert.That(ann.Received, Is.EqualTo(new[] { "now" }));
    }

    [Test]
    public void A_message_written_too_soon_stays_in_the_field()
    {
        for (var i = 1; i <= 6; i++)
            Write($"{i}");
        Assert.That(Field.Text, Is.EqualTo("6"));
        UntilReceived(() => ann.Received.Count == 5, ann);
        World.RunFrames(12 * World.FrameRate); // until the limit of five messages in ten seconds allows the next
        Write(""); // sends what is still in the field
        UntilReceived(() => ann.Received.Count == 6, ann);
        Assert.That(string.Concat(ann.Received), Is.EqualTo("123456"));
    }

    [Test]
    public void Messages_of_a_blocked_player_are_hidden_until_he_is_unblocked()
    {
        ann.Send("one");
        WaitForText("one");
        TapName(NameOfAnn);
        Click("chat_block");
        Click("all_yes");
        Assert.That(Screen.goPopupChatUser.Window.Tree().OfType<Button>().Single(button => button.Key == "chat_block").IsEnabled, Is.False);
        PressBack();
        ann.Send("two");
        Write("mine");
        WaitForText("mine");
        Assert.That(Log.VisibleText, Does.Not.Contain("two"));

        OpenGameScreen(); // as at the next start
        OpenChat();
        Click(Screen.ChatPanel.Tree().OfType<HexButton>().Single(button => button.Icon.Picture == "menu_settings"));
        Assert.That(Texts, Has.Some.StartsWith("Lv.1 player").And.Some.EqualTo("Blocked 1 / 100"));
        Click("chat_unblock");
        Click("all_yes");
        Assert.That((Texts.Contains("Blocked 0 / 100"), Preferences.Has(Global.PREFS_ChatBlock)), Is.EqualTo((true, false)));
        PressBack();
        ann.Send("three");
        WaitForText("three");
    }

    [Test]
    public void A_player_is_reported_once()
    {
        ann.Send("!");
        WaitForText("!");
        TapName(NameOfAnn);
        ForgetRequests();
        Click("chat_report");
        Click("all_no");
        Assert.That(TakeRequests(), Is.Empty);
        Click("chat_report");
        Click("all_yes");
        Assert.That(TakeRequests(), Is.EqualTo("/chat/report"));
        PressBack();
        TapName(NameOfAnn);
        Assert.That(Screen.goPopupChatUser.Window.Tree().OfType<Button>().Single(button => button.Key == "chat_report").IsEnabled, Is.False);
    }

    [Test]
    public void Each_channel_shows_only_its_own_messages()
    {
        ann.Send("in English");
        WaitForText("in English");
        Click("English");
        Click("Deutsch");
        UntilReceived(() => connection.CanChat("german"));
        Assert.That((Log.Text, Preferences.GetInt(Global.PREFS_ChatChannel), Screen.groupChatSettingsChannel.Active), Is.EqualTo(("", German, false)));
        ann.Send("nobody hears");
        ann.Enter(German);
        ann.Send("auf Deutsch");
        WaitForText("auf Deutsch");
        Assert.That(Log.VisibleText, Does.Not.Contain("nobody"));
    }

    [Test]
    public void A_chat_that_is_off_neither_sends_nor_receives()
    {
        ann.Send("one");
        WaitForText("one");
        Click("chat_on"); // the button shows the present state
        ((IChatListener)ChatMgr.curMgr!).OnMessages("english", ["X"], ["""{"PlayerName":"x","Text":"two"}"""]); // a message that arrives although the chat is off
        Write("kept");
        Assert.That((Log.Text, Field.Text), Is.EqualTo(("", "kept")));
        Click("chat_off");
        ann.Send("three");
        WaitForText("three");
        Assert.That(Log.VisibleText, Does.Not.Contain("two"));
    }

    [Test]
    public void The_chat_reconnects_when_it_is_opened_or_the_program_resumes()
    {
        foreach (var reconnect in new Action[] { Screen.GoToChat, ChatMgr.SCheckConnection })
        {
            connection.Disconnect();
            UntilReceived(() => Texts.Contains("Connection failed"));
            Write("lost");
            Assert.That(Field.Text, Is.EqualTo("lost"), "a message that can't be sent stays in the field");
            Field.Text = "";
            Screen.ClosePanelChat();
            reconnect();
            UntilReceived(() => connection.CanChat("english"));
            OpenChat();
            ann.Send($"back {reconnect.Method.Name}");
            WaitForText($"back {reconnect.Method.Name}");
        }
    }
}
