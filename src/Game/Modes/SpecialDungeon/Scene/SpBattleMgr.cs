using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The battle of the special dungeon in a scene of its own, where it also is the loop that leads from wave to wave. Who fights and what is
/// kept of it is the same as on the game's own field.
/// </summary>
public sealed partial class SpBattleMgr : BattleMgr, IStageLoop
{
    /// <summary>Eight fighters and a base.</summary>
    public new const int I_MON_CREATE = 9;

    readonly SpDgUnits units = new();

    public SpBattleMgr() : base(I_MON_CREATE)
    {
        (Name, gameMgr) = (nameof(SpBattleMgr), this);
        Add(Hud.Curtains);
    }

    public new static SpBattleMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();

    /// <summary>What lies over the field.</summary>
    public StageHud Hud { get; } = new();

    static SpGameUIMgr Screen => SpGameUIMgr.curMgr!;

    protected override void OnCreated() => curMgr = this;

    protected override bool KeepsCooldowns => true;

    protected override bool WinnersPose => true;

    /// <summary>Who has nobody left to fight goes on to where the next ones come from.</summary>
    public override int GetTarget(int iatkteam, Vector3 v3pos) => base.GetTarget(iatkteam, v3pos) is >= 0 and var target ? target : GetTargetSpawn(iatkteam);

    public override void UpdateCharItem(int index)
    {
        var unit = friendly.arChar[index];
        if (units.UpdateCharItem(index, unit.GetCharHpFloat(), unit.GetCharHpBattle(), unit.GetReuseActive(), unit.GetReuseKano()))
            Screen.fight.Panel.SetHp(index, unit.GetCharHpFloat());
    }

    protected override void CountFoe()
    {
        if (bStageBoss)
            return; // he is no step on the way to himself
        base.CountFoe();
        Screen.fight.SetEnemyCount();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (bStageBoss)
            Hud.BossHealth = GetBossHp();
    }

    protected override void OnHidden() => Field.ShowPlace("");

    void IStageLoop.AddGoldByEfc(BigInteger biaddtotal, float fdelay) { }
}
