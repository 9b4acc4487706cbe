namespace Game;

/// <summary>What happened without the player: time away, a reward that flies by.</summary>
public partial class GameUIMgr
{
    public Popup goPopupMsgTime => field ??= Frame("off_title", null, 900);
    public Popup goPopupFlyRew => field ??= Frame("curio_title", null, 700);
    public Popup goPopupFlyRewGet => field ??= Frame(null, null);
}
