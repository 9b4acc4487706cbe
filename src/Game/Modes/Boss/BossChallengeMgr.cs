using Engine;

namespace Game;

/// <summary>The boss challenge in waves.</summary>
public partial class BossChallengeMgr : Node, IScreenMgr
{
    public static BossChallengeMgr? curMgr { get => field.Alive(); private set; }

    public static void SLoopShopEvent() => curMgr?.LoopShopEvent();
    public static void SBtnBossOpen() => curMgr?.BtnBossOpen();
    public static void SBtnBossShop() => curMgr?.BtnBossShop();
    public static void SSetBossChallenge() => curMgr?.SetBossChallenge();
    public static void SCheckBossChallenge() => curMgr?.CheckBossChallenge();
    public static void SCloseBossChallenge(bool bmsgpopup) => curMgr?.CloseBossChallenge(bmsgpopup);
    public static void SInitReward() => curMgr?.InitReward();
    public static void SInitRewardGroup(bool force) => curMgr?.InitRewardGroup(force);
    public static void SReInitShopItems(dCoinShopData[] rows, jShopData[] bought) => curMgr?.ReInitShopItems(rows, bought);
    public static void SResetBossChallengeAds() => curMgr?.ResetBossChallengeAds();
    public static void SSuccBossChallengeAtk() => curMgr?.SuccBossChallengeAtk();
    public static void SFailBossChallengeAtk() => curMgr?.FailBossChallengeAtk();
    public static void SSetBsChJoin() => curMgr?.SetBsChJoin();
    public static void SSetHaveGoods() => curMgr?.SetHaveGoods();
    public static void SChallengeJoinSuccess() => curMgr?.ChallengeJoinSuccess();
    public static void SChallengeJoinFail() => curMgr?.ChallengeJoinFail();
    public static void SStartChallenge(int[] charids) => curMgr?.StartChallenge(charids);
    public static void SNextChallenge() => curMgr?.NextChallenge();
    public static void SFinishChallenge() => curMgr?.FinishChallenge();
    public static void SSetChallengeCalc() => curMgr?.SetChallengeCalc();
    public static void SSetBossHp(double fhp) => curMgr?.SetBossHp(fhp);
    public static void SUpdateBossHp(float fhp) => curMgr?.UpdateBossHp(fhp);
    public static void SUpdateCharHp(int index, BigInteger bihpbattle, float fhp) => curMgr?.UpdateCharHp(index, bihpbattle, fhp);
    public static void SAddCharDeal(int index, BigInteger bideal) => curMgr?.AddCharDeal(index, bideal);
    public static void SAddReward(int irewunit) => curMgr?.AddReward(irewunit);
    public static void SUnloadResources() => curMgr?.UnloadResources();

    /// <summary>The party of this run, and the place of the fight; none while no challenge is open.</summary>
    public static List<sCharData> SGetParty() => curMgr?.bossCharList ?? [];
    public static string SGetBgName() => Group?.BgName ?? "";
    public static string SGetBgmName() => Group?.Bgm ?? "";

    /// <summary>The difficulty, as the player reads it.</summary>
    public static string SGetStageName()
    {
        var name = "";
        curMgr?.GetStageName(ref name);
        return name;
    }

    /// <summary>Who comes in the next wave.</summary>
    public static List<sEnemyData> SGetBoss()
    {
        List<sEnemyData> bosses = [];
        curMgr?.GetBoss(ref bosses);
        return bosses;
    }

    static jBsChGroupData? Group => curMgr != null && DataMgr.bossChallenge.ID >= 0 ? DataMgr.bsChGroup : null;

    List<sCharData> bossCharList { get; set; } = [];

    partial void GetStageName(ref string name);
    partial void GetBoss(ref List<sEnemyData> bosses);
    partial void LoopShopEvent();
    partial void BtnBossOpen();
    partial void BtnBossShop();
    partial void SetBossChallenge();
    partial void CheckBossChallenge();
    partial void CloseBossChallenge(bool bmsgpopup);
    partial void InitReward();
    partial void InitRewardGroup(bool force);
    partial void ReInitShopItems(dCoinShopData[] rows, jShopData[] bought);
    partial void ResetBossChallengeAds();
    partial void SuccBossChallengeAtk();
    partial void FailBossChallengeAtk();
    partial void SetBsChJoin();
    partial void SetHaveGoods();
    partial void ChallengeJoinSuccess();
    partial void ChallengeJoinFail();
    partial void StartChallenge(int[] charids);
    partial void NextChallenge();
    partial void FinishChallenge();
    partial void SetChallengeCalc();
    partial void SetBossHp(double fhp);
    partial void UpdateBossHp(float fhp);
    partial void UpdateCharHp(int index, BigInteger bihpbattle, float fhp);
    partial void AddCharDeal(int index, BigInteger bideal);
    partial void AddReward(int irewunit);
    partial void UnloadResources();
}
