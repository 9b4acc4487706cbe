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
    const int Patience = 120;

    /// <summary>Frames without a press that are run now and then, so that fights come to their end.</summary>
    const int Rest = 20 * World.FrameRate;

    readonly Aim[] aims;
    Aim aim;

    readonly Newcomer newcomer;
    readonly Random random;
    readonly Ledger ledger;
    readonly AbsenceCheck absences = new();
    readonly RestartCheck restarts = new();

    readonly Queue<string> deeds = [];
    readonly Dictionary<string, int> pressed = [];
    readonly string user;
    readonly BigInteger diamondsAtStart;

    int killed, cuts, pauses, ends, presses, errors;

    public List<string> Faults { get; } = [];

    /// <summary>Paths of all requests that the server got.</summary>
    public IEnumerable<string> Asked => newcomer.Answered.Select(request => request.Path).Distinct();
    public string Summary => $"{presses} presses of {pressed.Count} buttons, {Asked.Count()} kinds of requests, {killed} kills, {cuts} cuts, {pauses} nights, {ends} ends by itself; "
        + $"{ledger.Bookings} bookings brought {ledger.Earned} diamonds and took {ledger.Spent}; "
        + $"entered: {string.Join(", ", Aims.Fights.Select(fight => $"{Entered(fight.End)} {fight.Name}"))}";

    int Entered(string path)
        => newcomer.Answered.Count(request => request.Code == 0 && path.EndsWith(request.Path, StringComparison.Ordinal));

    public ChaosDay(int seed)
    {
        random = new(seed);
        aims = Aims.OfDay(seed);
        newcomer = new(seed, new DateTime(2027, 1, 1).AddHours(seed * 37 % 8760), isKilled: true);
        var store = newcomer.Server.Store;
        var found = "";
        store.InTransaction(() =>
        {
            found = store.UserOf(DataMgr.Instance.strAccessToken);
            var player = store.PlayerOf(found)!;
            Veteran.Make(player, random.NextInt64(300, Veteran.FirstStageOfLastLand));
            (player.Archive.BestDiff, player.Archive.PandoraBox) = (random.Next(4), random.Next(2, 11)); // a random floor, which may be too hard
            void Send(int kind, int subType) => Mailbox.Add(player, Clock.UtcNow, kind, subType, count: 1, "mailtitle_event");
            foreach (var kind in Mailbox.Special)
                Send(kind, 4);
            for (var mails = 5; mails > 0; mails--) // each with a tenth of the gold and embers that the player has
            {
                Send(Global.TYPE_GOLD, $"{player.Play.GameGold}".Length - 2);
                Send(Global.TYPE_REIN, $"{player.Play.GameReinPoint}".Length - 2);
            }
            store.Save(found, player);
        });
        user = found;
        diamondsAtStart = ServerPlayer.Play.GameDia;
        ledger = new(() => ServerPlayer);
        LocalAds.Screen = end => endAd = end;
        WebRequest.OneByOne = true;
        newcomer.Reload();
        Open();
    }

    public void Dispose()
    {
        (LocalAds.Screen, WebRequest.OneByOne) = (null, false);
        ledger.Dispose();
        newcomer.Dispose();
    }

    /// <summary>The player's state on the server.</summary>
    Player ServerPlayer
    {
        get
        {
            Player? player = null;
            newcomer.Server.Store.InTransaction(() => player = newcomer.Server.Store.PlayerOf(user));
            return player!;
        }
    }

    void Open()
    {
        newcomer.DialogNode.Remove();
        Services.Chat = (listener, _) => new ChatShots.Sample(listener); // messages of a real connection would arrive in a random frame
        Scenes.Register(GameScene.Name, GameScene.Make);
        SpGameUIMgr.Register();
        foreach (var wayOut in new[] { GameScenes.Title, "LogoutScene" })
            Scenes.Register(wayOut, () => new Node());
        foreach (var pack in new[] { DataMgr.conAsset, DataMgr.aniAsset, DataMgr.voiceAsset })
            pack.Finish();
        foreach (var (name, text) in StoryBook.Scripts)
            Stories.Add(name, text);
        foreach (var lesson in AdvConnectMgr.Lessons)
            Preferences.SetInt(lesson.Record, 1); // marks all tutorials as finished
        DataMgr.TransferOn = true;
        SingleMgr.SetLogin(true);
        Scenes.Load(GameScene.Name);
        Pass(World.FrameRate);
    }

    public void Play(int kills)
    {
        for (; killed < kills; killed++)
        {
            Press(random.Next(20, 80));
            Cut();
            Compare();
            Press(random.Next(20, 80));
            Compare();
            Kill();
        }
        var onServer = ServerPlayer.Play;
        if (diamondsAtStart + ledger.Earned - ledger.Spent != onServer.GameDia)
            Faults.Add($"{diamondsAtStart} diamonds, {ledger.Earned} earned and {ledger.Spent} spent make no {onServer.GameDia}");
        Faults.AddRange(ledger.Faults);
    }

    void Pass(int frames)
    {
        for (; frames > 0; frames--)
        {
            if (endAd != null && random.Next(10) == 0)
                Watch();
            Newcomer.WaitForAnswers();
            World.RunFrames(1);
            if (!DataMgr.bLoad)
                continue;
            absences.NoteFrame();
            restarts.NoteFrame();
        }
    }

    /// <summary>Whether the game still runs. It may end by itself, such as when an important request fails; then it is started again.</summary>
    bool IsOpen()
    {
        if (!World.IsOver && !Global.bForceQuit && Scenes.Current is GameScene.Name or SpGameUIMgr.Scene)
            return true;
        ends++;
        Restart("its end");
        return false;
    }

    void Cut()
    {
        cuts++;
        var kind = random.Next(4);
        Note($"cut {kind}");
        ledger.RepliesToLose = kind switch { 0 => int.MaxValue, 3 => 1, _ => 0 };
        ledger.LosesRequests = kind == 1;
        Network.IsReachable = kind != 2;
        Press(random.Next(2, 20));
        if (random.Next(6) == 0)
        {
            PauseGame();
            Press(random.Next(2, 20));
        }
        ledger.LosesReplies = ledger.LosesRequests = false;
        Network.IsReachable = true;
        CheckCovers($"a cut of kind {kind}", IsOpen);
    }

    /// <summary>Compares game and server when nothing is underway. Lost replies arrive by themselves; for a new day's state it waits a while.</summary>
    void Compare()
    {
        bool IsCalm() => Scenes.Current == GameScene.Name && Waiting.Signs == "" && !ReinMgr.SIsRein
            && ServerPlayer.Play.ReinCount == DataMgr.playData.ReinCount // a rebirth whose reply was lost waits until the player wants one again
            && DataMgr.PlayerState.Requests.AreAllAnswered && !ConnectDBMgr.curMgr!.IsAttendChecking();
        if (!IsCalm())
            return;
        foreach (var fault in absences.Settle())
            Tell(fault);
        for (var left = 3 * Patience; left > 0 && Holdings.Differences(ServerPlayer).Any(); left--)
            Pass(World.FrameRate);
        if (IsCalm())
            foreach (var difference in Holdings.Differences(ServerPlayer))
                Tell($"in play {difference}");
    }

    /// <summary>Kills the program, in half of the cases while the server's replies get lost.</summary>
    void Kill()
    {
        if (random.Next(6) == 0)
            WatchCampaign();
        ledger.LosesReplies = random.Next(2) == 0;
        for (var last = random.Next(1, 5); last > 0; last--)
        {
            Touch();
            Pass(random.Next(1, 20));
        }
        if (random.Next(6) == 0)
        {
            PauseGame();
            Pass(random.Next(1, 100)); // some kills happen while the game comes back from the absence
        }
        Note("kill");
        Restart("a kill");
    }

    void Restart(string what)
    {
        TellErrors();
        (ledger.LosesReplies, ledger.LosesRequests, Network.IsReachable) = (false, false, true);
        restarts.NoteEnd();
        var away = random.Next(4) == 0 ? AnyAbsence() : default;
        if (DataMgr.bLoad)
            absences.Owe(away);
        endAd = null;
        newcomer.Kill(away);
        foreach (var difference in Holdings.Differences(ServerPlayer))
            Tell($"after {what} {difference}");
        if (restarts.HasBroughtRebirth)
            Note("rebirth");
        foreach (var fault in restarts.Faults(ServerPlayer))
            Tell($"after {what} {fault}");
        restarts.Forget();
        Open();
        CheckCovers(what, isOpen: () => true);
    }

    /// <summary>Waits until no cover and no busy flag is left.</summary>
    void CheckCovers(string after, Func<bool> isOpen)
    {
        for (var left = Patience; left > 0 && Waiting.Signs != "" && isOpen(); left--)
            Pass(World.FrameRate);
        if (Waiting.Signs is { Length: > 0 } hanging)
            Tell($"after {after} this is never released: {hanging}");
    }

    void TellErrors()
    {
        lock (newcomer.Errors)
        {
            foreach (var error in newcomer.Errors.Skip(errors).Distinct())
                Tell(string.Join(" / ", error.Split('\n').Take(4).Select(part => part.Trim())));
            errors = newcomer.Errors.Count;
        }
    }

    void Tell(string fault) => Faults.Add($"{killed}: {fault} ({string.Join("; ", deeds)})");
}
