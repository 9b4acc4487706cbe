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

    /// <summary>Shows renewed notices when their turn comes; false when there is no screen for them.</summary>
    public static bool SOpenNotice() => curMgr?.RenewNotice() ?? false;

    /// <summary>Which event is the special attendance, -1 for none.</summary>
    public static int SGetAttendSpIndex() => LastWith(Global.MOVE_ATTENDSP);

    /// <summary>The last event with gifts that leads there.</summary>
    static int LastWith(int move) => Array.FindLastIndex(DataMgr.eventDatas, feast => feast.MoveType == move && feast.Rewards?.items != null);

    static GameUIMgr Screen => GameUIMgr.curMgr!;

    protected override void OnCreated() => curMgr = this;

    /// <summary>Pictures have a language too.</summary>
    void Localization() => ShowEvents(anew: false);
}
