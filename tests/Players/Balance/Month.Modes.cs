using Desktop;
using Engine;
using Game;

namespace Players;

/// <summary>The other battles. Each is fought on the game's field, against the difficulty that the player can hope to win.</summary>
sealed partial class Month
{
    const int Event = -1;

    /// <summary>Difficulties that were too much for a day, by the kind of dungeon: tomorrow is another one.</summary>
    readonly Dictionary<(DateTime Day, int Type), int> tooHard = [];

    static GameMgr Stages => GameMgr.curMgr!;

    void PlayModes(double until)
    {
        HealForArchive();
        while (Clock.TrueTime < until && (PlayDungeon() || PlayEventDungeon() || PlayNight() || PlayArena() || PlayArchive())) { }
        Screen.GoToChar();
    }

    /// <summary>Until the campaign has the field again, and nothing lies over it.</summary>
    static void FightToEnd(BattleMode mode)
    {
        if (Until(() => Stages.Mode == mode && !Stages.bStageChange || IsPainted(mode), 30))
            Until(() => Stages.Mode == BattleMode.Stage || IsPainted(mode));
        Until(() => !GameMgr.SIsSpJoining && IsFree);
        Screen.CloseAllPopup();
        foreach (var result in new Popup[] { Screen.goPopupBossResult, Screen.goPopupPvpResult })
            result.Active = false;
    }

    /// <summary>Time stands still until a rival's or a boss' entrance is painted, which happens beside the game.</summary>
    /// <returns>False, to go on.</returns>
    static bool IsPainted(BattleMode mode)
    {
        if (mode is BattleMode.Pvp or BattleMode.Challange)
            SideJob.Finish();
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
        if (Own.EventDungeon.DgWinCount == won)
            tooHard[key] = difficulty;
        return true;
    }

    /// <summary>One fight a day; then its best one pays without any.</summary>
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

    /// <summary>Eight may stand where the campaign has fewer places.</summary>
    static int[] Best => [.. DataMgr.charDataList!.Where(hero => hero.Level > 0).OrderByDescending(hero => hero.ReinStep).ThenByDescending(WorthOf).Take(PartyChar.Size).Select(hero => hero.ID)];

    // The arena.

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
        if (Own.Rivals.All(rival => !rival.BattleAvail))
        {
            PvpMgr.curMgr.BtnPvpRefresh();
            Press("all_yes");
            Until(() => IsFree);
        }
        var tickets = Player.PvpJoin;
        if (Own.Rivals.FirstOrDefault(rival => rival.BattleAvail) is { } next && Press(next.PlayerName))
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
        if (Guide.Find(text) is not { } button)
            return false;
        Finger.Press(button);
        return true;
    }
}
