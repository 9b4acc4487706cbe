using Engine;

namespace Game;

/// <summary>Event banners and notices.</summary>
public partial class EventMgr : Node, IScreenMgr
{
    public static EventMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool detail) => curMgr?.Localization();
    public static void SReInitImg() => curMgr?.ReInitImg();
    public static void SRefreshItems() => curMgr?.RefreshItems();
    public static void SCheckNotice() => curMgr?.CheckNotice();
    public static void SCloseNotice() => curMgr?.CloseNotice();

    /// <summary>Lets renewed notices open by themselves: in the game screen, or when it is opened.</summary>
    public static void SOpenNotice()
    {
        DataMgr.IsShowNotice = true;
        curMgr?.CheckNotice();
    }

    /// <summary>Index of the event with a special attendance, -1 for none.</summary>
    public static int SGetAttendSpIndex() => LastGiftEvent(Global.MOVE_ATTENDSP);

    /// <summary>Index of the last event with gifts that leads to this place, -1 for none.</summary>
    /// <param name="place">One of <c>Global.MOVE_...</c>.</param>
    static int LastGiftEvent(int place)
        => Array.FindLastIndex(DataMgr.eventDatas, eventData => eventData.MoveType == place && eventData.Rewards?.items != null);

    /// <summary>A gift of an event. Its record has the type, the sub type and the amount in fields with other names.</summary>
    internal static GoodsGet GiftOf(jIdLvLBody gift) => new(gift.dataId, gift.dataLv, gift.dataLv2);

    static GameUIMgr Screen => GameUIMgr.curMgr!;

    protected override void OnCreated() => curMgr = this;

    /// <summary>Shows the events again in the present language. The game doesn't need it, as it restarts after a change of language.</summary>
    void Localization() => ShowEvents(reloadPictures: false);
}
