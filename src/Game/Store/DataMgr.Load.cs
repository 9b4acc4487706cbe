using System.Collections;

namespace Game;

/// <summary>Loads the server's master tables. Some need earlier ones, so the order matters.</summary>
public partial class DataMgr
{
    /// <summary>
    /// Loads the tables in steps of a frame, so that the caller can show the progress. Most tables that the reply lacks stay as they are;
    /// <see cref="LoadDBData"/> fills those that are still missing at the end.
    /// </summary>
    public static IEnumerator LoadSystemData(JsonSystemData tables)
    {
        LoadIdSetAll(tables.IdSetAll);
        LoadIdSetLimited(tables.IdSetLimited);
        With(tables.reinDatas, LoadBaseReinData);
        With(tables.worldmapDatas, LoadBaseWorldmapData);
        With(tables.scenarioDatas, rows => LoadBaseScenarioData(JsonScenarioData.ToScenarioList(rows)));
        With(tables.indexDatas, LoadBaseIndexData);
        With(tables.curioDatas, LoadBaseCurioData);
        With(tables.attendDatas, LoadBaseAttendData);
        With(tables.attendStarterDatas, LoadBaseAttendStarterData);
        With(tables.spDgEnemyDatas, LoadBaseSpDgEnemyData);
        With(tables.enemyDatas, LoadBaseEnemyData);
        With(tables.evDgEnemyDatas, LoadBaseEvDgEnemyData);
        With(tables.bossEnemyDatas, LoadBaseBossEnemyData);
        With(tables.dgEnemyDatas, LoadBaseDgEnemyData);
        With(tables.dgTypeDatas, LoadBaseDgTypeData);
        With(tables.dungeonDatas, LoadBaseDungeonData);
        LoadHelpText(tables.helpTextDatas);
        LoadBanner(tables.bannerDatas);
        yield return null;

        With(tables.bootySetDatas, LoadBaseBootySetData);
        With(tables.skillDatas, LoadBaseSkillData);
        With(tables.playerSkillDatas, LoadBasePlayerSkillData);
        With(tables.gachaFiftyDatas, LoadGachaFiftyData);
        With(tables.gearDatas, LoadBaseGearData);
        LoadBaseCoinShopData(tables.sysCoinShopDatas);
        yield return null;

        With(tables.questDatas, LoadBaseQuestData);
        With(tables.charDatas, LoadBaseCharData);
        yield return null;

        With(tables.bootyDatas, LoadBaseBootyData);
        With(tables.shopDatas, LoadBaseShopData);
        With(tables.operatorDatas, LoadBasePlayerIconData);
        With(tables.sysIndexBg, LoadBaseIndexBgData);
        With(tables.attendCharDatas, LoadBaseAttendChar);
        LoadNoticeData(tables.noticeDatas);
        yield return null;

        With(tables.achieveDatas, LoadBaseAchieveData);
        With(tables.sysStarterDatas, LoadBaseAchieveStarterData);
        With(tables.dailyQuestDatas, LoadBaseDailyQuestData);
        With(tables.missionDatas, LoadBaseMissionData);
        With(tables.goalDatas, LoadBaseGoalData);
        LoadGachaEventData(tables.gachaEventDatas);
        LoadCharAchData(tables.charAchDatas?.items);
        With(tables.timeDealDatas, LoadBaseTimeDealData);
        LoadPayEventData(tables.payEvent);
        (payEventItem, payEventRewData, sysDreamSlotRewards) = (tables.payEventItem, tables.payEventRewData, tables.sysDreamSlotRewards ?? []);
        TimeUtils.SetNetworkTime(tables.ServerDateTime);
        TimeUtils.SetRenewTime(tables.RenewDateTime);
        TimeUtils.SetRenewCoinTime(tables.RenewCoinDateTime);
        yield return null;
    }

    static void With<T>(T? rows, Action<T> load) where T : class
    {
        if (rows != null)
            load(rows);
    }
}
