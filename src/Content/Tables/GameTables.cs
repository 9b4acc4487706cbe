using Content.Texts;
using Game;

namespace Content.Tables;

/// <summary>
/// The master tables as the server sends them. Each call creates them anew, so the caller may add dates, events and other daily changes. Tables without a
/// sheet have the game's built-in rows, from methods with Local in their names.
/// </summary>
public static class GameTables
{
    public static JsonSystemData SystemData() => new()
    {
        reinDatas = Records.Read<JsonReinData>("ReinData"),
        worldmapDatas = Records.Read<JsonWorldmapData>("WorldmapData"),
        scenarioDatas = Records.Read<JsonScenarioData>("ScenarioData"),
        indexDatas = JsonIndexData.LocalIndexDatas(),
        curioDatas = Records.Read<JsonCurioData>("CurioData"),
        skillDatas = Records.Read<dSkillData>("SkillData"),
        playerSkillDatas = Records.Read<dPlayerskillData>("PlayerSkillData"),
        charDatas = Records.Read<dCharData>("CharData"),
        spDgEnemyDatas = Records.Read<dCharData>("SpDgEnemyData"),
        enemyDatas = Records.Read<dEnemyData>("EnemyData"),
        evDgEnemyDatas = Records.Read<dEnemyData>("EvDgEnemyData"),
        bossEnemyDatas = Records.Read<dEnemyData>("BossEnemyData"),
        dgEnemyDatas = Records.Read<dEnemyData>("DgEnemyData"),
        dgTypeDatas = Records.Read<dDgTypeData>("DgTypeData"),
        dungeonDatas = Records.Read<dDungeonData>("DungeonData"),
        questDatas = Records.Read<dQuestData>("QuestData"),
        bootyDatas = Records.Read<dBootyData>("BootyData"),
        bootySetDatas = Records.Read<dBootySetData>("BootySetData"),
        gearDatas = Records.Read<dGearData>("GearData"),
        shopDatas = Records.Read<dShopData>("ShopData"),
        sysCoinShopDatas = Records.Read<dCoinShopData>("CoinShopData"),
        timeDealDatas = Records.Read<dTimeDealData>("TimeDealData"),
        achieveDatas = Records.Read<dAchieveData>("AchieveData"),
        sysStarterDatas = Records.Read<dAchieveStarterData>("AchieveStarterData"),
        missionDatas = Records.Read<dMissionData>("MissionData"),
        dailyQuestDatas = Records.Read<dDailyQuestData>("DailyQuestData"),
        goalDatas = Records.Read<dGoalData>("GoalData"),
        attendDatas = Records.Read<dAttendData>("AttendData"),
        attendStarterDatas = Records.Read<dAttendStarterData>("AttendStarterData"),
        helpTextDatas = [.. Sheet.Open("Tables/HelpTextData").Rows.Select(row => row.Cells[0])],
        bannerDatas = [],
        gachaEventDatas = Records.Read<JsonGachaEventData>("GachaEventData"),
        gachaFiftyDatas = RecordMapper.ToArray<dGachaFiftyData>(sGachaFiftyData.LocalGachaFiftyData()),
        generalPickupDatas = new() { items = Records.Read<jCharPickData>("CharPickData") },
        operatorDatas = dPlayerIconData.LocalIconDatas(),
        sysIndexBg = RecordMapper.ToArray<dIndexBgData>(sIndexBgData.LocalDatas()),
        noticeDatas = [.. Records.Read<dNoticeData>("NoticeData").Select(InAllLanguages)],
        attendCharDatas = [2, 3, 4, 5], // heroes who present the daily attendance board. Not 1, who presents the beginner's board shown just before it.
        IdSetAll = [99999], // the summon set with all heroes
        IdSetLimited = [],
        charAchDatas = new() { items = Records.Read<dCharAchData>("CharAchData") },
        payEvent = new() { ID = -1 }, // none; the server fills in the event of the month
        payEventItem = new() { items = [] },
        payEventRewData = new() { items = [] },
        sysDreamSlotRewards = Records.Read<sDreamSlotRewardData>("DreamSlotData"),
    };

    /// <summary>Replaces the keys of a notice with its texts in all languages: the game gets the texts themselves.</summary>
    static dNoticeData InAllLanguages(dNoticeData notice)
    {
        var (titleKey, messageKey) = (notice.TitleEN, notice.MsgEN);
        foreach (string language in GameTexts.Languages)
        {
            typeof(dNoticeData).GetField("Title" + language)!.SetValue(notice, TextOf(titleKey, language));
            typeof(dNoticeData).GetField("Msg" + language)!.SetValue(notice, TextOf(messageKey, language));
        }
        return notice;
    }

    static string TextOf(string key, string language) => GameTexts.Of(language).GetValueOrDefault(key, "").Replace("\\n", "\n");

    /// <summary>The balance constants: the game's built-in values, overwritten by those of ConstData.tsv.</summary>
    public static JsonConstData ConstData()
    {
        var constants = JsonConstData.LocalJsonConstData();
        Records.Fill(constants, "ConstData");
        return constants;
    }
}
