namespace Game;

/// <summary>The lists of a stat into which <see cref="PrimeMgr"/> copies its entries.</summary>
interface IPrimed
{
    Bonuses Abil { get; }
    Bonuses Booty { get; }
    Bonuses Dungeon { get; }
    Bonuses BsChAbil { get; }
    Bonuses BsChBooty { get; }
    BonusTable PartyType { get; }
    BonusTable Own { get; }
    BonusTable OwnEquip { get; }
}

/// <summary>
/// Bonuses on the prime stats: attack, defence and health together. Each entry is copied into the lists of all three, so code that reads
/// those doesn't have to add it. The sums kept here are only for the lines that show prime alone.
/// </summary>
public sealed class PrimeMgr : Singleton<PrimeMgr>, IAccountBonuses, ICharBonuses, IPartyTypeBonuses, IGearBonuses, IBossBonuses
{
    readonly Mirror abil = new(stat => stat.Abil), booty = new(stat => stat.Booty);
    readonly Mirror dgAbil = new(stat => stat.Dungeon), dgBooty = new(stat => stat.Dungeon); // a stat has one list for both
    readonly Mirror bsChAbil = new(stat => stat.BsChAbil), bsChBooty = new(stat => stat.BsChBooty);
    readonly List<Mirror> partyType = [], own = [], ownEquip = [];

    public PrimeMgr() => Grow(partyType, PartyType.Count, stat => stat.PartyType);

    /// <summary>Adds rows for each character. Must be called after <see cref="StatBonusMgr{T}.Init"/> of the three stats.</summary>
    public void Init()
    {
        Grow(own, DataMgr.charDataList?.Length ?? 0, stat => stat.Own);
        Grow(ownEquip, DataMgr.charDataList?.Length ?? 0, stat => stat.OwnEquip);
    }

    public int InsertAbilAddP(float fpercent, int ptype) => Insert(partyType, ptype, fpercent);
    public void AlterAbilAddP(int index, float fpercent, int ptype) => Alter(partyType, ptype, index, fpercent);

    public int InsertAbilAdd(float fpercent) => abil.Insert(fpercent);
    public void AlterAbilAdd(int index, float fpercent) => abil.Alter(index, fpercent);

    public int InsertBootyAdd(float fpercent) => booty.Insert(fpercent);
    public void AlterBootyAdd(int index, float fpercent) => booty.Alter(index, fpercent);

    public int InsertDgAbilAdd(float fpercent) => dgAbil.Insert(fpercent);
    public void AlterDgAbilAdd(int index, float fpercent) => dgAbil.Alter(index, fpercent);

    public int InsertDgBootyAdd(float fpercent) => dgBooty.Insert(fpercent);
    public void AlterDgBootyAdd(int index, float fpercent) => dgBooty.Alter(index, fpercent);

    public int InsertBsChAbilAdd(float fpercent) => bsChAbil.Insert(fpercent);
    public void AlterBsChAbilAdd(int index, float fpercent) => bsChAbil.Alter(index, fpercent);

    public int InsertBsChBootyAdd(float fpercent) => bsChBooty.Insert(fpercent);
    public void AlterBsChBootyAdd(int index, float fpercent) => bsChBooty.Alter(index, fpercent);

    public int InsertAbilCharAdd(int icharindex, float fpercent) => Insert(own, icharindex, fpercent);
    public void AlterAbilCharAdd(int icharindex, int index, float fpercent) => Alter(own, icharindex, index, fpercent);

    public int InsertEquipCharAdd(int icharindex, float fpercent) => Insert(ownEquip, icharindex, fpercent);
    public void AlterEquipCharAdd(int icharindex, int index, float fpercent) => Alter(ownEquip, icharindex, index, fpercent);

    public float GetTotalPercentAbil() => abil.Total;
    public float GetTotalPercentAbilPType(int ptype) => Total(partyType, ptype);

    /// <summary>Bonus for a character from abilities. Prime has no constant of its own for the arena and uses that of health.</summary>
    public float GetTotalPercentAbil(int icharindex, bool bpvp)
    {
        float weight = bpvp ? DataMgr.constData.F_HpConstPvp : 1;
        return (Total(own, icharindex) + abil.Total + Total(partyType, PartyType.Of(icharindex))) * weight;
    }

    public float GetTotalPercentBooty(bool bpvp) => bpvp ? 0 : booty.Total;
    public float GetTotalPercentDgAbil() => dgAbil.Total;
    public float GetTotalPercentDgBooty() => dgBooty.Total;
    public float GetTotalPercentBsChAbil() => bsChAbil.Total;
    public float GetTotalPercentBsChBooty() => bsChBooty.Total;

    /// <summary>Adds a mirror for each missing row. It copies its entries into the same row of a table that each stat has.</summary>
    static void Grow(List<Mirror> rows, int count, Func<IPrimed, BonusTable> tableOf)
    {
        while (rows.Count < count)
        {
            int row = rows.Count; // the mirror keeps this number, while the count rises
            rows.Add(new Mirror(stat => tableOf(stat)[row]));
        }
    }

    static Mirror? Row(List<Mirror> rows, int row) => row >= 0 && row < rows.Count ? rows[row] : null;

    static int Insert(List<Mirror> rows, int row, float bonus) => Row(rows, row)?.Insert(bonus) ?? -1;
    static void Alter(List<Mirror> rows, int row, int handle, float bonus) => Row(rows, row)?.Alter(handle, bonus);
    static float Total(List<Mirror> rows, int row) => Row(rows, row)?.Total ?? 0;

    /// <summary>A list of prime entries and, for each of them, the handles of its copies.</summary>
    sealed class Mirror(Func<IPrimed, Bonuses> listOf)
    {
        readonly Bonuses entries = new();
        readonly List<int[]> copies = [];

        static IPrimed[] Stats => [AAtkMgr.Instance, ADefMgr.Instance, AHpMgr.Instance];

        public float Total => entries.Total;

        public int Insert(float bonus)
        {
            copies.Add([.. Stats.Select(stat => listOf(stat).Insert(bonus))]);
            return entries.Insert(bonus);
        }

        public void Alter(int handle, float bonus)
        {
            if (handle < 0 || handle >= copies.Count)
                return;
            foreach (var (stat, copy) in Stats.Zip(copies[handle]))
                listOf(stat).Alter(copy, bonus);
            entries.Alter(handle, bonus);
        }
    }
}
