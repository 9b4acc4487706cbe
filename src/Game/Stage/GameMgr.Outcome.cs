using Engine;

namespace Game;

/// <summary>
/// Decides what follows from a won or lost battle of the campaign. In other modes their run does. Gold is earned while fighting, so a win pays nothing
/// more.
/// </summary>
public partial class GameMgr
{
    /// <summary>Shortest time in seconds between two sounds of victory, and of defeat: a party can fight the same boss for hours.</summary>
    const float VictoryGap = 20, DefeatGap = 180;

    /// <summary>Key of the hint at a rebirth. It is also the title of a daily quest.</summary>
    const string RebirthHint = "dayquest12";

    public void FriendlyWin()
    {
        if (bStageChange)
            return;
        bStageChange = true;
        if (CurrentRun != null)
            CurrentRun.OnWon();
        else if (AdvConnectMgr.SIsTeaching)
            RepeatStage();
        else
            WinStage();
    }

    public void EnemyWin()
    {
        if (bStageChange)
            return;
        bStageChange = true;
        if (CurrentRun != null)
            CurrentRun.OnLost();
        else if (AdvConnectMgr.SIsTeaching)
            RepeatStage();
        else
            LoseStage();
    }

    /// <summary>
    /// Fights the same stage again, whoever has won. While a lesson plays, the player can't help the party, and would miss a new boss.
    /// </summary>
    void RepeatStage()
    {
        battleMgr.StopBattleFlag();
        bAbil5 = false; // only a win brings a burst
        Run(AnotherStage());
    }

    void LoseStage()
    {
        battleMgr.StopBattleFlag(); // the units keep their poses until the cover hides them
        EventSounds.Play("defeat", DefeatGap, EventSounds.BattleVolume);
        var note = DefeatMessage(); // names the lost stage, so the number must not have changed yet
        Player.Stage = Math.Max(1, Player.Stage - 1);
        bStageNew = false;
        bAbil5 = false; // only a win brings a burst
        Run(AnotherStage(note, isLost: true));
    }

    /// <summary>
    /// The message after a lost stage. It also names what helps, as players otherwise stay at the same stage for weeks: levels if the gold is enough
    /// for them, or a rebirth if the player never got further.
    /// </summary>
    static string DefeatMessage()
    {
        var upgradable = DataMgr.Deployed.FindAll(hero => hero.Level < DataMgr.constData.ar_CharMaxLevel[hero.CurStar]);
        BigInteger fullPrice = 0;
        foreach (var hero in upgradable)
            fullPrice += hero.CurPrice;
        var price = CharMgr.Discounted(fullPrice);
        var canLevelUp = upgradable.Count > 0 && price <= Player.GameGold;
        var stageAfterDefeat = Player.Stage - 1;
        var canBeReborn = stageAfterDefeat >= DataMgr.constData.ReinResetAbail;
        var message = LocalizationText.GetText("all_failstage", Player.Stage);
        if (canLevelUp)
            return $"{message} · {LocalizationText.GetText("all_lvupall")}";
        if (canBeReborn && Player.Stage >= Player.StageBest)
            return $"{message} · {LocalizationText.GetText(RebirthHint)}";
        return message;
    }

    void WinStage()
    {
        if (bStageBoss) // other stages are won every few seconds
            EventSounds.Play("victory", VictoryGap, EventSounds.BattleVolume);
        Hud.BossHealth = 0; // a boss who still lives falls with his base
        if (Player.Stage >= Map.MaxStage)
        {
            WinWorld();
            return;
        }
        battleMgr.StopBattleFlag();
        var isSkipping = MaySkip(Player.Stage) && SRateMgr.Instance.IsWithinBound(); // a random draw, only made if a skip is allowed
        var steps = isSkipping ? 3 : 1;
        Player.Stage += steps;
        DataMgr.dailyData.StageCnt += steps;
        bStageNew = Player.StageBest < Player.Stage;
        RaiseBest();
        bAbil5 = GTimeMgr.Instance.IsWithinBound(); // a random draw
        Run(AnotherStage(bStageNew ? LocalizationText.GetText("all_newstage") : ""));
        ConnectDBMgr.SaveChanges();
    }

    /// <summary>Whether a win may advance by three stages. That can lead to a boss, but never past one.</summary>
    static bool MaySkip(long stage) => !IsBossStage(stage + 1) && !IsBossStage(stage + 2) && stage < Map.MaxStage - 2;

    static void RaiseBest()
    {
        var world = DataMgr.stageDatas[Player.CurWorldmap - 1];
        if (world.StageBest >= Player.Stage)
            return;
        world.StageBest = Player.Stage;
        if (Player.StageBest >= Player.Stage)
            return;
        AnalyticsMgr.EventStage((int)Player.StageBest, (int)Player.Stage);
        Player.StageBest = Player.Stage;
        GPGCMgr.SReportLBStage(Player.Stage);
    }

    void WinWorld()
    {
        bStageNew = false;
        if (DataMgr.stageDatas.ElementAtOrDefault(Player.CurWorldmap - 1) is { AllClear: false } world)
        {
            Log.Message($"T CurWorldmap AllClear - {Player.CurWorldmap}");
            world.AllClear = true;
            GPGCMgr.SUnlockAchEP(world.WorldMap);
            ConnectDBMgr.UpdateStageDataAllClear(Player.CurWorldmap);
        }
        SingleMgr.Instance.Run(SvPostEpClear(Player.CurWorldmap, DeployedCharacters));
        LeadOn();
    }

    /// <summary>Ends the fights in a won world, and offers the rebirth that leads on.</summary>
    void LeadOn()
    {
        StopFight();
        // If the player puts the offer off, the cover tells him how to go on.
        Curtains.Cover(Player.Stage, $"{LocalizationText.GetText("all_clear")} · {LocalizationText.GetText(RebirthHint)}");
        OfferRebirth();
    }

    /// <summary>Whether the player is at the end of the furthest world and has won it, but hasn't gone on to the next one yet.</summary>
    static bool IsNextWorldDue
        => Player.CurWorldmap == Player.MaxWorldmap
            && Player.CurWorldmap < DataMgr.MaxWorld
            && Player.Stage >= Map.MaxStage
            && DataMgr.stageDatas[Player.CurWorldmap - 1].AllClear;

    /// <summary>
    /// Asks <see cref="ReinMgr"/> to offer the rebirth into the next world, or into the same one if it was played once more. It does so as soon as no
    /// popup is open.
    /// </summary>
    /// <returns>Whether nothing delays the offer.</returns>
    bool OfferRebirth()
    {
        bEpLastStageClear |= Player.CurWorldmap == Player.MaxWorldmap;
        ReinMgr.bWorldmap = true;
        return GameUIMgr.SIsAvailAutoRein();
    }

    static int[] DeployedCharacters => [.. DataMgr.Deployed.Select(character => character.ID)];
}
