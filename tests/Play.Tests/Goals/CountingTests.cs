/*
 * Plays short series of actions in the game and checks which goals they complete. PrepareGoals
 * gives the player goods and then sets the target of each goal one above its current count, so
 * that a single event is enough. Do runs the steps named in a test case, each either an entry of
 * Actions or a button to click, and Reached then lists the conditions whose rewards have become
 * ready. The goals live in the static lists of DataMgr, which the game itself counts in, so
 * preparation has to come before the steps and Reached after them. Trophies of heroes and missions
 * are checked in the same way, but with fixed values that lie one short of the next reward.
 */
using Engine;
using Game;
using Server;
using static Game.Global;

namespace Play.Tests.Goals;

/// <summary>Everything a player does counts in each list of goals that asks for it.</summary>
class CountingTests : Playing
{
    /// <summary>Gives the player enough goods to buy everything once. Then each goal lacks a single event.</summary>
    /// <param name="grow">Changes the heroes on the server.</param>
    void PrepareGoals(Action<jCharData>? grow = null)
    {
        ChangePlayer(player =>
        {
            // Runs before the stars and copies of the owned heroes are set below, so a value that
            // grow gives to CurStar or CharCount doesn't last for them.
            foreach (var hero in player.Characters)
                grow?.Invoke(hero);
            (player.Play.GameDia, player.Play.BattleSlot, player.Play.ReinCount) = (9000, 4, 1);
            player.Gear[TinSword].IHave = 9;
            foreach (var hero in player.Characters.Where(hero => hero.Level > 0))
                (hero.CharCount, hero.CurStar) = (50, 2);
        });
        GameMgr.AddGold(1_000_000);
        Player.GameReinPoint = 1_000_000;
        MarkDownloaded(DataMgr.aniAsset);
        SetDungeonsOpen(true);
        SetAdEnd(AdEnd.Watched);
        // Has to stay last, because the targets are calculated from the counts at this moment.
        // Something counted after it would use up the one event that a goal still lacks, and
        // Reached would show goals that the tested steps didn't complete.
        LetGoalsLackOneEvent();
    }

    static void LetGoalsLackOneEvent()
    {
        // A quest with a current count of 3 gets the target 4 and is locked again, so exactly one
        // more event makes its reward ready.
        foreach (var quest in DataMgr.dailyQuestDataList)
            (quest.IHave, quest.TargetCond) = (IHAVE_LOCK, DailyQuestMgr.GetCurCond(quest.CondType) + 1);
        foreach (var row in DataMgr.achieveDataList)
            (row.IHave, row.TargetCond) = (IHAVE_LOCK, AchieveMgr.GetCurCond(row.CondType) + 1);
        // The larger of the two values counts, so that neither source has already reached the
        // target: with a Progress of 0 and a player's value of 2 the step needs 3.
        foreach (var step in DataMgr.achieveStarterDataList) // some steps count by themselves, others take a value of the player
            (step.IHave, step.BaseCond) = (IHAVE_LOCK, Math.Max(step.Progress, AchieveStarterMgr.GetCurProgress(step.CondType)) + 1);
        // The rewards for completing all the others stay out of reach.
        DataMgr.dailyQuestDataList[DataMgr.DQCondToIndex(COND_DailyQuestAllClear)].TargetCond = 2;
        // The loops above have given these two goals a target as well, so the override must follow
        // them. The value 2 isn't reached even where one action finishes two daily quests, as
        // watching an advertisement does.
        DataMgr.achieveStarterDataList[DataMgr.AchStCondToIndex(COND_ClearAll)].BaseCond = 2;
    }

    /// <summary>
    /// Maps the number of a condition to its name without the prefix, so COND_CharLevel appears as
    /// CharLevel in the expected texts. ToDictionary throws if two of these fields have the same
    /// number, which would stop the tests of this class that use the names.
    /// </summary>
    static readonly Dictionary<int, string> ConditionNames = typeof(Global).GetFields()
        .Where(field => field.Name.StartsWith("COND_", StringComparison.Ordinal) && field.FieldType == typeof(int))
        .ToDictionary(field => (int)field.GetValue(null)!, field => field.Name["COND_".Length..]);

    /// <summary>
    /// Sorts by the number of the condition, not by name or by the order of the actions, so test
    /// cases must list names in that order. A condition with two reached goals appears twice, and
    /// an empty list gives an empty text, hence the bare separators in many cases.
    /// </summary>
    static string NamesOf(IEnumerable<int> conditions) => string.Join(' ', conditions.Order().Select(condition => ConditionNames[condition]));

    /// <summary>Conditions (<c>COND_...</c>) of the goals that are reached: daily quests | achievements | first steps.</summary>
    static string Reached
    {
        get
        {
            // Only rewards that are ready but not yet claimed match, so a step that claims one
            // would remove its condition from the result.
            var quests = DataMgr.dailyQuestDataList.Where(quest => quest.IHave == IHAVE_GET).Select(quest => quest.CondType);
            var achievements = DataMgr.achieveDataList.Where(row => row.IHave == IHAVE_GET).Select(row => row.CondType);
            var steps = DataMgr.achieveStarterDataList.Where(step => step.IHave == IHAVE_GET).Select(step => step.CondType);
            return $"{NamesOf(quests)} | {NamesOf(achievements)} | {NamesOf(steps)}";
        }
    }

    /// <summary>Actions that aren't a button with a text.</summary>
    Dictionary<string, Action> Actions => field ??= new()
    {
        ["party"] = () => Screen.GoToChar(),
        ["party-slot"] = () => FollowLink(COND_CharSlot),
        ["relic-slot"] = () =>
        {
            // The link only leads to the place where the slot is sold. The purchase is confirmed
            // by the next step of the test case, "all_usedia".
            FollowLink(COND_BootySlot);
            Click("200"); // the price on the button
        },
        ["hero"] = () => CharMgr.curMgr!.BtnCharInfoPressedAt(DataMgr.iCharBattleList[0]),
        ["grow"] = () => Click(HeroTabButtons[0]),
        ["special"] = () => Click(HeroTabButtons[4]),
        ["home"] = () => Click(Screen.goPopupCharInfo.Window.Tree().OfType<Button>().Single(button => button is { IsLive: true, Icon.Picture: "icon_home" })),
        ["storage"] = () => Screen.GoToStorageGear(),
        ["sword"] = () => Click(Screen.goPopupStorage.Tree().OfType<GearCell>().First(cell => cell.IsLive).Find<Button>()!),
        ["summons"] = () => Screen.GoToGacha(),
        ["mail"] = () =>
        {
            // The mail is added directly on the server, and the test case then takes it with
            // "all_recv". This way a summons counts for the daily quest without diamonds being
            // spent, so the first step CharGachaDia stays open.
            OnServer(player => Mailbox.Add(
                player, Clock.UtcNow, TYPE_GRADE_RANDOM_SUMMONS, subType: (int)(RangeGrade.Grade4 | RangeGrade.Grade5), count: 1, "mailtitle_event"));
            Click("all_mailbox2");
        },
        ["ad"] = () =>
        {
            Screen.GoToChar();
            Click(World.Root.Tree().OfType<BattleOffer>().Single(offer => offer.Icon.Picture == "menu_speed"));
            Click("all_ads");
        },
        ["gift"] = () =>
        {
            foreach (var row in DataMgr.curioDataList)
                row.RewRate = row.RewType == TYPE_DIA ? 1 : 0; // other gifts count for further goals
            Screen.GoToChar();
            // The gift shows up only after some time in the running game, so its button can't be
            // clicked at once.
            Until(() => FlyRewMgr.curMgr!.goBtnCurio.Active);
            Click(FlyRewMgr.curMgr!.goBtnCurio);
            Click("all_get");
        },
        ["player-skill"] = () =>
        {
            Screen.GoToChar();
            Until(() => BattleMgr.curMgr!.IsAvailPlayerSkill());
            Click((Button)SkillMgr.curMgr!.Buttons.Children[0]);
        },
        ["dungeon"] = () =>
        {
            // Changes only the game's own data of the heroes, not the records on the server.
            foreach (var index in DataMgr.iCharBattleList)
                (DataMgr.charDataList[index].ReinStep, DataMgr.charDataList[index].CurStar) = (60, 6); // strong enough to win
            Screen.GoToDungeon();
            // The dungeon, then its difficulty.
            Click("all_enter");
            Click("all_enter");
            // The first gear box serves as the sign of victory. The player must have none before,
            // or the wait would end before the fight has been won.
            Until(() => DataMgr.GetHaveEBox() > 0);
        },
        ["rebirth"] = () =>
        {
            UntilBattleIsReady();
            (Player.Stage, Player.StageBest) = (137, 137); // far enough for a rebirth that also raises the level of the lantern
            Screen.GoToQuest();
            ReinMgr.SBtnReinPressed();
            Click("+100%", Screen.goPopupRein);
            Click("all_usedia");
            // Waits for the rebirth and also for its requests. Reading the goals earlier could
            // miss some of the four achievements that one rebirth completes.
            Until(() => !ReinMgr.SIsRein && !WebRequest.IsAnyOpen);
        },
        ["archive"] = () => FollowLink(COND_SpDgCnt),
        ["night"] = () => FollowLink(COND_BsChCnt),
        ["until-fight"] = () => Until(() => GameMgr.curMgr!.Mode != BattleMode.Stage && !GameMgr.curMgr.bStageChange),
        ["partner"] = () =>
        {
            // The game and the server hold separate records of the hero, so the stars are raised
            // in both. The row on the server is found by its ID, since the index belongs to the
            // game's list.
            var character = DataMgr.charDataList[DataMgr.iCharBattleList[0]];
            character.CurStar = 6; // as partners must have
            OnServer(player => player.Characters.First(row => row.ID == character.ID).CurStar = 6);
            MarkDownloaded(DataMgr.voiceAsset);
            Screen.GoToPartners();
            Click(Screen.goPopupKanoSet.Window.Tree().OfType<HeroFace>().First(face => face.IsLive));
            Click("kano_make");
            SkipCeremony();
        },
        ["dismissal"] = () =>
        {
            // Needs a partner to dismiss, so the test case runs "partner" before it.
            Screen.GoToPartners();
            Click(Screen.goPopupKanoSet.Window.Tree().OfType<PartnerPlace>().First());
            Click("all_sayo");
            Click("all_usedia");
            SkipCeremony();
        },
        ["name"] = () =>
        {
            // Only fills in the name. The steps "msg_change" and "all_ok" of the test case confirm
            // it, and the goal counts after that.
            FollowLink(COND_NameChange);
            Click("op_changename");
            Screen.goPopupPlayerName.Find<TextField>()!.Text = "Velda";
        },
        ["link"] = () =>
        {
            FollowLink(COND_AccountLink); // on a server without accounts, looking at the page is enough
            Until(() => ShowsText("signin_none"));
        },
        ["tomorrow"] = () =>
        {
            EndDay();
            OpenGameScreen();
        },
    };

    /// <summary>Follows the link of a first step.</summary>
    void FollowLink(int condition)
    {
        // BtnTryPressed expects the position of a step in the list, so the condition is converted
        // first.
        Screen.OpenPopupAcStarter();
        AchieveStarterMgr.curMgr!.BtnTryPressed(DataMgr.AchStCondToIndex(condition));
    }

    /// <param name="steps">Names of <see cref="Actions"/> and keys of buttons.</param>
    /// <param name="reached">The expected <see cref="Reached"/>.</param>
    [TestCase("party all_lvup", " | CharLevel | ")]
    [TestCase("hero char_rein grow grow", "CharRein | CharRein | CharRein")] // twice: HighestCharRein begins at 1, so only the second step raises it
    [TestCase("hero prom_title grow", " |  | CharEvoCnt")]
    [TestCase("hero char_equip char_equipset char_equipset", "EquipSet |  | EquipSet")]
    [TestCase("hero home all_apply", " |  | HomeChange")]
    [TestCase("storage sword all_compose", "EquipUpDay | EquipLevel | EquipLevel")]
    [TestCase("summons char_1summon all_usedia", "CharGacha |  | CharGachaDia")]
    [TestCase("mail all_recv", "CharGacha |  | ")]
    [TestCase("party-slot all_addslot all_usedia", " |  | CharSlot")]
    [TestCase("relic-slot all_usedia", " |  | BootySlot")]
    [TestCase("ad", "AdsCntDay Speed2 | AdsCnt | AdsCnt")]
    [TestCase("gift", "CurioGet |  | ")]
    [TestCase("player-skill", "PlayerSkill |  | ")]
    [TestCase("dungeon", "DungeonCntDay | DungeonCnt DungeonDiff EBoxCnt | ")]
    [TestCase("archive archiveroom0 all_enter until-fight", " |  | SpDgCnt")]
    [TestCase("night all_battlego all_partysetting all_enter until-fight", " |  | BsChCnt")]
    [TestCase("rebirth", " | ReinStage ReinCnt ReinPoint OpLevel | ReinCnt")]
    [TestCase("name msg_change all_ok", " |  | NameChange")]
    [TestCase("link", " |  | AccountLink")]
    [TestCase("tomorrow", " |  | AttendCnt")]
    public void Each_action_counts_for_its_goals(string steps, string reached)
    {
        PrepareGoals();
        Do(steps);
        Assert.That(Reached, Is.EqualTo(reached));
    }

    /// <summary>
    /// A step that is a key in Actions runs that action, and anything else is clicked as a button.
    /// In "hero prom_title grow" the first and last are actions and the middle one is a button, so
    /// a new action must not have the name of a button key that test cases use.
    /// </summary>
    void Do(string steps)
    {
        foreach (var step in steps.Split(' '))
            if (Actions.TryGetValue(step, out var act))
                act();
            else
                Click(step);
    }

    [Test]
    public void Stages_count_as_goals_and_stars_as_missions()
    {
        PrepareGoals();
        Train(); // so that the party wins stages
        Assert.That(Screen.goBtnGoal.Mark.Active, Is.False);
        Until(() => Screen.goBtnGoal.Mark.Active);
        Do("hero prom_title grow all_ok");
        Assert.That(DataMgr.missionDataList.Count(mission => mission.IHave == IHAVE_GET), Is.EqualTo(2), "the new star completes a second mission at once");
        Screen.GoToMission(); // replaces the game's missions by those of the server
        // Gives the request for the missions time to start. Without these frames the wait below
        // could find no open request and end before the server's list has arrived.
        World.RunFrames(2);
        Until(() => !WebRequest.IsAnyOpen);
        Assert.That(DataMgr.missionDataList.Take(3).Select(mission => mission.IHave), Is.EqualTo([IHAVE_GET, IHAVE_GET, IHAVE_LOCK]), "the first mission was done before, as the heroes have two stars");
    }

    /// <summary>Brings the party to level 49, one short of its trophy.</summary>
    static void Train()
    {
        // Negative indexes are places in the party without a hero, and would be outside the array.
        foreach (var index in DataMgr.iCharBattleList.Where(index => index >= 0))
            Newcomer.Train(DataMgr.charDataList[index], 49);
    }

    /// <param name="steps">Names of <see cref="Actions"/> and keys of buttons.</param>
    /// <param name="condition">The condition of the trophy that they earn.</param>
    /// <param name="value">The value that this condition needs.</param>
    [TestCase("summons char_1summon all_usedia", COND_CharGet, 10)]
    [TestCase("party all_lvup", COND_CharLevel, 50)]
    [TestCase("hero char_rein grow", COND_CharRein, 100)]
    [TestCase("hero prom_title grow all_ok", COND_CharStar, 3)]
    [TestCase("partner", COND_CharKano, 1)]
    [TestCase("partner dismissal", COND_CharSayo, 1)]
    [TestCase("hero home all_apply", COND_HomeChange, 1)]
    [TestCase("dungeon", COND_DungeonClear, 10)]
    [TestCase("hero char_abil grow", COND_AbilAtk, 10)]
    [TestCase("hero char_abil special all_usedia", COND_AbilSpecial, 5)]
    public void Each_action_of_a_hero_earns_its_trophy(string steps, int condition, int value)
    {
        // Stars and level aren't set here: PrepareGoals gives owned heroes 2 stars, one short of
        // the trophy for 3, and Train brings the party to level 49, one short of 50.
        PrepareGoals(hero =>
        {
            // Each value is one short of its next trophy.
            hero.GetCnt = hero.DgWin = hero.AbilLevel1 = 9;
            hero.ReinStep = hero.BestRein = 99;
            hero.AbilLevel5 = 4;
        });
        Train();
        // Condition and value together identify a trophy, as one condition can have several
        // levels. Single throws if a test case names a pair that doesn't exist.
        var trophy = DataMgr.charAchDatas!.Single(row => (row.CondType, row.CondValue) == (condition, value));
        Assert.That(IndexOfWinner(), Is.Negative, "nobody has earned it before");
        Do(steps);
        // The steps end on different screens, so the menu of heroes is opened again before the
        // winner's page.
        Screen.GoToChar();
        CharMgr.curMgr!.BtnCharInfoPressedAt(IndexOfWinner());
        Click("char_ach");
        Click("all_getall");
        OnServer(player => Assert.That(player.Trophies.Select(claimed => claimed.Trophy), Has.Member(trophy.ID)));

        // Gives the first owned hero whose value is high enough, or -1 if there is none. The
        // winner has to be searched for, since a summons may raise the count of a hero outside the
        // party.
        int IndexOfWinner()
            => Array.FindIndex(DataMgr.charDataList, hero => hero.Level > 0 && CharAchMgr.GetCurCond(DataMgr.CharIDToIndex(hero.ID), condition, value) >= value);
    }
}
