using System.Collections;
using Engine;
using static Game.eErrorCode;

namespace Game;

/// <summary>
/// A run of the boss challenge: one boss after another against the clock. A defeated boss gives the full score, the last one a share by the health that he
/// lost.
/// </summary>
sealed class ChallengeRun : ModeRun
{
    /// <summary>With fewer seconds left no other boss comes.</summary>
    const int SecondsForBoss = 2;

    /// <summary>The party, as copies at the highest level that their stars allow.</summary>
    readonly List<sCharData> bossCharList;

    /// <summary>The damage that each hero has dealt.</summary>
    readonly List<BigInteger> biDealList;

    int iChallengeScore;

    /// <summary>Index of the current boss.</summary>
    int iChallengeWave;

    /// <summary>Seconds that are left.</summary>
    int iChallengeTime = DataMgr.bossChallenge.BattleTime;

    /// <summary>Coins won in the run; -1 until the server has allowed it.</summary>
    int iChallengeReward = -1;

    /// <summary>Whether the current boss can still add to the score. He does so once: when he is defeated, or at the end of the run.</summary>
    bool bChallengeCalc;

    /// <param name="charids">The party, -1 for an empty place. The heroes up to the first empty place fight.</param>
    public ChallengeRun(int[] charids)
    {
        bossCharList = [.. charids.Select(DataMgr.CharOf).TakeWhile(hero => hero != null).Select(hero => Fighters.AtHighestLevel(hero!))];
        biDealList = [.. bossCharList.Select(_ => new BigInteger(0))];
    }

    public override BattleMode Mode => BattleMode.Challange;

    public bool IsAllowed => iChallengeReward >= 0;

    static BossChallengeMgr Challenge => BossChallengeMgr.curMgr!;
    static jBsChGroupData Difficulty => DataMgr.bsChGroup!;

    public void StartBossChallenge()
    {
        Screen.OpenBossPlay();
        Challenge.fightPanel.Show(DataMgr.Instance.GetAtlasEnemyIcon(), BossChallengeMgr.BossOf(0).Path, BossChallengeMgr.SGetStageName(), note: "", bossCharList);
        Challenge.lblPlayBossReward.Text = "0";
        Challenge.lblPlayBossMax.Active = false;
        ShowTime();
        ShowWave();
        Stages.EnterBehind(Curtains.goGroupDoorViolet, this, join: SvGetChallengeJoin, refused: ChallengeJoinFail, FirstChallengeStage());
    }

    void ShowTime() => Challenge.fightPanel.Clock.Text = StringMgr.GetTimeStringMin(iChallengeTime);

    void ShowWave()
    {
        Challenge.lblPlayBossWave.Text = LocalizationText.GetText("all_wavecur", iChallengeWave + 1);
        UpdateBossHp(1);
    }

    static IEnumerator SvGetChallengeJoin(Action<RequestOutcome> ended)
        => RequestEntry<ErrorCodeMsg>(Global.URL_BsChJoin, body: null, ended, isComplete: reply => reply.code == 0);

    static void ChallengeJoinFail() => Screen.OpenBossMain();

    IEnumerator FirstChallengeStage()
    {
        if (!BossChallengeMgr.IsOpen)
        {
            Leave();
            yield break;
        }
        ChallengeJoinSuccess();
        Stages.ResetCamera(BattleMgr.V3_BASE, maxX: float.MaxValue); // the field is endless
        Stages.ShowModePlace(Difficulty.BgName);
        Stages.Hud.ShowMode(LocalizationText.GetText("all_bsch"), BossChallengeMgr.SGetStageName());
        if (Difficulty.Bgm != "")
            BGMMgr.Instance.SetBattleBGM(Difficulty.Bgm, fadetime: 0.5f);
        yield return Battle.SetBattleChallenge(bossCharList, GetBoss(), bresetstate: false); // the units were reset when the run took the field
    }

    void ChallengeJoinSuccess()
    {
        iChallengeReward = 0;
        GTimeMgr.Instance.SetBsCh(bable: true, Difficulty.TimeScale);
        var boss = BossChallengeMgr.BossOf(0).Path;
        Screen.OpenPopupBossEntrance();
        Screen.goPopupBossEntrance.Window.Play(
            new BossEntrance(new(boss), eyeColor: Palette.Orchid, BossChallengeMgr.ChallengeTitle, LocalizationText.GetText($"boss_{boss}")));
        Stages.Run(LoopChallengeTime());
        AchieveStarterMgr.SAddOneProgress(Global.COND_BsChCnt);
    }

    /// <summary>
    /// Counts down the run. The game is <c>TimeScale</c> times as fast meanwhile, so a second on the clock is that many seconds of game time. Bonuses that
    /// speed up the game speed up the clock, too: every run has the same game time.
    /// </summary>
    IEnumerator LoopChallengeTime()
    {
        var secondOnClock = new WaitForSeconds(Difficulty.TimeScale);
        while (iChallengeTime > 0)
        {
            yield return secondOnClock;
            iChallengeTime--;
            ShowTime();
        }
        Leave(); // not GameMgr.EnemyWin, which does nothing after the last boss has fallen
    }

    /// <summary>Makes the boss of the current wave, the only one in the list.</summary>
    List<sEnemyData> GetBoss()
    {
        var boss = RecordMapper.To<sEnemyData>(BossChallengeMgr.BossOf(iChallengeWave));
        var bossStages = Difficulty.Stages;
        // The boss is as strong as the last boss of a campaign stage. Bonuses that weaken all monsters make it an earlier stage.
        var stageOfBoss = bossStages[Math.Min(iChallengeWave, bossStages.Length - 1)];
        var stage = MStageMgr.Instance.GetRealStage(stageOfBoss);
        boss.CurAtk = DataMgr.CalcMonAtk(stage, boss.BaseAtk, Global.MTYPE_LastBoss, boss.PType);
        boss.CurDef = DataMgr.CalcMonDef(stage, boss.BaseDef, Global.MTYPE_LastBoss, boss.PType);
        boss.CurHp = DataMgr.CalcMonHp(stage, boss.BaseHp, Global.MTYPE_LastBoss, boss.PType) * Difficulty.HpUp;
        return [boss];
    }

    // Called by the battle

    /// <summary>Called when a boss comes in, so that he can add to the score.</summary>
    public void SetChallengeCalc() => bChallengeCalc = true;

    /// <summary>Only shows the boss's health.</summary>
    public void UpdateBossHp(float fhp) => Challenge.fightPanel.Health = fhp;

    public void UpdateCharHp(int index, BigInteger bihpbattle, float fhp)
    {
        if (index < 0 || index >= bossCharList.Count)
            return;
        bossCharList[index].CurHpBattle = bihpbattle;
        Challenge.fightPanel.SetHp(index, fhp);
    }

    public void AddCharDeal(int index, BigInteger bideal)
    {
        if (index >= 0 && index < biDealList.Count)
            biDealList[index] += bideal;
    }

    /// <summary>Adds coins for the boss's damage. The score has a limit, and the screen shows no more coins than are paid for it.</summary>
    /// <param name="irewunit">Tenths of his health. Each pays <c>Reward</c> coins.</param>
    public void AddReward(int irewunit)
    {
        iChallengeReward += irewunit * Difficulty.Reward;
        const int ScorePerTenth = BossChallengeMgr.BSCH_SCORE_TRANS / 10;
        var maxTenths = Difficulty.BossRatingLimit / ScorePerTenth;
        var maxReward = maxTenths * Difficulty.Reward;
        Challenge.lblPlayBossReward.Text = Numbers.Text($"{Math.Min(iChallengeReward, maxReward):#,0}");
        Challenge.lblPlayBossMax.Active = iChallengeReward >= maxReward;
    }

    public override void OnWon()
    {
        Stages.StopFight();
        if (BossChallengeMgr.IsOpen)
            NextChallenge();
        else
            Leave();
    }

    /// <summary>Counts a defeated boss, and brings in the next one if enough time is left.</summary>
    void NextChallenge()
    {
        if (!bChallengeCalc)
            return;
        bChallengeCalc = false;
        iChallengeScore += BossChallengeMgr.BSCH_SCORE_TRANS;
        iChallengeWave++;
        if (iChallengeTime < SecondsForBoss)
            return; // the run ends when its time is over
        ShowWave();
        Stages.AcceptOutcome(); // not too early: until the next boss stands, no battle runs that could report an outcome
        Stages.Run(NextChallengeStage());
    }

    /// <summary>Brings the next boss. The party fights on in its present state.</summary>
    IEnumerator NextChallengeStage()
    {
        yield return new WaitForSeconds(0.5f);
        if (BossChallengeMgr.IsOpen)
            yield return Battle.SetBattleChallengeNext(GetBoss());
        else
            Leave();
    }

    public override void OnLost() => Leave();

    public override void Leave()
    {
        SetBossHp(Battle.GetTeamLowHpValue(BattleMgr.TEAM_ENEMY)); // before the field is given back, which takes the boss away
        FinishBossChallenge();
        if (!BossChallengeMgr.IsOpen)
        {
            BossChallengeMgr.SCloseBossChallenge(bmsgpopup: true);
            return;
        }
        BossChallengeMgr.PreloadBoss();
        Screen.OpenBossMain();
        if (IsAllowed)
            ReportScore();
    }

    /// <summary>Adds the damage to the last boss to the score, when the run ends.</summary>
    /// <param name="fhp">The share of health that he has left.</param>
    void SetBossHp(double fhp)
    {
        if (!bChallengeCalc)
            return;
        bChallengeCalc = false;
        iChallengeScore += (int)((1 - fhp) * BossChallengeMgr.BSCH_SCORE_TRANS);
    }

    /// <summary>Gives the field back. On its own it ends the run without a score.</summary>
    public void FinishBossChallenge()
    {
        Screen.ClosePopupBossEntrance();
        if (IsAllowed) // otherwise the speed is unchanged, and SetBsCh would start time again after a reply that ends the game
            GTimeMgr.Instance.SetBsCh(bable: false, fbase: 1);
        Challenge.ResetBossChallengeAds();
        Stages.ReturnToCampaign();
    }

    void ReportScore()
    {
        // Sorted by damage, the best first. Equal ones keep the order of the party.
        (sCharData Hero, BigInteger Deal)[] party = [.. bossCharList.Zip(biDealList).OrderByDescending(member => member.Second)];
        var score = Math.Min(Math.Max(iChallengeScore, 1), Difficulty.BossRatingLimit); // the server refuses a score of 0
        Stages.Run(SvPostBsChClear(new()
        {
            dataId = party.Select(member => member.Hero.ID).FirstOrDefault(-1), // the best hero, whose face the ranking shows
            dataLv2 = score,
            dataLv3 = bossCharList.Sum(character => character.CurStar),
            dataLv4 = bossCharList.Sum(character => character.ReinStep),
            BattleChar = new PartyChar([.. bossCharList.Select(character => character.ID)]).chars, // PartyChar adds the empty places
        }, score, party));
    }

    /// <param name="party">The heroes and the damage that they have dealt, the best first.</param>
    public static IEnumerator SvPostBsChClear(jIdLvCharBody result, int score, (sCharData Hero, BigInteger Deal)[] party)
    {
        var challenge = Challenge; // the game screen may close before the reply comes
        return new ModeRequest<JsonBsChClearData>(Global.URL_BsChClear)
        {
            Body = result,
            MustBeDelivered = true,
            ErrorTexts = { [ERROR_503_NOT_ENOUGH_CURRENCY] = "msg_nojoin" },
            IsComplete = reply => reply.goods != null,
            Done = reply =>
            {
                GameMgr.SetGoods(reply.goods);
                if (!BossChallengeMgr.IsOpen)
                    return;
                var bestBefore = DataMgr.playBsChData!.BossRatingMax;
                if (reply.playBossChallenge is { } own)
                    DataMgr.LoadPlayBsChData(own);
                if (reply.rankBossChallenge is { } ranking)
                    challenge.SetRanking(ranking);
                challenge.SetBsChJoin();
                if (!challenge.IsRemoved)
                    ShowResult(score, bestBefore, reply.GetChallengeCoin, party);
            },
        }.Send();
    }

    /// <param name="bestBefore">The best score before this run. The animation lights all lanterns if it is reached.</param>
    static void ShowResult(int score, int bestBefore, int coins, (sCharData Hero, BigInteger Deal)[] party)
    {
        Screen.ClosePopupChallengeStart();
        Screen.OpenPopupBossResult();
        var bestDeal = party.Length > 0 ? party[0].Deal : 0;
        var shares = party.Select(member => new DamageShare(member.Hero.Path, BigInteger.DivideToFloat(member.Deal, bestDeal), member.Deal.ToStringFormat(0)));
        Screen.goPopupBossResult.Window.Play(
            new BossResult(new(BossChallengeMgr.BossOf(0).Path), BossChallengeMgr.ChallengeTitle, damage: score, goal: Math.Max(bestBefore, score), coins, [.. shares]));
    }
}
