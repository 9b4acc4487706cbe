namespace Game;

/// <summary>A saved party of eight characters, -1 for an empty place.</summary>
public class PartyChar
{
    public const int Size = 8;

    public int[] chars = [.. Enumerable.Repeat(-1, Size)];
}
