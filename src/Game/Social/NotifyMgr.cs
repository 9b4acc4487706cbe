using Engine;

namespace Game;

/// <summary>Notes that the desktop shows later.</summary>
public partial class NotifyMgr : Node, IScreenMgr
{
    public static NotifyMgr? curMgr { get => field.Alive(); private set; }

    public static void SLocalPushMsgSet(bool pause) => curMgr?.LocalPushMsgSet(pause);

    partial void LocalPushMsgSet(bool pause);
}
