using Engine;

namespace Game;

/// <summary>Event banners and notices.</summary>
public partial class EventMgr : Node, IScreenMgr
{
    public static EventMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool detail) => curMgr?.Localization(detail);
    public static void SReInitImg() => curMgr?.ReInitImg();
    public static void SRefreshItems() => curMgr?.RefreshItems();
    public static void SCheckNotice() => curMgr?.CheckNotice();
    public static void SCloseNotice() => curMgr?.CloseNotice();
    public static void SUnloadResources() => curMgr?.UnloadResources();

    /// <summary>Opens the notices; false when they can't be shown now.</summary>
    public static bool SOpenNotice()
    {
        var isOpen = false;
        curMgr?.OpenNotice(ref isOpen);
        return isOpen;
    }

    /// <summary>Which event is the special attendance, -1 for none.</summary>
    public static int SGetAttendSpIndex() => curMgr?.iAttendSpIndex ?? -1;

    int iAttendSpIndex { get; set; } = -1;

    partial void OpenNotice(ref bool isOpen);
    partial void Localization(bool detail);
    partial void ReInitImg();
    partial void RefreshItems();
    partial void CheckNotice();
    partial void CloseNotice();
    partial void UnloadResources();
}
