namespace Game;

/// <summary>A hero of somebody's party as lists and windows show him.</summary>
public sealed record FighterView(string Path, int PType, int Stars);

static class ArenaViews
{
    /// <summary>Stands in for a hero that this version of the game doesn't have.</summary>
    public const string FallbackHero = Global.PATH_BaseIcon;

    public static RankView PlayerViewOf(jPvpRank player)
    {
        var hasRank = player.Rank >= 1; // only an incomplete reply lacks it: a place that nobody has reached yet has its rank, too
        var fallback = hasRank ? FallbackHero : Global.PATH_UnknownIcon;
        return PlayerView(player.Rank, player.OperatorLevel, player.PlayerName, HeroPathOf(player.CharID, fallback), player.Score, player.Point, showsEmptyPlace: true);
    }

    public static RankView PlayerViewOf(jPvpMatch player)
        => PlayerView(player.Rank, player.OperatorLevel, player.PlayerName, HeroPathOf(player.CharID), player.Score, player.Point, showsEmptyPlace: false);

    static RankView PlayerView(int rank, int level, string name, string face, int score, int power, bool showsEmptyPlace)
    {
        var hasPlayed = score >= 1;
        var place = rank >= 1 && (hasPlayed || showsEmptyPlace) ? $"{rank}" : "-";
        return hasPlayed
            ? new(place, LevelOf(level), name, face, Numbers.Text($"{score:#,0}"), Numbers.Text($"{power:#,0}"))
            : new(place, "-", name, face, "-", "-");
    }

    public static RecordView RecordViewOf(jPvpRecord fight)
    {
        RankView rival = new(Place: "", LevelOf(fight.EnemyLevel), fight.EnemyName, HeroPathOf(fight.EnemyCharID), Score: "", Numbers.Text($"{fight.EnemyPoint:#,0}"));
        return new(fight.BattleResult == PvpMgr.RECORD_WIN, rival, StringMgr.GetTimeStringPast(fight.BattleTime));
    }

    public static string LevelOf(int level) => Numbers.Text($"Lv.{level:#,0}");

    /// <summary>Path of the hero with this <c>ID</c>. It names the picture of his face.</summary>
    public static string HeroPathOf(int id, string fallback = FallbackHero) => DataMgr.CharOf(id)?.Path ?? fallback;

    /// <summary>The party with all its places. Empty ones are null, also where the lists are shorter.</summary>
    public static FighterView?[] PartyOf(int[] ids, int[] stars)
    {
        return [.. Enumerable.Range(0, PartyChar.Size).Select(FighterAt)];

        FighterView? FighterAt(int place)
        {
            var character = place < ids.Length ? DataMgr.CharOf(ids[place]) : null;
            if (character == null)
                return null;
            return new(character.Path, character.PType, stars.ElementAtOrDefault(place));
        }
    }

    public static FighterView?[] PartyOf(jBattleCharInfo[] party)
        => PartyOf([.. party.Select(fighter => fighter.ID)], [.. party.Select(fighter => fighter.CurStar)]);
}
