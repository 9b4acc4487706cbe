/*
 * Plays the campaign until a given time, in rounds of one second of frames. A round tends errands,
 * savings, skills and gifts, then Count notes the progress, from which IsTimeToTurnBack decides
 * whether TurnBack starts a rebirth. TurnBack waits for the rebirth to end, sets the marks of the
 * run anew, and spends embers before the savings begin again. ChooseParty stands outside this loop
 * and swaps heroes by their worth. All of it presses the game's own managers, so their screens
 * have to exist first.
 */
using Engine;
using Game;

namespace Bench;

/// <summary>The campaign, second by second, and what rebirths bring.</summary>
sealed partial class Month
{
    /// <summary>Here the game asks for the first rebirth.</summary>
    const int FirstRebirth = 30;

    /// <summary>Seconds on the same stages before an evening is turned back; in a short sitting fewer.</summary>
    const double MostPatience = 300;

    readonly Errands errands = new();
    Savings savings = null!;
    /// <summary>
    /// lastStage is the Clock.TrueTime at which top last rose, not a stage; sinceBest counts rounds
    /// of Campaign, each a second of frames.
    /// </summary>
    double patience, lastStage, sinceBest;
    long top, best;

    /// <summary>Minutes of play without a new best stage.</summary>
    public double LongestWall { get; private set; }

    /// <summary>
    /// The time is compared only between rounds, so the last round, with a rebirth in it, may end
    /// after it.
    /// </summary>
    void Campaign(double until)
    {
        while (Clock.TrueTime < until)
        {
            World.RunFrames(World.FrameRate);
            errands.Look();
            savings.Spend();
            if (BattleMgr.curMgr!.Foes(BattleMgr.TEAM_FRIENDLY).iCnt > 3)
                foreach (var skill in PlayerSkillMgr.curMgr!.skillMgr.Buttons.Children.OfType<Button>().Where(button => button.IsEnabled).ToArray())
                    skill.Click();
            if (FlyRewMgr.curMgr!.goBtnCurio.Active)
                TakeFlyingGift();
            // Has to come before the test below, which relies on the lastStage that is set here.
            Count();
            if (Screen.goPopupRein.Active || IsTimeToTurnBack)
                TurnBack();
        }
    }

    static void TakeFlyingGift()
    {
        FlyRewMgr.curMgr!.goBtnCurio.Click();
        FlyRewMgr.SGetReward();
        Until(() => !WebRequest.IsAnyOpen);
        Screen.CloseAllPopup();
    }

    /// <summary>
    /// top belongs to the current run and best to all runs, so climbing back after a rebirth renews
    /// patience but doesn't end a wall. 90 rounds without a new best make a wall of 1.5 minutes.
    /// </summary>
    void Count()
    {
        if (Player.Stage > top)
            (top, lastStage) = (Player.Stage, Clock.TrueTime);
        sinceBest = Player.StageBest > best ? 0 : sinceBest + 1;
        best = Player.StageBest;
        LongestWall = Math.Max(LongestWall, sinceBest / 60);
    }

    /// <summary>
    /// The first rebirth needs only the stage. Later ones also need a standstill: with a patience
    /// of 300 and the last new stage at second 1000, the player turns back after second 1300.
    /// </summary>
    bool IsTimeToTurnBack => Player.ReinCount == 0 ? Player.Stage >= FirstRebirth : Player.Stage >= Rules.ReinResetAbail && Clock.TrueTime - lastStage > patience;

    void TurnBack()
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
        // The stage is read only after the rebirth has ended. top must fall to it, or Count would
        // see no progress until the old top was passed.
        Until(() => !ReinMgr.SIsRein);
        Screen.ClosePopupReturnResult();
        Screen.CloseAllPopup();
        (top, lastStage) = (Player.Stage, Clock.TrueTime);
        UseEmbers();
        savings.Begin();
    }

    // Embers.

    /// <summary>Those that embers pay.</summary>
    const int Abilities = 4;

    static sCharData[] Party => [.. DataMgr.iCharBattleList!.Select(index => DataMgr.charDataList![index])];

    /// <summary>Half for abilities, the cheapest first; the rest kindles who is least kindled.</summary>
    static void UseEmbers()
    {
        var heroes = CharMgr.curMgr!;
        var forAbilities = Player.GameReinPoint / 2;
        // Offers is evaluated anew in each round, so a raised ability returns with its next price.
        // Without offers the default tuple has no hero, which ends the loop.
        while (Offers().OrderBy(offer => offer.Price).FirstOrDefault() is ({ } hero, var ability, var price) && price <= forAbilities)
        {
            var level = hero.arAbilLevel[ability];
            heroes.BtnCharInfoPressedAt(DataMgr.CharIDToIndex(hero.ID));
            heroes.BtnAbilUpPressed(ability);
            Until(() => IsFree);
            if (hero.arAbilLevel[ability] == level)
                break; // refused
            // Counted here because GameReinPoint also holds the half that is kept for kindling.
            forAbilities -= price;
        }
        while (Party.Where(hero => hero.ReinStep < Rules.ar_CharMaxRein[hero.CurStar]).MinBy(hero => hero.ReinStep) is { } least)
        {
            // Takes the last step size of at most 100 that fits into an equal share: with 900
            // embers and three heroes, 300. If none fits, step is -1, and the first size is still
            // tried as long as a single step is affordable from all embers.
            var step = Array.FindLastIndex(CharMgr.LevelSteps, steps => steps <= 100 && PriceOf(least, steps) <= Player.GameReinPoint / Party.Length);
            if (step < 0 && PriceOf(least, 1) > Player.GameReinPoint)
                break;
            heroes.BtnCharInfoPressedAt(DataMgr.CharIDToIndex(least.ID));
            heroes.ReinUp(CharMgr.LevelSteps[Math.Max(0, step)]);
            World.RunFrames(1, 0.001);
        }
        Until(() => !WebRequest.IsAnyOpen);
        Screen.CloseAllPopup();

        static BigInteger PriceOf(sCharData hero, int steps) => DataMgr.CalcCharReinPrice(hero.CurStar, hero.ReinStep, steps);

        static IEnumerable<(sCharData Hero, int Ability, BigInteger Price)> Offers()
            => from hero in Party
               from ability in Enumerable.Range(0, Abilities)
               where hero.arAbilLevel[ability] < hero.arAbilMaxLevel[ability]
               select (hero, ability, DataMgr.CalcCharAbilPrice(ability, hero.arAbilLevel[ability]));
    }

    /// <summary>The strongest, if possible with one of each part. Who has been kindled isn't replaced for a little more.</summary>
    static void ChooseParty()
    {
        var heroes = CharMgr.curMgr!;
        var owned = DataMgr.charDataList!.Index().Where(one => one.Item.Level > 0).OrderByDescending(one => WorthOf(one.Item)).ToArray();
        // DistinctBy keeps the first of each part, which is the best as the list is sorted. The
        // others follow by worth: with 9 and 8 of one part and 5 of another, two slots take 9 and
        // 5, and a third takes 8.
        int[] wanted = [.. owned.DistinctBy(one => one.Item.PType).Concat(owned).Distinct().Take(Player.BattleSlot).Select(one => one.Index)];
        while (wanted.Except(DataMgr.iCharBattleList!).FirstOrDefault(-1) is >= 0 and var comes)
        {
            // In a full party a round only removes somebody unwanted; the next round finds the
            // same newcomer and a free slot.
            if (DataMgr.iCharBattleList!.Count < Player.BattleSlot)
                heroes.BtnSetBattlePressedAt(comes);
            else
                heroes.BtnSetNonePressedAt(DataMgr.iCharBattleList.Except(wanted).First());
        }
        World.RunFrames(World.FrameRate);
        Screen.CloseAllPopup();
    }

    /// <summary>
    /// Level and ReinStep don't count, only base values, stars and abilities. Ten ability levels
    /// give a factor of 1.5, and a place in the battle makes it 1.8, so a newcomer must be worth
    /// over a fifth more.
    /// </summary>
    static double WorthOf(sCharData hero)
        => Errands.Number(DataMgr.CalcCharAtk(hero.BaseAtk, 1, 0, hero.BaseStar, hero.CurStar) + DataMgr.CalcCharHp(hero.BaseHp, 1, 0, hero.BaseStar, hero.CurStar))
            * (1 + hero.arAbilLevel.Sum() * 0.05) * (hero.CharState == Global.CSTATE_Battle ? 1.2 : 1);
}
