using Engine;

namespace Game;

/// <summary>The mailbox. The server keeps the mails; each time the box opens, and after each receipt, it tells which there are.</summary>
public partial class MailMgr : Node, IScreenMgr
{
    /// <summary>So many the box shows; later ones wait on the server until there is room.</summary>
    public const int I_MAX_MAIL = 500;

    public static MailMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool detail) { } // a change of language ends the game
    public static void SRenewChar() { } // the choice among heroes is made anew each time it opens
    public static void SUTCTimeSet() => curMgr?.UTCTimeSet();
    public static void SLoadMailFake() => curMgr?.LoadMailFake();
    public static void SLoadMailSet() => curMgr?.LoadMailSet();
    public static void SOnCloseCharSel() => curMgr?.OnCloseCharSel();
    public static void SOnCloseBootySel() => curMgr?.OnCloseBootySel();

    /// <summary>The mail is on its way.</summary>
    public static bool SbMailLoading => curMgr is { bMailLoading: true };

    bool bMailLoading { get; set; }

    static GameUIMgr Screen => GameUIMgr.curMgr!;

    static MailWindow Mails => Screen.goPopupMail.Window;

    protected override void OnCreated() => curMgr = this;

    protected override void OnStarted() => SetBadge();
}
