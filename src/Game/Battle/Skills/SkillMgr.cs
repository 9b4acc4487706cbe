using Engine;

namespace Game;

/// <summary>
/// The operator's skills in battle: three buttons and their cooldowns. These run in real time, also while the game is paused and between stages.
/// They are counted here and not in the buttons, because some modes hide those.
/// </summary>
public class SkillMgr : Node
{
    readonly BattleMgr battleMgr;
    readonly SkillButton[] arBtnSkill;

    /// <summary>Seconds left of each skill's cooldown.</summary>
    readonly float[] arFSkillReuseTime = new float[sPlayerSKillSlot.Count];

    /// <summary>Seconds for which each skill still works.</summary>
    readonly float[] arFSkillUseTime = new float[sPlayerSKillSlot.Count];

    double countedUntil = Clock.TimeWithPauses;

    public static SkillMgr? curMgr { get => field.Alive(); private set; }

    /// <summary>The buttons, to be placed over the battle view.</summary>
    public Row Buttons { get; }

    public SkillMgr(BattleMgr battle)
    {
        Name = nameof(SkillMgr);
        battleMgr = battle;
        arBtnSkill = [.. Enumerable.Range(0, sPlayerSKillSlot.Count).Select(slot => new SkillButton { OnClick = () => BtnSkill(slot) })];
        arBtnSkill[0].Name = LessonButtons.Skill; // the lesson about skills points to it
        Buttons = new() { Gap = 10, Right = 10, Bottom = 32, Children = [.. arBtnSkill] };
    }

    public void PreloadSkills() => battleMgr.PreloadPlayerSkills();

    public static void SUseSkillForce() => curMgr?.UseSkillForce();

    protected override void OnCreated()
    {
        curMgr = this;
        if (!SavesCooldowns)
            return;
        var saved = Preferences.GetText(Global.PREFS_SkillRest).Split(' ');
        foreach (var (slot, text) in saved.Take(arFSkillReuseTime.Length).Index())
            if (long.TryParse(text, out var readyAt))
                arFSkillReuseTime[slot] = Math.Clamp(readyAt - NowInSeconds, 0, RowOf(slot)?.ReuseTime ?? 0);
    }

    static long NowInSeconds => TimeUtils.DT_Now.Ticks / TimeSpan.TicksPerSecond;

    static int SkillIn(int slot) => DataMgr.playerskillslotData?[slot] ?? -1;

    static sPlayerSkillData? RowOf(int slot) => DataMgr.playerskillDataList?.ElementAtOrDefault(SkillIn(slot));

    protected override void OnFrame()
    {
        var isAvail = battleMgr.IsAvailPlayerSkill();
        // In stages cooldowns also run while the program is suspended, otherwise a player who comes back after minutes would still have to wait. The battles
        // of other modes stand still then, and their cooldowns with them.
        var cooldownStep = battleMgr.Mode == BattleMode.Stage ? (float)(Clock.TimeWithPauses - countedUntil) : Clock.RealStep;
        countedUntil = Clock.TimeWithPauses;
        for (var slot = 0; slot < arBtnSkill.Length; slot++)
        {
            var row = RowOf(slot);
            if (row != null)
            {
                CountDown(ref arFSkillReuseTime[slot], cooldownStep);
                CountDown(ref arFSkillUseTime[slot], Clock.RealStep); // stands still while the program is suspended, in every mode
            }
            else if (arFSkillReuseTime[slot] + arFSkillUseTime[slot] > 0)
            {
                // The skill was removed from the slot.
                arFSkillReuseTime[slot] = arFSkillUseTime[slot] = 0;
                SaveCooldowns();
            }
            var useLeft = arFSkillUseTime[slot];
            var reuseLeft = Math.Max(arFSkillReuseTime[slot], useLeft); // a skill that still works can't be used again
            arBtnSkill[slot].Active = row != null || ShowsEmptySlots;
            // The button divides by these two, so they aren't 0 for an empty slot.
            var fullReuse = row?.ReuseTime ?? 1;
            var fullUse = row?.BaseTime ?? 1;
            arBtnSkill[slot].Show(SkillIn(slot), reuseLeft, fullReuse, useLeft, fullUse, isAvail);
        }
    }

    protected virtual bool ShowsEmptySlots => true;

    /// <summary>Whether cooldowns are kept for the next start. Otherwise restarting the program would make all skills ready.</summary>
    protected virtual bool SavesCooldowns => true;

    static void CountDown(ref float left, float seconds) => left = Math.Max(0, left - seconds);

    void BtnSkill(int slot)
    {
        var isPaused = Clock.Scale == 0;
        if (SkillIn(slot) < 0)
            OpenStorage();
        else if (!isPaused && battleMgr.IsAvailPlayerSkill())
        {
            StartSkill(slot);
            PlayerUseSkill(Global.Actv_Heri + SkillIn(slot));
        }
    }

    static void OpenStorage()
    {
        var screen = GameUIMgr.curMgr;
        if (screen == null)
            return;
        var isInRun = screen.bPnDgPlay || screen.IsOpenEvDgPlay() || screen.IsOpenBossPlay();
        if (isInRun)
            return;
        screen.OpenPopupStorage();
        StorageMgr.SBtnVtabPressed(StorageMgr.Gear);
        StorageMgr.SBtnTabPressed(StorageMgr.Skills);
    }

    /// <summary>Starts the cooldown of a skill, and the time for which it works. Its effect is started separately.</summary>
    void StartSkill(int slot)
    {
        var row = RowOf(slot);
        if (row == null)
            return;
        arFSkillReuseTime[slot] = row.ReuseTime;
        var lasts = Global.Actv_Heri + SkillIn(slot) >= Global.Actv_PhysicalUp; // from this one on, the skills raise stats for a time
        arFSkillUseTime[slot] = lasts ? row.BaseTime : 0;
        SaveCooldowns();
    }

    void SaveCooldowns()
    {
        if (!SavesCooldowns)
            return;
        var readyTimes = arFSkillReuseTime.Select(left => NowInSeconds + (int)MathF.Ceiling(left));
        Preferences.SetText(Global.PREFS_SkillRest, string.Join(' ', readyTimes));
    }

    /// <param name="iskillindex">Number of the skill: <see cref="Global.Actv_Heri"/> or one that follows it.</param>
    void PlayerUseSkill(int iskillindex)
    {
        battleMgr.UseOperatorSkill(iskillindex);
        DataMgr.dailyData.Col1++; // the number of skills used today
        DailyQuestMgr.SReInitItem(Global.COND_PlayerSkill);
    }

    /// <summary>Uses the first skill for the tutorial, whatever the player has equipped.</summary>
    void UseSkillForce()
    {
        StartSkill(0);
        battleMgr.UseOperatorSkill(Global.Actv_Heri);
    }
}
