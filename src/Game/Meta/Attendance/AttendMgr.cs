using Engine;

namespace Game;

/// <summary>Attendance rewards.</summary>
public partial class AttendMgr : Node, IScreenMgr
{
    public static AttendMgr? curMgr { get => field.Alive(); private set; }

    public static void SLocalization() => curMgr?.Localization();
    public static void SShowAttendPopup() => curMgr?.ShowAttendPopup();
    public static void SOpenAttendSpecialPopup(int iattendday, string strtitle, string strsub, jIdLvLBody[] datas) => curMgr?.OpenAttendSpecialPopup(iattendday, strtitle, strsub, datas);
    public static void SSetAttend(JsonAttendData reply) => curMgr?.SetAttend(reply);
    public static void SCloseAttendGet() => curMgr?.CloseAttendGet();
    public static void SSetAttendSelf() => curMgr?.SetAttendSelf();

    /// <summary>Shows the next reward of today, if there is one; true when all were shown.</summary>
    public static bool SCheckAttendGet(bool show)
    {
        var isDone = true;
        curMgr?.CheckAttendGet(show, ref isDone);
        return isDone;
    }

    partial void Localization();
    partial void ShowAttendPopup();
    partial void OpenAttendSpecialPopup(int iattendday, string strtitle, string strsub, jIdLvLBody[] datas);
    partial void SetAttend(JsonAttendData reply);
    partial void CheckAttendGet(bool show, ref bool isDone);
    partial void CloseAttendGet();
    partial void SetAttendSelf();

    /// <summary>A reward of today is still to be shown.</summary>
    public static bool SIsNewAttend => curMgr is { IsNewAttend: true };

    bool IsNewAttend { get; set; }
}
