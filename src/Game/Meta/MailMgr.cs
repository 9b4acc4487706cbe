/*
 * Gives other code static calls into the mailbox that do nothing while curMgr is null. A partial
 * method without a body is legal here: the compiler then drops the calls to it.
 */
using Engine;

namespace Game;

/// <summary>The mailbox.</summary>
public partial class MailMgr : Node
{
    public static MailMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool detail) => curMgr?.Localization(detail);
    public static void SRenewChar() => curMgr?.RenewChar();
    public static void SUTCTimeSet() => curMgr?.UTCTimeSet();
    public static void SLoadMailFake() => curMgr?.LoadMailFake();

    partial void Localization(bool detail);
    partial void RenewChar();
    partial void UTCTimeSet();
    partial void LoadMailFake();
}
