namespace Game;

/// <summary>Changes of a new day in the special dungeon: new restarts, or a new dungeon.</summary>
public partial class SpDgMgr
{
    internal static void OnNewDay(JsonAttendData reply)
    {
        if (ConnectDBMgr.IsOtherEvent(DataMgr.spDungeon.ID, reply.SpDgData?.ID))
        {
            curMgr?.CloseSpDg(bmsgpopup: IsFighting); // a fight can't go on in a dungeon that is over
            DataMgr.LoadSpecialDungeon(reply);
            SSetSpDg();
        }
        else if (reply is { isNewAttend: true, playSpDgData: { } run }) // isNewAttend: the reply has the news of a game day
        {
            DataMgr.spDgPlayData?.CurReset = run.CurReset; // nothing else of it, as a fight may be changing the rest
            if (GameUIMgr.curMgr is { goPopupSpDgReset.Active: true })
                SShowReset();
        }
    }
}
