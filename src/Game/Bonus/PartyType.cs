namespace Game;

static class PartyType
{
    public const int Count = 3;

    /// <summary>The party type of a character by its place in the table, -1 where there is none.</summary>
    public static int Of(int icharindex)
        => DataMgr.CharAt(icharindex)?.PType ?? -1;
}
