using Engine;
using Game;

namespace Players;

/// <summary>Plays the Archive and records how its seasons went.</summary>
sealed partial class Month
{
    const int Archive = -2;

    /// <summary>A fight for a room of the Archive.</summary>
    readonly record struct RoomFight(int Season, int Day, int Room, bool Won);

    readonly List<RoomFight> roomFights = [];

    /// <summary>Heals all heroes with the free reset of the day.</summary>
    void HealForArchive()
    {
        if (ServerPlayer.Archive.CurReset > 0 || ServerPlayer.Archive.DgCount == 0
            || Ask<JsonPlaySpGoodData>(Global.URL_SpDgReset) is not { } reply)
            return;
        DataMgr.LoadPlaySpDgData(reply.playSpDgData);
        foreach (var state in DataMgr.spCharList!)
            (state.fHp, state.iReuseActive, state.iReuseKano) = (1, -1, -1);
    }

    /// <summary>
    /// Fights for the next room. A defeat or the last room of a floor ends the Archive for the day; the next day's reset heals the party.
    /// </summary>
    bool PlayArchive()
    {
        var (run, day) = (DataMgr.spDgPlayData!, TimeUtils.NowLocal().Date);
        int[] party = [.. Best.Where(hero => SpDgUnits.StateOf(hero).fHp > 0)];
        if (tooHard.ContainsKey((day, Archive)) || party.Length < Global.CNT_BattleMin)
            return false;
        var (floor, room) = run.CurDiff >= 0 ? (run.CurDiff, run.CurStage) : (run.BestDiff, 0);
        var chars = new PartyChar(party).chars;
        if (Ask<ErrorCodeMsg>(Global.URL_SpDgJoin, new jDgPartyBody { DgType = DataMgr.spDungeon.ID, DgDiff = floor, DgStage = room, CharIDs = chars }) == null)
            return false;
        (run.CurDiff, run.CurStage, run.arICharIndex) = (floor, room, chars);
        SpDgRun.RememberState();
        SpDgMgr.curMgr!.OpenSpDungeonPlay();
        Until(() => Screen.goPopupSpDgResult.Active || Screen.goPopupSpDgFail.Active);
        var isWon = !Screen.goPopupSpDgFail.Active;
        roomFights.Add(new(DataMgr.spDungeon.ID, 1 + (int)(Clock.TimeWithPauses / 86400), floor * DataMgr.spDgStageWList[0].Length + room, isWon));
        if (!isWon || room == DataMgr.spDgStageWList[0].Length - 1)
            tooHard[(day, Archive)] = 0;
        Until(() => DataMgr.PlayerState.Requests.AreAllAnswered && IsFree);
        SpDgMgr.curMgr.FinishSpDungeon();
        Until(() => Stages.Mode == BattleMode.Stage && IsFree);
        Screen.CloseAllPopup();
        return true;
    }

    /// <summary>A line for each season: the farthest room won on each day, counted over all floors, and an x if the party was beaten.</summary>
    public IEnumerable<string> ArchiveSeasons => roomFights.GroupBy(fight => fight.Season).Select((season, place) =>
        $"Archive, season {place + 1}, day:room {string.Join(' ', season.GroupBy(fight => fight.Day).Select(Tell))}");

    static string Tell(IGrouping<int, RoomFight> day)
        => $"{day.Key}:{day.Where(fight => fight.Won).Select(fight => fight.Room + 1).DefaultIfEmpty(0).Max()}{(day.All(fight => fight.Won) ? "" : "x")}";
}
