using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The battle of the special dungeon in a scene of its own, where it also leads from wave to wave. Units and state are those of <see cref="SpDgUnits"/>, as
/// on the game screen.
/// </summary>
public sealed partial class SpBattleMgr : BattleMgr, IStageLoop
{
    /// <summary>Units of a side: eight fighters and a base.</summary>
    public new const int I_MON_CREATE = 9;

    readonly SpDgUnits units = new();

    public SpBattleMgr() : base(I_MON_CREATE)
    {
        Name = nameof(SpBattleMgr);
        gameMgr = this; // the battle reports its outcome to this class itself, see IStageLoop
        Add(Hud.Curtains);
    }

    public new static SpBattleMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();

    public StageHud Hud { get; } = new();

    static SpGameUIMgr Screen => SpGameUIMgr.curMgr!;

    protected override void OnCreated() => curMgr = this;

    protected override bool KeepsCooldowns => true;

    protected override bool WinnersPose => true;

    /// <summary>A unit without a target walks on to where the next enemies appear.</summary>
    public override int GetTarget(int iatkteam, Vector3 v3pos)
    {
        var target = base.GetTarget(iatkteam, v3pos);
        return target >= 0 ? target : GetTargetSpawn(iatkteam);
    }

    public override void UpdateCharItem(int index)
    {
        var unit = friendly.Slots[index];
        var hasHero = units.UpdateCharItem(index, unit.GetCharHpFloat(), unit.GetCharHpBattle(), unit.GetReuseActive(), unit.GetReuseKano());
        if (hasHero)
            Screen.fight.Panel.SetHp(index, unit.GetCharHpFloat());
    }

    protected override void CountDefeatedEnemy()
    {
        if (bStageBoss)
            return; // the boss doesn't count among the enemies before him
        base.CountDefeatedEnemy();
        Screen.fight.SetEnemyCount();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (bStageBoss)
            Hud.BossHealth = GetBossHp();
    }

    protected override void OnHidden() => Field.ShowBackground(""); // releases the picture

    void IStageLoop.AddGoldByEfc(BigInteger biaddtotal, float fdelay) { } // these fights pay no gold
}
