namespace Game;

/// <summary>
/// A quantity that abilities and relics change for the whole account. Their entries are fractions, 0.05 for 5 %, but for chances, which
/// come tenfold: 0.5 for 5 %. Each source keeps the handle of its own.
/// </summary>
public abstract class BonusMgr<T> : Singleton<T>, IAccountBonuses where T : BonusMgr<T>, new()
{
    private protected readonly Bonuses abil, booty;

    /// <param name="start">1 where the sums are factors.</param>
    protected BonusMgr(float start = 0)
    {
        abil = new(start, changed: Changed);
        booty = new(start, changed: Changed);
    }

    public int InsertAbilAdd(float fpercent) => abil.Insert(Entry(fpercent));
    public void AlterAbilAdd(int index, float fpercent) => abil.Alter(index, Entry(fpercent));

    public int InsertBootyAdd(float fpercent) => booty.Insert(Entry(fpercent));
    public void AlterBootyAdd(int index, float fpercent) => booty.Alter(index, Entry(fpercent));

    /// <summary>The number that is kept for a fraction.</summary>
    protected virtual float Entry(float fpercent) => fpercent;

    /// <summary>Runs after every change of the account's entries.</summary>
    protected virtual void Changed() { }
}
