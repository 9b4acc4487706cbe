using Engine;

namespace Game;

/// <summary>Stories seen before.</summary>
public partial class ReplayScenarioMgr : Node
{
    public static ReplayScenarioMgr? curMgr { get => field.Alive(); private set; }

    public static void SLocalization(bool detail) => curMgr?.Localization(detail);

    partial void Localization(bool detail);
}
