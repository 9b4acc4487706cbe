using Engine;
using Game;

namespace Desktop;

/// <summary>
/// A player's first hours with the real stage loop, as fast as they can be stepped. The player summons with what a new one is given, uses
/// the lantern's skill, spends half of the gold on errands and half on levels, and turns the evening back when the game first asks for it.
/// </summary>
sealed class Evening : IDisposable
{
    /// <summary>Here the game asks for the first rebirth.</summary>
    public const int FirstRebirth = 30;

    const int PartySize = 4;

    readonly Newcomer newcomer;
    readonly BattleMgr battle = new();
    readonly GameMgr stages;
    readonly PlayerSkillMgr skills;
    readonly Errands errands = new();
    BigInteger forErrands = 0, forLevels = 0, known = 0;

    /// <summary>What happened, with its minute.</summary>
    public List<(double Minute, string What)> Diary { get; } = [];

    /// <summary>Minutes at which a stage was reached first, and the party's level then; those after a rebirth apart.</summary>
    public Dictionary<(int Run, int Stage), (double Minute, double Level)> Reached { get; } = [];

    public int Fights { get; private set; }
    public int Lost { get; private set; }

    /// <summary>Seconds without anything new: an errand, an automation, a level, a stage.</summary>
    public (double Seconds, double Minute) LongestWait { get; private set; }

    double lastJoy;
    int run;

    static sPlayData Player => DataMgr.playData;
    static double Minute => Clock.TrueTime / 60;
    static IEnumerable<sCharData> Party => DataMgr.iCharBattleList!.Select(index => DataMgr.charDataList![index]);

    public IReadOnlyList<string> Errors => newcomer.Errors;

    public Evening(int seed)
    {
        newcomer = new(seed);
        Summon();
        World.Root.Add(battle);
        stages = new(battle);
        skills = new(battle);
        World.Root.Add(stages);
        World.Root.Add(stages.Hud);
        World.Root.Add(skills);
        World.Root.Add(skills.skillMgr.Buttons);
    }

    public void Dispose() => newcomer.Dispose();

    public void Play(double minutes)
    {
        var stage = Player.Stage;
        for (var end = minutes * 60; Clock.TrueTime < end;)
        {
            World.RunFrames(World.FrameRate);
            stages.AddGold(errands.Pay());
            Spend();
            if (battle.Foes(BattleMgr.TEAM_FRIENDLY).iCnt > 3 && skills.skillMgr.Buttons.Children[0] is Button { IsEnabled: true } lantern)
                lantern.Click();
            if (Player.Stage == stage)
                continue;
            Count(Player.Stage > stage);
            stage = Player.Stage;
            if (stage >= FirstRebirth && run == 0)
                stage = TurnBack();
        }
    }

    void Count(bool isWon)
    {
        Fights++;
        if (!isWon)
            Lost++;
        if (Reached.TryAdd((run, (int)Player.Stage), (Minute, Party.Average(hero => hero.Level))))
            Joy($"stage {Player.Stage}");
    }

    /// <summary>Two for diamonds, one for each of the tickets; the best of all go into battle, with a healer among them.</summary>
    static void Summon()
    {
        var rules = DataMgr.constData;
        foreach (var rates in new[] { rules.ar_GachaRateDia, rules.ar_GachaRateDia, rules.ar_GachaRateN, rules.ar_GachaRateS })
        {
            var luck = Chance.Range(0, 1000);
            var grade = Array.FindIndex(rates, end => luck < end);
            var heroes = DataMgr.charDataList!.Where(hero => hero.BaseStar == grade).ToArray();
            Newcomer.Train(heroes[Chance.Range(0, heroes.Length)], 1);
        }
        var owned = DataMgr.charDataList!.Index().Where(one => one.Item.Level > 0).OrderByDescending(one => one.Item.BaseStar).ToArray();
        var party = owned.DistinctBy(one => one.Item.PType).Concat(owned).Distinct().Take(PartySize);
        DataMgr.iCharBattleList = [.. party.Select(one => one.Index)];
    }

    void Spend()
    {
        var earned = Player.GameGold - known;
        (forErrands, forLevels) = (forErrands + earned / 2, forLevels + earned / 2);

        var (price, _, what, buy) = Errands.Offers().MinBy(offer => double.Parse(offer.Price.ToString()) / offer.Gain);
        if (forErrands >= price)
        {
            forErrands -= price;
            stages.SubGold(price);
            buy();
            if (what != "")
                Joy(what);
        }
        var weakest = Party.MinBy(hero => hero.Level)!;
        price = weakest.CurPrice;
        if (forLevels >= price)
        {
            forLevels -= price;
            stages.SubGold(price);
            Newcomer.Train(weakest, weakest.Level + 1);
            Joy($"level {weakest.Level}");
        }
        known = Player.GameGold;
    }

    int TurnBack()
    {
        var points = DataMgr.GetAvailReinPoint(Player.CurWorldmap, Player.Stage, run == 0 ? 3 : -1);
        Joy($"rebirth at stage {Player.Stage} for {points}");
        run++;
        (Player.ReinCount, Player.StageRein) = (Player.ReinCount + 1, Player.Stage);
        while (Party.MinBy(hero => hero.ReinStep)! is var hero && DataMgr.CalcCharReinPrice(hero.CurStar, hero.ReinStep, 1) is var price && price <= points && price > 0)
        {
            points -= price;
            hero.ReinStep++;
        }
        foreach (var hero in Party)
            Newcomer.Train(hero, 1);
        errands.Reset();
        stages.ResetGold();
        (forErrands, forLevels, known) = (0, 0, Player.GameGold);
        World.Root.Run(stages.AnotherStageOne(1));
        return 1;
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
