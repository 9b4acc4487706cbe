using Engine;

namespace Game;

/// <summary>Daily dungeons and the event dungeon.</summary>
public partial class DungeonMgr : Node, IScreenMgr
{
    public static DungeonMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool detail) => curMgr?.Localization(detail);
    public static void SLoopShopEvent() => curMgr?.LoopShopEvent();
    public static void SReCalcSize() => curMgr?.ReCalcSize();
    public static void SSuccDgCountAddAds() => curMgr?.SuccDgCountAddAds();
    public static void SFailDgCountAddAds() => curMgr?.FailDgCountAddAds();
    public static void SUpdateDgChar(int index, BigInteger bihpbattle, float fhp) => curMgr?.UpdateDgChar(index, bihpbattle, fhp);
    public static void SUnloadResources() => curMgr?.UnloadResources();
    public static void SSetEventDungeon() => curMgr?.SetEventDungeon();
    public static void SSetEvDgJoin() => curMgr?.SetEvDgJoin();
    public static void SReinitDgReward() => curMgr?.ReinitDgReward();
    public static void SUpdateDgJoinTime(int entries, DateTime refill) => curMgr?.UpdateDgJoinTime(entries, refill);
    public static void SReInitDgItem() => curMgr?.ReInitDgItem();
    public static void SCheckEventDungeon() => curMgr?.CheckEventDungeon();
    public static void SOpenDgTypeDiff(bool bopen) => curMgr?.OpenDgTypeDiff(bopen);
    public static void SFinishDungeon() => curMgr?.FinishDungeon();
    public static void SFinishEvDungeon() => curMgr?.FinishEvDungeon();
    public static void SBtnEvJoinPressed() => curMgr?.BtnEvJoinPressed();

    /// <summary>The server lets the run begin, or doesn't.</summary>
    public static void SDgJoinSuccess() => curMgr?.DgJoinSuccess();
    public static void SDgJoinFail() => curMgr?.DgJoinFail();
    public static void SEvDgJoinSuccess() => curMgr?.EvDgJoinSuccess();
    public static void SEvDgJoinFail() => curMgr?.EvDgJoinFail();

    /// <summary>Starts the time that the player has.</summary>
    public static void SCheckDgPlayTime() => curMgr?.CheckDgPlayTime();

    /// <summary>Counts a run that was won.</summary>
    public static void SAddClear() => curMgr?.AddClear();
    public static void SAddClearEvDg() => curMgr?.AddClearEvDg();

    /// <summary>The run is decided; its end follows.</summary>
    public static void SStopDungeon() => curMgr?.StopDungeon();
    public static void SStopEvDungeon() => curMgr?.StopEvDungeon();

    public static void SReInitDgDiff() => curMgr?.ReInitDgDiff();

    /// <summary>Who fights in dungeons; the deployed characters as long as nobody says otherwise.</summary>
    public static List<sCharData> SGetDgCharList()
    {
        var party = DataMgr.iCharBattleList!.ConvertAll(index => DataMgr.charDataList![index]);
        curMgr?.GetDgCharList(ref party);
        return party;
    }

    partial void Localization(bool detail);
    partial void LoopShopEvent();
    partial void ReCalcSize();
    partial void SuccDgCountAddAds();
    partial void FailDgCountAddAds();
    partial void UpdateDgChar(int index, BigInteger bihpbattle, float fhp);
    partial void UnloadResources();
    partial void SetEventDungeon();
    partial void SetEvDgJoin();
    partial void ReinitDgReward();
    partial void UpdateDgJoinTime(int entries, DateTime refill);
    partial void ReInitDgItem();
    partial void CheckEventDungeon();
    partial void OpenDgTypeDiff(bool bopen);
    partial void FinishDungeon();
    partial void FinishEvDungeon();
    partial void BtnEvJoinPressed();
    partial void DgJoinSuccess();
    partial void DgJoinFail();
    partial void EvDgJoinSuccess();
    partial void EvDgJoinFail();
    partial void CheckDgPlayTime();
    partial void AddClear();
    partial void AddClearEvDg();
    partial void StopDungeon();
    partial void StopEvDungeon();
    partial void ReInitDgDiff();
    partial void GetDgCharList(ref List<sCharData> party);
}
