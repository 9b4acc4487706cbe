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
    /// <summary>0:00 UTC of a Monday. Dungeons and events follow the calendar, so every month begins on the same day of the week.</summary>
    static readonly DateTime FirstDay = new(2027, 1, 4, 0, 0, 0, DateTimeKind.Utc);

    const int MinutesBetweenClaims = 20;

    /// <summary>Seconds that a new player fights before the first call of <see cref="ClaimAndSpend"/>.</summary>
    const int SecondsToFirstClaim = 120;

    readonly Newcomer newcomer;

    public Month(int seed, bool hasBoosts = false)
    {
        newcomer = new(seed, FirstDay);
        Scenes.Register(GameScene.Name, Newcomer.MakeScreen);
        Scenes.Register(Nowhere, () => new Node());
        Preferences.SetInt(Global.PREFS_Tutorial5, 1); // marks the lesson as finished that opens the dungeons
        if (hasBoosts)
            StartAllBoosts();
        valuesOfLastDay = ReportedValues(ServerPlayer);
    }

    void StartAllBoosts()
    {
        var store = newcomer.Server.Store;
        store.InTransaction(() =>
        {
            var user = store.UserOf(DataMgr.Instance.strAccessToken);
            var player = store.LoadPlayer(user)!;
            foreach (var boost in new[] { Global.LT_B_Accel3, Global.LT_B_Prime, Global.LT_B_Stage2, Global.LT_B_Rein, Global.LT_B_Artf })
                player.GetOrAddTimer(Global.LT_BOOST, boost).LimitTime = FirstDay.AddYears(1);
            store.Save(user, player);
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
            var answerCount = newcomer.Answered.Count;
            if (cachedPlayer == null || answerCount != answerCountWhenCached)
            {
                answerCountWhenCached = answerCount;
                var store = newcomer.Server.Store;
                store.InTransaction(() => cachedPlayer = store.LoadPlayer(store.UserOf(DataMgr.Instance.strAccessToken)));
            }
            return cachedPlayer!;
        }
    }

    Player? cachedPlayer;
    int answerCountWhenCached;

    /// <summary>Highest stage that a shared server would accept from this player by now.</summary>
    public long PlausibleStage
    {
        get
        {
            var store = newcomer.Server.Store;
            var stage = 0L;
            store.InTransaction(() =>
            {
                var user = store.UserOf(DataMgr.Instance.strAccessToken);
                stage = new RequestContext(store, user, caller: default, body: [], store.ReadTime()).Limits.Stage;
            });
            return stage;
        }
    }

    // Sessions

    /// <summary>An empty scene. It takes the place of the game screen while the program is closed.</summary>
    const string Nowhere = "Nowhere";

    public void PlaySession(int day, double hour, int minutes)
    {
        var begin = ((day - 1) * 24 + hour) * 3600;
        World.RunFrames(1, Math.Max(0, begin - Clock.TimeWithPauses)); // passes the time until then without the game
        var end = Clock.TimeWithPauses + minutes * 60;
        Start();
        secondsSinceNewStage = 0;
        patience = Math.Min(MaxPatience, minutes * 12); // a fifth of a short session
        if (day == 1 && Player.StageBest == 1)
            PlayCampaign(until: Clock.TimeWithPauses + SecondsToFirstClaim);
        while (Clock.TimeWithPauses < end)
        {
            ClaimAndSpend();
            if (Player.ReinCount > 0)
                PlayModes(until: Clock.TimeWithPauses + minutes * 20); // a third of the session, all modes together
            PlayCampaign(until: Math.Min(end, Clock.TimeWithPauses + MinutesBetweenClaims * 60));
        }
        TakeTasks();
        Stop();
    }

    void Start()
    {
        DataMgr.Instance.RefreshUserToken();
        RunUntil(() => DataMgr.Instance.HasFreshToken);
        newcomer.Reload(usesSaveFile: true);
        // As if the greetings had been read.
        DataMgr.PlayerState.AttendShown = TimeUtils.NowLocal().Date;
        DataMgr.IsShowNotice = false;
        Scenes.Load(GameScene.Name);
        World.RunFrames(1);
        RunUntil(() => !ConnectDBMgr.curMgr!.IsAttendChecking() && GameUIMgr.i_Loading == 0 && !WebRequest.IsAnyOpen);
        Screen.GoToChar();
        savings = new(CharMgr.curMgr!, _ => { });
        savings.Reset();
    }

    void Stop()
    {
        ConnectDBMgr.SProcessAtQuit();
        Scenes.Load(Nowhere);
        World.RunFrames(2);
        RunUntil(() => !WebRequest.IsAnyOpen);
    }

    /// <summary>Runs the game until the condition holds. While a request is underway, hardly any time passes.</summary>
    /// <param name="waitsForJobs">Whether work on other threads takes no game time.</param>
    /// <returns>False if it didn't hold within the given seconds.</returns>
    static bool RunUntil(Func<bool> condition, double maxSeconds = 600, bool waitsForJobs = false)
    {
        var end = Clock.TimeWithPauses + maxSeconds;
        while (!condition())
        {
            if (Clock.TimeWithPauses > end)
                return false;
            if (waitsForJobs)
                BackgroundJob.Finish();
            if (WebRequest.IsAnyOpen)
                Thread.Sleep(1);
            World.RunFrames(1, WebRequest.IsAnyOpen ? 0.001 : 1d / World.FrameRate);
        }
        return true;
    }

    static bool IsInputFree => !WebRequest.IsAnyOpen && !CoverMgr.IsCoverOn();

    /// <summary>Sends a request as the game does. Returns null if the server refuses it.</summary>
    static T? Ask<T>(string path, object? body = null) where T : class
    {
        Request<T> request = new(path) { Body = body, FailureTexts = FailureTexts.None };
        Newcomer.Finish(World.Root.Run(request.Send()));
        return request.Reply;
    }

    /// <summary>Sends a request again and again, until the condition fails or the server refuses it.</summary>
    static void AskWhile<T>(Func<bool> condition, string path, object? body = null) where T : class
    {
        var isAccepted = true;
        while (isAccepted && condition())
            isAccepted = Ask<T>(path, body) != null;
    }

    // Report of a day

    /// <summary>Values whose growth is reported as news of a day.</summary>
    static readonly (string Name, Func<Player, long> ValueOf)[] ReportedGrowth =
    [
        ("land", player => player.Play.MaxWorldmap),
        ("hero", player => player.Characters.Count(hero => hero.Level > 0)),
        ("star", player => player.Characters.Where(hero => hero.Level > 0).Sum(hero => hero.CurStar)),
        ("place in the party", player => player.Play.BattleSlot),
        ("partner", player => player.Partners.arSlot.Count(slot => slot >= 0)),
        ("relic", player => player.Relics.Length),
        ("set of relics", player => MasterData.Tables.bootySetDatas!.Count(set => IsComplete(set, player.Relics))),
        ("grade of gear", player => player.Gear.Where(gear => gear.IHave > 0).Select(gear => DataMgr.GearOf(gear.ID)!.BaseStar + 1).DefaultIfEmpty(0).Max()),
        // A dungeon without a time was never won.
        ("difficulty of dungeons", player => player.Dungeons.Max(row => row.UpdatedTime > default(DateTime) ? row.DgDiff + 1 : 0)),
        ("difficulty of the event dungeon", player => player.EventDungeon.BestDiff + 1),
        ("floor of the Archive", player => player.Archive.BestDiff),
        ("skill of the lantern", player => player.Skills.Count(skill => skill.SHave > 0)),
        ("lasting bonus", player => LastingBonuses.Sum(bonus => BoughtSoFar(bonus, player))),
        ("stage goal", player => player.Goals.Count(goal => goal.IHave == Global.IHAVE_HAVE)),
        ("story", player => MasterData.Tables.scenarioDatas!.Count(story => HasSeen(story, player.Play))),
        ("arena tier", player => player.ClaimedScores.Length),
        ("gift of the month", player => player.MonthRewards.Count(gift => gift.RecvState == Global.IHAVE_HAVE)),
        ("gift of the event dungeon", player => player.EventDungeon.arRewCount?.Sum() ?? 0),
    ];

    /// <param name="Lantern">The operator's level.</param>
    /// <param name="PartyStars">Average number of stars in the party.</param>
    /// <param name="News">What has grown since the day before.</param>
    public readonly record struct DayResult(
        long BestStage, int Land, long Rebirths, int Lantern, int Heroes, double PartyStars, BigInteger Diamonds, string News);

    long[] valuesOfLastDay;

    static long[] ReportedValues(Player player) => Array.ConvertAll(ReportedGrowth, growth => growth.ValueOf(player));

    static bool IsComplete(dBootySetData relicSet, jBootyData[] relics)
        => relicSet.arSetItem.All(item => item < 1 || relics.Any(relic => relic.ID == item));

    static bool HasSeen(JsonScenarioData story, dPlayData player)
        => story.WorldMap < player.MaxWorldmap || story.WorldMap == player.MaxWorldmap && story.PostStage < player.StageBest;

    public DayResult EndDay()
    {
        var player = ServerPlayer;
        var values = ReportedValues(player);
        var news = from growth in ReportedGrowth.Index()
                   let more = values[growth.Index] - valuesOfLastDay[growth.Index]
                   where more > 0
                   select $"{more} {growth.Item.Name}";
        DayResult result = new(
            Player.StageBest,
            Player.MaxWorldmap,
            Player.ReinCount,
            Player.OperatorLevel,
            Heroes: player.Characters.Count(hero => hero.Level > 0),
            PartyStars: DataMgr.iCharBattleList.Average(index => DataMgr.charDataList[index].CurStar),
            Player.GameDia,
            string.Join(", ", news));
        valuesOfLastDay = values;
        return result;
    }
}
