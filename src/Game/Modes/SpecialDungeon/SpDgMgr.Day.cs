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
        else if (reply is { isNewAttend: true, playSpDgData: { } run })
            DataMgr.spDgPlayData?.CurReset = run.CurReset; // all else may be in the middle of a fight
    }
}
