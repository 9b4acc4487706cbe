using Desktop;
using Engine;
using Game;

namespace Players;

/// <summary>Plays the other battle modes on the game's field, each at the highest difficulty that may be won.</summary>
sealed partial class Month
{
    const int Event = -1;

    /// <summary>Difficulties that were lost on a day, by kind of dungeon. They aren't tried again on it.</summary>
    readonly Dictionary<(DateTime Day, int Type), int> tooHard = [];

    static GameMgr Stages => GameMgr.curMgr!;

    void PlayModes(double until)
    {
        HealForArchive();
        while (Clock.TimeWithPauses < until && (PlayDungeon() || PlayEventDungeon() || PlayNight() || PlayArena() || PlayArchive())) { }
        Screen.GoToChar();
    }

    /// <summary>Runs the game until the fight is over and the campaign goes on with no window above it.</summary>
    static void FightToEnd(BattleMode mode)
    {
        if (Until(() => Stages.Mode == mode && !Stages.bStageChange || FinishEntrance(mode), 30))
            Until(() => Stages.Mode == BattleMode.Stage || FinishEntrance(mode));
        Until(() => !GameMgr.SIsSpJoining && IsFree);
        Screen.CloseAllPopup();
        foreach (var result in new Popup[] { Screen.goPopupBossResult, Screen.goPopupPvpResult })
            result.Active = false;
    }

    /// <summary>Waits until the entrance of a rival or boss is drawn on another thread, without game time.</summary>
    /// <returns>Always false, so that it can stand in a condition.</returns>
    static bool FinishEntrance(BattleMode mode)
    {
        if (mode is BattleMode.Pvp or BattleMode.Challange)
            BackgroundJob.Finish();
        return false;
    }

    bool PlayDungeon()
    {
        while (Player.DgJoin < 1 && Player.DgRefreshAds > 0 && Ask<jIdDgAdsBody>(Global.URL_DgRefreshAds) is { } entries)
            (Player.DgJoin, Player.DgRefreshAds) = (entries.DgJoin, entries.DgRefreshAds);
        if (Player.DgJoin < 1)
            return false;
        var dungeons = DungeonMgr.curMgr!;
        var type = dungeons.GetEnableDg();
        var best = DataMgr.dgClearList[type];
        var key = (TimeUtils.NowLocal().Date, type);
        var difficulty = Math.Min(Enumerable.Range(0, Rules.arF_DgConstDiff.Length).Last(one => DungeonMgr.IsPlayable(best, one)), tooHard.GetValueOrDefault(key, int.MaxValue) - 1);
        if (difficulty < 0)
            return false;
        var won = Player.DgWinCount;
        dungeons.BtnJoinPressed(type);
        dungeons.BtnDgDiffPressed(difficulty);
        FightToEnd(BattleMode.Dungeon);
        if (Player.DgWinCount == won)
            tooHard[key] = difficulty;
        return true;
    }

    bool PlayEventDungeon()
    {
        if (DataMgr.playEvDgData is not { DgJoin: > 0 } run)
            return false;
        var key = (TimeUtils.NowLocal().Date, Event);
        var difficulty = Math.Min(Math.Min(run.BestDiff + 1, DataMgr.evDgStageList.Length - 1), tooHard.GetValueOrDefault(key, int.MaxValue) - 1);
        if (difficulty < 0)
            return false;
        var won = run.DgWinCount;
        DungeonMgr.curMgr!.BtnEvDgDiffPressed(difficulty);
        FightToEnd(BattleMode.Dungeon);
        if (ServerPlayer.EventDungeon.DgWinCount == won)
            tooHard[key] = difficulty;
        return true;
    }

    /// <summary>Fights once a day. With the other entries the player gets the rewards of the best score again, without a fight.</summary>
    bool PlayNight()
    {
        if (DataMgr.playBsChData is not { BossJoin: > 0 and var entries })
            return false;
        BossChallengeMgr.curMgr!.BtnBossOpen();
        Until(() => IsFree);
        if (entries == DataMgr.bossChallenge.BossJoinMax)
        {
            BossChallengeMgr.SStartChallenge(new PartyChar(Best).chars);
            FightToEnd(BattleMode.Challange);
        }
        else
        {
            BossChallengeMgr.curMgr.BtnSkipChallenge();
            FightToEnd(BattleMode.Stage);
        }
        return DataMgr.playBsChData.BossJoin < entries;
    }

    /// <summary>The best eight heroes: these modes have eight places, also where the campaign's party has fewer.</summary>
    static int[] Best
        => [.. DataMgr.charDataList.Where(hero => hero.Level > 0).OrderByDescending(hero => hero.ReinStep).ThenByDescending(WorthOf).Take(PartyChar.Size).Select(hero => hero.ID)];

    // The arena

    bool PlayArena()
    {
        if (!PvpMgr.IsUnlocked || Player.PvpJoin < 1)
            return false;
        Screen.GoToArena();
        if (!Until(() => Screen.IsOpenPvpMain() && IsFree, 30))
            return false;
        DataMgr.pvpPlayData.BattleChar0 = new PartyChar(Best).chars;
        PvpMgr.curMgr!.BtnPvpMatch();
        Until(() => IsFree);
        if (ServerPlayer.Rivals.All(rival => !rival.BattleAvail))
        {
            PvpMgr.curMgr.BtnPvpRefresh();
            Press("all_yes");
            Until(() => IsFree);
        }
        var tickets = Player.PvpJoin;
        if (ServerPlayer.Rivals.FirstOrDefault(rival => rival.BattleAvail) is { } next && Press(next.PlayerName))
        {
            PvpMgr.curMgr.BtnPvpBattle();
            FightToEnd(BattleMode.Pvp);
        }
        Screen.CloseAllPopup();
        return Player.PvpJoin < tickets;
    }

    static bool IsFree => !WebRequest.IsAnyOpen && !CoverMgr.IsCoverOn();

    static bool Press(string text)
    {
        World.RunFrames(10); // until its window stands still
        if (UiDriver.Find(text) is not { } button)
            return false;
        Finger.Press(button);
        return true;
    }
}
