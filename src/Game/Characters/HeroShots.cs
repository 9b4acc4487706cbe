/*
 * Prepares the pictures of the party, the waiting room and the heroes' pages, each from a name and
 * a few steps that put the game into the wanted state. Screen adds gold and goes to the list of
 * heroes; Page gives one hero abilities and gear, opens his page on a tab and waits until it is
 * ready. Only then does either run the steps of the single picture, which may rely on the open
 * page and on the current hero. The steps write to static data of the game and don't restore it.
 */
using Engine;

namespace Game;

/// <summary>
/// Abstract to rule out instances, as all its members are static; a static class couldn't implement
/// an interface.
/// </summary>
public abstract class HeroShots : IShots
{
    public static IEnumerable<Shot> All =>
    [
        Screen("party", (_, _) => { }),
        Screen("party-places", (heroes, screen) =>
        {
            DataMgr.playData.BattleSlot = 6;
            // The heroes in the first CNT_BattleMin places stay, so the others leave empty places
            // to show. The list must have at least that many entries, or the range throws.
            foreach (var index in DataMgr.iCharBattleList.ToArray()[Global.CNT_BattleMin..])
                heroes.BtnSetNonePressedAt(index);
            var firstRow = screen.MenuPanels[GameUIMgr.Menu_Char].Find<HeroRow>()!;
            // The key is what tells this button from the others in the row: HeroRow sets it for
            // the single level only and gives the rest a text such as "x10".
            var levelUp = firstRow.Tree().OfType<Button>().First(button => button.Key == "all_lvup");
            for (var press = 0; press < 3; press++) // then the row offers many levels at once
                levelUp.Click();
        }),
        Screen("waiting-room", (heroes, screen) => screen.OpenCharNone()),
        Screen("waiting-menu", (heroes, screen) =>
        {
            // The room has to be open before a card is looked for, as the next line relies on
            // finding one.
            screen.OpenCharNone();
            screen.MenuPanels[GameUIMgr.Menu_Char].Find<HeroCard>()!.Click();
        }),
        Screen("waiting-filter", (heroes, screen) =>
        {
            // The popup is built when it is first used, so opening it first makes sure that its
            // window exists when the choices are pressed.
            screen.OpenPopupFilter();
            foreach (var (group, choice) in new[] { (0, 3), (0, 4), (2, 2), (4, 5) }) // four and five stars, healers, a land
                FilterMgr.SBtnFilterPressed(group, choice);
        }),
        Page("hero-1-stats", "110008", HeroPage.StatsTab), Page("hero-2-kindling", "110014", HeroPage.KindlingTab), Page("hero-3-skills", "110005", HeroPage.SkillsTab),
        Page("hero-4-abilities", "110036", HeroPage.AbilitiesTab), Page("hero-5-gear", "110008", HeroPage.GearTab), Page("hero-6-stars", "110031", HeroPage.StarsTab),
        Page("hero-partner", "110005", HeroPage.SkillsTab, (heroes, _) => heroes.PressSkill(2)), // the one for a partner
        Page("stranger", "110005", HeroPage.StatsTab, (heroes, screen) =>
        {
            // Both modes are set before the press below, which gets nothing but an index.
            heroes.iInfoMode = CharMgr.InfoBook;
            heroes.iCurStat = CharMgr.StatBase;
            heroes.BtnCharInfoLv1PpPressedTypeB(Array.FindIndex(DataMgr.charDataList, character => character.Level < 1));
        }),
        Page("poses", "110005", HeroPage.StatsTab, (heroes, _) => heroes.OpenCharInfoAni()),
        Page("story", "110005", HeroPage.StatsTab, (heroes, _) => heroes.OpenCharIllust()),
        Page("voices", "110005", HeroPage.StatsTab, (heroes, screen) =>
        {
            // The window is filled for the current hero before it is opened, as opening it takes
            // no hero.
            screen.goPopupVoiceList.Window.Show(heroes.CurChar);
            screen.OpenPopupVoiceList();
        }),
        Page("bare", "110036", HeroPage.StatsTab, (_, screen) => screen.goPopupCharInfo.Window.ShowsOnlyHero = true),
        Page("raise-cap", "110000", HeroPage.AbilitiesTab, (heroes, _) =>
        {
            const int ability = 0;
            // At level 10 of 10 the ability has reached the hero's own limit, but not the 15 set
            // on the next line. These values replace those from Grow, so the tab has to be shown
            // again before the press.
            heroes.CurChar.arAbilMaxLevel[ability] = heroes.CurChar.arAbilLevel[ability] = 10;
            DataMgr.constData.arI_AbilMaxLevel[ability] = 15;
            heroes.CurChar.SoulCount = 12;
            heroes.ShowTab();
            heroes.BtnAbilReleasePressed(ability);
        }),
        Page("souls-question", "110000", HeroPage.StarsTab, (heroes, _) =>
        {
            // ConvertCharSoul takes no count, so the count has to be chosen beforehand.
            heroes.SetSoulBtnCnt(3);
            heroes.ConvertCharSoul();
        }),
        Page("gear-chooser", "110000", HeroPage.GearTab, (heroes, _) => heroes.BtnGearSetPressed()),
        Page("gear-question", "110000", HeroPage.GearTab, (heroes, _) => heroes.BtnOpenPpCharEquipBetterSetPressed()),
        Page("hero-7-souls", "110000", HeroPage.StarsTab, (heroes, _) => heroes.SetSoulBtnCnt(5)),
    ];

    /// <summary>Draws the screen after the first stage has begun.</summary>
    static Shot Screen(string name, Action<CharMgr, GameUIMgr> open) => ScreenShots.Shot("heroes/" + name, before: 11, screen =>
    {
        GameMgr.AddGold(BigInteger.WithZeros(9, 62)); // pays for ten levels of the whole party, but not for a hundred
        screen.GoToChar();
        // The manager is read only after GoToChar, and must exist by then.
        open(CharMgr.curMgr!, screen);
    }, after: 0.3f);

    static Shot Page(string name, string path, int tab, Action<CharMgr, GameUIMgr>? then = null) => ScreenShots.Shot("heroes/" + name, before: 0.1f, screen =>
    {
        var heroes = CharMgr.curMgr!;
        var index = Array.FindIndex(DataMgr.charDataList, character => character.Path == path);
        // Has to precede the opening of the page, so that the page finds the new levels and gear.
        // A path that no hero has gives the index -1 and fails here.
        Grow(DataMgr.charDataList[index]);
        heroes.BtnCharInfoPressedAt(index);
        screen.goPopupCharInfo.Window.Choose(tab);
        heroes.ShowTab();
        while (!screen.goPopupCharInfo.Window.IsReady) // his figure is read on another thread
        {
            Thread.Sleep(1);
            World.RunFrames(1);
        }
        // Null for pictures that show a tab just as it opens.
        then?.Invoke(heroes, screen);
    }, after: 0.6f);

    /// <summary>Gives the player relics, and the hero levels of abilities and gear in all slots but the last.</summary>
    static void Grow(sCharData character)
    {
        RelicShots.GiveRelics();
        // Overwrites the levels of abilities 0 to 4, so the hero's array needs room for at least
        // five.
        new[] { 7, 10, 4, 6, 2 }.CopyTo(character.arAbilLevel, 0);
        // Index pairs each grade with its position, which serves as the slot: slot 0 gets grade 3,
        // slot 1 grade 2, slot 2 grade 3 and slot 3 grade 4.
        foreach (var (slot, grade) in new[] { 3, 2, 3, 4 }.Index())
        {
            var id = StorageMgr.GearID(grade, role: character.PType, slot);
            character.arEquipLevel[slot] = id;
            // The worn piece is also entered in the player's stock, so that owned and worn counts
            // agree with the hero's slot. The ID must belong to an existing piece.
            var gear = DataMgr.GearOf(id)!;
            gear.IHave++;
            gear.EquipCount = 1;
        }
    }
}
