namespace Game;

/// <summary>
/// Bonuses on a value that abilities and relics give to the whole account. Entries are fractions, 0.05 for 5 %. Only those of chances come
/// tenfold: 0.5 for 5 %. Insert methods return a handle, with which the source changes its entry later.
/// In the arena (<c>bpvp</c>) relics don't count, and constants weight the other bonuses.
/// In the names of members, Abil stands for abilities, Booty for relics, Equip for gear, Op for the operator's level, Kano for partners,
/// Shop for purchases, P for a role, Dg for dungeons, BsCh for the boss challenge, and Pvp for the arena.
/// </summary>
public abstract class BonusMgr<T> : Singleton<T>, IAccountBonuses where T : BonusMgr<T>, new()
{
    private protected readonly Bonuses abil, booty;

    /// <param name="start">Start of the sums: 1 if they are used as factors.</param>
    protected BonusMgr(float start = 0)
    {
        abil = new(start, changed: Changed);
        booty = new(start, changed: Changed);
    }

    public int InsertAbilAdd(float fpercent) => abil.Insert(ToEntry(fpercent));
    public void AlterAbilAdd(int index, float fpercent) => abil.Alter(index, ToEntry(fpercent));

    public int InsertBootyAdd(float fpercent) => booty.Insert(ToEntry(fpercent));
    public void AlterBootyAdd(int index, float fpercent) => booty.Alter(index, ToEntry(fpercent));

    /// <summary>Converts a fraction to the number that is stored.</summary>
    protected virtual float ToEntry(float fpercent) => fpercent;

    /// <summary>Called after every change of the account's entries.</summary>
    protected virtual void Changed() { }
}
