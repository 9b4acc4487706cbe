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
        Get(Global.URL_AchieveStarterReInit, visit => new JsonAchieveStarterReInitData { playStarterDatas = new() { items = visit.Player.StarterSteps } }),
        Post(Global.URL_AchieveStarter, ClaimStep),
        Post(Global.URL_AchieveStarterAlter, NoteStep),
        Get(Global.URL_Mission, visit => Missions(visit.Player)),
        Post(Global.URL_Mission, ClaimMission),
    ];

    static JsonEBoxGoodsData Paid(Visit visit) => new() { equipData = visit.Player.EquipData(), goods = visit.Player.Goods() };

    static object ClaimDaily(Visit visit, int task)
    {
        var state = Array.Find(visit.Player.DailyQuests, quest => quest.ID == task) ?? throw new Refusal(Unknown);
        Need(state.IHave != Global.IHAVE_HAVE, Differs);
        state.IHave = Global.IHAVE_HAVE;
        var quest = Master.Tables.dailyQuestDatas!.First(quest => quest.ID == state.ID);
        visit.Give(quest.RewType, quest.SubType, quest.RewCnt, quest.Name);
        return Paid(visit);
    }

    static object ClaimLevel(Visit visit, int id, int level)
    {
        var state = Array.Find(visit.Player.Achievements, achievement => achievement.ID == id) ?? throw new Refusal(Unknown);
        var achievement = Master.Tables.achieveDatas!.First(achievement => achievement.ID == state.ID);
        Need(state.Level == level && state.IHave != Global.IHAVE_HAVE, Differs);
        visit.Believe(visit.Most.Of(achievement.CondType) >= achievement.TargetAt(state.Level), achievement.Name);
        if (achievement.MaxLevel >= 1 && state.Level >= achievement.MaxLevel)
            state.IHave = Global.IHAVE_HAVE;
        else
            state.Level++;
        visit.Give(achievement.RewType, achievement.SubType, achievement.RewCnt, achievement.Name);
        return Paid(visit);
    }

    static object ClaimGoal(Visit visit, int id)
    {
        var state = Array.Find(visit.Player.Goals, goal => goal.ID == id) ?? throw new Refusal(Unknown);
        var goal = Master.Tables.goalDatas!.First(goal => goal.ID == state.ID);
        Need(state.IHave != Global.IHAVE_HAVE && visit.Player.Play.StageBest + Uploads.NotToldYet >= goal.CondCnt, Differs);
        visit.Believe(visit.Most.Stage >= goal.CondCnt, "goal");
        state.IHave = Global.IHAVE_HAVE;
        // For all other rewards the game announces a mail.
        if (goal.RewType is Global.TYPE_DIA or Global.TYPE_EBOX or Global.TYPE_NSUMMON or Global.TYPE_SSUMMON)
            visit.Give(goal.RewType, goal.SubType, goal.RewCnt, "");
        else
            Mailbox.Add(visit.Player, visit.Now, goal.RewType, goal.SubType, goal.RewCnt, "mailtitle_goal");
        return Paid(visit);
    }

    /// <summary>Conditions that the game counts only after the server has booked them, so that the server knows them too.</summary>
    static readonly int[] Booked =
        [Global.COND_ReinCnt, Global.COND_CharSlot, Global.COND_BootySlot, Global.COND_NameChange, Global.COND_HomeChange, Global.COND_CharGachaDia];

    static object ClaimStep(Visit visit, int id)
    {
        var state = Array.Find(visit.Player.StarterSteps, step => step.ID == id) ?? throw new Refusal(Unknown);
        Need(state.IHave == Global.IHAVE_GET, Senseless);
        state.IHave = Global.IHAVE_HAVE;
        var step = Master.Tables.sysStarterDatas!.First(step => step.ID == state.ID);
        visit.Believe(!Booked.Contains(step.CondType) || visit.Most.Of(step.CondType) >= step.BaseCond, step.Name);
        visit.Give(step.RewType1, step.SubType1, step.RewCnt1, step.Name);
        visit.Give(step.RewType2, step.SubType2, step.RewCnt2, step.Name);
        visit.Give(step.RewType3, step.SubType3, step.RewCnt3, step.Name);
        return Paid(visit);
    }

    /// <summary>Notes the progress that the game reports. It never refuses, because the game would ask and report again without end.</summary>
    static object NoteStep(Visit visit, int id, int have, int progress)
    {
        if (Array.Find(visit.Player.StarterSteps, step => step.ID == id) is { IHave: not Global.IHAVE_HAVE } state)
        {
            var step = Master.Tables.sysStarterDatas!.First(step => step.ID == state.ID);
            var areDays = step.CondType == Global.COND_AttendCnt; // only the server counts days
            state.Progress = areDays ? visit.Player.Days : Math.Max(state.Progress, progress);
            if (state.Progress >= step.BaseCond || have == Global.IHAVE_GET && !areDays)
                state.IHave = Global.IHAVE_GET;
        }
        return Ok;
    }

    /// <summary>The missions with their progress, which only the server counts.</summary>
    public static JsonMissionData Missions(Player player)
    {
        foreach (var (state, mission) in player.Missions.Zip(Master.Tables.missionDatas!))
        {
            state.Progress = (int)Math.Clamp(Progress.Of(player, mission.CondType, mission.subCondType), state.Progress, Math.Max(state.Progress, mission.BaseCond));
            if (state.IHave == Global.IHAVE_LOCK && state.Progress >= mission.BaseCond)
                state.IHave = Global.IHAVE_GET;
        }
        return new() { items = player.Missions };
    }

    static object ClaimMission(Visit visit, int id)
    {
        Missions(visit.Player);
        var state = Array.Find(visit.Player.Missions, mission => mission.ID == id) ?? throw new Refusal(Unknown);
        Need(state.IHave == Global.IHAVE_GET, Differs);
        state.IHave = Global.IHAVE_HAVE;
        var mission = Master.Tables.missionDatas!.First(mission => mission.ID == state.ID);
        visit.Give(mission.RewType1, mission.SubType1, mission.RewCnt1, mission.Name);
        visit.Give(mission.RewType2, mission.SubType2, mission.RewCnt2, mission.Name);
        visit.Give(mission.RewType3, mission.SubType3, mission.RewCnt3, mission.Name);
        return new JsonMissionGoodsData { equipData = visit.Player.EquipData(), goods = visit.Player.Goods(), missionDatas = Missions(visit.Player) };
    }
}
