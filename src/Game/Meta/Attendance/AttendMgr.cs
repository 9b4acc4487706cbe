using Engine;

namespace Game;

/// <summary>
/// Attendance: shows the gifts of a new day once, and the calendar of a month. The server has sent the gifts by mail before;
/// this class gives none.
/// </summary>
public partial class AttendMgr : Node, IScreenMgr
{
    public static AttendMgr? curMgr { get => field.Alive(); private set; }

    public static void SShowAttendPopup() => curMgr?.ShowAttendPopup();

    /// <param name="strtitle">The text that says when the event ends.</param>
    /// <param name="strsub">The event's name.</param>
    /// <param name="datas">The gift of each day.</param>
    public static void SOpenAttendSpecialPopup(string strtitle, string strsub, jIdLvLBody[] datas)
        => curMgr?.OpenAttendSpecialPopup(until: strtitle, name: strsub, gifts: datas);

    public static void SSetAttend(JsonAttendData reply) => curMgr?.SetAttend(reply);
    public static void SQueueRemaining() => curMgr?.QueueRemaining();

    /// <summary>Called when the window has closed after the last board.</summary>
    public static void SCloseAttendGet() => curMgr?.CloseAttendGet();

    public static void SSetAttendSelf() => curMgr?.SetAttendSelf();

    /// <inheritdoc cref="CheckAttendGet"/>
    public static bool SCheckAttendGet() => curMgr?.CheckAttendGet() ?? true;

    static GameUIMgr Screen => GameUIMgr.curMgr!;
    static AttendWindow Window => Screen.goPopupAttendGet.Window;

    readonly SoundPlayer asGetDia = new();

    protected override void OnCreated() => curMgr = this;

    protected override void OnStarted()
    {
        Attach(asGetDia);
        asGetDia.Track = DataMgr.GetSound("gem");
        ShowStarterIndexBtn();
    }

    /// <summary>Repeats the attendance check, after a lesson or when the player asks for it in the settings.</summary>
    void SetAttendSelf()
    {
        ConnectDBMgr.SProcessAttendSelf();
        Screen.ClosePopupSettings();
    }

    /// <summary>Opens the calendar of a month's gifts from the settings.</summary>
    void ShowAttendPopup()
    {
        Screen.goPopupAttend.Window.Show(DataMgr.attendDataList!, DataMgr.playData.AttendCount);
        Screen.OpenPopupAttend();
    }
}
