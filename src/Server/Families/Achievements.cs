using Game;
using static Server.Operation;

namespace Server;

/// <summary>
/// Rewards for achievements, daily quests, goals, first steps and missions. The game counts most of the progress, and the server believes what it can't know;
/// but each reward is paid only once.
/// </summary>
static class Achievements
{
    public static readonly Operation[] Operations =
    [
        Post(Global.URL_DailyQuest, ClaimDaily),
        Post(Global.URL_Achieve, ClaimLevel),
        Post(Global.URL_Goal, ClaimGoal),
        Get(Global.URL_AchieveStarterReInit, request => new JsonAchieveStarterReInitData { playStarterDatas = new() { items = request.Player.StarterSteps } }),
        Post(Global.URL_AchieveStarter, ClaimStep),
        Post(Global.URL_AchieveStarterAlter, NoteStep),
        Get(Global.URL_Mission, request => UpdateMissions(request.Player)),
        Post(Global.URL_Mission, ClaimMission),
    ];

    static JsonEBoxGoodsData GoodsReply(RequestContext request)
        => new() { equipData = request.Player.CompleteEquipData(), goods = request.Player.Goods() };

    static object ClaimDaily(RequestContext request, int id)
    {
        var state = Array.Find(request.Player.DailyQuests, quest => quest.ID == id) ?? throw new RefusedException(Unknown);
        Require(state.IHave != Global.IHAVE_HAVE, StateDiffers);
        state.IHave = Global.IHAVE_HAVE;
        var quest = MasterData.Tables.dailyQuestDatas!.First(quest => quest.ID == state.ID);
        request.Give(quest.RewType, quest.SubType, quest.RewCnt, quest.Name);
        return GoodsReply(request);
    }

    static object ClaimLevel(RequestContext request, int id, int level)
    {
        var state = Array.Find(request.Player.Achievements, achievement => achievement.ID == id) ?? throw new RefusedException(Unknown);
        var achievement = MasterData.Tables.achieveDatas!.First(achievement => achievement.ID == state.ID);
        Require(state.Level == level && state.IHave != Global.IHAVE_HAVE, StateDiffers);
        request.CheckPlausible(request.Limits.ProgressIn(achievement.CondType) >= achievement.TargetAt(state.Level), achievement.Name);
        if (achievement.MaxLevel >= 1 && state.Level >= achievement.MaxLevel)
            state.IHave = Global.IHAVE_HAVE;
        else
            state.Level++;
        request.Give(achievement.RewType, achievement.SubType, achievement.RewCnt, achievement.Name);
        return GoodsReply(request);
    }

    static object ClaimGoal(RequestContext request, int id)
    {
        var state = Array.Find(request.Player.Goals, goal => goal.ID == id) ?? throw new RefusedException(Unknown);
        var goal = MasterData.Tables.goalDatas!.First(goal => goal.ID == state.ID);
        var maxStageByNow = request.Player.Play.StageBest + Uploads.MaxUnreportedStages; // the game may have passed some since its last upload
        Require(state.IHave != Global.IHAVE_HAVE && maxStageByNow >= goal.CondCnt, StateDiffers);
        request.CheckPlausible(request.Limits.Stage >= goal.CondCnt, "goal");
        state.IHave = Global.IHAVE_HAVE;
        if (goal.RewType is Global.TYPE_DIA or Global.TYPE_EBOX or Global.TYPE_NSUMMON or Global.TYPE_SSUMMON)
            request.Give(goal.RewType, goal.SubType, goal.RewCnt);
        else // the game announces a mail for these rewards
            Mailbox.Add(request.Player, request.Now, goal.RewType, goal.SubType, goal.RewCnt, "mailtitle_goal");
        return GoodsReply(request);
    }

    /// <summary>Conditions that the game counts only after a reply of the server, so that the server knows them too.</summary>
    static readonly int[] KnownToServer =
        [Global.COND_ReinCnt, Global.COND_CharSlot, Global.COND_BootySlot, Global.COND_NameChange, Global.COND_HomeChange, Global.COND_CharGachaDia];

    static object ClaimStep(RequestContext request, int id)
    {
        var state = Array.Find(request.Player.StarterSteps, step => step.ID == id) ?? throw new RefusedException(Unknown);
        Require(state.IHave == Global.IHAVE_GET, InvalidRequest);
        state.IHave = Global.IHAVE_HAVE;
        var step = MasterData.Tables.sysStarterDatas!.First(step => step.ID == state.ID);
        if (KnownToServer.Contains(step.CondType))
            request.CheckPlausible(request.Limits.ProgressIn(step.CondType) >= step.BaseCond, step.Name);
        request.Give(step.RewType1, step.SubType1, step.RewCnt1, step.Name);
        request.Give(step.RewType2, step.SubType2, step.RewCnt2, step.Name);
        request.Give(step.RewType3, step.SubType3, step.RewCnt3, step.Name);
        return GoodsReply(request);
    }

    /// <summary>Notes the progress that the game reports. It never refuses, because the game would ask and report again without end.</summary>
    static object NoteStep(RequestContext request, int id, int reportedState, int progress)
    {
        var state = Array.Find(request.Player.StarterSteps, step => step.ID == id);
        if (state == null || state.IHave == Global.IHAVE_HAVE)
            return Ok;
        var step = MasterData.Tables.sysStarterDatas!.First(step => step.ID == state.ID);
        var countsDays = step.CondType == Global.COND_AttendCnt; // only the server counts days
        state.Progress = countsDays ? request.Player.Days : Math.Max(state.Progress, progress);
        // A step also counts as reached if only the reported state says so.
        if (state.Progress >= step.BaseCond || (reportedState == Global.IHAVE_GET && !countsDays))
            state.IHave = Global.IHAVE_GET;
        return Ok;
    }

    /// <summary>Updates the progress of the missions, which only the server counts, and returns them.</summary>
    public static JsonMissionData UpdateMissions(Player player)
    {
        foreach (var (state, mission) in player.Missions.Zip(MasterData.Tables.missionDatas!))
        {
            var progress = Math.Min(Progress.Of(player, mission.CondType, minStars: mission.subCondType), mission.BaseCond);
            state.Progress = Math.Max(state.Progress, (int)progress);
            if (state.IHave == Global.IHAVE_LOCK && state.Progress >= mission.BaseCond)
                state.IHave = Global.IHAVE_GET;
        }
        return new() { items = player.Missions };
    }

    static object ClaimMission(RequestContext request, int id)
    {
        var missions = UpdateMissions(request.Player);
        var state = Array.Find(request.Player.Missions, mission => mission.ID == id) ?? throw new RefusedException(Unknown);
        Require(state.IHave == Global.IHAVE_GET, StateDiffers);
        state.IHave = Global.IHAVE_HAVE;
        var mission = MasterData.Tables.missionDatas!.First(mission => mission.ID == state.ID);
        request.Give(mission.RewType1, mission.SubType1, mission.RewCnt1, mission.Name);
        request.Give(mission.RewType2, mission.SubType2, mission.RewCnt2, mission.Name);
        request.Give(mission.RewType3, mission.SubType3, mission.RewCnt3, mission.Name);
        return new JsonMissionGoodsData { equipData = request.Player.CompleteEquipData(), goods = request.Player.Goods(), missionDatas = missions };
    }
}
