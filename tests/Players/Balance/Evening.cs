using Engine;
using Game;

namespace Players;

/// <summary>
/// A player's first hours with the real stage loop, as fast as they can be stepped. The player summons with what a new one is given, uses
/// the lantern's skill, spends half of the gold on errands and half on levels, and turns the evening back when the game asks for it or the
/// stages no longer yield. Embers go by halves into abilities and kindling. Gifts, gear and relics come on top for who looks for them.
/// All ends with the first land: the way into the next one leads over the game's screens.
/// </summary>
sealed class Evening : IDisposable
{
    /// <summary>Here the game asks for the first rebirth.</summary>
    public const int FirstRebirth = 30;

    const int PartySize = 4;

    /// <summary>The first four abilities; the fifth costs diamonds.</summary>
    const int PaidInEmbers = 4;

    /// <summary>The minute in which the player first looks beyond the battle.</summary>
    const double FirstSummon = 2;

    /// <summary>Seconds on the same stages, before the player turns back.</summary>
    const double Patience = 300;

    readonly Newcomer newcomer;
    readonly BattleMgr battle;
    readonly PlayerSkillMgr skills;
    readonly CharMgr heroes;
    readonly Errands errands;
    readonly Savings savings;

    double lastJoy, lastStage;
    int run;
    bool hasSummoned;

    /// <summary>What happened, with its minute.</summary>
    public List<(double Minute, string What)> Diary { get; } = [];

    /// <summary>Minutes at which a stage was reached first, and the party's level then; those after a rebirth apart.</summary>
    public Dictionary<(int Run, int Stage), (double Minute, double Level)> Reached { get; } = [];

    /// <summary>How an evening ended.</summary>
    /// <param name="Back">The minute in which the best stage of the one before was reached again.</param>
    public readonly record struct Turn(double Begun, double Back, double Ended, long Stage, BigInteger Embers);

    public List<Turn> Turns { get; } = [];

    public int Fights { get; private set; }
    public int Lost { get; private set; }

    /// <summary>Seconds without anything new: an errand, an automation, a level, a stage.</summary>
    public (double Seconds, double Minute) LongestWait { get; private set; }

    static sPlayData Player => DataMgr.playData;
    static double Minute => Clock.TrueTime / 60;
    static bool HasWonLand => DataMgr.stageDatas[0].AllClear;
    static IEnumerable<sCharData> Party => DataMgr.iCharBattleList!.Select(index => DataMgr.charDataList![index]);

    public IReadOnlyList<string> Errors => newcomer.Errors;

    public Evening(int seed)
    {
        (newcomer, errands) = (new(seed), new());
        var screen = World.Root.Add(Newcomer.MakeScreen());
        (battle, skills, heroes) = (BattleMgr.curMgr!, PlayerSkillMgr.curMgr!, CharMgr.curMgr!);
        savings = new(heroes, Joy);
        World.RunFrames(1);
        screen.GoToChar();
    }

    public void Dispose() => newcomer.Dispose();

    public void Play(double minutes)
    {
        var stage = Player.Stage;
        for (var end = minutes * 60; Clock.TrueTime < end && !HasWonLand;)
        {
            for (var frame = 0; frame < World.FrameRate; frame++)
            {
                World.RunFrames(1);
                Newcomer.WaitForAnswers();
            }
            errands.Look();
            if (!hasSummoned && Minute > FirstSummon)
                Summon();
            savings.Spend();
            if (battle.Foes(BattleMgr.TEAM_FRIENDLY).iCnt > 3 && skills.skillMgr.Buttons.Children[0] is Button { IsEnabled: true } lantern)
                lantern.Click();
            if (Player.Stage == stage)
                continue;
            Count(Player.Stage > stage);
            stage = Player.Stage;
            if (IsTimeToTurnBack())
                stage = TurnBack();
        }
        if (HasWonLand)
            Joy("wins the land");
    }

    /// <summary>The game itself asks for the first time; later the player does it when the stages no longer yield.</summary>
    bool IsTimeToTurnBack() => run == 0
        ? Player.Stage >= FirstRebirth
        : Player.Stage >= DataMgr.constData.ReinResetAbail && Clock.TrueTime - lastStage > Patience;

    void Count(bool isWon)
    {
        Fights++;
        if (!isWon)
        {
            Lost++;
            Diary.Add((Minute, $"lost, back to stage {Player.Stage}"));
        }
        else if (Reached.TryAdd((run, (int)Player.Stage), (Minute, Party.Average(hero => hero.Level))))
        {
            lastStage = Clock.TrueTime;
            Joy($"stage {Player.Stage}");
        }
    }

    /// <summary>Two for diamonds, one for each of the tickets; the best of all go into battle, with a healer among them.</summary>
    void Summon()
    {
        hasSummoned = true;
        var rules = DataMgr.constData;
        foreach (var rates in new[] { rules.ar_GachaRateDia, rules.ar_GachaRateDia, rules.ar_GachaRateN, rules.ar_GachaRateS })
        {
            var luck = Chance.Range(0, 1000);
            var grade = Array.FindIndex(rates, end => luck < end);
            var heroes = DataMgr.charDataList!.Where(hero => hero.BaseStar == grade).ToArray();
            if (heroes[Chance.Range(0, heroes.Length)] is { Level: 0 } hero)
                Newcomer.Train(hero, 1);
        }
        var owned = DataMgr.charDataList!.Index().Where(one => one.Item.Level > 0).OrderByDescending(one => one.Item.BaseStar).ToArray();
        var party = owned.DistinctBy(one => one.Item.PType).Concat(owned).Distinct().Take(PartySize);
        DataMgr.iCharBattleList = [.. party.Select(one => one.Index)];
        heroes.ReInitBattleItems();
        Joy("four summons");
    }

    /// <summary>Embers go by halves into abilities and kindling.</summary>
    long TurnBack()
    {
        var (reached, ended) = (Player.Stage, Minute);
        Keep();
        if (run == 0)
        {
            ReinMgr.curMgr!.OpenReinForce();
            ReinMgr.curMgr.BtnStartReinForce();
        }
        else
        {
            ReinMgr.SBtnReinPressed();
            ReinMgr.curMgr!.BtnStartReinPressed();
        }
        while (ReinMgr.SIsRein)
            World.RunFrames(1, WebRequest.IsAnyOpen ? 0.001 : 1d / World.FrameRate);
        GameUIMgr.curMgr!.ClosePopupReturnResult();
        var last = Turns.LastOrDefault();
        Turns.Add(new(last.Ended, Reached.GetValueOrDefault((run, (int)last.Stage)).Minute, ended, reached, Player.GameReinPoint));
        run++;
        lastStage = Clock.TrueTime;
        Joy($"turned back at stage {reached} for {Player.GameReinPoint}, and begins at {Player.Stage}");

        GameMgr.SubReinPoint(RaiseAbilities(Player.GameReinPoint / 2));
        while (Party.MinBy(hero => hero.ReinStep)! is var hero && DataMgr.CalcCharReinPrice(hero.CurStar, hero.ReinStep, 1) is var price && price <= Player.GameReinPoint && price > 0)
        {
            GameMgr.SubReinPoint(price);
            hero.ReinStep++;
        }
        foreach (var hero in Party)
            Newcomer.Train(hero, hero.Level);
        Keep();
        heroes.ReInitBattleItems();
        savings.Begin();
        return Player.Stage;
    }

    /// <summary>Summons and embers are spent here without their screens, which would have saved them.</summary>
    static void Keep()
    {
        foreach (var (index, hero) in DataMgr.charDataList!.Index())
            hero.CharState = DataMgr.iCharBattleList!.Contains(index) ? Global.CSTATE_Battle : Global.CSTATE_NONE;
        ConnectDBMgr.UpdateCharData(DataMgr.charDataList!, true);
    }

    /// <summary>The cheapest first, as far as the embers go.</summary>
    /// <returns>What they cost.</returns>
    static BigInteger RaiseAbilities(BigInteger embers)
    {
        BigInteger spent = 0;
        // Asked anew for each step.
        var offers = from hero in Party
                     from ability in Enumerable.Range(0, PaidInEmbers)
                     where hero.arAbilLevel[ability] < hero.arAbilMaxLevel[ability]
                     orderby hero.arAbilLevel[ability]
                     select (hero, ability, DataMgr.CalcCharAbilPrice(ability, hero.arAbilLevel[ability]));
        while (offers.FirstOrDefault() is ({ } hero, var ability, var price) && spent + price <= embers)
        {
            spent += price;
            hero.arAbilLevel[ability]++;
            DataMgr.SetEfcCharAbil(DataMgr.CharIDToIndex(hero.ID), ability);
        }
        return spent;
    }

    void Joy(string what)
    {
        var now = Clock.TrueTime;
        Diary.Add((Minute, what));
        if (now - lastJoy > LongestWait.Seconds)
            LongestWait = (now - lastJoy, Minute);
        lastJoy = now;
    }
}
