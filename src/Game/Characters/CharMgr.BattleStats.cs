/*
 * Carries a changed bonus to the party list and the current battle. RefreshStatOfAll passes each
 * hero of charBattleList to RefreshStat, which updates the hero's row for attack, defence and HP,
 * then picks the battle's update method from BattleUpdates.
 */
namespace Game;

/// <summary>Applies changed bonuses at once to the list of the party and to its units in battle.</summary>
public partial class CharMgr : IStatScreen
{
    /// <summary>
    /// Price has no entry, so RefreshStat must not get it during a battle. AbilUp walks these keys
    /// to refresh each stat.
    /// </summary>
    static readonly Dictionary<CharStat, Action<BattleMgr, int>> BattleUpdates = new()
    {
        [CharStat.Atk] = (battle, place) => battle.UpdateCharAtk(place),
        [CharStat.Def] = (battle, place) => battle.UpdateCharDef(place),
        [CharStat.Hp] = (battle, place) => battle.UpdateCharHp(place),
        [CharStat.CrtRate] = (battle, place) => battle.UpdateCharCrtRate(place),
        [CharStat.CrtPow] = (battle, place) => battle.UpdateCharCrtPow(place),
        [CharStat.DamDec] = (battle, place) => battle.UpdateCharDamDec(place),
        [CharStat.AvoidRate] = (battle, place) => battle.UpdateCharAvoidRate(place),
        [CharStat.Spd] = (battle, place) => battle.UpdateCharSpd(place),
        [CharStat.Range] = (battle, place) => battle.UpdateCharRange(place),
        [CharStat.Mov] = (battle, place) => battle.UpdateCharMov(place),
        [CharStat.DefIgn] = (battle, place) => battle.UpdateCharDefIgn(place),
        [CharStat.SRTime] = (battle, place) => battle.UpdateCharSRTime(place),
    };

    public void RefreshStatOfAll(CharStat stat)
    {
        if (stat == CharStat.Price)
            ReInitCharPrice();
        else
            foreach (var item in charBattleList)
                RefreshStat(stat, item.Index);
    }

    public void RefreshStat(CharStat stat, int icharindex)
    {
        var row = RowOf(icharindex);
        // Without a row in the party list, neither list nor battle is touched.
        if (row < 0)
            return;
        if (stat is CharStat.Atk or CharStat.Def or CharStat.Hp)
            ShowStats(row);
        // The battle is addressed by IndexAtState, not by row or hero index.
        if (BattleMgr.curMgr is { } battle)
            BattleUpdates[stat](battle, charBattleList[row].Character.IndexAtState);
    }
}
