/*
 * Forwards static calls about attendance to the current manager with their arguments unchanged, or
 * drops them while curMgr is null.
 */
using Engine;

namespace Game;

/// <summary>Attendance rewards.</summary>
public partial class AttendMgr : Node
{
    public static AttendMgr? curMgr { get => field.Alive(); private set; }

    public static void SLocalization() => curMgr?.Localization();
    public static void SShowAttendPopup() => curMgr?.ShowAttendPopup();
    public static void SOpenAttendSpecialPopup(int iattendday, string strtitle, string strsub, jIdLvLBody[] datas) => curMgr?.OpenAttendSpecialPopup(iattendday, strtitle, strsub, datas);
    public static void SSetAttend(JsonAttendData reply) => curMgr?.SetAttend(reply);
    public static void SCheckAttendGet(bool show) => curMgr?.CheckAttendGet(show);

    /// <summary>
    /// Partial methods declared without an access modifier are private and return void, so other
    /// classes come in through the static methods above.
    /// </summary>
    partial void Localization();
    partial void ShowAttendPopup();
    partial void OpenAttendSpecialPopup(int iattendday, string strtitle, string strsub, jIdLvLBody[] datas);
    partial void SetAttend(JsonAttendData reply);
    partial void CheckAttendGet(bool show);
}
