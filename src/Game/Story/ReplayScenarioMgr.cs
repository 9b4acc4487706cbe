using Engine;

namespace Game;

/// <summary>Stories seen before.</summary>
public partial class ReplayScenarioMgr : Node, IScreenMgr
{
    public static ReplayScenarioMgr? curMgr { get => field.Alive(); private set; }

    public static void SLocalization(bool detail) => curMgr?.Localization(detail);
    public static void SBtnOnStoryFromSettings() => curMgr?.BtnOnStoryFromSettings();

    partial void Localization(bool detail);
    partial void BtnOnStoryFromSettings();
}
