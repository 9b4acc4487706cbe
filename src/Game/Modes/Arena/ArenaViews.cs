namespace Game;

/// <summary>One of a party as others see it.</summary>
public sealed record FighterView(string Path, int PType, int Stars);

/// <summary>Players of the arena and their parties, ready for lists and windows.</summary>
static class ArenaViews
{
    /// <summary>For a player whose hero this game doesn't know.</summary>
    public const string StandIn = "114283";

    public static RankView Of(jPvpRank player)
        => Of(player.Rank, player.OperatorLevel, player.PlayerName, FaceOf(player.CharID, player.Rank < 1 ? Global.PATH_UnknownIcon : StandIn), player.Score, player.Point, isPlace: true);

    public static RankView Of(jPvpMatch player)
        => Of(player.Rank, player.OperatorLevel, player.PlayerName, FaceOf(player.CharID), player.Score, player.Point, isPlace: false);

    /// <param name="isPlace">The place is told also while nobody has it.</param>
    static RankView Of(int rank, int level, string name, string face, int score, int point, bool isPlace)
    {
        var place = rank >= 1 && (score >= 1 || isPlace) ? $"{rank}" : "-";
        return score >= 1 ? new(place, LevelOf(level), name, face, Numbers.Text($"{score:#,0}"), Numbers.Text($"{point:#,0}")) : new(place, "-", name, face, "-", "-");
    }

    public static RecordView Of(jPvpRecord fight) => new(fight.BattleResult == PvpMgr.RECORD_WIN,
        new("", LevelOf(fight.EnemyLevel), fight.EnemyName, FaceOf(fight.EnemyCharID), "", Numbers.Text($"{fight.EnemyPoint:#,0}")), StringMgr.GetTimeStringPast(fight.BattleTime));

    public static string LevelOf(int level) => Numbers.Text($"Lv.{level:#,0}");

    public static string FaceOf(int id, string other = StandIn) => DataMgr.CharOf(id)?.Path ?? other;

    /// <summary>A place for each, also where lists are shorter.</summary>
    public static FighterView?[] PartyOf(int[] ids, int[] stars) => [.. Enumerable.Range(0, PartyChar.Size).Select(place =>
        place < ids.Length && DataMgr.CharOf(ids[place]) is { } who ? new FighterView(who.Path, who.PType, stars.ElementAtOrDefault(place)) : null)];

    public static FighterView?[] PartyOf(jBattleCharInfo[] party) => PartyOf([.. party.Select(one => one.ID)], [.. party.Select(one => one.CurStar)]);
}
