namespace Game;

/// <summary>A stat that abilities and relics change for all characters, and abilities also for a single one.</summary>
public abstract class CharBonusMgr<T> : BonusMgr<T>, ICharBonuses where T : CharBonusMgr<T>, new()
{
    readonly CharStat? stat;
    private protected readonly BonusTable own;

    /// <param name="stat">What the character screen is told to refresh.</param>
    /// <param name="ownRefreshes">Also when a single character's entry changes. Without it whoever changes one has to tell the unit.</param>
    protected CharBonusMgr(CharStat? stat, bool ownRefreshes, float start = 0) : base(start)
    {
        this.stat = stat;
        own = new(running: !ownRefreshes, changed: ownRefreshes ? ChangedFor : null);
    }

    /// <summary>Makes room for the characters of the table; runs after the table is loaded.</summary>
    public virtual void Init() => own.Grow(DataMgr.charDataList?.Length ?? 0);

    public int InsertAbilCharAdd(int icharindex, float fpercent) => own.Insert(icharindex, Entry(fpercent));
    public void AlterAbilCharAdd(int icharindex, int index, float fpercent) => own.Alter(icharindex, index, Entry(fpercent));

    protected override void Changed()
    {
        if (stat is { } changed)
            IStatScreen.Current?.ReInitChars(changed);
    }

    protected void ChangedFor(int icharindex) => IStatScreen.Current?.ReInitChar(stat!.Value, icharindex);
}
