using System.Collections;
using Engine;
using static Game.eErrorCode;

namespace Game;

/// <summary>
/// A run of the boss challenge: one boss after another against the clock. A defeated boss gives the full score, the last one a share by the health that it
/// lost.
/// </summary>
public partial class BossChallengeMgr
{
    /// <summary>Score for a defeated boss.</summary>
    public const int BSCH_SCORE_TRANS = 10000;

    /// <summary>With fewer seconds left no other boss comes.</summary>
    const int SecondsForBoss = 2;

    readonly Label lblPlayBossWave = new() { Style = TextStyle.Strong, MaxWidth = 130 },
        lblPlayBossReward = new() { Style = TextStyle.Strong, MaxWidth = 84 };
    Routine? clock;

    int iChallengeScore;

    /// <summary>Index of the current boss.</summary>
    int iChallengeWave;

    /// <summary>Seconds that are left.</summary>
    int iChallengeTime;

    /// <summary>Coins won in the run; -1 without a run.</summary>
    int iChallengeReward = -1;
    bool IsInRun => iChallengeReward >= 0;

    /// <summary>True until the current boss has added to the score. He does so once: when he is defeated, or at the end of the run.</summary>
    bool bChallengeCalc;

    FightPanel fightPanel => field ??= Screen.groupPanelBossPlay.Add(new FightPanel(Screen.AskToLeave,
        lblPlayBossWave, new Row { Height = 40, Gap = 6, Children = [new Sprite { Width = 40, Height = 40, Picture = "icon_challengecoin" }, lblPlayBossReward] }));

    public void BtnBossChallengeGo() => IfThereAreEntries(() =>
    {
        Screen.goPopupChallengeStart.Window.Show(Numbers.Text($"{Own.BossRatingMax:#,0}"), canSkip: Own.BossRatingMax > 0);
        SetBossChallengeAtkUI();
        PartyMgr.SPreloadBossParty();
        Screen.OpenPopupChallengeStart();
    });

    public void BtnBossChallengeStart()
    {
        Screen.ClosePopupChallengeStart();
        IfThereAreEntries(() => PartyMgr.SOpenPartySettings(PartyMgr.MODE_BOSS));
    }

    void IfThereAreEntries(Action act) => IfOpen(() =>
    {
        if (Own.BossJoin < 1)
            GameUIMgr.SShowText("msg_nojoin");
        else if (PurchaseChecks.RequireNoPendingRequests())
            act();
    });

    /// <summary>Starts the run with a party. The entries are checked once more, as time has passed while it was chosen.</summary>
    void StartChallenge(int[] charids) => IfThereAreEntries(() =>
    {
        if (!Network.IsReachable)
        {
            GameUIMgr.SShowText("msg_checknetwork");
            return;
        }
        iChallengeScore = 0;
        iChallengeWave = 0;
        iChallengeReward = -1; // the run begins when the server has allowed it
        bChallengeCalc = false;
        SetParty(charids);
        Screen.OpenBossPlay();
        fightPanel.Show(DataMgr.Instance.GetAtlasEnemyIcon(), BossOf(0).Path, SGetStageName(), note: "", bossCharList);
        (lblPlayBossReward.Text, fightPanel.Clock.Text) = ("0", StringMgr.GetTimeStringMin(DataMgr.bossChallenge.BattleTime));
        ShowWave();
        GameMgr.curMgr!.StartBossChallenge();
    });

    void ShowWave()
    {
        lblPlayBossWave.Text = LocalizationText.GetText("all_wavecur", iChallengeWave + 1);
        UpdateBossHp(1);
    }

    void ChallengeJoinSuccess() => IfOpen(() =>
    {
        iChallengeReward = 0;
        GTimeMgr.Instance.SetBsCh(bable: true, Difficulty!.TimeScale);
        Screen.OpenPopupBossEntrance();
        var boss = BossOf(0).Path;
        Screen.goPopupBossEntrance.Window.Play(new BossEntrance(new(boss), eyeColor: Palette.Orchid, ChallengeTitle, LocalizationText.GetText($"boss_{boss}")));
        clock = Run(LoopChallengeTime());
        AchieveStarterMgr.SAddOneProgress(Global.COND_BsChCnt);
    });

    static string ChallengeTitle => $"{LocalizationText.GetText("all_bsch")} · {SGetStageName()}";

    /// <summary>Preloads the large figure of the first boss, which the animations show soon.</summary>
    static void PreloadBoss() => DataMgr.Instance.PreloadCharAnim(BossOf(0).Path, blarge: true);

    void ChallengeJoinFail() => Screen.OpenBossMain();

    /// <summary>
    /// Counts down the run. The game is <c>TimeScale</c> times as fast meanwhile, so a second on the clock is that many seconds of game time. Bonuses that
    /// speed up the game speed up the clock, too: every run has the same game time.
    /// </summary>
    IEnumerator LoopChallengeTime()
    {
        var secondOnClock = new WaitForSeconds(Difficulty!.TimeScale);
        iChallengeTime = DataMgr.bossChallenge.BattleTime;
        while (iChallengeTime > 0)
        {
            yield return secondOnClock;
            iChallengeTime--;
            fightPanel.Clock.Text = StringMgr.GetTimeStringMin(iChallengeTime);
        }
        FinishChallenge();
    }

    List<sEnemyData> GetBoss()
    {
        if (!IsOpen)
            return [];
        var boss = RecordMapper.To<sEnemyData>(BossOf(iChallengeWave));
        var stages = Difficulty!.Stages;
        // The boss is as strong as the last boss of a campaign stage. Bonuses that weaken all monsters make it an earlier stage.
        var stageOfBoss = stages[Math.Min(iChallengeWave, stages.Length - 1)];
        var stage = MStageMgr.Instance.GetRealStage(stageOfBoss);
        boss.CurAtk = DataMgr.CalcMonAtk(stage, boss.BaseAtk, Global.MTYPE_LastBoss, boss.PType);
        boss.CurDef = DataMgr.CalcMonDef(stage, boss.BaseDef, Global.MTYPE_LastBoss, boss.PType);
        boss.CurHp = DataMgr.CalcMonHp(stage, boss.BaseHp, Global.MTYPE_LastBoss, boss.PType) * Difficulty.HpUp;
        return [boss];
    }

    /// <summary>Called when a boss comes in, so that he can add to the score.</summary>
    void SetChallengeCalc() => bChallengeCalc = true;

    /// <summary>Counts a defeated boss, and brings in the next one if enough time is left.</summary>
    void NextChallenge()
    {
        if (!IsOpen)
        {
            CloseBossChallenge(bmsgpopup: true);
            return;
        }
        if (!bChallengeCalc)
            return;
        bChallengeCalc = false;
        iChallengeScore += BSCH_SCORE_TRANS;
        iChallengeWave++;
        if (iChallengeTime < SecondsForBoss)
            return;
        ShowWave();
        GameMgr.curMgr!.NextBossChallenge();
    }

    void UpdateBossHp(float fhp) => fightPanel.Health = fhp;

    /// <summary>Adds coins for the boss's damage. The score has a limit, and the screen shows no more coins than are paid for it.</summary>
    /// <param name="irewunit">Tenths of his health. Each pays <c>Reward</c> coins.</param>
    void AddReward(int irewunit)
    {
        if (!IsInRun)
            return;
        iChallengeReward += irewunit * Difficulty!.Reward;
        const int ScorePerTenth = BSCH_SCORE_TRANS / 10;
        var maxTenths = Difficulty.BossRatingLimit / ScorePerTenth;
        var maxReward = maxTenths * Difficulty.Reward;
        lblPlayBossReward.Text = Numbers.Text($"{Math.Min(iChallengeReward, maxReward):#,0}");
    }

    /// <summary>Adds the damage to the last boss to the score, when the run ends.</summary>
    /// <param name="fhp">The share of health that he has left.</param>
    void SetBossHp(double fhp)
    {
        if (!bChallengeCalc)
            return;
        bChallengeCalc = false;
        iChallengeScore += (int)((1 - fhp) * BSCH_SCORE_TRANS);
    }

    /// <summary>Ends the run and reports its score. A second call reports nothing.</summary>
    public void FinishChallenge()
    {
        if (!IsOpen)
        {
            CloseBossChallenge(bmsgpopup: true);
            return;
        }
        PreloadBoss();
        var wasRunning = EndRun(countsLastBoss: true); // changes iChallengeScore, which is read below
        Screen.OpenBossMain();
        if (!wasRunning)
            return;
        var score = Math.Min(Math.Max(iChallengeScore, 1), Difficulty!.BossRatingLimit); // the server refuses a score of 0
        Run(SvPostBsChClear(new()
        {
            dataId = PartyByDamage.Select(member => member.Hero.ID).FirstOrDefault(-1), // the best hero, whose face the ranking shows
            dataLv2 = score,
            dataLv3 = bossCharList.Sum(character => character.CurStar),
            dataLv4 = bossCharList.Sum(character => character.ReinStep),
            BattleChar = new PartyChar([.. bossCharList.Select(character => character.ID)]).chars, // PartyChar adds the empty places
        }, score));
    }

    /// <summary>Ends the run if the game screen closes, also at the end of the program. The next start then sends the report.</summary>
    protected override void OnHidden()
    {
        if (IsInRun)
            FinishChallenge();
    }

    /// <summary>Stops the clock and gives the field back.</summary>
    /// <param name="countsLastBoss">Whether the damage to the last boss is still added to the score.</param>
    /// <returns>Whether a run went on until now.</returns>
    bool EndRun(bool countsLastBoss)
    {
        var wasRunning = IsInRun;
        clock?.Stop();
        Screen.ClosePopupBossEntrance();
        if (wasRunning)
            GTimeMgr.Instance.SetBsCh(bable: false, fbase: 1);
        ResetBossChallengeAds();
        if (GameMgr.curMgr is { Mode: BattleMode.Challange } stages)
            stages.FinishBossChallenge(bnormal: countsLastBoss && wasRunning); // if true, it first reports the health of the last boss to SetBossHp
        iChallengeReward = -1;
        return wasRunning;
    }

    /// <summary>Gets the rewards of the best score once more, without a fight.</summary>
    public void BtnSkipChallenge() => IfThereAreEntries(() =>
    {
        ResetBossChallengeAds(); // a skipped run uses up the bonus, too
        bossCharList.Clear(); // so the result shows no party
        const int Skipped = 1;
        Run(SvPostBsChClear(new() { dataId = Own.CharID, dataLv = Skipped, dataLv2 = Own.BossRatingMax }, Own.BossRatingMax));
    });

    IEnumerator SvPostBsChClear(jIdLvCharBody result, int score) => new ModeRequest<JsonBsChClearData>(Global.URL_BsChClear)
    {
        Body = result,
        MustBeDelivered = true,
        ErrorTexts = { [ERROR_503_NOT_ENOUGH_CURRENCY] = "msg_nojoin" },
        IsComplete = reply => reply.goods != null,
        Done = reply =>
        {
            GameMgr.SetGoods(reply.goods);
            if (!IsOpen)
                return;
            var bestBefore = Own.BossRatingMax;
            if (reply.playBossChallenge is { } own)
                DataMgr.LoadPlayBsChData(own);
            if (reply.rankBossChallenge is { } ranking)
                SetRanking(ranking);
            SetBsChJoin();
            if (!IsRemoved)
                ShowResult(score, bestBefore, reply.GetChallengeCoin);
        },
    }.Send();

    /// <param name="bestBefore">The best score before this run. The animation lights all lanterns if it is reached.</param>
    void ShowResult(int score, int bestBefore, int coins)
    {
        Screen.ClosePopupChallengeStart();
        Screen.OpenPopupBossResult();
        var party = PartyByDamage.Select(member => new DamageShare(member.Hero.Path, member.Share, member.Deal.ToStringFormat(0)));
        Screen.goPopupBossResult.Window.Play(new BossResult(new(BossOf(0).Path), ChallengeTitle, damage: score, goal: Math.Max(bestBefore, score), coins, [.. party]));
    }
}
