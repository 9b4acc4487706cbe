using Engine;
using Game;

namespace Players;

/// <summary>
/// Plays a player's first hours with the real stage loop, as fast as it can be stepped. The player summons with the goods that a new one
/// gets, uses the lantern's skill, spends half of the gold on errands and half on levels, and does a rebirth when the game asks for it or
/// the stages no longer yield. Half of the embers go into abilities, half into kindling. Gifts, gear and relics are left out, so a real
/// player is a little faster. The simulation ends with the first land, as the game's screens are needed to enter the next.
/// </summary>
sealed class Evening : IDisposable
{
    /// <summary>Stage at which the game asks for the first rebirth.</summary>
    public const int FirstRebirthStage = 30;

    const int PartySize = 4;

    /// <summary>Number of abilities that cost embers; the fifth costs diamonds.</summary>
    const int EmberAbilityCount = 4;

    const double SummonMinute = 2;

    /// <summary>Seconds without a new stage before the player does a rebirth.</summary>
    const double Patience = 300;

    readonly Newcomer newcomer;
    readonly BattleMgr battle;
    readonly PlayerSkillMgr skills;
    readonly CharMgr heroes;
    readonly Errands errands;
    readonly Savings savings;

    /// <summary>When the player had the last notable event, and when he last reached a new stage of this run.</summary>
    double lastProgress, lastNewStage;

    int rebirths;

    bool hasSummoned;

    public List<(double Minute, string Text)> Diary { get; } = [];

    /// <summary>When each stage was first reached in each run between rebirths, and the party's average level then. The first run is 0.</summary>
    public Dictionary<(int Run, int Stage), (double Minute, double Level)> Reached { get; } = [];

    /// <summary>A run between two rebirths.</summary>
    /// <param name="Begun">When the run began. All times here are minutes of the game.</param>
    /// <param name="CaughtUp">When the last stage of the run before was reached again.</param>
    /// <param name="Stage">The stage at which the run ended.</param>
    /// <param name="Embers">The player's embers after the rebirth.</param>
    public readonly record struct RebirthRun(double Begun, double CaughtUp, double Ended, long Stage, BigInteger Embers);

    public List<RebirthRun> RebirthRuns { get; } = [];

    public int Fights { get; private set; }
    public int LostFights { get; private set; }

    /// <summary>Longest time without an event such as a new errand, automation, level or stage.</summary>
    public (double Seconds, double Minute) LongestWait { get; private set; }

    static sPlayData Player => DataMgr.playData;
    static double Minute => Clock.TimeWithPauses / 60;
    static bool HasWonLand => DataMgr.stageDatas[0].AllClear;
    static IEnumerable<sCharData> Party => DataMgr.iCharBattleList.Select(index => DataMgr.charDataList[index]);

    public IReadOnlyList<string> Errors => newcomer.Errors;

    public Evening(int seed)
    {
        (newcomer, errands) = (new(seed), new());
        var screen = World.Root.Add(Newcomer.MakeScreen());
        (battle, skills, heroes) = (BattleMgr.curMgr!, PlayerSkillMgr.curMgr!, CharMgr.curMgr!);
        savings = new(heroes, NoteProgress);
        World.RunFrames(1);
        screen.GoToChar(); // the menu in which levels are bought
    }

    public void Dispose() => newcomer.Dispose();

    public void Play(double minutes)
    {
        var stage = Player.Stage;
        var end = minutes * 60;
        while (Clock.TimeWithPauses < end && !HasWonLand)
        {
            PassSecond();
            if (Player.Stage == stage)
                continue;
            CountFight(isWon: Player.Stage > stage);
            stage = Player.Stage;
            if (IsTimeForRebirth())
                stage = DoRebirth();
        }
        if (HasWonLand)
            NoteProgress("wins the land");
    }

    void PassSecond()
    {
        for (var frame = 0; frame < World.FrameRate; frame++)
        {
            World.RunFrames(1);
            Newcomer.WaitForAnswers();
        }
        errands.PassSecond();
        if (!hasSummoned && Minute > SummonMinute)
            Summon();
        savings.Spend();
        var isSkillWorthwhile = battle.Foes(BattleMgr.TEAM_FRIENDLY).LivingCount > 3;
        if (isSkillWorthwhile && skills.skillMgr.Buttons.Children[0] is Button { IsEnabled: true } skill)
            skill.Click();
    }

    /// <summary>Whether to do a rebirth. The game asks for the first one; for later ones the player waits until no new stages come.</summary>
    bool IsTimeForRebirth() => rebirths == 0
        ? Player.Stage >= FirstRebirthStage
        : Player.Stage >= DataMgr.constData.ReinResetAbail && Clock.TimeWithPauses - lastNewStage > Patience;

    void CountFight(bool isWon)
    {
        Fights++;
        if (!isWon)
        {
            LostFights++;
            Diary.Add((Minute, $"lost, back to stage {Player.Stage}"));
            return;
        }
        var isFirstArrival = Reached.TryAdd((rebirths, (int)Player.Stage), (Minute, Party.Average(hero => hero.Level)));
        if (isFirstArrival)
        {
            lastNewStage = Clock.TimeWithPauses;
            NoteProgress($"stage {Player.Stage}");
        }
    }

    /// <summary>Summons two heroes for diamonds and one with each ticket. The party is the best hero of each role, then the best of the others.</summary>
    void Summon()
    {
        hasSummoned = true;
        var rules = DataMgr.constData;
        foreach (var rates in new[] { rules.ar_GachaRateDia, rules.ar_GachaRateDia, rules.ar_GachaRateN, rules.ar_GachaRateS })
        {
            var draw = GameRandom.Range(0, 1000);
            var grade = Array.FindIndex(rates, upperEnd => draw < upperEnd);
            var candidates = DataMgr.charDataList.Where(hero => hero.BaseStar == grade).ToArray();
            var drawn = candidates[GameRandom.Range(0, candidates.Length)];
            if (drawn.Level == 0)
                Newcomer.Train(drawn, 1);
        }
        var owned = DataMgr.charDataList.Index().Where(entry => entry.Item.Level > 0).OrderByDescending(entry => entry.Item.BaseStar).ToArray();
        var bestOfEachRole = owned.DistinctBy(entry => entry.Item.PType);
        var party = bestOfEachRole.Concat(owned).Distinct().Take(PartySize);
        DataMgr.iCharBattleList = [.. party.Select(entry => entry.Index)];
        heroes.ReInitBattleItems();
        NoteProgress("four summons");
    }

    /// <summary>Does a rebirth and spends the embers, half on abilities and half on kindling.</summary>
    /// <returns>The stage at which the new run begins.</returns>
    long DoRebirth()
    {
        var lastStage = Player.Stage;
        var ended = Minute;
        SaveHeroes();
        if (rebirths == 0)
        {
            ReinMgr.curMgr!.OpenReinForce(); // as the tutorial of the first rebirth does
            ReinMgr.curMgr.BtnStartReinForce();
        }
        else
        {
            ReinMgr.SBtnReinPressed();
            ReinMgr.curMgr!.BtnStartReinPressed();
        }
        while (ReinMgr.SIsRein)
            World.RunFrames(1, WebRequest.IsAnyOpen ? 0.001 : 1d / World.FrameRate); // hardly any time passes while the server works
        GameUIMgr.curMgr!.ClosePopupReturnResult();
        var runBefore = RebirthRuns.LastOrDefault();
        var caughtUp = Reached.GetValueOrDefault((rebirths, (int)runBefore.Stage)).Minute;
        RebirthRuns.Add(new(Begun: runBefore.Ended, caughtUp, ended, lastStage, Player.GameReinPoint));
        rebirths++;
        lastNewStage = Clock.TimeWithPauses;
        NoteProgress($"turned back at stage {lastStage} for {Player.GameReinPoint}, and begins at {Player.Stage}");

        RaiseAbilities(Player.GameReinPoint / 2);
        KindleParty();
        SaveHeroes();
        heroes.ReInitBattleItems();
        savings.Reset();
        return Player.Stage;
    }

    /// <summary>Spends the embers on kindling, each time for the hero who is kindled least.</summary>
    static void KindleParty()
    {
        while (true)
        {
            var hero = Party.MinBy(hero => hero.ReinStep)!;
            var price = DataMgr.CalcCharReinPrice(hero.CurStar, hero.ReinStep, addrein: 1);
            var isAtHighest = price == 0;
            if (isAtHighest || price > Player.GameReinPoint)
                break;
            GameMgr.SubReinPoint(price);
            hero.ReinStep++;
        }
        foreach (var hero in Party)
            Newcomer.Train(hero, hero.Level); // calculates the stats anew, as they depend on the steps of kindling
    }

    /// <summary>Saves the heroes, as the game's screens would have done.</summary>
    static void SaveHeroes()
    {
        foreach (var (index, hero) in DataMgr.charDataList.Index())
            hero.CharState = DataMgr.iCharBattleList.Contains(index) ? Global.CSTATE_Battle : Global.CSTATE_NONE;
        ConnectDBMgr.UpdateCharData(DataMgr.charDataList, bnothread: true);
    }

    /// <summary>Buys the cheapest abilities first, for at most the given embers.</summary>
    static void RaiseAbilities(BigInteger embers)
    {
        BigInteger spent = 0;
        // This query runs again for each step, so it sees the levels bought before.
        var offers = from hero in Party
                     from ability in Enumerable.Range(0, EmberAbilityCount)
                     where hero.arAbilLevel[ability] < hero.arAbilMaxLevel[ability]
                     let price = DataMgr.CalcCharAbilPrice(ability, hero.arAbilLevel[ability])
                     orderby price
                     select (Hero: hero, Ability: ability, Price: price);
        while (offers.Any())
        {
            var (hero, ability, price) = offers.First();
            if (spent + price > embers)
                break;
            spent += price;
            hero.arAbilLevel[ability]++;
            DataMgr.SetEfcCharAbil(DataMgr.CharIDToIndex(hero.ID), ability);
        }
        GameMgr.SubReinPoint(spent);
    }

    /// <summary>Notes an event in the diary, and how long the player had to wait for it.</summary>
    void NoteProgress(string text)
    {
        var now = Clock.TimeWithPauses;
        Diary.Add((Minute, text));
        if (now - lastProgress > LongestWait.Seconds)
            LongestWait = (now - lastProgress, Minute);
        lastProgress = now;
    }
}
