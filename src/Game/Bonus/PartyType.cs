namespace Game;

/// <summary>Party types are the roles of characters, <see cref="Global.PTYPE_FRONT"/> to <see cref="Global.PTYPE_BACK"/>.</summary>
static class PartyType
{
    public const int Count = 3;

    /// <summary>Party type of a character by its index in the table, -1 for an unknown one.</summary>
    public static int Of(int icharindex)
        => DataMgr.CharAt(icharindex)?.PType ?? -1;
}
