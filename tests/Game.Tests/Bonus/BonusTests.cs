/*
 * Checks how the per-character managers combine bonuses from gear, abilities, relics and boosts
 * into the value used in stages, dungeons, the boss challenge and the arena. Start builds two
 * characters, a recording stat screen and new managers for attack, defence, health and prime;
 * tests of other stats renew their own manager. Bonuses go in through Insert methods, whose
 * handles the Alter methods take, and the totals are read per character and mode. The managers,
 * the character list and the current screen are static, so the order in Start matters and End
 * clears what Start has set up.
 */
namespace Game.Tests;

/// <summary>Sums of the bonuses of two characters: a tanker and an attacker.</summary>
public class BonusTests
{
    /// <summary>Records which stats it is told to refresh.</summary>
    sealed class StatScreen : IStatScreen
    {
        public readonly List<(CharStat Stat, int Character)> Refreshed = [];

        /// <summary>
        /// A refresh of the whole party is noted with the index -1, so that the tests can tell it
        /// from one for a single character.
        /// </summary>
        public void RefreshStatOfAll(CharStat stat) => Refreshed.Add((stat, AllCharacters));
        public void RefreshStat(CharStat stat, int icharindex) => Refreshed.Add((stat, icharindex));
    }

    /// <summary>Indexes of characters.</summary>
    const int Tanker = 0, Attacker = 1, Unknown = 2, AllCharacters = -1;

    StatScreen screen = new();

    [SetUp]
    public void Start()
    {
        DataMgr.constData = new();
        // The position in this list is the character's index, so Unknown = 2 lies just past its
        // end. The tanker's numbers matter for the arena test; the attacker needs no more than a
        // role.
        DataMgr.charDataList =
        [
            new() { PType = Global.PTYPE_FRONT, BaseAtk = 100, Level = 3, ReinStep = 2, BaseStar = 1, CurStar = 3 },
            new() { PType = Global.PTYPE_MID },
        ];
        IStatScreen.Current = screen = new();
        Renew<AAtkMgr>();
        Renew<ADefMgr>();
        Renew<AHpMgr>();
        PrimeMgr.Clear();
        PrimeMgr.Instance.Init(); // after the three stats, to which it adds its bonuses
    }

    /// <summary>
    /// Leaves no character list, screen or bonuses behind for other fixtures, which share these
    /// static members.
    /// </summary>
    [TearDown]
    public void End()
    {
        DataMgr.constData = new();
        DataMgr.charDataList = null;
        IStatScreen.Current = null;
        AAtkMgr.Clear();
        ADefMgr.Clear();
        AHpMgr.Clear();
        PrimeMgr.Clear();
    }

    /// <summary>Replaces a manager by a new one, which has a row for each character.</summary>
    static T Renew<T>() where T : CharBonusMgr<T>, new()
    {
        // After Clear, Instance yields a new manager without bonuses. The character list has to be
        // filled before Init, which makes the rows.
        Singleton<T>.Clear();
        Singleton<T>.Instance.Init();
        return Singleton<T>.Instance;
    }

    /// <summary>
    /// With both flags off, the factor is that of an ordinary stage.
    /// </summary>
    static float FactorInStage<T>(StatBonusMgr<T> stat, int character) where T : StatBonusMgr<T>, new()
        => stat.GetTotalPercent(character, bdg: false, bbsch: false);

    static float FactorInDungeon<T>(StatBonusMgr<T> stat, int character) where T : StatBonusMgr<T>, new()
        => stat.GetTotalPercent(character, bdg: true, bbsch: false);

    static float FactorInBossChallenge<T>(StatBonusMgr<T> stat, int character) where T : StatBonusMgr<T>, new()
        => stat.GetTotalPercent(character, bdg: false, bbsch: true);

    /// <summary>The hero's page adds up these sources of bonuses in each mode, and lists them.</summary>
    [TestCase(CharMgr.StatBase, "")]
    [TestCase(CharMgr.StatStage, "booty abil equip")]
    [TestCase(CharMgr.StatPvp, "abil")]
    [TestCase(CharMgr.StatBsCh, "booty abil equip")]
    public void Each_mode_counts_its_own_sources(int mode, string sources)
    {
        // Created once, before any bonus is inserted: Atk has to read the managers anew at each
        // call, or no source would seem to count.
        HeroValues values = new(Tanker, StatView.All[mode]);
        List<string> counted = [];
        AddBonus("booty", () => AAtkMgr.Instance.InsertBootyAdd(1));
        AddBonus("abil", () => AAtkMgr.Instance.InsertAbilCharAdd(Tanker, 1));
        AddBonus("equip", () => AAtkMgr.Instance.InsertEquipCharAdd(Tanker, 1));
        Assert.That(string.Join(' ', counted), Is.EqualTo(sources));
        // Cuts the key down to the name of its source: "stat_abilbuff" becomes "abil". The list
        // must name the same sources, in the same order, as those that really changed the attack.
        var listed = values.Sources.Select(source => source.Key["stat_".Length..^"buff".Length]);
        Assert.That(string.Join(' ', listed), Is.EqualTo(sources));

        // Finds out by trial whether a source counts: it does if the attack differs after the
        // insert. Earlier bonuses stay in place, so each insert is compared with the value just
        // before it.
        void AddBonus(string source, Action insert)
        {
            var attackBefore = values.Atk();
            insert();
            if (values.Atk() != attackBefore)
                counted.Add(source);
        }
    }

    /// <summary>Dungeons and the Long Night (boss challenge) fight with copies of the heroes, whose value the page must show.</summary>
    [Test]
    public void The_heros_page_shows_the_fighters_damage_reduction()
    {
        var hero = DataMgr.charDataList[Tanker];
        hero.DamDec = 0.1f;
        Assert.That(Shown(CharMgr.StatStage), Is.EqualTo($"{hero.DamDec:0.0%}"));
        // The expected values come from the same copies that fight, so the page can't drift away
        // from the battle if the rules for copying change.
        Assert.That(Shown(CharMgr.StatDg), Is.EqualTo($"{Fighters.AtLevelOne(hero).DamDec:0.0%}"));
        Assert.That(Shown(CharMgr.StatBsCh), Is.EqualTo($"{Fighters.AtHighestLevel(hero).DamDec:0.0%}"));

        // Single also fails the test if the page lists the fact twice or not at all.
        static string Shown(int mode) => new HeroValues(Tanker, StatView.All[mode]).Facts.Single(fact => fact.Key == "all_damdec").Value;
    }

    [Test]
    public void Attack_multiplies_its_sources()
    {
        var attack = AAtkMgr.Instance;
        // Without any bonus the factor is 1 plus a small margin; later comparisons allow a
        // tolerance that covers it.
        Assert.That(FactorInStage(attack, Tanker), Is.EqualTo(1 + Bonuses.RoundingMargin));
        attack.AlterOpAdd(80); // counts as level 50, with 10 % for each
        attack.InsertEquipAdd(0.1f);
        attack.InsertEquipCharAdd(Tanker, 0.2f);
        attack.InsertAbilAdd(0.3f);
        attack.InsertAbilCharAdd(Tanker, 0.4f);
        attack.InsertAbilAddP(0.5f, Global.PTYPE_FRONT);
        // Meant for the other role, so it must not reach the tanker; if it did, the abilities
        // would be 11.2 instead of 2.2.
        attack.InsertAbilAddP(9, Global.PTYPE_MID);
        attack.InsertBootyAdd(1);
        attack.InsertDgAdd(0.5f);
        attack.InsertBsChAbilAdd(0.7f);
        attack.InsertBsChBootyAdd(2);
        // Bonuses of one group are added up, and the groups are multiplied: 6 * 1.3 * 2.2 * 2 =
        // 34.32 for the tanker in a stage.
        const double Operator = 1 + 5, Gear = 1 + 0.1 + 0.2, Abilities = 1 + 0.3 + 0.4 + 0.5, Relics = 1 + 1;
        const double GearForAll = 1 + 0.1, AbilitiesForAll = 1 + 0.3;
        Assert.Multiple(() =>
        {
            Assert.That(FactorInStage(attack, Tanker), Is.EqualTo(Operator * Gear * Abilities * Relics).Within(1e-4));
            // The dungeon's bonus is added to the finished product, 34.32 + 0.5, and isn't
            // multiplied by the other groups.
            Assert.That(FactorInDungeon(attack, Tanker), Is.EqualTo(Operator * Gear * Abilities * Relics + 0.5).Within(1e-4));
            // Here the extra bonuses join their groups before the multiplication: 6 * 1.3 * 2.9 *
            // 4 = 90.48.
            Assert.That(FactorInBossChallenge(attack, Tanker), Is.EqualTo(Operator * Gear * (Abilities + 0.7) * (Relics + 2)).Within(1e-4));
            // An index without a row isn't an error: it gets the bonuses that are meant for all, 6
            // * 1.1 * 1.3 * 2 = 17.16.
            Assert.That(FactorInStage(attack, Unknown), Is.EqualTo(Operator * GearForAll * AbilitiesForAll * Relics).Within(1e-4));
        });
    }

    [Test]
    public void Campaign_and_boss_challenge_have_separate_attack_boosts()
    {
        var attack = AAtkMgr.Instance;
        attack.SetBoost(true);
        attack.SetBoostPow(1); // ignored, as it raises nothing: the factor stays 2
        attack.SetBsChPow(1.3f);
        attack.SetAddBsCh(true);
        Assert.That(FactorInStage(attack, Tanker), Is.EqualTo(2 + Bonuses.RoundingMargin));
        // The campaign's doubling is still on but doesn't count here, just as the 1.3 doesn't
        // count in the stage.
        Assert.That(FactorInBossChallenge(attack, Tanker), Is.EqualTo(1.3f + Bonuses.RoundingMargin));
    }

    [Test]
    public void Changes_of_unknown_entries_are_ignored()
    {
        var attack = AAtkMgr.Instance;
        int forAll = attack.InsertAbilAdd(0.1f), forOne = attack.InsertEquipCharAdd(Attacker, 0.1f);
        // An Alter call replaces the value of the entry instead of adding to it: the factor
        // becomes 1.2 * 1.3 = 1.56 for the attacker.
        attack.AlterAbilAdd(forAll, 0.2f);
        attack.AlterEquipCharAdd(Attacker, forOne, 0.3f);
        // Handles that were not given out, one past the last or negative, must neither throw nor
        // change a value.
        attack.AlterAbilAdd(forAll + 1, 5);
        attack.AlterAbilAdd(-1, 5);
        attack.AlterEquipCharAdd(Attacker, forOne + 1, 5);
        Assert.Multiple(() =>
        {
            // A refused insert returns -1, which the Alter methods in turn ignore, so a caller may
            // keep it like any handle.
            Assert.That(attack.InsertAbilCharAdd(Unknown, 5), Is.EqualTo(-1));
            Assert.That(attack.InsertAbilCharAdd(-1, 5), Is.EqualTo(-1));
            Assert.That(attack.InsertAbilAddP(5, ptype: 3), Is.EqualTo(-1), "there is no such role");
            Assert.That(FactorInStage(attack, Attacker), Is.EqualTo(1.2 * 1.3).Within(1e-4));
            // Just the two inserts and two changes that took effect are recorded; a refused call
            // must not refresh the screen.
            Assert.That(screen.Refreshed, Is.EqualTo(new[]
            {
                (CharStat.Atk, AllCharacters), (CharStat.Atk, Attacker), // for the inserts
                (CharStat.Atk, AllCharacters), (CharStat.Atk, Attacker), // for the changes
            }));
        });
    }

    [Test]
    public void Prime_raises_all_three_stats_and_is_listed_separately()
    {
        // Attack now has one entry more than defence and health, so the same prime bonus sits
        // under another handle there. The change by forAll further down succeeds in all three
        // stats only if prime keeps a handle for each.
        AAtkMgr.Instance.InsertAbilAdd(0.5f); // so that the handles differ between the stats
        var prime = PrimeMgr.Instance;
        int forAll = prime.InsertAbilAdd(0.1f);
        prime.InsertAbilCharAdd(Attacker, 0.15f);
        prime.InsertAbilAddP(0.3f, Global.PTYPE_MID);
        prime.InsertDgAbilAdd(0.05f);
        prime.InsertDgBootyAdd(0.03f);
        prime.AlterAbilAdd(forAll, 0.2f);
        prime.AlterAbilAdd(forAll + 1, 5); // unknown
        // The value after the change counts, so this is 0.2 + 0.15 + 0.3 = 0.65.
        const double OfAttacker = 0.2 + 0.15 + 0.3;
        Assert.Multiple(() =>
        {
            Assert.That(FactorInDungeon(ADefMgr.Instance, Attacker), Is.EqualTo(1 + OfAttacker + 0.05 + 0.03).Within(1e-4));
            Assert.That(FactorInStage(AAtkMgr.Instance, Attacker), Is.EqualTo(1 + OfAttacker + 0.5).Within(1e-4));
            // The tanker gets just the share for all, as the others are for the attacker or the
            // attacker's role.
            Assert.That(FactorInStage(AHpMgr.Instance, Tanker), Is.EqualTo(1 + 0.2).Within(1e-4));
            Assert.That(prime.GetTotalPercentAbil(Attacker, bpvp: false), Is.EqualTo(OfAttacker).Within(1e-6));
            // Prime is stored among the attack bonuses and counts in the factor above, but has to
            // be taken out of this listed share.
            Assert.That(AAtkMgr.Instance.GetTotalPercentAbil(), Is.EqualTo(0.5).Within(1e-6), "the share without prime");
            Assert.That(prime.InsertAbilAddP(5, ptype: 3), Is.EqualTo(-1), "there is no such role");
        });
    }

    [TestCase(1.37f, TestName = "a rounding error below zero")]
    [TestCase(1.43f, TestName = "a rounding error above zero")]
    public void Prime_isnt_listed_as_attack_bonus(float share)
    {
        // Prime adds its share to attack, and the list subtracts it again. With floats the
        // difference may miss zero slightly, and a tiny negative rest could show up as "-0.0%".
        PrimeMgr.Instance.InsertAbilAdd(share);
        PrimeMgr.Instance.InsertBootyAdd(share);
        var attack = BonusLine.All.Single(line => line.Effect == Global.EFC_IndexIncAtkAll);
        Assert.That(attack.Text(attack.Abilities), Is.EqualTo("+0.0%"));
        // Compared without tolerance, as a rest of any size would make the line look like a real
        // bonus.
        Assert.That(attack.Relics!(), Is.Zero);
    }

    [Test]
    public void The_arena_weighs_base_and_abilities()
    {
        // The tanker has one base star and three stars, so row 1, column 3 applies: 1.5.
        DataMgr.constData.arW_GradeConstPvp = [[1], [1, 1, 1, 1.5f]]; // by base stars and stars
        AAtkMgr.Instance.InsertAbilCharAdd(Tanker, 0.5f);
        AAtkMgr.Instance.InsertEquipAdd(7); // doesn't count there
        // The result is 100 * 1.2 * 1.5 * 1.5 = 270. The level is switched off in the call, so the
        // tanker's level 3 has no influence.
        const double Rebirths = 1 + 0.1 * 2, Stars = 1.5, Abilities = 1 + 0.5;
        Assert.Multiple(() =>
        {
            Assert.That(AttackInArena(Tanker), Is.EqualTo((long)(100 * Rebirths * Stars * Abilities)));
            Assert.That(AttackInArena(Unknown), Is.Zero);
        });

        static long AttackInArena(int character)
            => AAtkMgr.Instance.GetCalcResult(character, bdungeon: false, bpvp: true, bstar: true, brein: true, blevel: false);
    }

    [Test]
    public void Bonuses_on_move_speed_are_added_up()
    {
        DataMgr.constData.F_MovConstPvp = 0.5f;
        var speed = Renew<AMovMgr>();
        speed.InsertAbilAdd(0.1f);
        speed.InsertBootyAdd(0.05f);
        // Forgets the refreshes caused so far, so that the check below covers just the insert and
        // the change for one character.
        screen.Refreshed.Clear();
        var ability = speed.InsertAbilCharAdd(Tanker, 0.5f);
        speed.AlterAbilCharAdd(Tanker, ability, 0.2f);
        Assert.Multiple(() =>
        {
            Assert.That(speed.GetTotalPercent(Tanker, bpvp: false), Is.EqualTo(0.1 + 0.05 + 0.2).Within(1e-6));
            Assert.That(speed.GetTotalPercent(Unknown, bpvp: false), Is.EqualTo(0.1 + 0.05).Within(1e-6));
            // The arena leaves out the relics' 0.05 and halves the rest by its constant: 0.3 * 0.5
            // = 0.15.
            Assert.That(speed.GetTotalPercent(Tanker, bpvp: true), Is.EqualTo((0.1 + 0.2) * 0.5).Within(1e-6));
            Assert.That(screen.Refreshed, Is.Empty, "for this stat the caller updates the unit itself");
        });
    }

    /// <summary>Bonuses on a chance are stored tenfold: 5 stands for 50 %.</summary>
    [TestCase(1f, 3f, 5f, false, 500, TestName = "all bonuses together add at most half")]
    [TestCase(6f, 0f, 0f, false, 500, TestName = "own share alone")]
    [TestCase(1f, 3f, 5f, true, 200, TestName = "arena without relics")]
    [TestCase(0.125f, 0f, 0f, false, 12, TestName = "halves are rounded to the even number")]
    public void Chances_are_capped(float own, float abilities, float relics, bool isArena, int thousandths)
    {
        // Matters for the arena case alone: (100 + 300) * 0.5 = 200 thousandths. Outside the arena
        // the same bonuses and the relics would make 900, which is cut to 500.
        DataMgr.constData.F_CrtRateConstPvp = 0.5f;
        var chance = Renew<CRateMgr>();
        chance.InsertAbilCharAdd(Tanker, own);
        chance.InsertAbilAdd(abilities);
        chance.InsertBootyAdd(relics);
        Assert.That(chance.GetTotalPercent(Tanker, isArena), Is.EqualTo(thousandths));
    }

    [Test]
    public void Critical_power_is_capped_at_three()
    {
        var power = Renew<CPowMgr>();
        power.InsertAbilCharAdd(Attacker, 0.5f);
        // Without a character, only bonuses for all are summed, and the one inserted so far
        // belongs to the attacker.
        Assert.That(power.GetTotalPercent(), Is.Zero);
        power.InsertAbilAddP(1, Global.PTYPE_MID);
        power.InsertAbilAdd(1);
        Assert.That(power.GetTotalPercent(Attacker, bpvp: false), Is.EqualTo(0.5f + 1 + 1 + Bonuses.RoundingMargin).Within(1e-6));
        power.InsertBootyAdd(1);
        // 2.5 + 1 = 3.5 is cut to exactly 3, with no rounding margin on top.
        Assert.That(power.GetTotalPercent(Attacker, bpvp: false), Is.EqualTo(3));
        Assert.That(power.GetTotalPercent(Attacker, bpvp: true), Is.EqualTo(2.5f), "relics don't count in the arena");
    }

    [Test]
    public void Cooldowns_are_cut_by_thirty_percent_at_most()
    {
        var cut = Renew<SRTimeMgr>();
        cut.InsertAbilCharAdd(Tanker, 0.05f);
        cut.InsertAbilAdd(0.1f);
        Assert.That(cut.GetDecPercent(Tanker, bpvp: false), Is.EqualTo(0.85).Within(1e-6));
        cut.InsertBootyAdd(0.5f);
        // The cuts add up to 0.05 + 0.1 + 0.5 = 0.65, but the remaining factor doesn't fall below
        // 0.7.
        Assert.That(cut.GetDecPercent(Tanker, bpvp: false), Is.EqualTo(0.7).Within(1e-6));
        Assert.That(cut.GetDecPercent(Tanker, bpvp: true), Is.EqualTo(0.85).Within(1e-6), "relics don't count in the arena");
    }

    /// <param name="added">Bonus from elsewhere, below 0 for a debuff.</param>
    /// <param name="factor">The expected factor; 10 is its upper limit.</param>
    [TestCase(0.25f, 0.25f, 1 / 1.5f)]
    [TestCase(0f, -1f, 10f, TestName = "a debuff never makes damage negative")]
    [TestCase(0f, -3f, 10f)]
    public void GetDecPercent_returns_the_factor_of_reduced_damage(float own, float added, float factor)
    {
        DDecMgr.Clear();
        DDecMgr.Instance.Init();
        DDecMgr.Instance.InsertAbilCharAdd(Tanker, own);
        // The factor is 1 / (1 + own + added), so 1 / 1.5 in the first case. At -1 the divisor
        // would be 0 and at -3 it would be -2; both have to end at the upper limit of 10.
        Assert.That(DDecMgr.Instance.GetDecPercent(Tanker, added, bpvp: false), Is.EqualTo(factor).Within(1e-5));
    }
}
