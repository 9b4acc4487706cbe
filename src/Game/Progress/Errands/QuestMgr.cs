using Engine;

namespace Game;

/// <summary>The errands, which bring gold over time.</summary>
public partial class QuestMgr : Node, IScreenMgr
{
    public static QuestMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLoopShopEvent() => curMgr?.LoopShowEvent(); // called each second, not only for the shop
    public static void SSuccOpenAds() => curMgr?.SuccOpenAds();
    public static void SFailOpenAds() => curMgr?.FailOpenAds();
    public static void SSuccQuestAutoAds() => curMgr?.SuccQuestAutoAds();
    public static void SFailQuestAutoAds() => curMgr?.FailQuestAutoAds();
    public static void SDecreaseTime(double totalsec) => curMgr?.DecreaseTime(totalsec);
    public static void SCheckMoveToFirst() => curMgr?.CheckMoveToFirst();

    /// <summary>Updates the buttons that automate the next errand, after a change of the player's gold.</summary>
    public static void SReInitQuestAuto() => curMgr?.ReInitQuestAuto();
    public static void SReInitItems() => curMgr?.ReInitItems();

    /// <summary>The gold of the last <see cref="SDecreaseTime"/>. Right after an absence it is everything that the errands earned in it.</summary>
    public static BigInteger SbiOfflineQuest => curMgr?.biOfflineQuest ?? 0;

    /// <summary>The gold that the errands would pay for an absence of this length.</summary>
    public static BigInteger SGetOfflineQGold(int seconds) => curMgr?.GetOfflineQGold(seconds) ?? 0;

    BigInteger biOfflineQuest { get; set; } = 0;
}
