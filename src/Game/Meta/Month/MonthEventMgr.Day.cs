namespace Game;

/// <summary>Updates the monthly event on a new day, and when another event begins.</summary>
public partial class MonthEventMgr
{
    internal static void OnNewDay(JsonAttendData reply)
    {
        if (ConnectDBMgr.IsOtherEvent(DataMgr.payEvent.ID, reply.payEvent?.ID))
        {
            DataMgr.LoadPayEvent(reply);
            GameUIMgr.curMgr?.ClosePopupEventItemConvert(); // the goods of the old event are void
            SSetEventPointItem();
            ShopMgr.SReInitEventIcon();
        }
        else if (reply is { isNewAttend: true, payEvent: not null })
        {
            DataMgr.playPayEventData = reply.playPayEventData;
            SSetEventPointItem();
        }
        SCheckMonthEvent(); // shows or hides the button
    }
}
