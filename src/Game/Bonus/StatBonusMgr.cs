namespace Game;

/// <summary>
/// Bonuses on a character's attack, defence or health. Those from the same source add up; the sums of operator, gear, abilities and relics
/// are then multiplied. These lists also contain the entries of <see cref="PrimeMgr"/>, which are subtracted where a part is shown alone.
/// </summary>
public abstract partial class StatBonusMgr<T> : CharBonusMgr<T>, IPrimed, IPartyTypeBonuses, IGearBonuses, IBossBonuses where T : StatBonusMgr<T>, new()
{
    readonly Bonuses equip, dungeon = new(), bsChAbil = new(), bsChBooty = new();
    readonly BonusTable partyType, ownEquip;

    /// <summary>Factor from the operator's level.</summary>
    float fAddOpAll = 1;

    float fBoostMul = 2;

    private protected StatBonusMgr(CharStat stat) : base(stat, refreshesSingle: true, start: 1)
    {
        equip = new(start: 1, changed: Changed);
        partyType = new(PartyType.Count, changed: _ => Changed());
        ownEquip = new(changed: ChangedFor);
    }

    public bool bBoost { get; private set; }

    public float fTotalPercent => fAddOpAll * equip.Total * abil.Total * booty.Total + Bonuses.RoundingMargin;

    /// <summary>Additional factor in the boss challenge. Only attack has one.</summary>
    private protected virtual float BsChFactor => 1;

    public override void Init()
    {
        base.Init();
        ownEquip.Grow(DataMgr.charDataList?.Length ?? 0);
    }

    Bonuses IPrimed.Abil => abil;
    Bonuses IPrimed.Booty => booty;
    Bonuses IPrimed.Dungeon => dungeon;
    Bonuses IPrimed.BsChAbil => bsChAbil;
    Bonuses IPrimed.BsChBooty => bsChBooty;
    BonusTable IPrimed.PartyType => partyType;
    BonusTable IPrimed.Own => own;
    BonusTable IPrimed.OwnEquip => ownEquip;

    public int InsertEquipAdd(float fpercent) => equip.Insert(fpercent);
    public void AlterEquipAdd(int index, float fpercent) => equip.Alter(index, fpercent);

    public int InsertEquipCharAdd(int icharindex, float fpercent) => ownEquip.Insert(icharindex, fpercent);
    public void AlterEquipCharAdd(int icharindex, int index, float fpercent) => ownEquip.Alter(icharindex, index, fpercent);

    public int InsertAbilAddP(float fpercent, int ptype) => partyType.Insert(ptype, fpercent);
    public void AlterAbilAddP(int index, float fpercent, int ptype) => partyType.Alter(ptype, index, fpercent);

    public int InsertDgAdd(float fpercent) => dungeon.Insert(fpercent);
    public void AlterDgAdd(int index, float fpercent) => dungeon.Alter(index, fpercent);

    public int InsertBsChAbilAdd(float fpercent) => bsChAbil.Insert(fpercent);
    public void AlterBsChAbilAdd(int index, float fpercent) => bsChAbil.Alter(index, fpercent);

    public int InsertBsChBootyAdd(float fpercent) => bsChBooty.Insert(fpercent);
    public void AlterBsChBootyAdd(int index, float fpercent) => bsChBooty.Alter(index, fpercent);

    public void AlterOpAdd(int ioplevel)
    {
        fAddOpAll = 1 + DataMgr.constData.EFC_OpBonus3 * 0.01f * Math.Min(ioplevel, sPlayData.MaxOpLevel);
        Changed();
    }

    public float GetAddOpAll() => fAddOpAll - 1;

    public void SetBoost(bool boost)
    {
        bBoost = boost;
        Changed();
    }

    public bool GetBoost() => bBoost;

    /// <summary>Sets the factor of the timed boost. A factor that raises nothing is ignored.</summary>
    public void SetBoostPow(float fpow)
    {
        if (fpow <= 1)
            return;
        fBoostMul = fpow;
        Changed();
    }

    public int GetBoostPow() => (int)fBoostMul;
}
