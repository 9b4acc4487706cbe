using Engine;
using Game;

namespace Players;

/// <summary>Plays the Archive and records how its seasons went.</summary>
sealed partial class Month
{
    /// <summary>The last day on which a defeat or the last room of a floor has ended the Archive for the day.</summary>
    DateTime archiveEndedOn;

    /// <param name="Room">Number of the room, counted over all floors.</param>
    readonly record struct RoomFight(int Season, int Day, int Room, bool IsWon);

    readonly List<RoomFight> roomFights = [];

    /// <summary>Heals all heroes with the free reset of the day.</summary>
    void HealForArchive()
    {
        var isResetUsed = ServerPlayer.Archive.CurReset > 0;
        var hasFought = ServerPlayer.Archive.DgCount > 0;
        if (!hasFought || isResetUsed)
            return;
        if (Ask<JsonPlaySpGoodData>(Global.URL_SpDgReset) is not { } reply)
            return;
        DataMgr.LoadPlaySpDgData(reply.playSpDgData);
        foreach (var state in DataMgr.spCharList!)
            (state.fHp, state.iReuseActive, state.iReuseKano) = (1, -1, -1); // full health and no cooldowns
    }

    /// <summary>
    /// Fights for the next room. A defeat or the last room of a floor ends the Archive for the day; the next day's reset heals the party.
    /// </summary>
    bool PlayArchive()
    {
        var run = DataMgr.spDgPlayData!;
        int[] party = [.. BestHeroes.Where(hero => SpDgUnits.GetOrAddState(hero).fHp > 0)];
        if (archiveEndedOn == Today || party.Length < Global.CNT_BattleMin)
            return false;
        var isOnFloor = run.CurDiff >= 0;
        var (floor, room) = isOnFloor ? (run.CurDiff, run.CurStage) : (run.BestDiff, 0);
        var partyPlaces = new PartyChar(party).chars;
        jDgPartyBody entry = new() { DgType = DataMgr.spDungeon.ID, DgDiff = floor, DgStage = room, CharIDs = partyPlaces };
        if (Ask<ErrorCodeMsg>(Global.URL_SpDgJoin, entry) == null)
            return false;
        (run.CurDiff, run.CurStage, run.arICharIndex) = (floor, room, partyPlaces);
        SpDgReports.RememberState();
        SpDgMgr.curMgr!.OpenSpDungeonPlay();
        RunUntil(() => Screen.goPopupSpDgResult.Active || Screen.goPopupSpDgFail.Active);
        var isWon = !Screen.goPopupSpDgFail.Active;
        var day = 1 + (int)(Clock.TimeWithPauses / 86400);
        var roomsOnFloor = DataMgr.spDgStageWList[0].Length;
        roomFights.Add(new(DataMgr.spDungeon.ID, day, floor * roomsOnFloor + room, isWon));
        if (!isWon || room == roomsOnFloor - 1)
            archiveEndedOn = Today;
        RunUntil(() => DataMgr.PlayerState.Requests.AreAllAnswered && IsInputFree);
        SpDgMgr.curMgr.FinishSpDungeon();
        RunUntil(() => Stages.Mode == BattleMode.Stage && IsInputFree);
        Screen.CloseAllPopup();
        return true;
    }

    /// <summary>A line for each season: the farthest room won on each day, counted over all floors, and an x if the party was beaten.</summary>
    public IEnumerable<string> ArchiveSeasons => roomFights.GroupBy(fight => fight.Season).Select(DescribeSeason);

    static string DescribeSeason(IGrouping<int, RoomFight> season, int index)
    {
        var days = season.GroupBy(fight => fight.Day).Select(DescribeDay);
        return $"Archive, season {index + 1}, day:room {string.Join(' ', days)}";
    }

    static string DescribeDay(IGrouping<int, RoomFight> day)
    {
        var farthestRoom = day.Where(fight => fight.IsWon).Select(fight => fight.Room + 1).DefaultIfEmpty(0).Max();
        var isBeaten = day.Any(fight => !fight.IsWon);
        return $"{day.Key}:{farthestRoom}{(isBeaten ? "x" : "")}";
    }
}
