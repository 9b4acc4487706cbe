using Engine;

namespace Game;

/// <summary>The operator's skills: the buttons in their states, and the page of the storage.</summary>
public abstract class PlayerSkillShots : IShots
{
    public static IEnumerable<Shot> All =>
    [
        Shot("ready", 0, -1, -1, after: 0),
        Shot("resting", 2, 5, 7, after: 3),
        ScreenShots.Shot("playerskills/page", 0.1f, screen =>
        {
            Equip(4, 0, -1);
            World.RunFrames(1);
            SkillMgr.curMgr!.Buttons.Children.OfType<Button>().Last().Click();
        }, 0.2f),
    ];

    static Shot Shot(string name, int first, int second, int third, float after) => ScreenShots.Shot("playerskills/" + name, 11, screen =>
    {
        Equip(first, second, third);
        screen.GoToChar();
        while (!BattleMgr.curMgr!.IsAvailPlayerSkill()) // between two stages
            World.RunFrames(1);
        World.RunFrames(2);
        if (after > 0)
            foreach (var button in SkillMgr.curMgr!.Buttons.Children.OfType<Button>())
                button.Click();
    }, after);

    static void Equip(params int[] skills)
    {
        DataMgr.LoadBasePlayerSkillData([.. Enumerable.Range(0, 8).Select(skill => new dPlayerskillData
        {
            ID = skill,
            Path = $"icon_ps{skill:00}",
            Name = $"lanternskill{skill}",
            Con = $"lanternskillcon{skill}",
            ReuseTime = 60,
            BaseValueF = skill < 5 ? 5 : 0.3f,
            BaseTime = 10,
            Price = 300,
            SHave = skill % 2 == 0 ? 1 : 0,
        })]);
        foreach (var (slot, skill) in skills.Index())
            DataMgr.playerskillslotData![slot] = skill;
    }
}
