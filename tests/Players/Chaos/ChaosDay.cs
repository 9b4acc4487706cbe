using Content.Texts;
using Engine;
using Game;
using Server;

namespace Players;

/// <summary>
/// A simulated player who presses anything in all areas, while the connection is cut and the program is killed or put aside at any frame. After
/// each cut no cover and no busy flag may stay. After each kill the game must match the server, and its own state one that it had shortly before.
/// </summary>
sealed partial class ChaosDay : IDisposable
{
    /// <summary>Seconds of the game after which a screen that still waits counts as hanging.</summary>
    const int MaxWait = 120;

    /// <summary>Frames without a press that are run now and then, so that fights come to their end.</summary>
    const int LongPause = 20 * World.FrameRate;

    /// <summary>Aims of the day, and the one that the player follows now.</summary>
    readonly Aim[] aims;
    Aim aim;

    readonly Newcomer newcomer;
    readonly Random random;
    readonly DiamondAudit connection;
    readonly AbsenceCheck absences = new();
    readonly RestartCheck restarts = new();

    readonly Queue<string> lastActions = [];

    /// <summary>How often each node was pressed, by its path.</summary>
    readonly Dictionary<string, int> pressCounts = [];

    readonly string user;
    readonly BigInteger diamondsAtStart;

    /// <summary>Counts for the summary. <see cref="ends"/>: how often the game has ended by itself.</summary>
    int kills, cuts, pauses, ends, presses;

    /// <summary>Number of the newcomer's errors that have been reported.</summary>
    int reportedErrors;

    public List<string> Faults { get; } = [];

    public IEnumerable<string> SentPaths => newcomer.Answered.Select(request => request.Path).Distinct();

    public string Summary
    {
        get
        {
            var entries = Aims.Fights.Select(fight => $"{SuccessesOf(fight.EntryPath)} {fight.Name}");
            return $"{presses} presses of {pressCounts.Count} buttons, {SentPaths.Count()} kinds of requests, "
                + $"{kills} kills, {cuts} cuts, {pauses} absences, {ends} ends by itself; "
                + $"{connection.DiamondChanges} bookings brought {connection.DiamondsEarned} diamonds and took {connection.DiamondsSpent}; "
                + $"entered: {string.Join(", ", entries)}";
        }
    }

    int SuccessesOf(string path)
        => newcomer.Answered.Count(request => request.Code == 0 && path.EndsWith(request.Path, StringComparison.Ordinal));

    public ChaosDay(int seed)
    {
        random = new(seed);
        aims = Aims.OfDay(seed);
        var startTime = new DateTime(2027, 1, 1).AddHours(seed * 37 % 8760); // spreads the seeds over a year, as modes follow the calendar
        newcomer = new(seed, startTime, willBeKilled: true);
        user = MakeVeteran();
        diamondsAtStart = ServerPlayer.Play.GameDia;
        connection = new(() => ServerPlayer);
        LocalAds.ShowAd = end => endAd = end;
        WebRequest.OneByOne = true;
        newcomer.Reload();
        OpenGame();
    }

    /// <summary>Gives the new player the state of one who has played for a year, and a full mailbox.</summary>
    /// <returns>The player's name on the server.</returns>
    string MakeVeteran()
    {
        var store = newcomer.Server.Store;
        var user = "";
        store.InTransaction(() =>
        {
            user = store.UserOf(DataMgr.Instance.strAccessToken);
            var player = store.LoadPlayer(user)!;
            Veteran.Make(player, best: random.NextInt64(300, Veteran.FirstStageOfLastLand));
            player.Archive.BestDiff = random.Next(4); // this floor may be too hard
            player.Archive.PandoraBox = random.Next(2, 11);
            foreach (var type in Mailbox.KindsWithChoice)
                SendMail(type, subType: 4); // for most of these the stars of the heroes on offer
            for (var i = 0; i < 5; i++)
            {
                SendMail(Global.TYPE_GOLD, ZerosOfTenth(player.Play.GameGold));
                SendMail(Global.TYPE_REIN, ZerosOfTenth(player.Play.GameReinPoint));
            }
            store.Save(user, player);

            void SendMail(int type, int subType) => Mailbox.Add(player, Clock.UtcNow, type, subType, count: 1, "mailtitle_event");
        });
        return user;

        // The sub type of a mail with gold or embers is the number of zeros behind its count. These bring at most a tenth of what the player has.
        static int ZerosOfTenth(BigInteger amount) => $"{amount}".Length - 2;
    }

    public void Dispose()
    {
        LocalAds.ShowAd = null;
        WebRequest.OneByOne = false;
        connection.Dispose();
        newcomer.Dispose();
    }

    Player ServerPlayer
    {
        get
        {
            Player? player = null;
            newcomer.Server.Store.InTransaction(() => player = newcomer.Server.Store.LoadPlayer(user));
            return player!;
        }
    }

    void OpenGame()
    {
        newcomer.DialogNode.Remove();
        Services.Chat = (listener, _) => new ChatShots.Sample(listener); // messages of a real connection would arrive in a random frame
        Scenes.Register(GameScene.Name, GameScene.Make);
        SpGameUIMgr.Register();
        foreach (var sceneAfterEnd in new[] { GameScenes.Title, "LogoutScene" })
            Scenes.Register(sceneAfterEnd, () => new Node());
        foreach (var pack in new[] { DataMgr.conAsset, DataMgr.aniAsset, DataMgr.voiceAsset })
            pack.MarkComplete();
        foreach (var (name, text) in StoryBook.Scripts)
            Stories.Add(name, text);
        foreach (var lesson in AdvConnectMgr.Lessons)
            Preferences.SetInt(lesson.Preference, 1); // marks all tutorials as finished
        DataMgr.TransferOn = true;
        SingleMgr.SetLogin(true);
        Scenes.Load(GameScene.Name);
        PassFrames(World.FrameRate);
    }

    public void Play(int killCount)
    {
        for (kills = 0; kills < killCount; kills++)
        {
            PressRandomly(random.Next(20, 80));
            CutConnection();
            CompareWithServer();
            PressRandomly(random.Next(20, 80));
            CompareWithServer();
            Kill();
        }
        var diamonds = ServerPlayer.Play.GameDia;
        if (diamondsAtStart + connection.DiamondsEarned - connection.DiamondsSpent != diamonds)
            Faults.Add($"{diamondsAtStart} diamonds, {connection.DiamondsEarned} earned and {connection.DiamondsSpent} spent make no {diamonds}");
        Faults.AddRange(connection.Faults);
    }

    void PassFrames(int frames)
    {
        for (; frames > 0; frames--)
        {
            if (endAd != null && random.Next(10) == 0)
                WatchAdvertisement();
            Newcomer.WaitForAnswers();
            World.RunFrames(1);
            if (!DataMgr.bLoad)
                continue;
            absences.NoteFrame();
            restarts.NoteFrame();
        }
    }

    /// <summary>Starts the game again if it has ended by itself, as when an important request fails.</summary>
    /// <returns>Whether it had ended.</returns>
    bool RestartIfEnded()
    {
        var isRunning = !World.IsQuitting && !Global.bForceQuit && Scenes.Current is GameScene.Name or SpGameUIMgr.Scene;
        if (isRunning)
            return false;
        ends++;
        Restart("its end");
        return true;
    }

    enum CutKind { AllReplies, AllRequests, Network, OneReply }

    /// <summary>Cuts the connection for some presses.</summary>
    void CutConnection()
    {
        cuts++;
        var kind = (CutKind)random.Next(4);
        NoteAction($"cut {kind}");
        connection.RepliesToLose = kind switch { CutKind.AllReplies => int.MaxValue, CutKind.OneReply => 1, _ => 0 };
        connection.LosesRequests = kind == CutKind.AllRequests;
        Network.IsReachable = kind != CutKind.Network;
        PressRandomly(random.Next(2, 20));
        if (random.Next(6) == 0)
        {
            PauseGame();
            PressRandomly(random.Next(2, 20));
        }
        connection.LosesReplies = connection.LosesRequests = false;
        Network.IsReachable = true;
        CheckCovers($"a cut of kind {kind}", restartsIfEnded: true);
    }

    /// <summary>Compares game and server when nothing is underway. Lost replies arrive by themselves; for a new day's state it waits a while.</summary>
    void CompareWithServer()
    {
        if (!IsIdle())
            return;
        foreach (var fault in absences.TakeFaults())
            AddFault(fault);
        for (var secondsLeft = 3 * MaxWait; secondsLeft > 0 && Holdings.Differences(ServerPlayer).Any(); secondsLeft--)
            PassFrames(World.FrameRate);
        if (IsIdle())
            foreach (var difference in Holdings.Differences(ServerPlayer))
                AddFault($"in play {difference}");
    }

    /// <summary>Whether no request, cover or rebirth is underway that could still change the player's state.</summary>
    bool IsIdle()
    {
        if (Scenes.Current != GameScene.Name || InputBlocks.Names != "" || ReinMgr.SIsRein)
            return false;
        // A rebirth whose reply was lost waits until the player wants one again.
        var isRebirthOpen = ServerPlayer.Play.ReinCount != DataMgr.playData.ReinCount;
        return !isRebirthOpen && DataMgr.PlayerState.Requests.AreAllAnswered && !ConnectDBMgr.curMgr!.IsAttendChecking();
    }

    /// <summary>Kills the program, in half of the cases while the server's replies get lost.</summary>
    void Kill()
    {
        if (random.Next(6) == 0)
            WatchCampaign();
        connection.LosesReplies = random.Next(2) == 0;
        for (var lastPresses = random.Next(1, 5); lastPresses > 0; lastPresses--)
        {
            PressOnce();
            PassFrames(random.Next(1, 20));
        }
        if (random.Next(6) == 0)
        {
            PauseGame();
            PassFrames(random.Next(1, 100)); // some kills happen while the game comes back from the absence
        }
        NoteAction("kill");
        Restart("a kill");
    }

    /// <param name="cause">What has ended the program, as text for the faults.</param>
    void Restart(string cause)
    {
        ReportErrors();
        connection.LosesReplies = connection.LosesRequests = false;
        Network.IsReachable = true;
        restarts.NoteEnd();
        var away = random.Next(4) == 0 ? RandomAbsence() : default;
        if (DataMgr.bLoad)
            absences.ExpectPayFor(away);
        endAd = null;
        newcomer.Kill(away);
        foreach (var difference in Holdings.Differences(ServerPlayer))
            AddFault($"after {cause} {difference}");
        if (restarts.HasBroughtRebirth)
            NoteAction("rebirth");
        foreach (var fault in restarts.Faults(ServerPlayer))
            AddFault($"after {cause} {fault}");
        restarts.Forget();
        OpenGame();
        CheckCovers(cause, restartsIfEnded: false);
    }

    /// <summary>Waits until no cover and no busy flag is left.</summary>
    /// <param name="cause">What has happened before, as text for the fault.</param>
    /// <param name="restartsIfEnded">Whether to start the game again if it has ended. A restart doesn't, as it would call itself.</param>
    void CheckCovers(string cause, bool restartsIfEnded)
    {
        for (var secondsLeft = MaxWait; secondsLeft > 0 && InputBlocks.Names != ""; secondsLeft--)
        {
            if (restartsIfEnded && RestartIfEnded())
                return; // the restart has checked the covers
            if (GameUIMgr.curMgr is { IsDialogOpen: true } or { IsPriceOpen: true })
                PressBack(); // late replies, and requests that wait for them, go on only when no message and no price is open
            PassFrames(World.FrameRate);
        }
        var names = InputBlocks.Names;
        if (names != "")
            AddFault($"after {cause} this is never released: {names}");
    }

    /// <summary>Adds the errors of the log since the last call to the faults.</summary>
    void ReportErrors()
    {
        lock (newcomer.Errors)
        {
            foreach (var error in newcomer.Errors.Skip(reportedErrors).Distinct())
                AddFault(string.Join(" / ", error.Split('\n').Take(4).Select(line => line.Trim())));
            reportedErrors = newcomer.Errors.Count;
        }
    }

    void AddFault(string fault) => Faults.Add($"{kills}: {fault} ({string.Join("; ", lastActions)})");
}
