using Engine;

namespace Server;

/// <summary>A player's entry in a ranking. It also holds what others see of the player, so that no ranking has to read accounts.</summary>
sealed class Standing
{
    /// <summary>The ranking and the user.</summary>
    [Key] public string Id = "";
    public string Ranking = "", User = "";
    public int Score;
    public int Level;
    public string Name = "";
    public int Hero;
    /// <summary>Strength of the party. This and the next two are empty in rankings that don't show the party.</summary>
    public int Power;
    /// <summary>The IDs of its heroes, with spaces between them.</summary>
    public string Party = "";
    /// <summary>The stars of each of them.</summary>
    public string Stars = "";
    /// <summary>The party as others fight it, as JSON; empty in rankings without fights.</summary>
    public string Fighters = "";
}

partial class Store
{
    public void SaveStanding(string user, Standing standing)
    {
        standing.Id = $"{standing.Ranking} {user}";
        standing.User = user;
        db.Run(SqlDatabase.UpsertOf(standing));
    }

    /// <summary>Changes the name in all rankings at once, because the old one may soon belong to somebody else.</summary>
    public void Rename(string user, string name) => db.Run("update Standing set Name = ? where User = ?", name, user);

    public List<Standing> BestOthers(string ranking, string user, int count)
        => db.Query<Standing>("select * from Standing where Ranking = ? and User <> ? order by Score desc limit ?", ranking, user, count);

    /// <summary>
    /// The entries nearest to a score, without this user: up to <paramref name="count"/> above the score, and up to <paramref name="count"/> at or below it.
    /// </summary>
    public IEnumerable<Standing> Near(string ranking, string user, int score, int count)
        => db.Query<Standing>("select * from Standing where Ranking = ? and User <> ? and Score > ? order by Score limit ?", ranking, user, score, count)
            .Concat(db.Query<Standing>("select * from Standing where Ranking = ? and User <> ? and Score <= ? order by Score desc limit ?", ranking, user, score, count));

    public int CountOthers(string ranking, string user, int above)
        => (int)db.Query<NumberResult>("select count(*) as Number from Standing where Ranking = ? and Score > ? and User <> ?", ranking, above, user)[0].Number;
}
