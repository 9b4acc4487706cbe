using Content.Baking;
using Engine;
using Game;
using Server;
using SkiaSharp;

namespace Desktop;

/// <summary>
/// The first screen, shown at once. While it is open the game makes what the title needs. This takes seconds at the very first start, in
/// which the lands of the game light up as a progress display, and nearly no time later.
/// </summary>
sealed class SplashScreen : Panel
{
    readonly Options options;
    readonly Label landName = new() { Top = 954, Style = TextStyle.Heading, Color = Palette.Gold },
        remark = new() { Top = 994, Style = TextStyle.Body, Color = Palette.Soft };
    readonly Label status, percent;
    readonly Bar bar;
    readonly Button retry;
    readonly LanternRoad road = new() { Active = false, Top = 362 };

    /// <summary>Whether the server's file of players was damaged and replaced by its last copy.</summary>
    bool isFromCopy;

    public SplashScreen(Options options)
    {
        this.options = options;
        Left = Right = Top = Bottom = 0;
        Children =
        [
            new Sprite { Left = 0, Right = 0, Top = 0, Bottom = 0, Art = (canvas, all) => canvas.Fill(all, Paints.Down(all, Palette.Deep, Palette.Midnight, Palette.Abyss)) },
            new Sprite { Top = 0, Width = GameLogo.Width, Height = GameLogo.Height, Art = DrawLogo },
            new Label { Top = 312, Height = 36, Style = TextStyle.Hud, Key = "title_sub" },
            road, landName, remark,
            status = new Label { Left = 60, Bottom = 134, Width = 520, Align = Align.Left, Style = TextStyle.Body, Key = "open_first", Active = false },
            percent = new Label { Right = 60, Bottom = 134, Width = 100, Align = Align.Right, Style = TextStyle.Strong, Color = Palette.Cyan, Active = false },
            bar = new Bar { Left = 56, Right = 56, Bottom = 98, Height = 26, Active = false },
            retry = new Button { Bottom = 220, Width = 300, Height = 76, Key = "open_again", OnClick = Begin, Active = false },
        ];
    }

    protected override void OnStarted() => Begin();

    void Begin()
    {
        retry.Active = false;
        status.Key = "open_first";
        var chance = GameRandom.Value; // random numbers belong to this thread
        Task.Run(() =>
        {
            try
            {
                LocalContent.Begin(makesDownloads: options.Server == null, share => MainThread.Post(() => ShowProgress(share)));
                var art = Task.Run(() => LocalContent.ReadScreenArt(chance));
                var (server, legacyKeys) = options.Server == null ? StartServer() : (options.Server, null);
                WebRequest.Get(server + Global.SURL_ImgInfo); // the first request takes longest, so it is sent now and not at the title
                var openArt = art.GetAwaiter().GetResult();
                MainThread.Post(() =>
                {
                    openArt();
                    OpenTitle(server, legacyKeys);
                });
            }
            catch (Exception error)
            {
                Log.Error("The game can't begin", error);
                MainThread.Post(() =>
                {
                    status.Text = TextOf(error);
                    status.Active = retry.Active = true;
                });
            }
        });
    }

    /// <summary>Text that tells the player about an error. If many files failed together, the first error is enough.</summary>
    public static string TextOf(Exception error) => error switch
    {
        AggregateException { InnerExceptions: [var first, ..] } => TextOf(first),
        IOException => LocalizationText.GetText("open_noroom", error.Message),
        DatabaseException { Fault: DatabaseFault.ReadOnly } => LocalizationText.GetText("save_readonly"),
        DatabaseException { Fault: DatabaseFault.Newer } => LocalizationText.GetText("save_newer"),
        DatabaseException { Fault: DatabaseFault.DiskFull } => LocalizationText.GetText("save_fulldisk"),
        _ => error.Message,
    };

    /// <summary>Shows the progress. A start that is over within a second shows none, as nobody could read it.</summary>
    void ShowProgress(float share)
    {
        if (!road.Active && Clock.Time < 1)
            return;
        road.Active = status.Active = percent.Active = bar.Active = true;
        bar.Value = share;
        percent.Text = $"{share:0%}";
        var litCount = 1 + (int)(share * 7.99f); // 1 to 8
        if (litCount <= road.LitCount)
            return;
        road.LitCount = litCount;
        landName.Key = $"area{litCount - 1:000}";
        remark.Key = $"open_lantern{litCount}";
    }

    static void DrawLogo(SKCanvas canvas, SKRect room)
    {
        canvas.Translate(room.Left, room.Top);
        GameLogo.Draw(canvas);
    }

    void OpenTitle(string server, Dictionary<string, string>? legacyKeys)
    {
        LocalContent.Install();
        AppSetup.Connect(server, isOwnServer: options.Server == null, legacyKeys);
        Scenes.Load(GameScenes.Title);
        if (isFromCopy)
            MainThread.Post(() => Dialogs.ShowText("server_damaged")); // posted, so that the title is open by then
        JitWarmUp.CompileAll(typeof(GameMgr).Assembly); // compiles the game's code while the player is at the title
    }

    (string Address, Dictionary<string, string>? LegacyKeys) StartServer()
    {
        var server = LocalServer.Start(Path.Combine(AppSetup.Folder, "server"), LocalContent.Folder, LocalContent.IsListReady);
        World.Ended += server.Dispose;
        isFromCopy = server.IsFromCopy;
        var legacyKeys = server.SetOwner(options.Account);
        return (server.Address, legacyKeys);
    }
}
