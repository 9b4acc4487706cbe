namespace Game;

/// <summary>A new day of the monthly event, or another one.</summary>
public partial class MonthEventMgr
{
    internal static void OnNewDay(JsonAttendData reply)
    {
        if (ConnectDBMgr.IsOther(DataMgr.payEvent.ID, reply.payEvent?.ID))
        {
            DataMgr.LoadPayEvent(reply);
            GameUIMgr.curMgr?.ClosePopupEventItemConvert(); // its goods went with the month
            SSetEventPointItem();
            ShopMgr.SReInitEventIcon();
        }
        else if (reply is { isNewAttend: true, payEvent: not null })
        {
            DataMgr.playPayEventData = reply.playPayEventData;
            SSetEventPointItem();
        }
        SCheckMonthEvent();
    }
}
