namespace Game;

/// <summary>Changes of a new day in the dungeons: new entries, or a new event dungeon.</summary>
public partial class DungeonMgr
{
    internal static void OnNewDay(JsonAttendData reply)
    {
        if (ConnectDBMgr.IsOtherEvent(DataMgr.eventDungeon.ID, reply.evDgData?.ID))
        {
            DataMgr.eventDungeon.ID = -1; // the event counts as closed from here on
            curMgr?.CloseEvent(); // a fight can't go on in an event that is over
            DataMgr.LoadEventDungeon(reply);
            SSetEventDungeon();
        }
        else if (reply is { isNewAttend: true, evDgData: { } dungeon }) // isNewAttend: the reply has the news of a game day
        {
            DataMgr.eventDungeon.DgJoinMax = dungeon.DgJoinMax;
            DataMgr.LoadPlayEvDgData(reply.playEvDgData);
            SSetEvDgJoin();
        }
        SCheckEventDungeon();
        StorageMgr.SReInitGoods(); // it shows the tokens of the event
    }

    /// <summary>Takes over the entries into the daily dungeons, some of which may have come back, and the wait for the next one.</summary>
    internal static void OnRefill(JsonAttendData reply)
    {
        if (reply.dgJoinLeftTime is { } wait)
            SUpdateDgJoinTime(reply.playData!.DgJoin, waitsSince: wait.LimitTime);
    }
}
