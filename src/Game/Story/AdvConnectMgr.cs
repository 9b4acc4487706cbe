using Engine;

namespace Game;

/// <summary>Story scenes and tutorials.</summary>
public partial class AdvConnectMgr : Node
{
    public static AdvConnectMgr? curMgr { get => field.Alive(); private set; }

    public static void SLocalization() => curMgr?.Localization();

    partial void Localization();
}
