using Engine;

namespace Game;

/// <summary>Daily quests.</summary>
public partial class DailyQuestMgr : Node, IScreenMgr
{
    public static DailyQuestMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool detail) => curMgr?.Localization(detail);
    public static void SReInitItem(int condition) => curMgr?.ReInitItem(condition);
    public static void SReInitItems() => curMgr?.ReInitItems();

    partial void Localization(bool detail);
    partial void ReInitItem(int condition);
    partial void ReInitItems();
}
