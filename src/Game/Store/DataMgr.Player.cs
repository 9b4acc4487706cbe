using System.Collections;
using Engine;

namespace Game;

/// <summary>Loads the player's state and merges that of the server with that of the save file, so that no progress is lost.</summary>
public partial class DataMgr
{
    /// <summary>
    /// True when the player is completely loaded. Nothing may be saved before: a half loaded state of the server would count as the newest progress
    /// of this device.
    /// </summary>
    public static ref bool bLoad => ref PlayerState.bLoad;

    internal static PlayerState PlayerState = new();

    /// <summary>
    /// Removes the player's data from memory at a sign-out. Tables whose rows hold values of the player are removed too; each start loads them again.
    /// </summary>
    public static void ForgetPlayer()
    {
        PlayerState = new();
        indexOfCharacter = indexOfGear = indexOfRelic = indexOfRelicSet = indexOfBackground = IdIndex.Empty;
        indexOfAchievement = indexOfStarterAchievement = indexOfDailyQuest = IdIndex.Empty;
        (charDataList, gearDataList, bootyDataList, bootySetList) = (null, null, null, null);
        (playerskillDataList, questDataList, shopDataWList, coinShopDataList) = (null, null, null, null);
        foreach (var packs in new[] { shopDayList, shopWeekList, shopLimitList, shopTimeDealList })
            packs.Clear();
        (achieveDataList, achieveStarterDataList, missionDataList, dailyQuestDataList, goalDataList) = (null, null, null, null, null);
        (indexBgDataList, opIconDataList) = (null, null);
    }

    /// <summary>
    /// Loads the server's state. Progress of the save file wins where it is newer, unless <paramref name="ignoresSaveFile"/> is true. If the server has more
    /// rebirths, it has carried out one whose reply got lost: progress made here since then belongs to a run that is over, so the server's state wins.
    /// Runs in steps of a frame.
    /// </summary>
    /// <param name="reply">The server's state.</param>
    /// <param name="ignoresSaveFile">True after a transfer from another device, when the save file belongs to the previous account.</param>
    /// <param name="reportIsFileNewer">Called with true when the save file is newer and has to be uploaded.</param>
    public static IEnumerator LoadPlayData(JsonAllData reply, bool ignoresSaveFile, Action<bool> reportIsFileNewer)
    {
        bLoad = false; // the title can open again while the program runs
        var sent = reply.playData!;
        var saved = ConnectDBMgr.GetPlayData();
        var isFileNewer = !ignoresSaveFile && sent.LatestConnect < saved.LatestConnect && sent.ReinCount <= saved.ReinCount;
        reportIsFileNewer(isFileNewer);
        if (ignoresSaveFile || sent.LatestConnect > saved.LatestConnect)
            Preferences.Delete(Global.PREFS_Scene); // another device may have shown the stored scene already
        IfSent(reply.authData, TakeAccount);
        IsComeback = sent.IsComeback;
        if (isFileNewer)
        {
            // Stores the world maps that only the server knows, as LoadBaseData reads all from the save file.
            var savedMaps = ConnectDBMgr.GetStageDatas().Select(map => map.ID).ToHashSet();
            ConnectDBMgr.UpsertStageData(Stages(reply.stageDatas).Where(map => !savedMaps.Contains(map.ID)));
            var merged = WithSavedProgress(sent, saved);
            if (reply.playIndexBgDatas?.items == null)
                (merged.IndexChar, merged.IndexBg) = (-1, -1); // for servers without backgrounds: the home screen shows its default hero and place
            LoadBaseData(merged, reply.equipData, reply.kanoData);
        }
        else
        {
            Log.Message("Save Server Data to Local");
            LoadBaseData(sent, reply.stageDatas, reply.equipData, reply.kanoData, reply.dailyData);
        }
        yield return null;

        LoadLimitTimeData(reply.leftTimeDatas.items);
        LoadQuestData(reply.questDatas.items, bserverfirst: !isFileNewer, isSameRun: !ignoresSaveFile && sent.ReinCount == saved.ReinCount);
        ConnectDBMgr.UpdateGearData(reply.gearDatas.items ?? []);
        LoadGearDataOnly(reply.gearDatas.items);
        yield return null;

        LoadBootyData(reply.bootyDatas.items);
        LoadBootyBuyData(reply.bootyBuyDatas.items ?? []);
        LoadDgClearData(reply.dgClearDatas.items);
        LoadCoinShopData(reply.playCoinShopDatas);
        LoadEventDungeon(reply);
        LoadSpecialDungeon(reply);
        LoadBossChallenge(reply);
        (playPayEventData, playPayEventRewData, playDreamSlotData) = (reply.playPayEventData, reply.playPayEventRewData, reply.playDreamSlotData);
        yield return null;

        LoadCharData(reply.charDatas.items ?? [], bserverfirst: !isFileNewer);
        yield return null;

        LoadShopData(reply.shopDatas.items);
        LoadPlayerIconData(reply.operatorDatas?.items);
        IfSent(reply.eventDatas, events => LoadEventData(events.items));
        IfSent(reply.playIndexBgDatas?.items, LoadIndexBgData);
        yield return null;

        LoadAchieveData(reply.achieveDatas.items);
        LoadAchieveStarterData(reply.playStarterDatas.items);
        LoadMissionData(reply.missionDatas.items);
        LoadDailyQuestData(reply.dailyQuestDatas.items);
        LoadGoalData(reply.goalDatas.items);
        LoadPlayerSkillSlotData(reply.playSkillSlot);
        LoadPlayerSkillSHaveData(reply.playPlayerSkill.items);
        LoadBaseTimeDealPlayData(reply.timeDealDatas);
        AdsDiaCnt = reply.dailyData?.AdsDiaCnt ?? 0;
        CurioDiaCnt = reply.dailyData?.CurioDiaCnt ?? 0;
        iCount50 = reply.iContCount50;
        iCount50EventA = reply.iContEventACount50;
        iCount50EventB = reply.iContEventBCount50;
        iCount50EventC = reply.iContEventCCount50;
        bLoad = true;
        yield return null;
    }

    public static void LoadEventDungeon(JsonState reply)
    {
        LoadEvDgData(reply.evDgData, reply.evDgStageDatas?.items, reply.evDgRewDatas?.items);
        LoadPlayEvDgData(reply.playEvDgData);
    }

    public static void LoadSpecialDungeon(JsonState reply)
    {
        LoadSpDgData(reply.SpDgData, reply.SpDgStageDatas?.items);
        LoadPlaySpDgData(reply.playSpDgData);
        LoadBaseSpCharData(reply.spCharDatas?.items);
        LoadRewSpDgData(reply.playSpRewDatas);
    }

    public static void LoadBossChallenge(JsonState reply)
    {
        LoadBsChData(reply.bossChallengeData, reply.bossChallengeGroup, reply.bossChallengeReward);
        LoadPlayBsChData(reply.playBossChallenge);
    }

    static void TakeAccount(jAuthData account)
    {
        (SignInGoogle, SignInFacebook, SignInTwitter, SignInApple) = (account.Google, account.Facebook, account.Twitter, account.Apple);
        diubf = account.UserCode;
        SignInTime = account.SignInTime;
        PackageTime = account.PackageTime;
    }

    /// <summary>The server's state with the values that the game itself counts replaced by those of the save file.</summary>
    static sPlayData WithSavedProgress(dPlayData sent, sPlayData saved)
    {
        var state = sent.ToSPlayData();
        (state.Stage, state.StageBest, state.CurWorldmap, state.MaxWorldmap) = (saved.Stage, saved.StageBest, saved.CurWorldmap, saved.MaxWorldmap);
        (state.OperatorType, state.OperatorLevel) = (saved.OperatorType, saved.OperatorLevel);
        (state.GameGold, state.UseGold, state.GameReinPoint, state.UseReinPoint) = (saved.GameGold, saved.UseGold, saved.GameReinPoint, saved.UseReinPoint);
        state.OwnGoods = saved.OwnGoods;
        (state.StageCount, state.AdsCount, state.PlayTime, state.EpisodeTime) = (saved.StageCount, saved.AdsCount, saved.PlayTime, saved.EpisodeTime);
        (state.HighestCharLv, state.HighestCharRein) = (saved.HighestCharLv, saved.HighestCharRein);
        (state.HighestCharStar, state.HighestEBoxCnt) = (saved.HighestCharStar, saved.HighestEBoxCnt);
        (state.LatestConnect, state.LatestConnectN, state.ConnectCount) = (saved.LatestConnect, saved.LatestConnectN, saved.ConnectCount);
        return state;
    }

    /// <summary>Loads the player from the save file.</summary>
    public static void LoadBaseData()
    {
        Log.Message("LoadBaseData LOCAL");
        SetPlayer(ConnectDBMgr.GetPlayData(), ConnectDBMgr.GetStageDatas(), boxes: null, partners: null, ConnectDBMgr.GetDailyData());
    }

    /// <summary>Loads a merged state. Stages and the day's counters come from the save file.</summary>
    public static void LoadBaseData(sPlayData pdata, dEquipData? edata, dKanoData? kdata)
    {
        Log.Message("LoadBaseData P E K");
        SetPlayer(pdata, ConnectDBMgr.GetStageDatas(), edata, kdata, ConnectDBMgr.GetDailyData());
        SavePlayer();
    }

    /// <summary>Loads the player from the server's state.</summary>
    public static void LoadBaseData(dPlayData pdata, jStageData[]? sdatas, dEquipData? edata, dKanoData? kdata, jDailyData? ddata)
    {
        Log.Message("LoadBaseData SERVER");
        SetPlayer(pdata.ToSPlayData(), [.. Stages(sdatas)], edata, kdata, ddata?.ToDailyData() ?? ConnectDBMgr.NewDailyData());
        ConnectDBMgr.UpsertStageData(stageDatas);
        SavePlayer();
    }

    static IEnumerable<StageData> Stages(jStageData[]? sent) => (sent ?? []).Select(map => map.ToStageData());

    /// <param name="boxes">Null to load the equipment boxes from the save file.</param>
    /// <param name="partners">Null to load the partners from the save file.</param>
    static void SetPlayer(sPlayData player, List<StageData> stages, dEquipData? boxes, dKanoData? partners, DailyData day)
    {
        player.HighestEquipLv = 0; // recomputed when the gear is loaded
        player.StageBest = Math.Max(player.StageBest, player.StageRein); // after a merge, the first is from the save file, the second from the server
        GPGCMgr.SReportLBStage(player.StageBest); // for the ranking of a phone's platform
        (playData, stageDatas, dailyData) = (player, stages, day);
        equipData = boxes?.ToSEquipData() ?? ConnectDBMgr.GetEquipData();
        kanoData = partners?.ToSKanoData() ?? ConnectDBMgr.GetKanoData();
        ConnectDBMgr.SetAbsenceStart();
        LimitWorldmaps();
        CheckStageDataCount(); // raises the best stage of the present map, which has to exist by now
        CalcScenarioIndex();
        CalcOpLevel();
    }

    static void SavePlayer()
    {
        ConnectDBMgr.UpdatePlayData(playData);
        ConnectDBMgr.UpdateEquipData(equipData);
        ConnectDBMgr.UpdateKanoData(kanoData);
        ConnectDBMgr.UpdateDailyData(dailyData);
    }

    /// <summary>Limits the player's world maps to those that exist, as the table can become shorter.</summary>
    static void LimitWorldmaps()
    {
        playData.CurWorldmap = Math.Min(playData.CurWorldmap, MaxWorld);
        playData.MaxWorldmap = Math.Min(playData.MaxWorldmap, MaxWorld);
    }

    /// <summary>Adds rows for missing world maps and updates those that are behind the player's progress.</summary>
    public static void CheckStageDataCount()
    {
        if (worldDataList == null)
            return;
        List<StageData> changed = [];
        for (var index = 0; index < Math.Max(MaxWorld, stageDatas.Count); index++)
        {
            var number = index + 1;
            var isNew = index == stageDatas.Count;
            if (isNew)
                stageDatas.Add(new() { ID = number, WorldMap = number });
            var map = stageDatas[index];
            if (map.AllClear && index < MaxWorld)
                map.StageBest = worldDataList[index].MaxStage; // not saved, as each start sets it anew
            var isNowCleared = !map.AllClear && map.WorldMap < playData.MaxWorldmap;
            if (isNowCleared)
                map.AllClear = true; // StageBest is raised at the next start; FindScene doesn't read it on a cleared map
            if (map.AllClear)
                GPGCMgr.SUnlockAchEP(map.WorldMap);
            var isBehind = number == playData.CurWorldmap && map.StageBest < playData.Stage;
            if (isBehind)
                map.StageBest = playData.Stage;
            if (isNew || isNowCleared || isBehind)
                changed.Add(map);
        }
        ConnectDBMgr.UpsertStageData(changed);
    }
}
