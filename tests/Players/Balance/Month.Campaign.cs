using Engine;
using Game;

namespace Players;

/// <summary>Plays the campaign second by second, and does rebirths.</summary>
sealed partial class Month
{
    /// <summary>Stage at which the game asks for the first rebirth.</summary>
    const int FirstRebirth = 30;

    /// <summary>Seconds without a new stage before a rebirth; fewer in short sessions.</summary>
    const double MostPatience = 300;

    readonly Errands errands = new();
    Savings savings = null!;
    double patience, lastStage, sinceBest;
    long top, best;

    /// <summary>Longest time of play without a new best stage, in minutes.</summary>
    public double LongestStandstill { get; private set; }

    void Campaign(double until)
    {
        while (Clock.TimeWithPauses < until)
        {
            World.RunFrames(World.FrameRate);
            errands.Look();
            savings.Spend();
            if (BattleMgr.curMgr!.Foes(BattleMgr.TEAM_FRIENDLY).iCnt > 3)
                foreach (var skill in PlayerSkillMgr.curMgr!.skillMgr.Buttons.Children.OfType<Button>().Where(button => button.IsEnabled).ToArray())
                    skill.Click();
            if (FlyRewMgr.curMgr!.goBtnCurio.Active)
                TakeFlyingGift();
            Count();
            if (Screen.goPopupRein.Active || IsTimeForRebirth)
                DoRebirth();
        }
    }

    static void TakeFlyingGift()
    {
        FlyRewMgr.curMgr!.goBtnCurio.Click();
        FlyRewMgr.SGetReward();
        Until(() => !WebRequest.IsAnyOpen);
        Screen.CloseAllPopup();
    }

    void Count()
    {
        if (Player.Stage > top)
            (top, lastStage) = (Player.Stage, Clock.TimeWithPauses);
        sinceBest = Player.StageBest > best ? 0 : sinceBest + 1;
        best = Player.StageBest;
        LongestStandstill = Math.Max(LongestStandstill, sinceBest / 60);
    }

    bool IsTimeForRebirth
        => Player.ReinCount == 0
            ? Player.Stage >= FirstRebirth
            : Player.Stage >= Rules.ReinResetAbail && Clock.TimeWithPauses - lastStage > patience;

    void DoRebirth()
    {
        var rein = ReinMgr.curMgr!;
        if (Player.ReinCount == 0)
        {
            rein.OpenReinForce();
            rein.BtnStartReinForce();
        }
        else
        {
            if (!Screen.goPopupRein.Active)
                ReinMgr.SBtnReinPressed();
            rein.BtnStartReinPressed();
        }
        Until(() => !ReinMgr.SIsRein);
        Screen.ClosePopupReturnResult();
        Screen.CloseAllPopup();
        (top, lastStage) = (Player.Stage, Clock.TimeWithPauses);
        UseEmbers();
        savings.Begin();
    }

    // Embers

    /// <summary>Number of abilities that cost embers.</summary>
    const int Abilities = 4;

    static sCharData[] Party => [.. DataMgr.iCharBattleList.Select(index => DataMgr.charDataList[index])];

    /// <summary>
    /// Spends half of the embers on abilities, the cheapest first, and the rest on kindling the heroes of the party equally. PERF: opens each hero's
    /// page only once.
    /// </summary>
    static void UseEmbers()
    {
        var heroes = CharMgr.curMgr!;
        foreach (var hero in PlanAbilities(Player.GameReinPoint / 2).GroupBy(step => step.Hero))
        {
            heroes.BtnCharInfoPressedAt(hero.Key);
            foreach (var (_, ability) in hero)
            {
                heroes.BtnAbilUpPressed(ability);
                Until(() => IsFree);
            }
        }
        foreach (var (place, hero) in Party.OrderBy(hero => hero.ReinStep).Index())
        {
            var least = Player.GameReinPoint - Player.GameReinPoint / (Party.Length - place);
            heroes.BtnCharInfoPressedAt(DataMgr.CharIDToIndex(hero.ID));
            foreach (var steps in CharMgr.LevelSteps.Reverse())
                while (hero.ReinStep + steps <= Rules.ar_CharMaxRein[hero.CurStar]
                    && Player.GameReinPoint - DataMgr.CalcCharReinPrice(hero.CurStar, hero.ReinStep, steps) >= least)
                    heroes.ReinUp(steps);
        }
        Until(() => !WebRequest.IsAnyOpen);
        Screen.CloseAllPopup();
    }

    static List<(int Hero, int Ability)> PlanAbilities(BigInteger points)
    {
        List<(int, int)> steps = [];
        var levels = Party.ToDictionary(hero => DataMgr.CharIDToIndex(hero.ID), hero => hero.arAbilLevel[..Abilities]);
        var offers = from hero in levels
                     from ability in Enumerable.Range(0, Abilities)
                     where hero.Value[ability] < DataMgr.charDataList[hero.Key].arAbilMaxLevel[ability]
                     let price = DataMgr.CalcCharAbilPrice(ability, hero.Value[ability])
                     orderby price
                     select (Hero: hero.Key, Ability: ability, Price: price);
        while (offers.Any() && offers.First() is var next && next.Price <= points) // the query runs again for each step
        {
            points -= next.Price;
            levels[next.Hero][next.Ability]++;
            steps.Add((next.Hero, next.Ability));
        }
        return steps;
    }

    /// <summary>
    /// Puts the strongest heroes into the party, if possible one of each role. A kindled hero isn't replaced by one who is only a little stronger.
    /// </summary>
    static void ChooseParty()
    {
        var heroes = CharMgr.curMgr!;
        var owned = DataMgr.charDataList.Index().Where(one => one.Item.Level > 0).OrderByDescending(one => WorthOf(one.Item)).ToArray();
        int[] wanted = [.. owned.DistinctBy(one => one.Item.PType).Concat(owned).Distinct().Take(Player.BattleSlot).Select(one => one.Index)];
        while (wanted.Except(DataMgr.iCharBattleList).FirstOrDefault(-1) is >= 0 and var comes)
        {
            if (DataMgr.iCharBattleList.Count < Player.BattleSlot)
                heroes.BtnSetBattlePressedAt(comes);
            else
                heroes.BtnSetNonePressedAt(DataMgr.iCharBattleList.Except(wanted).First());
        }
        World.RunFrames(World.FrameRate);
        Screen.CloseAllPopup();
    }

    static double WorthOf(sCharData hero)
        => Errands.Number(DataMgr.CalcCharAtk(hero.BaseAtk, 1, 0, hero.BaseStar, hero.CurStar) + DataMgr.CalcCharHp(hero.BaseHp, 1, 0, hero.BaseStar, hero.CurStar))
            * (1 + hero.arAbilLevel.Sum() * 0.05) * (hero.CharState == Global.CSTATE_Battle ? 1.2 : 1);
}
