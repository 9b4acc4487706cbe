using Engine;

namespace Game;

/// <summary>The errands, which bring gold by themselves.</summary>
public partial class QuestMgr : Node, IScreenMgr
{
    public static QuestMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool detail) { } // a change of language ends the game
    public static void SLoopShopEvent() => curMgr?.LoopShowEvent();
    public static void SReCalcSize() { } // lists are as wide as the screen by themselves
    public static void SSuccOpenAds() => curMgr?.SuccOpenAds();
    public static void SFailOpenAds() => curMgr?.FailOpenAds();
    public static void SSuccQuestAutoAds() => curMgr?.SuccQuestAutoAds();
    public static void SFailQuestAutoAds() => curMgr?.FailQuestAutoAds();
    public static void SDecreaseTime(double totalsec) => curMgr?.DecreaseTime(totalsec);
    public static void SCheckMoveToFirst() => curMgr?.CheckMoveToFirst();

    /// <summary>The gold has changed: what can be bought with it?</summary>
    public static void SReInitQuestAuto() => curMgr?.ReInitQuestAuto();
    public static void SReInitItems() => curMgr?.ReInitItems();

    /// <summary>What the errands paid last: right after an absence, all that they earned in it.</summary>
    public static BigInteger SbiOfflineQuest => curMgr?.biOfflineQuest ?? 0;

    /// <summary>What they would pay for an absence of so many seconds.</summary>
    public static BigInteger SGetOfflineQGold(int seconds) => curMgr?.GetOfflineQGold(seconds) ?? 0;

    BigInteger biOfflineQuest { get; set; } = 0;
}
