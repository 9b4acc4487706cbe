using System.Collections;
using Engine;

namespace Game;

/// <summary>The order in which everything is loaded: the server's tables, its state of the player or the save file's, then what is still missing.</summary>
public partial class DataMgr
{
    /// <summary>The player's state is in memory; before that nothing may be saved.</summary>
    public static bool bLoad { get; internal set; }

    /// <summary>After a sign-out, memory no longer holds a player.</summary>
    public static void ForgetPlayer() => (bLoad, iCharBattleList, iCharHaveList, iCharNoneList) = (false, null, null, null);

    /// <summary>All master tables, spread over five frames.</summary>
    public static IEnumerator LoadSystemData(JsonSystemData tables, bool bsettime)
    {
        LoadIdSetAll(tables.IdSetAll);
        LoadIdSetLimited(tables.IdSetLimited);
        LoadBaseReinData(tables.reinDatas!);
        LoadBaseWorldmapData(tables.worldmapDatas!);
        LoadBaseScenarioData(JsonScenarioData.ToScenarioList(tables.scenarioDatas!));
        LoadBaseIndexData(tables.indexDatas!);
        curioDataList = JsonCurioData.ToSCurioDatas(tables.curioDatas!);
        attendDataList = dAttendData.ToSAttendDatas(tables.attendDatas!);
        attendStarterList = dAttendStarterData.ToSAttendStarterDatas(tables.attendStarterDatas!);
        LoadBaseSpDgEnemyData(tables.spDgEnemyDatas);
        LoadBaseEnemyData(tables.enemyDatas!);
        LoadBaseEvDgEnemyData(tables.evDgEnemyDatas);
        LoadBaseBossEnemyData(tables.bossEnemyDatas);
        LoadBaseDgEnemyData(tables.dgEnemyDatas!);
        LoadBaseDgTypeData(tables.dgTypeDatas!);
        LoadBaseDungeonData(tables.dungeonDatas!);
        (helpTexts, bannerDatas) = (tables.helpTextDatas, tables.bannerDatas ?? []);
        yield return null;

        LoadBaseBootySetData(tables.bootySetDatas!);
        LoadBaseSkillData(tables.skillDatas!);
        LoadBasePlayerSkillData(tables.playerSkillDatas!);
        gachfiftyDataList = dGachaFiftyData.ToSGachaFiftyDatas(tables.gachaFiftyDatas!);
        LoadBaseGearData(tables.gearDatas!);
        LoadBaseCoinShopData(tables.sysCoinShopDatas);
        yield return null;

        LoadBaseQuestData(tables.questDatas!);
        LoadBaseCharData(tables.charDatas!);
        yield return null;

        LoadBaseBootyData(tables.bootyDatas!);
        LoadBaseShopData(tables.shopDatas!);
        opIconDataList = tables.operatorDatas;
        LoadBaseIndexBgData(tables.sysIndexBg);
        attendCharList = tables.attendCharDatas ?? attendCharList;
        noticeDatas = tables.noticeDatas ?? [];
        yield return null;

        LoadBaseAchieveData(tables.achieveDatas!);
        LoadBaseAchieveStarterData(tables.sysStarterDatas!);
        LoadBaseDailyQuestData(tables.dailyQuestDatas!);
        LoadBaseMissionData(tables.missionDatas!);
        LoadBaseGoalData(tables.goalDatas!);
        gachaEventList = tables.gachaEventDatas ?? [];
        LoadCharAchData(tables.charAchDatas?.items);
        timeDealDataList = dTimeDealData.ToSAttendDatas(tables.timeDealDatas ?? []);
        payEvent = tables.payEvent ?? new() { ID = -1 };
        (payEventItem, payEventRewData, sysDreamSlotRewards) = (tables.payEventItem, tables.payEventRewData, tables.sysDreamSlotRewards ?? []);
        if (!bsettime)
            yield break;
        SetClock(tables.serverTime, TimeUtils.SetNetworkTime);
        SetClock(tables.renewTime, TimeUtils.SetRenewTime);
        SetClock(tables.renewCoinTime, TimeUtils.SetRenewCoinTime);
    }

    static void SetClock(string time, Action<DateTime> set)
    {
        if (time != "")
            set(WireText.Date(time));
    }

    /// <summary>
    /// The player's state. What was played here after the server last heard of it wins, unless the account has just been taken
    /// over from elsewhere; equal times mean that the server has it all.
    /// </summary>
    /// <param name="reply">The server's state.</param>
    /// <param name="bserver">The server's state stands, whatever the save file says.</param>
    /// <param name="local">Told whether the save file's state was newer, and has to be sent to the server.</param>
    public static IEnumerator LoadPlayData(JsonAllData reply, bool bserver, Action<bool> local)
    {
        var sent = reply.playData!;
        var saved = ConnectDBMgr.GetPlayData();
        var isLocal = !bserver && sent.LatestConnect < saved.LatestConnect;
        local(isLocal);

        if (reply.authData is { } account)
        {
            (SignInGoogle, SignInFacebook, SignInTwitter, SignInApple) = (account.Google, account.Facebook, account.Twitter, account.Apple);
            (diubf, PackageTime) = (account.UserCode, account.PackageTime);
        }
        IsComeback = sent.IsComeback;

        playData = sent.ToSPlayData();
        if (isLocal)
            TakePlayed(playData, saved);
        playData.HighestEquipLv = 0; // found anew from the gear
        playData.StageBest = Math.Max(playData.StageBest, playData.StageRein);
        stageDatas = isLocal ? ConnectDBMgr.GetStageDatas() : [.. (reply.stageDatas ?? []).Select(row => Copy.To<StageData>(row))];
        dailyData = isLocal ? ConnectDBMgr.GetDailyData() : reply.dailyData!.ToDailyData();
        equipData = reply.equipData!.ToSEquipData();
        kanoData = reply.kanoData!.ToSKanoData();
        if (!isLocal)
        {
            ConnectDBMgr.UpsertStageData(reply.stageDatas, false);
            ConnectDBMgr.UpdateDailyData(dailyData, false);
        }
        ConnectDBMgr.UpdatePlayData(playData, false);
        ConnectDBMgr.UpdateEquipData(equipData, false);
        ConnectDBMgr.UpdateKanoData(kanoData, false);
        bLoad = true;
        PlaceInWorld();
        yield return null;

        LoadLimitTimeData(reply.leftTimeDatas.items);
        if (isLocal)
            LoadQuestData();
        else
            LoadQuestData(reply.questDatas.items);
        ConnectDBMgr.UpdateGearData(reply.gearDatas.items ?? [], false);
        LoadGearDataOnly(reply.gearDatas.items);
        yield return null;

        LoadBootyData(reply.bootyDatas.items);
        LoadBootyBuyData(reply.bootyBuyDatas.items ?? []);
        LoadDgClearData(reply.dgClearDatas.items);
        LoadCoinShopData(reply.playCoinShopDatas);
        LoadModes(reply);
        yield return null;

        LoadCharData(reply.charDatas.items!, bserverfirst: !isLocal);
        yield return null;

        LoadShopData(reply.shopDatas.items);
        LoadPlayerIconData(reply.operatorDatas?.items);
        eventDatas = reply.eventDatas?.items ?? eventDatas;
        if (reply.playIndexBgDatas != null)
            LoadIndexBgData(reply.playIndexBgDatas.items);
        LoadAchieveData(reply.achieveDatas.items);
        LoadAchieveStarterData(reply.playStarterDatas.items);
        LoadMissionData(reply.missionDatas.items);
        LoadDailyQuestData(reply.dailyQuestDatas.items);
        LoadGoalData(reply.goalDatas.items);
        LoadPlayerSkillSlotData(reply.playSkillSlot);
        LoadPlayerSkillSHaveData(reply.playPlayerSkill.items);
        timeDealPlayDataList = dTimeDealPlayData.ToSTimeDealPlayDatas(reply.timeDealDatas ?? []);
        (AdsDiaCnt, CurioDiaCnt) = (reply.dailyData?.AdsDiaCnt ?? 0, reply.dailyData?.CurioDiaCnt ?? 0);
        (iCount50, iCount50EventA, iCount50EventB, iCount50EventC) = (reply.iContCount50, reply.iContEventACount50, reply.iContEventBCount50, reply.iContEventCCount50);
    }

    /// <summary>Everything that runs for a time, as the server has it now.</summary>
    public static void LoadModes(JsonState reply)
    {
        LoadEvDgData(reply.evDgData, reply.evDgStageDatas?.items, reply.evDgRewDatas?.items);
        LoadPlayEvDgData(reply.playEvDgData);
        LoadSpDgData(reply.SpDgData, reply.SpDgStageDatas?.items);
        LoadPlaySpDgData(reply.playSpDgData);
        LoadBaseSpCharData(reply.spCharDatas?.items);
        LoadRewSpDgData(reply.playSpRewDatas);
        LoadBsChData(reply.bossChallengeData, reply.bossChallengeGroup, reply.bossChallengeReward);
        LoadPlayBsChData(reply.playBossChallenge);
        (playPayEventData, playPayEventRewData) = (reply.playPayEventData, reply.playPayEventRewData);
        playDreamSlotData = reply.playDreamSlotData ?? playDreamSlotData;
    }

    /// <summary>What the player earns in battle is counted here first; all else the server counts.</summary>
    static void TakePlayed(sPlayData state, sPlayData saved)
    {
        (state.Stage, state.StageBest, state.CurWorldmap, state.MaxWorldmap) = (saved.Stage, saved.StageBest, saved.CurWorldmap, saved.MaxWorldmap);
        (state.OperatorType, state.OperatorLevel, state.RecodeBuff) = (saved.OperatorType, saved.OperatorLevel, saved.RecodeBuff);
        (state.GameGold, state.UseGold, state.GameReinPoint, state.UseReinPoint) = (saved.GameGold, saved.UseGold, saved.GameReinPoint, saved.UseReinPoint);
        (state.StageCount, state.AdsCount, state.PlayTime, state.EpisodeTime) = (saved.StageCount, saved.AdsCount, saved.PlayTime, saved.EpisodeTime);
        (state.HighestCharLv, state.HighestCharRein, state.HighestCharStar, state.HighestEBoxCnt) = (saved.HighestCharLv, saved.HighestCharRein, saved.HighestCharStar, saved.HighestEBoxCnt);
        (state.LatestConnect, state.LatestConnectN, state.ConnectCount) = (saved.LatestConnect, saved.LatestConnectN, saved.ConnectCount);
    }

    static void PlaceInWorld()
    {
        KeepInWorld();
        CheckStageDataCount();
        CalcScenarioIndex();
        CalcOpLevel();
    }

    /// <summary>Fills what no server sent: from the tables in the program, and the player's part from the save file.</summary>
    public static void LoadDBData()
    {
        reinDataList ??= JsonReinData.LocalReinDatas();
        if (worldDataList == null)
            LoadBaseWorldmapData(JsonWorldmapData.LocalWorldDatas());
        if (scenarioDataWList == null)
            LoadBaseScenarioData(JsonScenarioData.LocalScenarioDatas());
        indexDataDic ??= sIndexData.ToIndexDic(JsonIndexData.LocalIndexDatas());
        if (indexBgDataList == null)
            SetBackgrounds(sIndexBgData.LocalDatas());
        curioDataList ??= sCurioData.LocalCurioDatas();
        if (charAchDatas == null)
            LoadCharAchData(null);
        attendDataList ??= dAttendData.ToSAttendDatas(BuiltInTable.Read<dAttendData>("AttendData"));
        attendStarterList ??= [.. attendDataList.Take(7).Select(day => new sAttendStarterData
        {
            ID = day.ID, arRewType = [day.RewType, day.RewType, -1], arSubType = [day.SubType, day.SubType, -1], arRewCnt = [day.RewCnt, day.RewCnt, 0],
        })];
        if (spDgEnemyList == null)
            LoadBaseSpDgEnemyData(dCharData.LocalSpDgEnemy());
        if (sEnemyList.Count == 0)
            LoadBaseEnemyData(BuiltInTable.Read<dEnemyData>("EnemyData"));
        if (dgEnemyList == null)
            LoadBaseDgEnemyData(BuiltInTable.Read<dEnemyData>("DgEnemyData"));
        dgTypeList ??= sDgTypeData.LoadDgTypeData();
        if (dungeonDataWList.Count == 0)
            LoadBaseDungeonData(BuiltInTable.Read<dDungeonData>("DungeonData"));
        if (skillDataList == null)
            LoadBaseSkillData(BuiltInTable.Read<dSkillData>("SkillData", BuiltInTable.SkillNames));
        playerskillDataList ??= sPlayerSkillData.LocalPlayerSkillData();
        playerskillslotData ??= sPlayerSKillSlot.LocalPlayerSkillSlot();
        coinShopDataList ??= [];
        missionDataList ??= sMissionData.LocalMissionDatas();
        helpTexts ??= [];
        gachfiftyDataList ??= sGachaFiftyData.LocalGachaFiftyData();
        opIconDataList ??= dPlayerIconData.LocalIconDatas();
        if (!bLoad)
            LoadSavedPlayer();
    }

    static void LoadSavedPlayer()
    {
        Log.Message("LoadBaseData LOCAL");
        playData = ConnectDBMgr.GetPlayData();
        playData.HighestEquipLv = 0;
        (stageDatas, equipData, kanoData, dailyData) = (ConnectDBMgr.GetStageDatas(), ConnectDBMgr.GetEquipData(), ConnectDBMgr.GetKanoData(), ConnectDBMgr.GetDailyData());
        bLoad = true;
        PlaceInWorld();
        LoadLimitTimeData(jLimitTimeData.LocalDatas());
        LoadDgClearData();
        LoadQuestData();
        LoadGearData();
        LoadCharData();
        LoadBootyData();
        LoadBootyBuyData();
        LoadShopData();
        LoadAchieveData();
        LoadAchieveStarterData(null);
        LoadDailyQuestData();
        LoadGoalData();
        LoadIndexBgDataTemp(playData.StageRein);
    }
}
