using Desktop;
using Engine;
using Game;
using Server;
using SkiaSharp;

namespace Play.Tests;

/// <summary>
/// The whole game screen of a new player before the real server. A test gives him what he needs (<see cref="Give"/>), presses what players
/// press, and looks at what the server was asked and what the player has then, here and there. A battle runs behind the menus.
/// </summary>
abstract class Playing : NewPlayer
{
    /// <summary>
    /// After so many seconds of the game and of the machine a thing won't come any more. Both have to pass: on a busy machine a lesson of a
    /// minute takes long, and what comes from another thread isn't there sooner because hours pass in the game.
    /// </summary>
    const int Patience = 600, RealPatience = 20;

    protected GameUIMgr Screen { get; private set; } = null!;

    protected static sPlayData Player => DataMgr.playData;

    /// <summary>With stories and lessons, or as if there were none.</summary>
    protected virtual GameUIMgr MakeScreen() => Newcomer.MakeScreen();

    [SetUp]
    public void OpenGame()
    {
        Scenes.Register(GameScene.Name, MakeScreen);
        Open();
    }

    /// <summary>Opens the game screen, also a second time.</summary>
    protected void Open()
    {
        SkipGreetings();
        Scenes.Load(GameScene.Name);
        World.RunFrames(1);
        Screen = GameUIMgr.curMgr!;
        Until(() => !ConnectDBMgr.curMgr!.IsAttendChecking() && GameUIMgr.i_Loading == 0);
        Until(() => !WebRequest.IsAnyOpen && !CoverMgr.IsCoverOn());
        newcomer.Asked.Clear();
    }

    /// <summary>Of all popups, which usually are made when they open.</summary>
    protected void MakeWindows()
    {
        foreach (var popup in typeof(GameUIMgr).GetProperties().Where(property => property.PropertyType.IsAssignableTo(typeof(Popup))))
            popup.PropertyType.GetProperty("Window")?.GetValue(popup.GetValue(Screen));
    }

    /// <summary>The program dies where it stands, and is started again.</summary>
    /// <param name="away">Meanwhile.</param>
    protected void Kill(TimeSpan away = default)
    {
        newcomer.Kill(away);
        OpenGame();
    }

    /// <summary>The gifts and notices of the day have been seen.</summary>
    protected static void SkipGreetings() => (DataMgr.mine.AttendShown, DataMgr.IsShowNotice) = (TimeUtils.NowLocal().Date, false);

    /// <summary>Changes what the server keeps of the player, and lets the game load it as at a start. Levels and gold are the game's own: set them afterwards.</summary>
    protected void Give(Action<Player> change)
    {
        OnServer(change);
        newcomer.Reload();
        Open();
    }

    /// <summary>Looks at what the server keeps, or changes it behind the game's back.</summary>
    protected void OnServer(Action<Player> act)
    {
        var store = newcomer.Server.Store;
        store.Together(() =>
        {
            var user = store.UserOf(DataMgr.Instance.strAccessToken);
            var player = store.PlayerOf(user)!;
            act(player);
            store.Keep(user, player);
        });
    }

    /// <summary>The server's disk is full meanwhile.</summary>
    protected void WithoutRoom(Action act)
    {
        using SqlDatabase players = new(Path.Combine(SaveFile.Folder!, "players.db"));
        players.Run("create trigger Full before update on Account begin select raise(abort, 'no room'); end");
        act();
        players.Run("drop trigger Full");
        newcomer.Errors.Clear(); // the server tells what it couldn't keep
    }

    /// <summary>On another device: this one has to begin anew.</summary>
    protected void PlayElsewhere() => newcomer.Server.Store.Activate(newcomer.Server.Store.UserOf(DataMgr.Instance.strAccessToken), "another device");

    /// <summary>
    /// What the server was asked since the last look: paths without "/api/v14", with the code of an answer that wasn't good. The upload of all that was
    /// played comes when it comes, and isn't told; nor are the reports of the first steps, which any feature can cause.
    /// </summary>
    protected string Asked
    {
        get
        {
            Until(() => !WebRequest.IsAnyOpen, () => "an answer stays away; those that came: " + string.Join(", ", newcomer.Asked));
            List<string> asked = [];
            while (newcomer.Asked.TryDequeue(out var request))
                if (!Global.URL_MainDaily.EndsWith(request.Path, StringComparison.Ordinal) && !Global.URL_AchieveStarterAlter.EndsWith(request.Path, StringComparison.Ordinal))
                    asked.Add(request.Code == 0 ? request.Path : $"{request.Path} {request.Code}");
            return string.Join(", ", asked);
        }
    }

    /// <summary>The names of the open popups and dialogs, the lowest first.</summary>
    protected string Opened => string.Join(' ', Screen.Popups.Concat(Screen.Dialogs.Tree().Where(node => node is QzPp1Button)).Where(node => node.Active)
        .Select(node => node is Popup ? node.Name : node.GetType().Name));

    protected static IEnumerable<string> Texts => Guide.Texts;

    /// <summary>What the player sees.</summary>
    protected static SKBitmap Draw()
    {
        SKBitmap picture = new(World.Width, World.Height);
        using SKCanvas canvas = new(picture);
        World.Draw(canvas, World.Width, World.Height);
        return picture;
    }

    /// <summary>Presses the topmost button with this text, as soon as a press would get through; then the game goes on until the server has answered.</summary>
    /// <param name="key">Of the text, or the text itself.</param>
    protected static void Click(string key) => Press(() => Guide.Find(key), key);

    /// <summary>The same within a part of the screen.</summary>
    protected static void Click(string key, Node part) => Press(() => Guide.Find(key, [part]), key);

    /// <summary>For buttons without a text.</summary>
    protected static void Click(Button button) => Press(() => button.IsLive && button.IsEnabled && !CoverMgr.IsCoverOn() ? button : null, button.Name);

    static void Press(Func<Button?> find, string name)
    {
        Button? button = null;
        Until(() => (button = find()) != null, () => $"no button \"{name}\" among {string.Join(" | ", Texts)}");
        World.RunFrames(10); // until its window stands still
        Until(() => !CoverMgr.IsCoverOn()); // a request may have begun meanwhile
        if (name == "all_usedia")
            Assert.That(Texts, Has.No.Member(LocalizationText.GetText("msg_usedia")), "who pays reads for what");
        Finger.Press(button!);
        Until(() => !WebRequest.IsAnyOpen && !CoverMgr.IsCoverOn());
    }

    protected static void PressBack()
    {
        Input.Key(Keys.Escape);
        World.RunFrames(1);
        Input.Key(Keys.Escape, false);
        World.RunFrames(6);
    }

    protected static void Until(Func<bool> condition, Func<string>? told = null)
    {
        var (end, realEnd) = (Clock.TrueTime + Patience, Environment.TickCount64 + RealPatience * 1000);
        for (; !condition(); World.RunFrames(1))
        {
            Assert.That(Clock.TrueTime < end || Environment.TickCount64 < realEnd, () => told?.Invoke() ?? "it never comes about: " + string.Join(" | ", Texts));
            Newcomer.WaitForAnswers(); // or minutes would pass while the server thinks
            SideJob.Finish(); // or while the disk works
        }
    }

    [TearDown]
    public void NothingFailed() => Assert.That(Errors, Is.Empty);
}
