namespace Game;

/// <summary>The player's own place in a ranking.</summary>
/// <param name="Rank">Below 0 for nobody who is ranked.</param>
/// <param name="Players">How many are ranked.</param>
/// <param name="Last">The last place that is told as it is. Behind it the game tells the share of players who stand there or better.</param>
public readonly record struct OwnPlace(int Rank, int Players, int Last)
{
    public bool IsRanked => Rank >= 0 && (!IsShare || Players > 0);

    public bool IsShare => Rank > Last;

    /// <summary>The place, or percent.</summary>
    public int Number => IsShare ? (int)MathF.Ceiling(Rank * 100f / Players) : Rank;

    public override string ToString() => !IsRanked ? "-" : IsShare ? Numbers.Text($"{Number:#,0}%") : $"{Number}";
}
