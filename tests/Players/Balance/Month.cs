using Engine;
using Game;
using Server;

namespace Players;

/// <summary>
/// Plays a player's first weeks. Fights, errands and rebirths use the game's screens; purchases, draws and claims are requests to the
/// server. Between two sessions the program ends and starts again. This file runs the days, the others hold what the player does in them.
/// </summary>
sealed partial class Month : IDisposable
{
    /// <summary>A Monday. Dungeons and events follow the calendar, so every month begins on the same day of the week.</summary>
    static readonly DateTime First = new(2027, 1, 4, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>Minutes between two calls of <see cref="Look"/>.</summary>
    const int BetweenLooks = 20;

    /// <summary>Seconds that a new player fights before the first <see cref="Look"/>.</summary>
    const int FirstLook = 120;

    readonly Newcomer newcomer;

    public Month(int seed, bool hasBoosts = false)
    {
        newcomer = new(seed, First);
        Scenes.Register(GameScene.Name, Newcomer.MakeScreen);
        Scenes.Register(Nowhere, () => new Node());
        Preferences.SetInt(Global.PREFS_Tutorial5, 1);
        marks = [.. Marks.Select(mark => mark.Of(ServerPlayer))];
        if (hasBoosts)
            newcomer.Server.Store.InTransaction(() =>
            {
                foreach (var boost in new[] { Global.LT_B_Accel3, Global.LT_B_Prime, Global.LT_B_Stage2, Global.LT_B_Rein, Global.LT_B_Artf })
                    ServerPlayer.Timer(Global.LT_BOOST, boost).LimitTime = First.AddYears(1);
                newcomer.Server.Store.Save(newcomer.Server.Store.UserOf(DataMgr.Instance.strAccessToken), ServerPlayer);
            });
    }

    public void Dispose() => newcomer.Dispose();

    public IReadOnlyList<string> Errors => newcomer.Errors;

    static GameUIMgr Screen => GameUIMgr.curMgr!;
    static sPlayData Player => DataMgr.playData;
    static sConstData Rules => DataMgr.constData;

    /// <summary>The player's state on the server, for reading only. PERF: it is read again only after a request.</summary>
    Player ServerPlayer
    {
        get
        {
            if (own != null && newcomer.Answered.Count == seen)
                return own;
            var store = newcomer.Server.Store;
            seen = newcomer.Answered.Count;
            store.InTransaction(() => own = store.PlayerOf(store.UserOf(DataMgr.Instance.strAccessToken)));
            return own!;
        }
    }

    Player? own;
    int seen;

    /// <summary>Highest stage that a shared server would accept from this player by now.</summary>
    public long MostStages
    {
        get
        {
            var (store, most) = (newcomer.Server.Store, 0L);
            store.InTransaction(() => most = new RequestContext(store, store.UserOf(DataMgr.Instance.strAccessToken), default, [], store.Now).Limits.Stage);
            return most;
        }
    }

    // Sessions

    const string Nowhere = "Nowhere";

    public void Sit(int day, double hour, int minutes)
    {
        World.RunFrames(1, Math.Max(0, ((day - 1) * 24 + hour) * 3600 - Clock.TimeWithPauses)); // passes the time until then without the game
        var end = Clock.TimeWithPauses + minutes * 60;
        Start();
        lastStage = Clock.TimeWithPauses;
        patience = Math.Min(MostPatience, minutes * 12);
        if (day == 1 && Player.StageBest == 1)
            Campaign(Clock.TimeWithPauses + FirstLook);
        while (Clock.TimeWithPauses < end)
        {
            Look();
            if (Player.ReinCount > 0)
                PlayModes(Clock.TimeWithPauses + minutes * 20); // a third of the session, all modes together
            Campaign(Math.Min(end, Clock.TimeWithPauses + BetweenLooks * 60));
        }
        TakeTasks();
        Stop();
    }

    void Start()
    {
        DataMgr.Instance.RefreshUserToken();
        Until(() => DataMgr.Instance.HasFreshToken);
        newcomer.Reload(hasSave: true);
        (DataMgr.PlayerState.AttendShown, DataMgr.IsShowNotice) = (TimeUtils.NowLocal().Date, false); // as if the greetings had been read
        Scenes.Load(GameScene.Name);
        World.RunFrames(1);
        Until(() => !ConnectDBMgr.curMgr!.IsAttendChecking() && GameUIMgr.i_Loading == 0 && !WebRequest.IsAnyOpen);
        Screen.CheckBotMenu();
        Screen.GoToChar();
        savings = new(CharMgr.curMgr!, _ => { });
        savings.Begin();
    }

    void Stop()
    {
        ConnectDBMgr.SProcessAtQuit();
        Scenes.Load(Nowhere);
        World.RunFrames(2);
        Until(() => !WebRequest.IsAnyOpen);
    }

    /// <summary>Runs the game until the condition holds. While a request is underway, hardly any time passes.</summary>
    /// <returns>False if it didn't hold within the given seconds.</returns>
    static bool Until(Func<bool> done, double most = 600)
    {
        for (var end = Clock.TimeWithPauses + most; !done(); World.RunFrames(1, WebRequest.IsAnyOpen ? 0.001 : 1d / World.FrameRate))
        {
            if (Clock.TimeWithPauses > end)
                return false;
            if (WebRequest.IsAnyOpen)
                Thread.Sleep(1);
        }
        return true;
    }

    /// <summary>Sends a request as the game does. Returns null if the server refuses it.</summary>
    static T? Ask<T>(string path, object? body = null) where T : class
    {
        Request<T> request = new(path) { Body = body, FailureTexts = FailureTexts.None };
        Newcomer.Finish(World.Root.Run(request.Send()));
        return request.Reply;
    }

    // Report of a day

    /// <summary>Values whose growth is reported, except stages.</summary>
    static readonly (string Name, Func<Player, long> Of)[] Marks =
    [
        ("land", player => player.Play.MaxWorldmap),
        ("hero", player => player.Characters.Count(hero => hero.Level > 0)),
        ("star", player => player.Characters.Where(hero => hero.Level > 0).Sum(hero => hero.CurStar)),
        ("place in the party", player => player.Play.BattleSlot),
        ("partner", player => player.Partners.arSlot.Count(slot => slot >= 0)),
        ("relic", player => player.Relics.Length),
        ("set of relics", player => MasterData.Tables.bootySetDatas!.Count(set => set.arSetItem.All(item => item < 1 || player.Relics.Any(relic => relic.ID == item)))),
        ("grade of gear", player => player.Gear.Where(gear => gear.IHave > 0).Select(gear => DataMgr.GearOf(gear.ID)!.BaseStar + 1).DefaultIfEmpty(0).Max()),
        ("difficulty of dungeons", player => player.Dungeons.Max(row => row.UpdatedTime > default(DateTime) ? row.DgDiff + 1 : 0)),
        ("difficulty of the event's", player => player.EventDungeon.BestDiff + 1),
        ("floor of the Archive", player => player.Archive.BestDiff),
        ("skill of the lantern", player => player.Skills.Count(skill => skill.SHave > 0)),
        ("lasting bonus", player => player.Shop.Where(row => row.ID is >= 30 and < 40).Sum(row => row.BuyCount)),
        ("stage goal", player => player.Goals.Count(goal => goal.IHave == Global.IHAVE_HAVE)),
        ("story", player => MasterData.Tables.scenarioDatas!.Count(story =>
            story.WorldMap < player.Play.MaxWorldmap || story.WorldMap == player.Play.MaxWorldmap && story.PostStage < player.Play.StageBest)),
        ("arena tier", player => player.ClaimedScores.Length),
        ("gift of the month", player => player.MonthRewards.Count(gift => gift.RecvState == Global.IHAVE_HAVE)),
        ("gift of the event dungeon", player => player.EventDungeon.arRewCount?.Sum() ?? 0),
    ];

    long[] marks;

    public (long Stage, int Land, long Rebirths, int Lantern, int Heroes, double Stars, BigInteger Diamonds, string News) EndDay()
    {
        var own = ServerPlayer;
        var now = Array.ConvertAll(Marks, mark => mark.Of(own));
        var news = string.Join(", ", Marks.Select((mark, i) => (mark.Name, More: now[i] - marks[i])).Where(mark => mark.More > 0).Select(mark => $"{mark.More} {mark.Name}"));
        marks = now;
        return (Player.StageBest, Player.MaxWorldmap, Player.ReinCount, Player.OperatorLevel, own.Characters.Count(hero => hero.Level > 0),
            DataMgr.iCharBattleList.Average(index => DataMgr.charDataList[index].CurStar), Player.GameDia, news);
    }
}
