using Engine;

namespace Game;

/// <summary>Rebirth and the player's profile.</summary>
public partial class ReinMgr : Node
{
    public static ReinMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization() => curMgr?.Localization();
    public static void SReCalcSize() => curMgr?.ReCalcSize();
    public static void SReInitReinPopup() => curMgr?.ReInitReinPopup();
    public static void SUpdateTrophy() => curMgr?.UpdateTrophy();

    partial void Localization();
    partial void ReCalcSize();
    partial void ReInitReinPopup();
    partial void UpdateTrophy();
}
