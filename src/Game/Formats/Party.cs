namespace Game;

/// <summary>A saved party of eight characters, -1 for an empty place.</summary>
public class PartyChar
{
    public const int Size = 8;

    public int[] chars = [.. Enumerable.Repeat(-1, Size)];

    public PartyChar() { }

    public PartyChar(int[] characters) => characters.AsSpan(0, Math.Min(characters.Length, Size)).CopyTo(chars);
}
