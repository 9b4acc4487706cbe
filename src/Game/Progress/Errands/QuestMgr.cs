using Engine;

namespace Game;

/// <summary>Idle gold quests.</summary>
public partial class QuestMgr : Node, IScreenMgr
{
    public static QuestMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool detail) => curMgr?.Localization(detail);
    public static void SLoopShopEvent() => curMgr?.LoopShowEvent();
    public static void SReCalcSize() => curMgr?.ReCalcSize();
    public static void SSuccOpenAds() => curMgr?.SuccOpenAds();
    public static void SFailOpenAds() => curMgr?.FailOpenAds();
    public static void SSuccQuestAutoAds() => curMgr?.SuccQuestAutoAds();
    public static void SFailQuestAutoAds() => curMgr?.FailQuestAutoAds();
    public static void SDecreaseTime(long totalsec) => curMgr?.DecreaseTime(totalsec);
    public static void SCheckMoveToFirst() => curMgr?.CheckMoveToFirst();

    /// <summary>The gold has changed: what can be bought with it?</summary>
    public static void SReInitQuestAuto() => curMgr?.ReInitQuestAuto();
    public static void SReInitItems() => curMgr?.ReInitItems();

    /// <summary>What the quests paid for the last absence.</summary>
    public static BigInteger SbiOfflineQuest => curMgr?.biOfflineQuest ?? 0;

    /// <summary>What they would pay for an absence of so many seconds.</summary>
    public static BigInteger SGetOfflineQGold(int seconds)
    {
        BigInteger gold = 0;
        curMgr?.GetOfflineQGold(seconds, ref gold);
        return gold;
    }

    BigInteger biOfflineQuest { get; set; } = 0;

    partial void ReInitQuestAuto();
    partial void ReInitItems();
    partial void GetOfflineQGold(int seconds, ref BigInteger gold);
    partial void Localization(bool detail);
    partial void LoopShowEvent();
    partial void ReCalcSize();
    partial void SuccOpenAds();
    partial void FailOpenAds();
    partial void SuccQuestAutoAds();
    partial void FailQuestAutoAds();
    partial void DecreaseTime(long totalsec);
    partial void CheckMoveToFirst();
}
