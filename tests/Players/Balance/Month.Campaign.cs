using Engine;
using Game;

namespace Players;

/// <summary>Plays the campaign second by second, and does rebirths.</summary>
sealed partial class Month
{
    /// <summary>Stage at which the game asks for the first rebirth.</summary>
    const int FirstRebirthStage = 30;

    /// <summary>Seconds of play in the campaign without a new stage before a rebirth; fewer in short sessions.</summary>
    const double MaxPatience = 300;

    readonly Errands errands = new();
    Savings savings = null!;

    double patience;

    /// <summary>
    /// Highest stage since the last rebirth, and the seconds of play in the campaign since it was reached. Time in other modes doesn't count: after it the
    /// player would do a rebirth without having tried the next stage.
    /// </summary>
    long highestOfRun;
    double secondsSinceNewStage;

    /// <summary>Best stage of all runs, and the seconds of play since it was reached.</summary>
    long bestStage;
    double secondsSinceBest;

    /// <summary>Longest time of play without a new best stage, in minutes.</summary>
    public double LongestStandstill { get; private set; }

    void PlayCampaign(double until)
    {
        while (Clock.TimeWithPauses < until)
        {
            World.RunFrames(World.FrameRate);
            errands.PassSecond();
            savings.Spend();
            var areSkillsWorthwhile = BattleMgr.curMgr!.Foes(BattleMgr.TEAM_FRIENDLY).LivingCount > 3;
            if (areSkillsWorthwhile)
                UseOperatorSkills();
            if (FlyRewMgr.curMgr!.goBtnCurio.Active)
                TakeFlyingGift();
            NoteProgress();
            if (Screen.goPopupRein.Active || IsTimeForRebirth)
                DoRebirth();
        }
    }

    static void UseOperatorSkills()
    {
        var ready = PlayerSkillMgr.curMgr!.skillMgr.Buttons.Children.OfType<Button>().Where(button => button.IsEnabled).ToArray();
        foreach (var skill in ready)
            skill.Click();
    }

    static void TakeFlyingGift()
    {
        FlyRewMgr.curMgr!.goBtnCurio.Click();
        FlyRewMgr.SGetReward();
        RunUntil(() => !WebRequest.IsAnyOpen);
        Screen.CloseAllPopup();
    }

    /// <summary>Notes new stages. Called once for each second of play.</summary>
    void NoteProgress()
    {
        secondsSinceNewStage = Player.Stage > highestOfRun ? 0 : secondsSinceNewStage + 1;
        highestOfRun = Math.Max(highestOfRun, Player.Stage);
        secondsSinceBest = Player.StageBest > bestStage ? 0 : secondsSinceBest + 1;
        bestStage = Player.StageBest;
        LongestStandstill = Math.Max(LongestStandstill, secondsSinceBest / 60);
    }

    bool IsTimeForRebirth
        => Player.ReinCount == 0
            ? Player.Stage >= FirstRebirthStage
            : Player.Stage >= Rules.ReinResetAbail && secondsSinceNewStage > patience;

    void DoRebirth()
    {
        var rein = ReinMgr.curMgr!;
        if (Player.ReinCount == 0)
        {
            rein.OpenReinForce(); // as the tutorial of the first rebirth does
            rein.BtnStartReinForce();
        }
        else
        {
            if (!Screen.goPopupRein.Active)
                ReinMgr.SBtnReinPressed();
            rein.BtnStartReinPressed();
        }
        RunUntil(() => !ReinMgr.SIsRein);
        Screen.ClosePopupReturnResult(); // can open another popup
        Screen.CloseAllPopup();
        (highestOfRun, secondsSinceNewStage) = (Player.Stage, 0);
        UseEmbers();
        savings.Reset();
    }

    // Embers

    /// <summary>Number of abilities that cost embers; the fifth costs diamonds.</summary>
    const int EmberAbilityCount = 4;

    static sCharData[] Party => [.. DataMgr.iCharBattleList.Select(index => DataMgr.charDataList[index])];

    /// <summary>
    /// Spends half of the embers on abilities, the cheapest first, and the rest on kindling the heroes of the party equally. PERF: opens each hero's
    /// page only once.
    /// </summary>
    static void UseEmbers()
    {
        var heroes = CharMgr.curMgr!;
        foreach (var steps in PlanAbilities(Player.GameReinPoint / 2).GroupBy(step => step.HeroIndex))
        {
            heroes.BtnCharInfoPressedAt(steps.Key);
            foreach (var (_, ability) in steps)
            {
                heroes.BtnAbilUpPressed(ability);
                RunUntil(() => IsInputFree);
            }
        }
        var party = Party.OrderBy(hero => hero.ReinStep).ToArray();
        for (var place = 0; place < party.Length; place++)
        {
            heroes.BtnCharInfoPressedAt(DataMgr.CharIDToIndex(party[place].ID));
            Kindle(party[place], Player.GameReinPoint / (party.Length - place));
        }
        RunUntil(() => !WebRequest.IsAnyOpen);
        Screen.CloseAllPopup();
    }

    /// <summary>Kindles the hero whose page is open for at most the given embers, in steps as large as possible.</summary>
    static void Kindle(sCharData hero, BigInteger embers)
    {
        var embersToKeep = Player.GameReinPoint - embers;
        foreach (var steps in CharMgr.LevelSteps.Reverse())
            while (hero.ReinStep + steps <= Rules.ar_CharMaxRein[hero.CurStar]
                && Player.GameReinPoint - DataMgr.CalcCharReinPrice(hero.CurStar, hero.ReinStep, steps) >= embersToKeep)
                CharMgr.curMgr!.ReinUp(steps);
    }

    /// <summary>Chooses the ability levels that the party gets for at most the given embers, the cheapest first.</summary>
    static List<(int HeroIndex, int Ability)> PlanAbilities(BigInteger embers)
    {
        List<(int, int)> steps = [];
        var levels = Party.ToDictionary(hero => DataMgr.CharIDToIndex(hero.ID), hero => hero.arAbilLevel[..EmberAbilityCount]);
        // This query runs again for each step, so it sees the levels planned before.
        var offers = from entry in levels
                     let heroIndex = entry.Key
                     from ability in Enumerable.Range(0, EmberAbilityCount)
                     let level = entry.Value[ability]
                     where level < DataMgr.charDataList[heroIndex].arAbilMaxLevel[ability]
                     let price = DataMgr.CalcCharAbilPrice(ability, level)
                     orderby price
                     select (HeroIndex: heroIndex, Ability: ability, Price: price);
        while (offers.Any())
        {
            var cheapest = offers.First();
            if (cheapest.Price > embers)
                break;
            embers -= cheapest.Price;
            levels[cheapest.HeroIndex][cheapest.Ability]++;
            steps.Add((cheapest.HeroIndex, cheapest.Ability));
        }
        return steps;
    }

    /// <summary>
    /// Puts the strongest heroes into the party, if possible one of each role. A kindled hero isn't replaced by one who is only a little stronger.
    /// </summary>
    static void ChooseParty()
    {
        var heroes = CharMgr.curMgr!;
        var owned = DataMgr.charDataList.Index().Where(entry => entry.Item.Level > 0).OrderByDescending(entry => WorthOf(entry.Item)).ToArray();
        var bestOfEachRole = owned.DistinctBy(entry => entry.Item.PType);
        int[] wanted = [.. bestOfEachRole.Concat(owned).Distinct().Take(Player.BattleSlot).Select(entry => entry.Index)];
        while (wanted.Except(DataMgr.iCharBattleList).Any())
        {
            var hasFreePlace = DataMgr.iCharBattleList.Count < Player.BattleSlot;
            if (hasFreePlace)
                heroes.BtnSetBattlePressedAt(wanted.Except(DataMgr.iCharBattleList).First());
            else
                heroes.BtnSetNonePressedAt(DataMgr.iCharBattleList.Except(wanted).First());
        }
        World.RunFrames(World.FrameRate); // until the stage starts again with the new party
        Screen.CloseAllPopup();
    }

    /// <summary>Estimates how useful a hero is, from the stats at level 1 and the abilities.</summary>
    static double WorthOf(sCharData hero)
    {
        var attack = DataMgr.CalcCharAtk(hero.BaseAtk, level: 1, reinstep: 0, hero.BaseStar, hero.CurStar);
        var health = DataMgr.CalcCharHp(hero.BaseHp, level: 1, reinstep: 0, hero.BaseStar, hero.CurStar);
        var abilities = 1 + hero.arAbilLevel.Sum() * 0.05;
        var kindling = hero.CharState == Global.CSTATE_Battle ? 1.2 : 1; // heroes in the party are kindled, others aren't
        return Errands.ToDouble(attack + health) * abilities * kindling;
    }
}
