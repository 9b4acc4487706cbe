using Engine;

namespace Server;

/// <summary>A player's place in a ranking. What others see of the player is kept with it, so that no ranking opens their accounts.</summary>
sealed class Standing
{
    /// <summary>The ranking and the user.</summary>
    [Key] public string Id = "";
    public string Ranking = "", User = "";
    public int Score;
    public int Level;
    public string Name = "";
    public int Hero;
    /// <summary>Strength and party, where the ranking shows them.</summary>
    public int Power;
    public string Party = "", Stars = "";
    /// <summary>The party as others fight it, as JSON; empty where nobody does.</summary>
    public string Fighters = "";
}

/// <summary>Scores that players compare.</summary>
partial class Store
{
    public void Rank(string user, Standing standing)
    {
        (standing.Id, standing.User) = ($"{standing.Ranking} {user}", user);
        db.Run(SqlDatabase.UpsertOf(standing));
    }

    /// <summary>Others read the new name at once: the old one may soon be somebody else's.</summary>
    public void Rename(string user, string name) => db.Run("update Standing set Name = ? where User = ?", name, user);

    /// <summary>The best of a ranking but this user.</summary>
    public List<Standing> BestOthers(string ranking, string user, int count)
        => db.Query<Standing>("select * from Standing where Ranking = ? and User <> ? order by Score desc limit ?", ranking, user, count);

    /// <summary>So many others above this score and as many from there down, the nearest first.</summary>
    public IEnumerable<Standing> Near(string ranking, string user, int score, int count)
        => db.Query<Standing>("select * from Standing where Ranking = ? and User <> ? and Score > ? order by Score limit ?", ranking, user, score, count)
            .Concat(db.Query<Standing>("select * from Standing where Ranking = ? and User <> ? and Score <= ? order by Score desc limit ?", ranking, user, score, count));

    /// <summary>How many others have a higher score.</summary>
    public int CountOthers(string ranking, string user, int above)
        => db.Query<Standing>("select count(*) as Score from Standing where Ranking = ? and Score > ? and User <> ?", ranking, above, user)[0].Score;
}
