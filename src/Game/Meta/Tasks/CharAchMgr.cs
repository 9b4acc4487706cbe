using Engine;

namespace Game;

/// <summary>Trophies of each character.</summary>
public partial class CharAchMgr : Node, IScreenMgr
{
    public static CharAchMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SCheckReInitTrophy() => curMgr?.CheckReInitTrophy();
    public static void SReInitBadge(int index) => curMgr?.ReInitBadge(index);
    public static void SOpenPopupCharAch() => curMgr?.OpenPopupCharAch();
    public static void SOpenPopupTrophy() => curMgr?.OpenPopupTrophy();

    /// <summary>Whether a trophy of this character waits to be claimed.</summary>
    public static bool SIsAchGetAvail(int index)
    {
        var isAvail = false;
        curMgr?.IsAchGetAvail(index, ref isAvail);
        return isAvail;
    }

    partial void IsAchGetAvail(int index, ref bool isAvail);
    partial void CheckReInitTrophy();
    partial void ReInitBadge(int index);
    partial void OpenPopupCharAch();
    partial void OpenPopupTrophy();
}
