/*
 * Gives other code static access to the rebirth manager of the present game screen. Each call is
 * passed on to curMgr and does nothing while there is none.
 */
using Engine;

namespace Game;

/// <summary>Rebirth and the player's profile.</summary>
public partial class ReinMgr : Node
{
    /// <summary>
    /// Null while no manager is alive, hence the ?. in the calls below.
    /// </summary>
    public static ReinMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool detail) => curMgr?.Localization(detail);
    public static void SReCalcSize() => curMgr?.ReCalcSize();
    public static void SReInitReinPopup() => curMgr?.ReInitReinPopup();
    public static void SUpdateTrophy() => curMgr?.UpdateTrophy();

    partial void Localization(bool detail);
    partial void ReCalcSize();
    partial void ReInitReinPopup();
    partial void UpdateTrophy();
}
