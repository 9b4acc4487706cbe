using Engine;

namespace Game;

/// <summary>The operator's skills.</summary>
public partial class PlayerSkillMgr : Node
{
    public static PlayerSkillMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool bdetail) => curMgr?.Localization(bdetail);

    partial void Localization(bool bdetail);
}
