/*
 * Brings the game into the states that the pictures of heroes need, by driving its managers and
 * windows and, in places, by writing straight to its data. Screen starts from the list of heroes,
 * Page from one hero's page on a given tab; both then run an action with the steps peculiar to
 * that picture. Page equips the hero before it opens his page, and runs the action only once the
 * window is ready. What they change is shared static data, and nothing here sets it back.
 */
using Engine;

namespace Game;

/// <summary>Pictures of the party, the waiting room and the hero's page for the gallery, with a player in the middle of the game.</summary>
public abstract class HeroSamples : IShots
{
    public static IEnumerable<Shot> All =>
    [
        Screen("party", (_, _) => { }),
        Screen("party-places", (heroes, screen) =>
        {
            DataMgr.playData.BattleSlot = 6;
            // Keeps the first three entries: of five, those at 3 and 4 are pressed. ToArray makes
            // a copy, so the loop doesn't depend on what a press does to the list.
            foreach (var index in DataMgr.iCharBattleList.ToArray()[3..])
                heroes.BtnSetNonePressedAt(index);
            var levelUp = screen.MenuPanels[GameUIMgr.Menu_Char].Find<HeroRow>()!.Tree().OfType<Button>()
                .First(button => button.Key == "all_lvup");
            // HeroRow opens its panel for many levels at the third purchase, so two clicks would
            // still show the plain row.
            for (var press = 0; press < 3; press++)
                levelUp.Click();
        }),
        Screen("waiting-room", (heroes, screen) => screen.OpenCharNone()),
        Screen("waiting-menu", (heroes, screen) =>
        {
            screen.OpenCharNone();
            screen.MenuPanels[GameUIMgr.Menu_Char].Find<HeroCard>()!.Click();
        }),
        Screen("waiting-filter", (heroes, screen) =>
        {
            screen.OpenPopupFilter();
            // Two choices fall into group 0 and one each into groups 2 and 4. OK isn't pressed, as
            // the popup itself is the subject.
            foreach (var (group, place) in new[] { (0, 3), (0, 4), (2, 2), (4, 5) })
                FilterMgr.SBtnFilterPressed(group, place);
        }),
        Page("hero-1-stats", "110008", HeroPage.StatsTab), Page("hero-2-kindling", "110014", HeroPage.KindlingTab), Page("hero-3-skills", "110005", HeroPage.SkillsTab),
        Page("hero-4-abilities", "110036", HeroPage.AbilitiesTab), Page("hero-5-gear", "110008", HeroPage.GearTab), Page("hero-6-stars", "110031", HeroPage.StarsTab),
        Page("hero-partner", "110005", HeroPage.SkillsTab, (heroes, _) => heroes.PressSkill(2)),
        Page("stranger", "110005", HeroPage.StatsTab, (heroes, screen) =>
        {
            (heroes.iInfoMode, heroes.iCurStat) = (CharMgr.InfoBook, CharMgr.StatBase);
            // Needs a hero whose level is below 1 in the data; without one, FindIndex would pass
            // on -1.
            heroes.BtnCharInfoLv1PpPressedTypeB(Array.FindIndex(DataMgr.charDataList, character => character.Level < 1));
        }),
        Page("poses", "110005", HeroPage.StatsTab, (heroes, _) => heroes.OpenCharInfoAni()),
        Page("story", "110005", HeroPage.StatsTab, (heroes, _) => heroes.OpenCharIllust()),
        Page("voices", "110005", HeroPage.StatsTab, (heroes, screen) =>
        {
            screen.goPopupVoiceList.Window.Show(heroes.CurChar);
            screen.OpenPopupVoiceList();
        }),
        Page("bare", "110036", HeroPage.StatsTab, (_, screen) => screen.goPopupCharInfo.Window.ShowsOnlyHero = true),
        Page("raise-cap", "110000", HeroPage.AbilitiesTab, (heroes, _) =>
        {
            // The level equals the hero's own limit of 10, while constData allows 15, so there is
            // room to raise that limit. Equip had set this level to 7.
            heroes.CurChar.arAbilMaxLevel[0] = heroes.CurChar.arAbilLevel[0] = 10;
            (DataMgr.constData.arI_AbilMaxLevel[0], heroes.CurChar.SoulCount) = (15, 12);
            // Page has shown the tab already, with the values from before these changes.
            heroes.ShowTab();
            heroes.BtnAbilReleasePressed(0);
        }),
        Page("souls-question", "110000", HeroPage.StarsTab, (heroes, _) =>
        {
            heroes.SetSoulBtnCnt(3);
            heroes.ConvertCharSoul();
        }),
        Page("gear-chooser", "110000", HeroPage.GearTab, (heroes, _) => heroes.BtnGearSetPressed()),
        Page("gear-question", "110000", HeroPage.GearTab, (heroes, _) => heroes.BtnOpenPpCharEquipBetterSetPressed()),
        Page("hero-7-souls", "110000", HeroPage.StarsTab, (heroes, _) => heroes.SetSoulBtnCnt(5)),
    ];

    static Shot Screen(string name, Action<CharMgr, GameUIMgr> open, float after = 0.3f) => ScreenShots.Shot("heroes/" + name, 11, screen =>
    {
        // Comes before the page is opened, as a row enables only the purchases that the gold pays
        // for, and one picture clicks such a button.
        GameMgr.AddGold(BigInteger.WithZeros(9, 62));
        screen.GoToChar();
        open(CharMgr.curMgr!, screen);
    }, after);

    static Shot Page(string name, string path, int tab, Action<CharMgr, GameUIMgr>? then = null) => ScreenShots.Shot("heroes/" + name, 0.1f, screen =>
    {
        // The path must belong to a hero in the list: for an unknown one the index is -1, and the
        // next line throws.
        var (heroes, index) = (CharMgr.curMgr!, Array.FindIndex(DataMgr.charDataList, character => character.Path == path));
        Equip(DataMgr.charDataList[index]);
        heroes.BtnCharInfoPressedAt(index);
        screen.goPopupCharInfo.Window.Choose(tab);
        heroes.ShowTab();
        // Each round sleeps for a millisecond, then runs a frame, so that loading can go on and
        // the game can take in its result. If the window is ready at once, neither happens.
        for (; !screen.goPopupCharInfo.Window.IsReady; World.RunFrames(1))
            Thread.Sleep(1);
        then?.Invoke(heroes, screen);
    }, 0.6f);

    /// <summary>Puts gear into all slots but the last.</summary>
    static void Equip(sCharData character)
    {
        RelicShots.Fill();
        new[] { 7, 10, 4, 6, 2 }.CopyTo(character.arAbilLevel, 0);
        foreach (var (slot, grade) in new[] { 3, 2, 3, 4 }.Index())
        {
            // For a PType of 0 the four IDs are 45, 31, 47 and 63. Grades stay apart only while
            // PType * GEAR_COUNT + slot is below 15.
            var id = grade * 15 + character.PType * Global.GEAR_COUNT + slot;
            character.arEquipLevel[slot] = id;
            var gear = DataMgr.GearOf(id)!;
            (gear.IHave, gear.EquipCount) = (gear.IHave + 1, 1);
        }
    }
}
