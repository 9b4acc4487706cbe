using Desktop;
using Engine;
using Game;

namespace Players;

/// <summary>Plays the other battle modes on the game's field, each at the highest difficulty that may be won.</summary>
sealed partial class Month
{
    /// <summary>Stands for the event dungeon among the types of dungeons, which are 0 and above.</summary>
    const int EventType = -1;

    /// <summary>Difficulties that were lost on a day, by type of dungeon. They aren't tried again on it.</summary>
    readonly Dictionary<(DateTime Day, int Type), int> lostDifficulties = [];

    static DateTime Today => TimeUtils.NowLocal().Date;

    /// <summary>Returns the highest difficulty that wasn't lost today; -1 if even the lowest was.</summary>
    int HighestNotLost(int type) => lostDifficulties.GetValueOrDefault((Today, type), int.MaxValue) - 1;

    static GameMgr Stages => GameMgr.curMgr!;

    void PlayModes(double until)
    {
        HealForArchive();
        var hasPlayed = true;
        while (hasPlayed && Clock.TimeWithPauses < until)
            hasPlayed = PlayDungeon() || PlayEventDungeon() || PlayBossChallenge() || PlayArena() || PlayArchive();
        Screen.GoToChar();
    }

    /// <summary>Runs the game until the fight is over and the campaign goes on with no window above it.</summary>
    static void FightToEnd(BattleMode mode)
    {
        // The entrance of a rival or boss is drawn on another thread. No game time may pass meanwhile.
        var hasEntrance = mode is BattleMode.Pvp or BattleMode.Challange;
        var hasBegun = RunUntil(() => Stages.Mode == mode && !Stages.bStageChange, maxSeconds: 30, waitsForJobs: hasEntrance);
        if (hasBegun)
            RunUntil(() => Stages.Mode == BattleMode.Stage, waitsForJobs: hasEntrance);
        RunUntil(() => !GameMgr.SIsSpJoining && IsInputFree);
        Screen.CloseAllPopup();
        foreach (var result in new Popup[] { Screen.goPopupBossResult, Screen.goPopupPvpResult }) // CloseAllPopup leaves these open
            result.Active = false;
    }

    // Each of these methods plays once and returns whether it did.

    bool PlayDungeon()
    {
        while (Player.DgJoin < 1 && Player.DgRefreshAds > 0)
        {
            var entries = Ask<jIdDgAdsBody>(Global.URL_DgRefreshAds); // an entry for an advertisement
            if (entries == null)
                break;
            (Player.DgJoin, Player.DgRefreshAds) = (entries.DgJoin, entries.DgRefreshAds);
        }
        if (Player.DgJoin < 1)
            return false;
        var dungeons = DungeonMgr.curMgr!;
        var type = dungeons.GetEnableDg();
        var best = DataMgr.dgClearList[type];
        var highestOpen = Enumerable.Range(0, Rules.arF_DgConstDiff.Length).Last(difficulty => DungeonMgr.IsPlayable(best, difficulty));
        var difficulty = Math.Min(highestOpen, HighestNotLost(type));
        if (difficulty < 0)
            return false;
        var winsBefore = Player.DgWinCount;
        dungeons.BtnJoinPressed(type);
        dungeons.BtnDgDiffPressed(difficulty);
        FightToEnd(BattleMode.Dungeon);
        if (Player.DgWinCount == winsBefore)
            lostDifficulties[(Today, type)] = difficulty;
        return true;
    }

    bool PlayEventDungeon()
    {
        if (DataMgr.playEvDgData is not { DgJoin: > 0 } run)
            return false;
        var highestOpen = Math.Min(run.BestDiff + 1, DataMgr.evDgStageList.Length - 1);
        var difficulty = Math.Min(highestOpen, HighestNotLost(EventType));
        if (difficulty < 0)
            return false;
        var winsBefore = ServerPlayer.EventDungeon.DgWinCount;
        DungeonMgr.curMgr!.BtnEvDgDiffPressed(difficulty);
        FightToEnd(BattleMode.Dungeon);
        if (ServerPlayer.EventDungeon.DgWinCount == winsBefore)
            lostDifficulties[(Today, EventType)] = difficulty;
        return true;
    }

    /// <summary>Fights once a day. With the other entries the player gets the rewards of the best score again, without a fight.</summary>
    bool PlayBossChallenge()
    {
        var entries = DataMgr.playBsChData?.BossJoin ?? 0;
        if (entries < 1)
            return false;
        BossChallengeMgr.curMgr!.BtnBossOpen();
        RunUntil(() => IsInputFree);
        if (entries == DataMgr.bossChallenge.BossJoinMax)
        {
            BossChallengeMgr.SStartChallenge(new PartyChar(BestHeroes).chars);
            FightToEnd(BattleMode.Challange);
        }
        else
        {
            BossChallengeMgr.curMgr.BtnSkipChallenge();
            FightToEnd(BattleMode.Stage); // there is no fight, only a result to close
        }
        return DataMgr.playBsChData!.BossJoin < entries;
    }

    /// <summary>The best eight heroes: these modes have eight places, also where the campaign's party has fewer.</summary>
    static int[] BestHeroes
    {
        get
        {
            var owned = DataMgr.charDataList.Where(hero => hero.Level > 0);
            var strongest = owned.OrderByDescending(hero => hero.ReinStep).ThenByDescending(WorthOf);
            return [.. strongest.Take(PartyChar.Size).Select(hero => hero.ID)];
        }
    }

    // The arena

    bool PlayArena()
    {
        if (!PvpMgr.IsUnlocked || Player.PvpJoin < 1)
            return false;
        Screen.GoToArena();
        var hasOpened = RunUntil(() => Screen.IsOpenPvpMain() && IsInputFree, maxSeconds: 30);
        if (!hasOpened)
            return false;
        DataMgr.pvpPlayData.BattleChar0 = new PartyChar(BestHeroes).chars;
        PvpMgr.curMgr!.BtnPvpMatch();
        RunUntil(() => IsInputFree);
        if (ServerPlayer.Rivals.All(rival => !rival.BattleAvail))
        {
            PvpMgr.curMgr.BtnPvpRefresh();
            Press("all_yes");
            RunUntil(() => IsInputFree);
        }
        var ticketsBefore = Player.PvpJoin;
        var nextRival = ServerPlayer.Rivals.FirstOrDefault(rival => rival.BattleAvail);
        if (nextRival != null && Press(nextRival.PlayerName))
        {
            PvpMgr.curMgr.BtnPvpBattle();
            FightToEnd(BattleMode.Pvp);
        }
        Screen.CloseAllPopup();
        return Player.PvpJoin < ticketsBefore;
    }

    /// <summary>Presses the button with this text.</summary>
    /// <param name="text">The text or its key.</param>
    /// <returns>False if there is none.</returns>
    static bool Press(string text)
    {
        World.RunFrames(10); // until the button's window stands still
        if (UiDriver.Find(text) is not { } button)
            return false;
        Finger.Press(button);
        return true;
    }
}
