using Engine;

namespace Game;

/// <summary>The mailbox. The server stores the mails; the game loads their list each time the box opens and after each receipt.</summary>
public partial class MailMgr : Node, IScreenMgr
{
    /// <summary>Maximum number of mails in the box. Later ones wait on the server until there is room.</summary>
    public const int I_MAX_MAIL = 500;

    public static MailMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SUTCTimeSet() => curMgr?.UTCTimeSet();

    /// <summary>Shows the mark for mail before the list is loaded. Features call it when the server has sent their reward by mail.</summary>
    public static void SLoadMailFake() => curMgr?.LoadMailFake();

    public static void SLoadMailSet() => curMgr?.LoadMailSet();
    public static void SOnCloseCharSel() => curMgr?.OnCloseCharSel();
    public static void SOnCloseBootySel() => curMgr?.OnCloseBootySel();

    /// <summary>True while a request about mails is under way.</summary>
    public static bool SbMailLoading => curMgr is { bMailLoading: true };

    bool bMailLoading { get; set; }

    static GameUIMgr Screen => GameUIMgr.curMgr!;

    static MailWindow Mails => Screen.goPopupMail.Window;

    protected override void OnCreated() => curMgr = this;

    protected override void OnStarted() => SetBadge();
}
