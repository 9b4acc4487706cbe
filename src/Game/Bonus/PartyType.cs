namespace Game;

/// <summary>Party types are the roles of characters, <see cref="Global.PTYPE_FRONT"/> to <see cref="Global.PTYPE_BACK"/>.</summary>
static class PartyType
{
    public const int Count = 3;

    public static int Of(int icharindex)
        => DataMgr.CharAt(icharindex)?.PType ?? -1;
}
