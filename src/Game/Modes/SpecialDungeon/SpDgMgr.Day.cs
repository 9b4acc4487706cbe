namespace Game;

/// <summary>A new day in the special dungeon, or another one.</summary>
public partial class SpDgMgr
{
    internal static void OnNewDay(JsonAttendData reply)
    {
        if (ConnectDBMgr.IsOther(DataMgr.spDungeon.ID, reply.SpDgData?.ID))
        {
            DataMgr.LoadSpecialDungeon(reply);
            SSetSpDg();
        }
        else if (reply is { isNewAttend: true, SpDgData: not null })
            DataMgr.LoadPlaySpDgData(reply.playSpDgData);
    }
}
