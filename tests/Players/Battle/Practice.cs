using System.Numerics;
using Engine;
using Game;

namespace Players;

/// <summary>A battle in which units do nothing by themselves, to show or test single skills.</summary>
sealed class Practice
{
    /// <summary>Slots of the boss and of the mid-rank monster.</summary>
    public const int Boss = 4, Middle = 5;

    /// <summary>Positions of both sides, y down. Enemies stand as close as in a battle.</summary>
    static readonly Vector2[]
        FriendPlaces = [new(-100, 4), new(-150, -22), new(-172, 32), new(-210, 0), new(-240, 36), new(-232, -26), new(-280, 8), new(-300, -20)],
        FoePlaces = [new(-20, 4), new(34, -26), new(46, 34), new(100, 2), new(186, -22), new(158, 38), new(238, 12), new(232, 44)];

    static readonly Game.BigInteger Health = 1_000_000_000;

    public BattleMgr Battle { get; } = new();

    /// <param name="who">Number that selects the characters.</param>
    /// <param name="friends">Number of heroes, up to 8.</param>
    public Practice(BattleAssets? art = null, int who = 0, int friends = 3)
    {
        Fight.Load();
        GameRandom.Seed(1);
        Battle.Art = art;
        World.Root.Add(Battle);
        foreach (var unit in Battle.SideOf(0).Slots.Concat(Battle.SideOf(1).Slots))
            unit.bCanAttack = false;
        var heroes = DataMgr.charDataList;
        sEnemyData spawn = new() { CurHp = Health };
        Battle.SetBattleDg(
            [.. Enumerable.Range(0, friends).Select(i => Idle(heroes[(who + i * 9) % heroes.Length]))], [.. FoePlaces.Select((_, i) => Monster(i))], spawn, spawn, false, true);

        Clock.Scale = 30;
        while (Battle.SideOf(1).EnteredCount < FoePlaces.Length)
            World.RunFrames(1);
        Clock.Scale = 1;
        foreach (var (team, places) in new[] { (Battle.SideOf(0), FriendPlaces[..friends]), (Battle.SideOf(1), FoePlaces) })
            foreach (var (slot, place) in places.Index())
            {
                var (x, y) = (place.X * BattleField.FigureScale, -place.Y * BattleField.FigureScale);
                team.Slots[slot].Position = new(x, y, y);
            }
        World.RunFrames(World.FrameRate);
    }

    static sCharData Idle(sCharData hero)
    {
        var copy = RecordMapper.To<sCharData>(hero);
        (copy.PassiveSkill, copy.ActiveSkill, copy.KanoSkill) = (-1, -1, -1);
        (copy.CurAtk, copy.CurDef, copy.CurHp, copy.AvoidRate, copy.AtkRange) = (10_000, 100, Health, 0, 10);
        return copy;
    }

    static sEnemyData Monster(int slot) => new()
    {
        Path = $"19000{1 + slot % 5}",
        MType = slot switch { Boss => Global.MTYPE_Boss, Middle => Global.MTYPE_Middle, _ => Global.MTYPE_Normal },
        PassiveSkill = -1,
        ActiveSkill = -1,
        CurAtk = 10_000,
        CurDef = 100,
        CurHp = Health,
        AtkRangeMin = 10,
        AtkRangeMax = 10,
        AtkCnt = 1,
    };

    /// <summary>Lets a unit use a skill as in a battle: an active one on its turn, a passive one at once.</summary>
    public void Use(int iskill, int iteam, int icaster = 0)
    {
        if (iskill >= Global.Actv_Heri)
            Battle.UseSkillPlayer(iskill);
        else if (DataMgr.skillDataList[iskill].Type == Global.SKILL_PASV)
            UseOn(Battle.GetTarget(iteam, Battle.GetTeamPos(iteam, 0)), iskill, iteam);
        else
            Battle.SideOf(iteam).Slots[icaster].SetSkill(-1, 0, 0, iskill, 10, 0, 0); // with a cooldown of 0 it is used only once
    }

    /// <summary>Applies a skill to a certain target.</summary>
    public void UseOn(int itarget, int iskill, int iteam)
    {
        var caster = Battle.SideOf(iteam).Slots[0];
        Attack blow = new(iteam, 0, Global.CTYPE_PHYSIC, Global.ATYPE_NONE, 0, 1.5f, 1, caster.GetCharAtkBattle());
        Battle.UseSkill(iskill, new(blow, 9, caster.GetPosition(), itarget));
    }
}
