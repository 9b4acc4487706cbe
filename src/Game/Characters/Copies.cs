namespace Game;

/// <summary>The number of copies that the player has of a hero, and that the next star costs.</summary>
/// <param name="Need">0 if the hero has all stars. Further copies can be changed into souls.</param>
public readonly record struct Copies(int Held, int Need)
{
    public static Copies Of(sCharData character)
        => new(character.CharCount, DataMgr.constData.StarPrice(character.BaseStar, character.CurStar));

    public bool AreEnough => Need > 0 && Held >= Need;

    public float Share => Need > 0 ? MathF.Min(1, (float)Held / Need) : 0;

    public string Text => Need > 0 ? $"{Held}/{Need}" : $"{Held}";
}
