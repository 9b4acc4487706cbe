namespace Game;

/// <summary>Bonuses on a stat of the characters. Abilities and relics give them to all characters, abilities also to a single one.</summary>
public abstract class CharBonusMgr<T> : BonusMgr<T>, ICharBonuses where T : CharBonusMgr<T>, new()
{
    readonly CharStat? stat;

    /// <summary>Bonuses for single characters.</summary>
    private protected readonly BonusTable own;

    /// <param name="stat">The stat that the character screen refreshes after a change.</param>
    /// <param name="refreshesSingle">Also refreshes it after a change for a single character. Otherwise the caller has to update the unit.</param>
    protected CharBonusMgr(CharStat? stat, bool refreshesSingle, float start = 0) : base(start)
    {
        this.stat = stat;
        // Stats that refresh the screen add up all entries anew, the others keep a running sum. One has nothing to do with the other, but keep it so: the two
        // sums round differently, and the results of battles depend on that.
        own = new(keepsRunningSum: !refreshesSingle, changed: refreshesSingle ? ChangedFor : null);
    }

    /// <summary>Adds a row for each character. Called after the table of characters is loaded.</summary>
    public virtual void Init() => own.Grow(DataMgr.charDataList?.Length ?? 0);

    public int InsertAbilCharAdd(int icharindex, float fpercent) => own.Insert(icharindex, ToEntry(fpercent));
    public void AlterAbilCharAdd(int icharindex, int index, float fpercent) => own.Alter(icharindex, index, ToEntry(fpercent));

    protected override void Changed()
    {
        if (stat is { } changedStat)
            IStatScreen.Current?.RefreshStatOfAll(changedStat);
    }

    protected void ChangedFor(int icharindex) => IStatScreen.Current?.RefreshStat(stat!.Value, icharindex);
}
