namespace Game;

/// <summary>Copies of a hero on the way to the next star.</summary>
/// <param name="Need">0 for who has all stars: then copies only gather.</param>
public readonly record struct Copies(int Held, int Need)
{
    public static Copies Of(sCharData who) => new(who.CharCount, DataMgr.constData.StarPrice(who.BaseStar, who.CurStar));

    /// <summary>The next star can be had.</summary>
    public bool IsReady => Need > 0 && Held >= Need;

    public float Share => Need > 0 ? MathF.Min(1, (float)Held / Need) : 0;

    public string Text => Need > 0 ? $"{Held}/{Need}" : $"{Held}";
}
