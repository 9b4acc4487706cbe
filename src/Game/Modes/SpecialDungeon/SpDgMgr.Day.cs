namespace Game;

/// <summary>A new day in the special dungeon, or another one.</summary>
public partial class SpDgMgr
{
    internal static void OnNewDay(JsonAttendData reply)
    {
        if (ConnectDBMgr.IsOther(DataMgr.spDungeon.ID, reply.SpDgData?.ID))
        {
            curMgr?.CloseSpDg(curMgr.bPlay); // a fight can't go on in rooms that are gone
            DataMgr.LoadSpecialDungeon(reply);
            SSetSpDg();
        }
        else if (reply is { isNewAttend: true, playSpDgData: { } run })
        {
            DataMgr.spDgPlayData?.CurReset = run.CurReset; // all else may be in the middle of a fight
            if (GameUIMgr.curMgr is { goPopupSpDgReset.Active: true })
                SShowReset();
        }
    }
}
