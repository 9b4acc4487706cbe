namespace Game;

/// <param name="Rank">From 1; -1 if the player isn't ranked.</param>
/// <param name="LastExact">The last place that is shown as it is. Beyond it the game shows which share of the players stands there or better.</param>
public readonly record struct OwnPlace(int Rank, int RankedPlayers, int LastExact)
{
    public bool IsRanked => Rank >= 0 && (!IsPercent || RankedPlayers > 0); // a percentage needs the number of players

    public bool IsPercent => Rank > LastExact;

    public int PlaceOrPercent => IsPercent ? (int)MathF.Ceiling(Rank * 100f / RankedPlayers) : Rank;

    /// <summary>Whether the player stands in a tier, whose limits are places or percentages.</summary>
    public bool IsWithin(int first, int last, bool isPercent) => IsRanked && IsPercent == isPercent && PlaceOrPercent >= first && PlaceOrPercent <= last;

    public override string ToString()
    {
        if (!IsRanked)
            return "-";
        return IsPercent ? Numbers.Text($"{PlaceOrPercent:#,0}%") : $"{PlaceOrPercent}";
    }
}
