/*
 * Forwards static calls to the current mission manager and ignores them while curMgr is null.
 * Calls to a partial method without a body are dropped.
 */
using Engine;

namespace Game;

/// <summary>Missions that the server keeps.</summary>
public partial class MissionMgr : Node, IScreenMgr
{
    public static MissionMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool detail) => curMgr?.Localization(detail);
    public static void SBtnOnAcDq() => curMgr?.BtnOnAcDq();

    partial void Localization(bool detail);
    partial void BtnOnAcDq();
}
