using Engine;

namespace Game;

/// <summary>The filter of character lists.</summary>
public partial class FilterMgr : Node, IScreenMgr
{
    public static FilterMgr? curMgr { get => field.Alive(); private set; }

    public static void SLocalization() => curMgr?.Localization();
    public static void SReInitFilterButtons() => curMgr?.ReInitFilterButtons();

    partial void Localization();
    partial void ReInitFilterButtons();
}
