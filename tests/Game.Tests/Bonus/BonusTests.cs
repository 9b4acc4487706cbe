namespace Game.Tests;

/// <summary>Sums of the bonuses of two characters, who have the roles 0 and 1 (PType).</summary>
public class BonusTests
{
    /// <summary>Records which stats it is told to refresh.</summary>
    sealed class Screen : IStatScreen
    {
        public readonly List<(CharStat Stat, int Character)> Told = [];

        public void ReInitChars(CharStat stat) => Told.Add((stat, -1));
        public void ReInitChar(CharStat stat, int icharindex) => Told.Add((stat, icharindex));
    }

    const int First = 0, Second = 1, Nobody = 2;

    Screen screen = new();

    [SetUp]
    public void Start()
    {
        DataMgr.constData = new();
        DataMgr.charDataList = [new() { PType = 0, BaseAtk = 100, Level = 3, ReinStep = 2, BaseStar = 1, CurStar = 3 }, new() { PType = 1 }];
        IStatScreen.Current = screen = new();
        AAtkMgr.Clear();
        ADefMgr.Clear();
        AHpMgr.Clear();
        PrimeMgr.Clear();
        AAtkMgr.Instance.Init();
        ADefMgr.Instance.Init();
        AHpMgr.Instance.Init();
        PrimeMgr.Instance.Init();
    }

    [TearDown]
    public void End()
    {
        (DataMgr.constData, DataMgr.charDataList, IStatScreen.Current) = (new(), null, null);
        AAtkMgr.Clear();
    }

    static T Fresh<T>(Action<T> fill) where T : CharBonusMgr<T>, new()
    {
        Singleton<T>.Clear();
        Singleton<T>.Instance.Init();
        fill(Singleton<T>.Instance);
        return Singleton<T>.Instance;
    }

    /// <summary>The sources of bonuses that the hero's page adds up for each mode, and lists there.</summary>
    [TestCase(CharMgr.StatBase, "")]
    [TestCase(CharMgr.StatStage, "booty abil equip")]
    [TestCase(CharMgr.StatPvp, "abil")]
    [TestCase(CharMgr.StatBsCh, "booty abil equip")]
    public void Each_mode_counts_its_own_sources(int stat, string sources)
    {
        DataMgr.constData.ar_CharMaxLevel = [1, 9, 9, 9, 9, 9, 9];
        List<string> counted = [];
        foreach (var (name, add) in new (string, Action)[]
        {
            ("booty", () => AAtkMgr.Instance.InsertBootyAdd(1)), ("abil", () => AAtkMgr.Instance.InsertAbilCharAdd(First, 1)), ("equip", () => AAtkMgr.Instance.InsertEquipCharAdd(First, 1)),
        })
        {
            HeroValues values = new(First, StatView.All[stat]);
            var before = values.Atk();
            add();
            if (values.Atk() != before)
                counted.Add(name);
        }
        var listed = new HeroValues(First, StatView.All[stat]).Sources.Select(source => source.Key["stat_".Length..^"buff".Length]);
        Assert.That((string.Join(' ', counted), string.Join(' ', listed)), Is.EqualTo((sources, sources)));
    }

    /// <summary>Dungeons and the Long Night (boss challenge) fight with copies of the heroes, whose value the page must show.</summary>
    [Test]
    public void The_heros_page_shows_the_fighters_damage_reduction()
    {
        var hero = DataMgr.charDataList[First];
        hero.DamDec = 0.1f;
        foreach (var (stat, fighter) in new[] { (CharMgr.StatStage, hero), (CharMgr.StatDg, Fighters.AtLevelOne(hero)), (CharMgr.StatBsCh, Fighters.AtHighestLevel(hero)) })
            Assert.That(new HeroValues(First, StatView.All[stat]).Facts[^1].Value, Is.EqualTo($"{fighter.DamDec:0.0%}"));
    }

    [Test]
    public void Attack_multiplies_its_sources()
    {
        var attack = AAtkMgr.Instance;
        Assert.That(attack.GetTotalPercent(First, false, false), Is.EqualTo(1.00001f));
        attack.AlterOpAdd(80);
        attack.InsertEquipAdd(0.1f);
        attack.InsertEquipCharAdd(First, 0.2f);
        attack.InsertAbilAdd(0.3f);
        attack.InsertAbilCharAdd(First, 0.4f);
        attack.InsertAbilAddP(0.5f, 0);
        attack.InsertAbilAddP(9, 1);
        attack.InsertBootyAdd(1);
        attack.InsertDgAdd(0.5f);
        attack.InsertBsChAbilAdd(0.7f);
        attack.InsertBsChBootyAdd(2);
        float gear = 1.3f, abilities = 2.2f, relics = 2, operators = 6;
        Assert.Multiple(() =>
        {
            Assert.That(attack.GetTotalPercent(First, false, false), Is.EqualTo(operators * gear * abilities * relics).Within(1e-4));
            Assert.That(attack.GetTotalPercent(First, true, false), Is.EqualTo(operators * gear * abilities * relics + 0.5).Within(1e-4));
            Assert.That(attack.GetTotalPercent(First, false, true), Is.EqualTo(operators * gear * (abilities + 0.7) * (relics + 2)).Within(1e-4));
            Assert.That(attack.GetTotalPercent(Nobody, false, false), Is.EqualTo(operators * 1.1 * 1.3 * relics).Within(1e-4));
        });
    }

    [Test]
    public void Campaign_and_boss_challenge_have_separate_attack_boosts()
    {
        var attack = AAtkMgr.Instance;
        attack.SetBoost(true);
        attack.SetBoostPow(1);
        attack.SetBsChPow(1.3f);
        attack.SetAddBsCh(true);
        Assert.That((attack.GetTotalPercent(First, false, false), attack.GetTotalPercent(First, false, true)), Is.EqualTo((2.00001f, 1.30001f)));
    }

    [Test]
    public void Changes_of_unknown_entries_are_ignored()
    {
        var attack = AAtkMgr.Instance;
        int all = attack.InsertAbilAdd(0.1f), one = attack.InsertEquipCharAdd(Second, 0.1f);
        attack.AlterAbilAdd(all, 0.2f);
        attack.AlterEquipCharAdd(Second, one, 0.3f);
        attack.AlterAbilAdd(all + 1, 5);
        attack.AlterAbilAdd(-1, 5);
        attack.AlterEquipCharAdd(Second, one + 1, 5);
        Assert.Multiple(() =>
        {
            Assert.That((attack.InsertAbilCharAdd(Nobody, 5), attack.InsertAbilCharAdd(-1, 5), attack.InsertAbilAddP(5, 3)), Is.EqualTo((-1, -1, -1)));
            Assert.That(attack.GetTotalPercent(Second, false, false), Is.EqualTo(1.2 * 1.3).Within(1e-4));
            Assert.That(screen.Told, Is.EqualTo(new[] { (CharStat.Atk, -1), (CharStat.Atk, Second), (CharStat.Atk, -1), (CharStat.Atk, Second) }));
        });
    }

    [Test]
    public void Prime_raises_all_three_stats_and_is_listed_separately()
    {
        AAtkMgr.Instance.InsertAbilAdd(0.5f); // so that the handles differ between the stats
        var prime = PrimeMgr.Instance;
        int all = prime.InsertAbilAdd(0.1f);
        prime.InsertAbilCharAdd(Second, 0.15f);
        prime.InsertAbilAddP(0.3f, 1);
        prime.InsertDgAbilAdd(0.05f);
        prime.InsertDgBootyAdd(0.03f);
        prime.AlterAbilAdd(all, 0.2f);
        prime.AlterAbilAdd(all + 1, 5);
        Assert.Multiple(() =>
        {
            Assert.That(ADefMgr.Instance.GetTotalPercent(Second, true, false), Is.EqualTo(1.65 + 0.08).Within(1e-4));
            Assert.That(AAtkMgr.Instance.GetTotalPercent(Second, false, false), Is.EqualTo(2.15).Within(1e-4));
            Assert.That(AHpMgr.Instance.GetTotalPercent(First, false, false), Is.EqualTo(1.2).Within(1e-4));
            Assert.That(prime.GetTotalPercentAbil(Second, bpvp: false), Is.EqualTo(0.65).Within(1e-6));
            Assert.That(AAtkMgr.Instance.GetTotalPercentAbil(), Is.EqualTo(0.5).Within(1e-6), "the share without prime");
            Assert.That(prime.InsertAbilAddP(5, 3), Is.EqualTo(-1));
        });
    }

    [TestCase(1.37f, TestName = "a rounding error below zero")]
    [TestCase(1.43f, TestName = "a rounding error above zero")]
    public void Prime_isnt_listed_as_attack_bonus(float share)
    {
        PrimeMgr.Instance.InsertAbilAdd(share);
        PrimeMgr.Instance.InsertBootyAdd(share);
        var attack = BonusLine.All.Single(line => line.Effect == Global.EFC_IndexIncAtkAll);
        Assert.That((attack.Text(attack.Abilities), attack.Relics!()), Is.EqualTo(("+0.0%", 0f)));
    }

    [Test]
    public void The_arena_weighs_base_and_abilities()
    {
        DataMgr.constData.arW_GradeConstPvp = [[1], [1, 1, 1, 1.5f]];
        AAtkMgr.Instance.InsertAbilCharAdd(First, 0.5f);
        AAtkMgr.Instance.InsertEquipAdd(7);
        Assert.Multiple(() =>
        {
            Assert.That(AAtkMgr.Instance.GetCalcResult(First, false, true, bstar: true, brein: true, blevel: false), Is.EqualTo(270)); // (1 + 0.1 x 2) x 100 x 1.5 x 1.5
            Assert.That(AAtkMgr.Instance.GetCalcResult(Nobody, false, true, true, true, false), Is.Zero);
        });
    }

    [Test]
    public void Sums_count_own_abilities_and_relics()
    {
        DataMgr.constData.F_MovConstPvp = 0.5f;
        int own = 0;
        var move = Fresh<AMovMgr>(move =>
        {
            move.InsertAbilAdd(0.1f);
            move.InsertBootyAdd(0.05f);
            screen.Told.Clear();
            own = move.InsertAbilCharAdd(First, 0.5f);
            move.AlterAbilCharAdd(First, own, 0.2f);
        });
        Assert.Multiple(() =>
        {
            Assert.That(move.GetTotalPercent(First, false), Is.EqualTo(0.35).Within(1e-6));
            Assert.That(move.GetTotalPercent(Nobody, false), Is.EqualTo(0.15).Within(1e-6));
            Assert.That(move.GetTotalPercent(First, true), Is.EqualTo(0.15).Within(1e-6));
            Assert.That(screen.Told, Is.Empty, "for this stat the caller updates the unit itself");
        });
    }

    [TestCase(1f, 3f, 5f, false, 500, TestName = "the account is capped, then the sum")]
    [TestCase(6f, 0f, 0f, false, 500, TestName = "own share alone")]
    [TestCase(1f, 3f, 5f, true, 200, TestName = "arena without relics")]
    [TestCase(0.125f, 0f, 0f, false, 12, TestName = "halves are rounded to the even number")]
    public void Chances_are_capped(float own, float abilities, float relics, bool arena, int thousandths)
    {
        DataMgr.constData.F_CrtRateConstPvp = 0.5f;
        var rate = Fresh<CRateMgr>(rate =>
        {
            rate.InsertAbilCharAdd(First, own);
            rate.InsertAbilAdd(abilities);
            rate.InsertBootyAdd(relics);
        });
        Assert.That(rate.GetTotalPercent(First, arena), Is.EqualTo(thousandths));
    }

    [Test]
    public void Critical_power_is_capped_at_three()
    {
        var power = Fresh<CPowMgr>(power => power.InsertAbilCharAdd(Second, 0.5f));
        Assert.That(power.GetTotalPercent(), Is.Zero);
        power.InsertAbilAddP(1, 1);
        power.InsertAbilAdd(1);
        Assert.That(power.GetTotalPercent(Second, false), Is.EqualTo(2.50001f).Within(1e-6));
        power.InsertBootyAdd(1);
        Assert.That((power.GetTotalPercent(Second, false), power.GetTotalPercent(Second, true)), Is.EqualTo((3f, 2.5f)));
    }

    [Test]
    public void Cooldowns_are_cut_by_thirty_percent_at_most()
    {
        var cut = Fresh<SRTimeMgr>(cut => cut.InsertAbilCharAdd(First, 0.05f));
        cut.InsertAbilAdd(0.1f);
        Assert.That(cut.GetDecPercent(First, false), Is.EqualTo(0.85).Within(1e-6));
        cut.InsertBootyAdd(0.5f);
        Assert.That((cut.GetDecPercent(First, false), cut.GetDecPercent(First, true)), Is.EqualTo((0.7f, 0.85f)).Within(1e-6));
    }

    [TestCase(0.25f, 0.25f, 1 / 1.5f)]
    [TestCase(0f, -1f, 10f, TestName = "a debuff never makes damage negative")]
    [TestCase(0f, -3f, 10f)]
    public void GetDecPercent_returns_the_factor_of_reduced_damage(float own, float added, float factor)
    {
        DDecMgr.Clear();
        DDecMgr.Instance.Init();
        DDecMgr.Instance.InsertAbilCharAdd(First, own);
        Assert.That(DDecMgr.Instance.GetDecPercent(First, added, false), Is.EqualTo(factor).Within(1e-5));
    }
}
