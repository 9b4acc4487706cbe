using Engine;

namespace Game;

/// <summary>The hero's page, for a player in the middle of the game.</summary>
public abstract class HeroSamples : IShots
{
    public static IEnumerable<Shot> All =>
    [
        Page("hero-1-stats", "110008", 0), Page("hero-2-kindling", "110014", 1), Page("hero-3-skills", "110005", 2), Page("hero-4-abilities", "110036", 3),
        Page("hero-5-gear", "110008", 4), Page("hero-6-stars", "110003", 5),
    ];

    static Shot Page(string name, string path, int tab) => ScreenShots.Shot("heroes/" + name, 0.1f, screen =>
    {
        HeroPage page = new(screen);
        Fill(page, DataMgr.charDataList!.First(row => row.Path == path));
        page.Choose(tab);
        screen.BtnStatPopupTabPressed(1);
        screen.Popups.Add(page);
    }, 0.6f);

    static void Fill(HeroPage page, sCharData who)
    {
        (who.Level, who.ReinStep, who.CurStar, who.CharCount, who.SoulCount, who.CharState) = (1245, 12, who.Path == "110003" ? 6 : 5, who.Path == "110003" ? 14 : 2, 126, 1);
        (who.ActvLevel, who.PasvLevel, who.KanoLevel) = (8, 5, 0);
        page.Show(who, newTrophies: 3, 1, 4);
        page.Stats.Show(
            [
                new("all_atk", "18.2M", "icon_atk"), new("all_def", "39.1M", "icon_def"), new("all_hp", "910M", "icon_hp"),
                new("all_spd", "1.42"),
                new("all_mov", "4.80"),
                new("all_crtrate", "38.5%"),
                new("all_crtpow", "210%"),
                new("all_range", "1.1"),
                new("all_avdrate", "12.0%"),
                new("all_damdec", "15.0%"),
            ],
            ("stat_bootybuff", [new("all_atk", "+84.0%"), new("all_def", "+62.0%"), new("all_hp", "+71.5%"), new("all_prime", "+12.0%"),
                new("all_crtrate", "+4.0%"), new("all_crtpow", "+18.0%")]),
            ("stat_abilbuff", [new("all_atk", "+7.0%"), new("all_def", "+10.0%"), new("all_hp", "+4.0%"), new("all_prime", "+3.0%")]),
            ("stat_equipbuff", [new("all_atk", "+30.0%"), new("all_def", "+20.0%"), new("all_hp", "+20.0%")]));
        page.Kindling.Show(12, "8,420",
            [(new("all_atk", "18.2M", "icon_atk"), "19.6M"), (new("all_def", "39.1M", "icon_def"), "42.2M"), (new("all_hp", "910M", "icon_hp"), "982M")],
            [(1, "340", true), (10, "4,150", true), (100, "86.2K", false), (1000, "4.1M", false)]);
        page.Skills.Show([Skill(who.ActiveSkill, 8), Skill(who.PassiveSkill, 5), Skill(who.KanoSkill, 0)], 0, "4 / 3", true);
        page.Abilities.Show(
        [
            new("icon_atk", "abil1", 7, 10, 15, "+7%", "+8%", "800", true, false), new("icon_def", "abil2", 10, 10, 15, "+10%", "", "", true, false),
            new("icon_hp", "abil3", 4, 10, 15, "+4%", "+5%", "500", true, false), new("menu_star", "abil4", 15, 15, 15, "+15%", "", "", true, false),
            new("task_bond", "abil5", 2, 5, 5, "+4.8%", "+7.2%", "500", true, true),
        ]);
        page.Gear.Show(who,
        [
            new("incnonly_atk", "icon_atk", "gear45", "gear_tanker_weapon3", 4, "+30%", false),
            new("incnonly_def", "icon_def", "gear31", "gear_tanker_armor2", 3, "+20%", true),
            new("incnonly_hp", "icon_hp", "gear47", "gear_tanker_neck3", 4, "+30%", false),
            new("incnonly_atkall", "icon_catk", "gear63", "gear_tanker_ring4", 5, "+8%", false),
            new("incnonly_defall", "icon_cdef", "", "icon_ee", 0, "-", true),
        ], 1);
        page.Stars.Show(who, need: 3, amount: who.CurStar == 6 ? 5 : 0, worth: 10);
    }

    static SkillView Skill(int index, int level)
    {
        var skill = DataMgr.skillDataList![index];
        return new(skill.Path, skill.Name, skill.Type == 0, level, StringMgr.GetSkillText(index, level, 0) ?? "", StringMgr.GetSkillText(index, level + 1, 0) ?? "");
    }
}
