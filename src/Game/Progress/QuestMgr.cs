/*
 * Static entry points let other code reach the current quest manager without holding a reference
 * to it. Each forwards to the instance method of the same purpose and does nothing while curMgr is
 * null.
 */
using Engine;

namespace Game;

/// <summary>Idle gold quests.</summary>
public partial class QuestMgr : Node
{
    /// <summary>
    /// Reads pass through Alive(), so callers must expect null; only this class can set it.
    /// </summary>
    public static QuestMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool detail) => curMgr?.Localization(detail);
    public static void SLoopShopEvent() => curMgr?.LoopShopEvent();
    public static void SReCalcSize() => curMgr?.ReCalcSize();
    public static void SSuccOpenAds() => curMgr?.SuccOpenAds();
    public static void SFailOpenAds() => curMgr?.FailOpenAds();
    public static void SSuccQuestAutoAds() => curMgr?.SuccQuestAutoAds();
    public static void SFailQuestAutoAds() => curMgr?.FailQuestAutoAds();
    public static void SDecreaseTime(long totalsec) => curMgr?.DecreaseTime(totalsec);
    public static void SCheckMoveToFirst() => curMgr?.CheckMoveToFirst();

    /// <summary>
    /// C# drops calls to a partial void method that has no body, so its forwarder then has no
    /// effect.
    /// </summary>
    partial void Localization(bool detail);
    partial void LoopShopEvent();
    partial void ReCalcSize();
    partial void SuccOpenAds();
    partial void FailOpenAds();
    partial void SuccQuestAutoAds();
    partial void FailQuestAutoAds();
    partial void DecreaseTime(long totalsec);
    partial void CheckMoveToFirst();
}
