namespace Game;

/// <summary>A hero of somebody's party as lists and windows show him.</summary>
public sealed record FighterView(string Path, int PType, int Stars);

/// <summary>Makes the views of players and parties that the arena's lists and windows show.</summary>
static class ArenaViews
{
    /// <summary>The face for a player whose hero this version of the game doesn't have.</summary>
    public const string StandIn = "114283";

    public static RankView Of(jPvpRank player)
        => Of(player.Rank, player.OperatorLevel, player.PlayerName, FaceOf(player.CharID, player.Rank < 1 ? Global.PATH_UnknownIcon : StandIn), player.Score, player.Point, isPlace: true);

    public static RankView Of(jPvpMatch player)
        => Of(player.Rank, player.OperatorLevel, player.PlayerName, FaceOf(player.CharID), player.Score, player.Point, isPlace: false);

    /// <param name="isPlace">Whether the place is shown even if no player has reached it yet.</param>
    static RankView Of(int rank, int level, string name, string face, int score, int point, bool isPlace)
    {
        var place = rank >= 1 && (score >= 1 || isPlace) ? $"{rank}" : "-";
        return score >= 1
            ? new(place, LevelOf(level), name, face, Numbers.Text($"{score:#,0}"), Numbers.Text($"{point:#,0}"))
            : new(place, "-", name, face, "-", "-");
    }

    public static RecordView Of(jPvpRecord fight) => new(fight.BattleResult == PvpMgr.RECORD_WIN,
        new("", LevelOf(fight.EnemyLevel), fight.EnemyName, FaceOf(fight.EnemyCharID), "", Numbers.Text($"{fight.EnemyPoint:#,0}")), StringMgr.GetTimeStringPast(fight.BattleTime));

    public static string LevelOf(int level) => Numbers.Text($"Lv.{level:#,0}");

    public static string FaceOf(int id, string other = StandIn) => DataMgr.CharOf(id)?.Path ?? other;

    /// <summary>The party with all its places. Empty ones are null, also where the lists are shorter.</summary>
    public static FighterView?[] PartyOf(int[] ids, int[] stars)
    {
        return [.. Enumerable.Range(0, PartyChar.Size).Select(FighterAt)];

        FighterView? FighterAt(int place)
        {
            if (place >= ids.Length || DataMgr.CharOf(ids[place]) is not { } character)
                return null;
            return new(character.Path, character.PType, stars.ElementAtOrDefault(place));
        }
    }

    public static FighterView?[] PartyOf(jBattleCharInfo[] party)
        => PartyOf([.. party.Select(one => one.ID)], [.. party.Select(one => one.CurStar)]);
}
