using System.Collections;
using Engine;

namespace Game;

/// <summary>A fight in the arena, which the server has to allow. A player who leaves it has lost it.</summary>
sealed class ArenaRun(jPvpMatch rival) : ModeRun
{
    /// <summary>Seconds of game time for which the field is still shown after the fight.</summary>
    const float FieldTimeAfterEnd = 1.5f;

    readonly PvpMgr arena = PvpMgr.curMgr!;

    /// <summary>True while the fight can still be won or lost. The field is shown for a moment longer.</summary>
    public bool bPvp { get; private set; }

    /// <summary>Counts down <see cref="iPvpTime"/>, the seconds that are left.</summary>
    Routine? clock;
    int iPvpTime = DataMgr.constData.BattleTime;

    /// <summary>The hardest hit of each side.</summary>
    BigInteger biBestDamFriendly = 0, biBestDamEnemy = 0;

    public override BattleMode Mode => BattleMode.Pvp;

    static jPvpPlayData Own => DataMgr.pvpPlayData;

    /// <summary>Covers the screen with the card that names both sides, and asks the server meanwhile.</summary>
    public void StartPvp()
    {
        arena.PlayCard(rival);
        Stages.Run(SvPostBattleStart());
    }

    IEnumerator SvPostBattleStart()
    {
        var parties = arena.BodyOf(Own.PartyIndex, Own.Point);
        parties.SetEnemyInfo(rival.ID, rival.OperatorLevel, rival.CharID, rival.Point, rival.BattleCharInfoEnemy);
        // If the reply gets lost, the server undoes the entry, and answers once more. This late reply calls Done and Ended again.
        var isLate = false;
        return new ModeRequest<jGoodsData>(Global.URL_PvpBattleStart)
        {
            Body = parties,
            UndoneIfUnanswered = true,
            ErrorActions = { [eErrorCode.ERROR_503_NOT_ENOUGH_CURRENCY] = PurchaseChecks.OfferDiamonds },
            IsComplete = reply => reply.HasDiamonds,
            Done = reply =>
            {
                GameMgr.SetGoods(reply); // if late, with the ticket or the diamonds that the server has given back
                if (isLate)
                    return;
                rival.BattleAvail = false;
                arena.InitMatch();
                if (PvpMgr.IsSeasonOn)
                    Fight();
                else
                    PvpMgr.SClosePvp(bmsgpopup: true);
            },
            Ended = _ =>
            {
                var hasFightBegun = GameMgr.curMgr?.CurrentRun == this;
                if (!isLate && !hasFightBegun)
                    arena.Run(arena.OpenCard()); // uncovers the screen, as no fight will do it; not with Stages.Run, which a new stage may stop
                isLate = true;
            },
        }.Send();
    }

    internal void Fight()
    {
        Screen.OpenPvpPlay();
        Stages.Enter(this, FirstPvpStage());
    }

    IEnumerator FirstPvpStage()
    {
        Curtains.CoverAtOnce();
        yield return null; // the cover is seen before the work begins
        yield return arena.AwaitFighters(rival);
        if (!PvpMgr.IsSeasonOn)
        {
            Close();
            yield break;
        }
        PvpJoinSuccess();
        Stages.ShowPlace(DataMgr.pvpData.BgName);
        Stages.ResetCamera(BattleMgr.V3_MIDDLE);
        BGMMgr.Instance.SetBattleBGM(DataMgr.pvpData.BgmName, fadetime: 0);
        BGMMgr.Instance.PlayBattleBGM(fadetime: 0);
        SettingsMgr.SBattleSoundOn();
        yield return Battle.SetBattlePvp(PvpMgr.SGetFriendlyData(), GetEnemyData());
        Stages.Hud.ShowNothing();
        Curtains.Uncover();
        yield return arena.OpenCard();
        clock = Stages.Run(LoopPvpTime());
        Stages.AcceptOutcome();
        Battle.StartBattlePvp();
        yield return Curtains.CoverTime;
        DataMgr.Instance.CheckAssetBGM();
    }

    sBattleCharInfo[] GetEnemyData() => [.. rival.BattleCharInfoEnemy.Select(fighter => new sBattleCharInfo(fighter))];

    void PvpJoinSuccess()
    {
        bPvp = true;
        arena.fight.Show(rival, PvpMgr.SGetFriendlyData());
        ShowTime();
        GTimeMgr.Instance.SetPvp(bable: true, DataMgr.pvpData.TimeScale);
    }

    /// <summary>Counts down the fight in real seconds. Each is <c>TimeScale</c> seconds of game time, as the game runs faster in the arena.</summary>
    IEnumerator LoopPvpTime()
    {
        var second = new WaitForSeconds(DataMgr.pvpData.TimeScale);
        while (iPvpTime > 0)
        {
            yield return second;
            iPvpTime--;
            ShowTime();
        }
        Stages.EnemyWin();
    }

    void ShowTime() => arena.fight.Panel.Clock.Text = StringMgr.GetTimeStringMin(iPvpTime);

    // Called by the battle

    public void UpdateCharSkill(int index, int iskilltype, float ftick) => arena.fight.UpdateCharSkill(index, iskilltype, ftick);

    public void UpdateTeamHp(int iteam, int index, long ihpbattle, float fhp)
    {
        if (iteam != BattleMgr.TEAM_FRIENDLY || index < 0 || index >= PartyChar.Size)
            return;
        PvpMgr.SGetFriendlyData()[index].BattleHp = ihpbattle;
        arena.fight.Panel.SetHp(index, fhp);
    }

    /// <summary>Keeps the hardest hit of each side, which is reported with the result.</summary>
    public void AddDeal(int iteam, BigInteger bidam)
    {
        var isOwnHit = iteam == BattleMgr.TEAM_FRIENDLY;
        if (isOwnHit && bidam > biBestDamFriendly)
            biBestDamFriendly = bidam;
        if (!isOwnHit && bidam > biBestDamEnemy)
            biBestDamEnemy = bidam;
    }

    public override void OnWon() => ReportResult(isWon: true);

    public override void OnLost() => ReportResult(isWon: false);

    /// <summary>Reports the result. The field is given back when it is shown.</summary>
    void ReportResult(bool isWon)
    {
        Stages.StopFight();
        clock?.Stop();
        if (!PvpMgr.IsSeasonOn)
        {
            Close();
            return;
        }
        bPvp = false;
        Stages.Run(SvPostBattleEnd(isWon, FieldTimeAfterEnd));
    }

    public override void Leave()
    {
        var isLost = bPvp; // otherwise the result is reported already, or the fight hasn't begun, which the server counts as lost by itself
        PvpFinish();
        if (isLost && PvpMgr.IsSeasonOn)
            Stages.Run(SvPostBattleEnd(isWon: false, fieldTime: 0));
    }

    /// <summary>Ends the fight without a result, as the season is over.</summary>
    void Close()
    {
        PvpFinish();
        PvpMgr.SClosePvp(bmsgpopup: true);
    }

    /// <summary>Gives the field back. A second call does nothing.</summary>
    public void PvpFinish()
    {
        if (GameMgr.curMgr?.CurrentRun != this)
            return;
        arena.CloseCard();
        GTimeMgr.Instance.SetPvp(bable: false, fbase: 1);
        Stages.ReturnToCampaign();
        if (Screen.IsOpenPvp())
            Screen.OpenPvpMain();
    }

    /// <param name="fieldTime">Seconds for which the field is still shown.</param>
    IEnumerator SvPostBattleEnd(bool isWon, float fieldTime)
    {
        var (rankBefore, scoreBefore) = (arena.iMyRank, Own.Score);
        return new ModeRequest<JsonPvpRank>(Global.URL_PvpBattleEnd)
        {
            MustBeDelivered = true,
            Body = new jIdLvDescBody
            {
                dataId = rival.ID,
                dataLv = isWon ? PvpMgr.RECORD_WIN : PvpMgr.RECORD_LOSE,
                dataLv2 = DataMgr.constData.BattleTime - iPvpTime, // seconds that the fight has taken
                strDesc = $"{biBestDamFriendly}",
                strDesc2 = $"{biBestDamEnemy}",
            },
            IsComplete = reply => reply.pvpPlayData != null,
            Done = ApplyResult,
            Steps = _ => ShowResult(isWon, rankBefore, scoreBefore, fieldTime),
            Ended = outcome =>
            {
                if (outcome != RequestOutcome.Fatal)
                    PvpFinish();
            },
        }.Send();
    }

    void ApplyResult(JsonPvpRank reply)
    {
        if (arena.IsRemoved) // the player has left the game screen meanwhile, so only the score counts
        {
            DataMgr.LoadPvpData(reply.pvpPlayData);
            return;
        }
        arena.SetRanking(reply);
        arena.UnlockScoreRewards();
    }

    IEnumerator ShowResult(bool isWon, int rankBefore, int scoreBefore, float fieldTime)
    {
        if (arena.IsRemoved || !Screen.IsOpenPvp())
            yield break;
        Screen.OpenPopupPvpResult(); // still empty, but while a popup is open, no story can begin before the result
        LargeHero hero = new(ArenaViews.HeroPathOf(DataMgr.playData.IndexChar));
        var headline = LocalizationText.GetText(isWon ? "arena_won" : "arena_lost");
        ArenaResult result = new(hero, headline, DataMgr.playData.PlayerName, (rankBefore, arena.iMyRank), (scoreBefore, Own.Score), isWon);
        Screen.goPopupPvpResult.Window.Preload(result);
        yield return new WaitForSeconds(fieldTime);
        PvpFinish();
        if (!arena.IsRemoved) // the player may have signed out meanwhile
            Screen.goPopupPvpResult.Window.Play(result);
    }
}
