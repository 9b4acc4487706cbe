using System.Collections;
using Engine;

namespace Game;

/// <summary>The special dungeon's screens.</summary>
public partial class SpDgMgr : Node, IScreenMgr
{
    public static SpDgMgr? curMgr { get => field.Alive(); private set; }

    /// <summary>The player comes back from the special dungeon: its panel opens once.</summary>
    public static bool OPEN_SPDG;

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool detail) => curMgr?.Localization(detail);
    public static void SLoopShopEvent() => curMgr?.LoopShopEvent();
    public static void SClearSpDgStage() => curMgr?.ClearSpDgStage();
    public static void SFailSpDgStage(bool boss) => curMgr?.FailSpDgStage(boss);
    public static void SNextSpDgStage() => curMgr?.NextSpDgStage();
    public static void SCloseSpDg(bool bmsg) => curMgr?.CloseSpDg(bmsg);
    public static void SSetEnemyCount() => curMgr?.SetEnemyCount();
    public static void SUpdateCharItem(int index, float fhp, BigInteger bihp, int iactivetime, int ikanotime) => curMgr?.UpdateCharItem(index, fhp, bihp, iactivetime, ikanotime);
    public static void SSetSpDg() => curMgr?.SetSpDg();
    public static void SCloseOtherCharMenu() => curMgr?.CloseOtherCharMenu();
    public static void SDownloadSpAsset() => curMgr?.DownloadSpAsset();
    public static void SUpdateSpPandoraNum() => curMgr?.UpdateSpPandoraNum();
    public static void SFinishSpDungeon() => curMgr?.FinishSpDungeon();
    public static void SBtnPandoraOpenSkipPressed() => curMgr?.BtnPandoraOpenSkipPressed();
    public static void SCloseSpDgResult() => curMgr?.CloseSpDgResult();
    public static void SCheckPdrReInit() => curMgr?.CheckPdrReInit();
    public static void SAddPartyChar(int icharindex) => curMgr?.AddPartyChar(icharindex);
    public static void SChangePartyStar(int icharindex) => curMgr?.ChangePartyStar(icharindex);

    /// <summary>Steps that make both sides of the next battle from what the player and the last battle left.</summary>
    public static IEnumerator SLoadFriendlyData()
    {
        var steps = Nothing;
        curMgr?.LoadFriendlyData(ref steps);
        return steps;
    }

    /// <inheritdoc cref="SLoadFriendlyData"/>
    public static IEnumerator SLoadEnemyData()
    {
        var steps = Nothing;
        curMgr?.LoadEnemyData(ref steps);
        return steps;
    }

    static IEnumerator Nothing => Array.Empty<object>().GetEnumerator();

    public static List<sEnemyData> SGetFriendlyData() => curMgr?.friendlyData ?? [];
    public static List<sEnemyData> SGetEnemyData() => curMgr?.enemyData ?? [];

    List<sEnemyData> friendlyData { get; } = [];
    List<sEnemyData> enemyData { get; } = [];

    partial void LoadFriendlyData(ref IEnumerator steps);
    partial void LoadEnemyData(ref IEnumerator steps);
    partial void Localization(bool detail);
    partial void LoopShopEvent();
    partial void ClearSpDgStage();
    partial void FailSpDgStage(bool boss);
    partial void NextSpDgStage();
    partial void CloseSpDg(bool bmsg);
    partial void SetEnemyCount();
    partial void UpdateCharItem(int index, float fhp, BigInteger bihp, int iactivetime, int ikanotime);
    partial void SetSpDg();
    partial void CloseOtherCharMenu();
    partial void DownloadSpAsset();
    partial void UpdateSpPandoraNum();
    partial void FinishSpDungeon();
    partial void BtnPandoraOpenSkipPressed();
    partial void CloseSpDgResult();
    partial void CheckPdrReInit();
    partial void AddPartyChar(int icharindex);
    partial void ChangePartyStar(int icharindex);

    /// <summary>Its pictures must be downloaded first.</summary>
    public static bool SIsNewSpDg => curMgr is { IsNewSpDg: true };

    bool IsNewSpDg { get; set; }

    // For the page of a hero, when it was opened from the party here. Heroes go by their places in the table of characters.

    /// <inheritdoc cref="PartyMgr.SGetCharBattleInfo"/>
    public static int SGetCharBattleInfo(int icharindex) => Ask((SpDgMgr manager, ref int answer) => manager.GetCharBattleInfo(icharindex, ref answer));
    public static int SGetPartyCharListIndex(int icharindex) => Ask((SpDgMgr manager, ref int answer) => manager.GetPartyCharListIndex(icharindex, ref answer));
    public static int SGetPrevCharID() => Ask((SpDgMgr manager, ref int answer) => manager.GetPrevCharID(ref answer));
    public static int SGetNextCharID() => Ask((SpDgMgr manager, ref int answer) => manager.GetNextCharID(ref answer));
    public static void SBtnSpCharPressed(int index) => curMgr?.BtnSpCharPressed(index);

    delegate void Question(SpDgMgr manager, ref int answer);

    static int Ask(Question question)
    {
        var answer = -1;
        if (curMgr is { } manager)
            question(manager, ref answer);
        return answer;
    }

    partial void GetCharBattleInfo(int icharindex, ref int info);
    partial void GetPartyCharListIndex(int icharindex, ref int index);
    partial void GetPrevCharID(ref int icharindex);
    partial void GetNextCharID(ref int icharindex);
    partial void BtnSpCharPressed(int index);
}
