using System.Numerics;
using Engine;
using Game;

namespace Players;

/// <summary>A battle in which units do nothing by themselves, to show or test single skills.</summary>
sealed class Practice
{
    /// <summary>Slots of the boss and of the mid-rank monster.</summary>
    public const int Boss = 4, Middle = 5;

    /// <summary>Positions of both sides in units of figures, y down. Enemies stand as close as in a battle.</summary>
    static readonly Vector2[]
        FriendPlaces = [new(-100, 4), new(-150, -22), new(-172, 32), new(-210, 0), new(-240, 36), new(-232, -26), new(-280, 8), new(-300, -20)],
        FoePlaces = [new(-20, 4), new(34, -26), new(46, 34), new(100, 2), new(186, -22), new(158, 38), new(238, 12), new(232, 44)];

    static readonly Game.BigInteger Health = 1_000_000_000;

    const int HeroInterval = 9;

    public BattleMgr Battle { get; } = new();

    /// <param name="firstHero">Index of the first hero in the table. The others follow at intervals of <see cref="HeroInterval"/>.</param>
    /// <param name="heroCount">Number of heroes, up to 8.</param>
    public Practice(BattleAssets? art = null, int firstHero = 0, int heroCount = 3)
    {
        Fight.LoadTables();
        GameRandom.Seed(1);
        Battle.Art = art;
        World.Root.Add(Battle);
        var (friends, foes) = (Battle.SideOf(BattleMgr.TEAM_FRIENDLY), Battle.SideOf(BattleMgr.TEAM_ENEMY));
        foreach (var unit in friends.Slots.Concat(foes.Slots))
            unit.bCanAttack = false;
        var heroes = DataMgr.charDataList;
        var indexes = Enumerable.Range(0, heroCount).Select(i => (firstHero + i * HeroInterval) % heroes.Length);
        List<sCharData> party = [.. indexes.Select(index => WithoutSkills(heroes[index]))];
        List<sEnemyData> wave = [.. Enumerable.Range(0, FoePlaces.Length).Select(Monster)];
        sEnemyData bases = new() { CurHp = Health };
        Battle.SetBattleDg(party, wave, bases, bases, bevdg: false, bresetstate: true);

        Clock.Scale = 30;
        while (foes.LivingCount <= FoePlaces.Length) // the base counts too
            World.RunFrames(1);
        Clock.Scale = 1;
        Place(friends, FriendPlaces[..heroCount]);
        Place(foes, FoePlaces);
        World.RunFrames(World.FrameRate);
    }

    static void Place(Team team, Vector2[] places)
    {
        foreach (var (slot, place) in places.Index())
        {
            var (x, y) = (place.X * BattleField.FigureScale, -place.Y * BattleField.FigureScale);
            team.Slots[slot].Position = new(x, y, y); // z decides who is drawn in front
        }
    }

    static sCharData WithoutSkills(sCharData hero)
    {
        var copy = RecordMapper.To<sCharData>(hero);
        (copy.PassiveSkill, copy.ActiveSkill, copy.KanoSkill) = (-1, -1, -1);
        (copy.CurAtk, copy.CurDef, copy.CurHp) = (10_000, 100, Health);
        copy.AvoidRate = 0;
        copy.AtkRange = 10;
        return copy;
    }

    static sEnemyData Monster(int slot) => new()
    {
        Path = $"19000{1 + slot % 5}", // one of five monsters in turn
        MType = slot switch
        {
            Boss => Global.MTYPE_Boss,
            Middle => Global.MTYPE_Middle,
            _ => Global.MTYPE_Normal,
        },
        PassiveSkill = -1,
        ActiveSkill = -1,
        CurAtk = 10_000,
        CurDef = 100,
        CurHp = Health,
        AtkRangeMin = 10,
        AtkRangeMax = 10,
        AtkCnt = 1,
    };

    /// <summary>Uses a skill as in a battle: an active one on the caster's turn, a passive one at once. Lantern skills need no unit.</summary>
    /// <param name="icaster">The unit that uses an active skill. Passive ones are always used by the first unit.</param>
    public void Use(int iskill, int iteam, int icaster = 0)
    {
        var isLanternSkill = iskill >= Global.Actv_Heri;
        if (isLanternSkill)
            Battle.UseOperatorSkill(iskill);
        else if (DataMgr.skillDataList[iskill].Type == Global.SKILL_PASV)
        {
            var nearestFoe = Battle.GetTarget(iteam, Battle.GetTeamPos(iteam, 0));
            UseOn(nearestFoe, iskill, iteam);
        }
        else
        {
            var caster = Battle.SideOf(iteam).Slots[icaster];
            // With a cooldown of 0 the skill is used only once.
            caster.SetSkill(ipassive: -1, ipassivelevel: 0, fpsvreuse: 0, iskill, iactivelevel: 10, factivereuse: 0, fsrtimeadd: 0);
        }
    }

    public void UseOn(int itarget, int iskill, int iteam)
    {
        var caster = Battle.SideOf(iteam).Slots[0];
        var attack = Attack.Neutral(iteam, iindex: 0, caster.GetCharAtkBattle(), defenceShare: 1) with { iCType = Global.CTYPE_PHYSIC, fCrtPow = 1.5f };
        Battle.UseSkill(iskill, new(attack, iskilllevel: 9, caster.GetPosition(), itarget)); // the tenth level, as these begin with 0
    }
}
