/*
 * Runs short scripts through StoryPlayer, with this class as the bridge that the player calls.
 * Play adds a script with the label A, jumps to it and runs its first frame. Commands and ends go
 * to Log, and TakeLog empties it and returns it as one text such as "Last end", which shows what
 * has happened since the last look. A test moves the story on with frames, and changes how the
 * bridge reacts through onCommand, onEnd and holdsCommands.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Engine.Tests.Story;

public class StoryTests : EmptyWorld, IStoryBridge
{
    StoryPlayer player = null!;
    StoryWindow window = null!;
    Action<StoryLine>? onCommand;
    Action? onEnd;

    /// <summary>Whether the game holds the story at its commands.</summary>
    bool holdsCommands;

    /// <summary>
    /// NUnit by default uses one instance for all tests of a class, so what an earlier test has set
    /// must be cleared here.
    /// </summary>
    [SetUp]
    public void AddPlayer()
    {
        (onCommand, onEnd, holdsCommands) = (null, null, false);
        window = new() { Name = "BaseWindow" };
        player = World.Root.Add(new Node { Children = [window] }).Attach(new StoryPlayer { Bridge = this, Windows = [window] });
    }

    void IStoryBridge.OnDoCommand(StoryLine command)
    {
        // Logged before the callback, so the name is there even if the callback throws or ends the
        // story.
        Log.Add(command.Name);
        onCommand?.Invoke(command);
    }

    /// <summary>
    /// The player asks again in later frames, so a story that is held goes on once holdsCommands is
    /// false.
    /// </summary>
    void IStoryBridge.OnWait(StoryLine command) => command.Waits = holdsCommands;

    void IStoryBridge.OnEndScenario()
    {
        Log.Add("end");
        onEnd?.Invoke();
    }

    /// <summary>Starts a script and runs its first frame.</summary>
    void Play(string script)
    {
        Stories.Add("test", $"== A\n{script}");
        // The jump happens during the first frame below, which must stay silent. The script itself
        // begins in the second.
        player.Later(() => player.Jump("A")); // within the next frame, as the game does
        World.Frame();
        Assert.That(TakeLog(), Is.Empty, "a story sends no message in the frame in which it starts");
        World.Frame();
    }

    [Test]
    public void Script_Read_parses_texts_commands_and_cells()
    {
        var stories = Script.Read("test", """
            # A comment
            == A
            Mira: Good evening: all of you.
              And you.
            : Nobody speaks.
            @ShowVerticalWin Line, 4, , bell: $key
            @SetInGameRect 1.5, x
            == B
            """);
        Assert.That(stories.Keys, Is.EqualTo(new[] { "A", "B" }));
        var lines = stories["A"];
        // Only the first colon ends the speaker's name, so the one after "evening" stays in the
        // text. An indented line continues the page after a line break. For a command, the text is
        // what follows its colon.
        Assert.That(lines.Select(line => line.Text), Is.EqualTo(new[] { "Good evening: all of you.\nAnd you.", "Nobody speaks.", "$key", "" }));
        Assert.That(lines[0].Cell(2), Is.EqualTo("Mira"));
        Assert.That(lines[1].Cell(2), Is.Empty);

        // The first argument is cell 2: "Line" is 2, 4 is 3, the empty one is 4 and "bell" is 5.
        // Cell 6 doesn't exist. An empty cell gives the missing value just as an absent one does.
        var showWindow = lines[2];
        Assert.That(showWindow.Cell(2), Is.EqualTo("Line"));
        Assert.That(showWindow.CellInt(3), Is.EqualTo(4));
        Assert.That(showWindow.CellInt(4, missing: 7), Is.EqualTo(7));
        Assert.That(showWindow.Cell(5), Is.EqualTo("bell"));
        Assert.That(showWindow.Cell(6, missing: "none"), Is.EqualTo("none"));

        var setRect = lines[3];
        Assert.That(setRect.CellFloat(2), Is.EqualTo(1.5f));
        Assert.That(setRect.CellFloat(3, missing: -1), Is.EqualTo(-1), "x is no number");
    }

    [TestCase("Mira: Too early.", 1)]
    [TestCase("== A\n\nNobody said this.", 3)]
    [TestCase("== A\n@wiat 1", 2)]
    [TestCase("== A\n@wait 1\n  more", 3)]
    [TestCase("== A\n== A", 2)]
    public void A_wrong_line_is_named(string script, int line)
        => Assert.That(() => Script.Read("test", script), Throws.InstanceOf<InvalidDataException>().With.Message.StartsWith($"test, line {line}:"));

    [Test]
    public void A_page_waits_for_TurnPage_and_a_hold_for_GoOn()
    {
        player.Set("player_name", "[FF0000]Ann");
        Play("Mira: Hello, {player_name}!\n@hold\n@page\n@Last");
        Assert.That(window.IsLive);
        // The square brackets of the name have become full-width ones, which are shown as they
        // are.
        Assert.That((window.Speaker, window.Text), Is.EqualTo(("Mira", "Hello, ［FF0000］Ann!")), "a name can't colour the text");
        player.GoOn();
        World.Frame();
        Assert.That(window.IsLive, "GoOn doesn't turn a page");
        Input.Tap(window); // its click comes after TurnPage has closed the window, and must turn no further page
        player.TurnPage();
        World.Frame();
        Assert.That(window.IsLive, Is.False, "the story is at the hold");
        player.TurnPage();
        player.GoOn();
        player.GoOn();
        World.RunFrames(9);
        Assert.That(TakeLog(), Is.Empty, "a trigger that comes twice ends one wait, and none is kept");
        player.TurnPage();
        World.Frame();
        Assert.That(TakeLog(), Is.EqualTo("Last end"));
        Assert.That(player.IsPlaying, Is.False);
    }

    /// <summary>The player may have meant the touch for what the text has just covered. Later pages can be turned as fast as the player likes.</summary>
    [Test]
    public void The_first_touch_after_a_text_appears_turns_no_page()
    {
        Play("Mira: Hello!\nMira: How are you?\n@hold\nMira: Good night!\n@hold");
        Assert.That(TextAfterTouch(), Is.EqualTo("Hello!"));
        World.RunFrames(World.FrameRate);
        Assert.That(TextAfterTouch(), Is.EqualTo("How are you?"));
        // No second has passed since the last text, yet this touch counts, because the window was
        // already open when the text changed. After the hold it opens anew, and the first touch is
        // ignored again.
        Assert.That(TextAfterTouch(), Is.Empty);
        player.GoOn();
        World.Frame();
        Assert.That(TextAfterTouch(), Is.EqualTo("Good night!"));
        World.RunFrames(World.FrameRate);
        Assert.That(TextAfterTouch(), Is.Empty);

        string TextAfterTouch()
        {
            // The tap needs frames to reach the window and to let the story go on before the text
            // is read.
            Input.Tap(window);
            World.RunFrames(2);
            return window.Text;
        }
    }

    [Test]
    public void Waits_and_automatic_pages_run_on_real_time()
    {
        Clock.Scale = 0;
        player.TurnsPages = true;
        Play("@One\n@wait 0.5\n@Two\n: Read me.\n@Three");
        // At 30 frames a second, the wait of 0.5 seconds ends with the 15th frame.
        World.RunFrames(14); // a frame less than half a second
        Assert.That(TakeLog(), Is.EqualTo("One"));
        World.Frame();
        Assert.That(TakeLog(), Is.EqualTo("Two"));
        World.RunFrames(World.FrameRate);
        Assert.That(window.IsLive);
        // With the second above this makes four, enough for the page to turn by itself.
        World.RunFrames(3 * World.FrameRate); // this short page stays for three and a half seconds
        Assert.That(TakeLog(), Is.EqualTo("Three end"));
    }

    /// <summary>The same sentence in languages that need very different numbers of characters. It can also belong to a command, with a page after it.</summary>
    [Test]
    public void Automatic_pages_leave_enough_time_to_read([Values] bool isCommand, [Values(
        "Acht große Laternen hielten sie zurück. Eine nach der anderen ging aus, und niemand weiß, warum.",
        "八つの大ランタンが、それを押しとどめていた。一つ、また一つと消え、わけは誰にもわからない。",
        "여덟 개의 큰 등불이 밤을 막고 있었어요. 하나씩 꺼졌는데, 왜인지는 아무도 말하지 못해요.",
        "从前有八盏明灯挡住它。它们一盏接一盏地熄灭，没人说得出原因。")] string text)
    {
        player.TurnsPages = true;
        Stories.Add("read", isCommand ? $"== read\n@Show: {text}\n@page" : $"== read\n: {text}");
        player.Jump("read");
        World.RunFrames(12 * World.FrameRate);
        Assert.That(player.IsPlaying);
        World.RunFrames(3 * World.FrameRate);
        Assert.That(player.IsPlaying, Is.False);
    }

    [Test]
    public void Each_end_is_reported_once_and_a_replaced_story_reports_none()
    {
        Play("@One\n@page\n@Never");
        player.Jump("A");
        player.End();
        Assert.That(TakeLog(), Is.EqualTo("One end"), "the end is reported before End returns");
        player.End();
        World.RunFrames(3);
        Assert.That(TakeLog(), Is.Empty);

        // An unknown label is named in the log, and the end is still reported, so a game that
        // waits for it goes on.
        player.Jump("no such story");
        World.Frame();
        Assert.That(TakeLog(), Does.Contain("no such story").And.EndsWith(" end"));
    }

    [Test]
    public void StoryPlayer_can_be_called_from_its_callbacks()
    {
        // B stays known although Play adds another script under the same name "test".
        Stories.Add("test", "== B\n@InB");
        onCommand = command =>
        {
            if (command.Name == "ReturnToGame")
                player.End();
        };
        onEnd = () =>
        {
            // Cleared before the jump, or the end of B would start B again and again.
            onEnd = null;
            player.Jump("B");
        };
        Play("@ReturnToGame\n@Never");
        Assert.That(TakeLog(), Is.EqualTo("ReturnToGame end"));
        World.Frame();
        Assert.That(TakeLog(), Is.EqualTo("InB end"));
    }

    [Test]
    public void A_command_can_hold_the_story_unless_it_throws()
    {
        holdsCommands = true;
        Play("@Long\n@Broken\n@Last");
        World.RunFrames(3);
        Assert.That(TakeLog(), Is.EqualTo("Long"));
        holdsCommands = false;
        // From here on Last throws as well as Broken, and the story still has to reach its end.
        onCommand = _ => throw new InvalidOperationException("broken");
        World.Frame();
        Assert.That(TakeLog(), Does.StartWith("Broken").And.Contains("Last").And.EndsWith("end"));
    }

    [Test]
    public void Skipping_stops_at_a_hold_and_a_scene_change_reports_no_end()
    {
        player.IsSkipping = true;
        // The two frames of Play are enough to pass both texts and the wait of 9 seconds, and the
        // story then stands at the hold.
        Play(": One.\n@wait 9\n: Two.\n@hold\n@Never");
        Assert.That(player.IsPlaying);
        Assert.That(window.IsLive, Is.False);
        World.Root.RemoveChildren(); // as a change of the scene does
        Assert.That(TakeLog(), Is.Empty);
    }

    /// <param name="failures">How often the server answers that it has no such file.</param>
    [TestCase(0, "loaded Served end")]
    [TestCase(2, "loaded Served end", TestName = "The third try succeeds")]
    [TestCase(3, "NoFile end", TestName = "There is no fourth try")]
    public async Task A_story_waits_for_its_script_from_the_server(int failures, string events)
    {
        using TcpListener server = new(IPAddress.Loopback, 0);
        server.Start();
        var label = $"served {failures}"; // scripts stay loaded, so each case has its own
        // Replaces the player of AddPlayer, which stays idle. This one has an address from which
        // it can load a label that isn't known yet.
        player = new StoryPlayer
        {
            Bridge = this,
            Address = $"http://{server.LocalEndpoint}/stories/",
            LoadFailed = fault => Log.Add($"{fault}"),
            Loaded = () => Log.Add("loaded"),
        };
        World.Root.Add(new Node()).Attach(player);
        player.Jump(label);
        World.RunFrames(3);
        // Each reply closes its connection, so the next try arrives as a new one that Answer can
        // accept.
        for (var i = 0; i < failures; i++)
            await Answer("HTTP/1.1 404 Not Found\r\nConnection: close\r\nContent-Length: 0\r\n\r\n", []);
        const int maxTries = 3;
        if (failures < maxTries)
        {
            BundleItem broken = new("a", Stories.BundleKind, "== broken\n?"u8.ToArray()); // is left out, and the others are loaded
            BundleItem story = new("b", Stories.BundleKind, Encoding.UTF8.GetBytes($"== {label}\n@Served"));
            var bundle = Bundle.Pack([broken, story]);
            await Answer($"HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: {bundle.Length}\r\n\r\n", bundle);
        }
        RunUntil(() => !player.IsPlaying);
        // The events logged by this test are single words, so a space marks a line of the engine.
        var messages = Log.Where(line => !line.Contains(' ')); // without the engine's warnings
        Assert.That(string.Join(" ", messages), Is.EqualTo(events));

        async Task Answer(string head, byte[] body)
        {
            var connection = server.AcceptTcpClientAsync();
            // Frames have to go on while the test waits for the connection, since the player makes
            // its tries during them. Awaiting at once would stop them.
            RunUntil(() => connection.IsCompleted);
            using var client = await connection;
            await client.GetStream().WriteAsync((byte[])[.. Encoding.ASCII.GetBytes(head), .. body]);
        }
    }
}
