using Engine;

namespace Game;

public abstract class PlayerSkillShots : IShots
{
    const float SecondsToFirstStage = 11;

    public static IEnumerable<Shot> All =>
    [
        Shot("ready", skills: [0, -1, -1], secondsAfterUse: 0),
        Shot("resting", skills: [2, 5, 7], secondsAfterUse: 3),
        ScreenShots.Shot("playerskills/page", before: 0.1f, _ =>
        {
            Equip(4, 0, -1);
            World.RunFrames(1);
            SkillMgr.curMgr!.Buttons.Children.OfType<Button>().Last().Click(); // an empty slot opens the page
        }, after: 0.2f),
    ];

    /// <param name="skills">The skill in each slot, -1 for none.</param>
    /// <param name="secondsAfterUse">Seconds since the skills were used, 0 if they are ready.</param>
    static Shot Shot(string name, int[] skills, float secondsAfterUse) => ScreenShots.Shot("playerskills/" + name, before: SecondsToFirstStage, screen =>
    {
        Equip(skills);
        screen.GoToChar();
        while (!BattleMgr.curMgr!.IsAvailPlayerSkill()) // between two stages
            World.RunFrames(1);
        World.RunFrames(2);
        if (secondsAfterUse > 0)
            foreach (var button in SkillMgr.curMgr!.Buttons.Children.OfType<Button>())
                button.Click();
    }, after: secondsAfterUse);

    static void Equip(params int[] skills)
    {
        DataMgr.LoadBasePlayerSkillData([.. Enumerable.Range(0, 8).Select(skill => new dPlayerskillData
        {
            ID = skill,
            Path = $"icon_ps{skill:00}",
            Name = $"lanternskill{skill}",
            Con = $"lanternskillcon{skill}",
            ReuseTime = 60,
            BaseValueF = skill < 5 ? 5 : 0.3f, // the first five multiply the attack for a hit, the others raise a stat
            BaseTime = 10,
            Price = 300,
            SHave = skill % 2 == 0 ? 1 : 0,
        })]);
        foreach (var (slot, skill) in skills.Index())
            DataMgr.playerskillslotData![slot] = skill;
    }
}
