using Engine;

namespace Game;

/// <summary>The inventory of gear, goods and souls.</summary>
public partial class StorageMgr : Node
{
    public static StorageMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool detail) => curMgr?.Localization(detail);
    public static void SReInitGoods() => curMgr?.ReInitGoods();

    partial void Localization(bool detail);
    partial void ReInitGoods();
}
