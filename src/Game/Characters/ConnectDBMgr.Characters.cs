/*
 * Turns changes of heroes into SQL for the CharData table, and keeps the CharBuyData rows for
 * summons. Updates of one hero mostly go through WriteChar, which finds the row by the hero's ID;
 * those that cost gold or embers call Write with the player's statement as well. Values replace
 * what is stored, so callers pass new totals, not differences. A bnothread parameter becomes
 * Write's waits argument; the updates without one pass false.
 */
using Engine;

namespace Game;

/// <summary>The heroes in the save file.</summary>
public partial class ConnectDBMgr
{
    public static void InsertCharData(List<CharData> insertList) => Insert(insertList);
    public static List<CharData> GetCharData() => Rows<CharData>();
    public static void UpdateCharDataCount(int id, int icharcount, bool bnothread = false)
        => WriteChar(waits: bnothread, id, "CharCount = ?", icharcount);
    public static void UpdateCharDataLevel(int id, long level, int bestlevel, bool bnothread = false)
        => WriteChar(waits: bnothread, id, "Level = ?, BestLevel = ?", level, bestlevel);
    public static void UpdateCharDataLevel(int id, long level, int bestlevel, int icharcount, bool bnothread = false)
        => WriteChar(waits: bnothread, id, "Level = ?, BestLevel = ?, CharCount = ?", level, bestlevel, icharcount);

    public static void UpdateCharDataStar(int id, int icurstar, int icharcount, int ipasvlevel, int iactvlevel, bool bnothread = false)
        => WriteChar(waits: bnothread, id, "CurStar = ?, CharCount = ?, PasvLevel = ?, ActvLevel = ?", icurstar, icharcount, ipasvlevel, iactvlevel);

    // The next three also write the player's row, which has the gold or the embers that were spent. RenewPaidTimeAndGetPlayer returns the statement for
    // it, and renews the time until which errands and battles have paid the player.

    public static void UpdateCharDataLevel(IEnumerable<sCharData> datas)
        => Write(waits: false,
        [
            .. datas.Select(data => new SqlStatement("UPDATE CharData SET Level = ?, BestLevel = ? WHERE ID = ?", [data.Level, data.BestLevel, data.ID])),
            RenewPaidTimeAndGetPlayer(),
        ]);

    public static void UpdateCharDataReinStep(sCharData data)
        => Write(waits: false, new("UPDATE CharData SET ReinStep = ? WHERE ID = ?", [data.ReinStep, data.ID]), RenewPaidTimeAndGetPlayer());

    /// <summary>
    /// A column's name can't be a parameter, so the slot's number goes into the text. Index 2
    /// writes arAbilLevel[2] to AbilLevel3.
    /// </summary>
    public static void UpdateCharDataAbil(sCharData data, int iabilindex)
        => Write(waits: false,
            new($"UPDATE CharData SET AbilLevel{ColumnNumber(iabilindex)} = ? WHERE ID = ?", [data.arAbilLevel[iabilindex], data.ID]),
            RenewPaidTimeAndGetPlayer());

    /// <summary>
    /// Slot 0 is EquipLevel1. Despite the column's name, it takes igearid, not a level.
    /// </summary>
    public static void UpdateCharDataEquip(int id, int iequipindex, int igearid, bool bnothread = false)
        => WriteChar(waits: bnothread, id, $"EquipLevel{ColumnNumber(iequipindex)} = ?", igearid);
    public static void UpdateCharDataKanoP(int id, bool bvalue, bool bnothread = false) => WriteChar(waits: bnothread, id, "KanoPlay = ?", bvalue);
    public static void UpdateCharDataSayoP(int id, bool bvalue, bool bnothread = false) => WriteChar(waits: bnothread, id, "SayoPlay = ?", bvalue);
    public static void UpdateCharDataSummonG(int id, bool bvalue, bool bnothread = false)
        => WriteChar(waits: bnothread, id, "SummonGet = ?", bvalue);
    public static void UpdateCharDataState(int id, int icharstate, bool bnothread = false)
        => WriteChar(waits: bnothread, id, "CharState = ?", icharstate);

    /// <summary>
    /// The question marks in columns must be in the order of values, since they are matched by
    /// position. The ID is appended last for WHERE: a count of 30 for hero 7 gives the values 30,
    /// 7. The columns text becomes part of the SQL, so it should hold only column names and marks.
    /// </summary>
    static void WriteChar(bool waits, int id, string columns, params object[] values)
        => Write(waits, $"UPDATE CharData SET {columns} WHERE ID = ?", [.. values, id]);

    /// <summary>Number of a slot in the names of columns, which count from 1. Other indexes than 0 to 4 count as 0; nothing passes one.</summary>
    static int ColumnNumber(int index) => index is > 0 and < 5 ? index + 1 : 1;

    /// <summary>
    /// The spread runs the lazy query here, so the heroes' values are read before Write is called.
    /// </summary>
    public static void UpdateCharData(sCharData[] datas, bool bnothread = false) => Write(waits: bnothread, [.. UpdatesOf(datas)]);

    /// <summary>
    /// Both arrays must have exactly five elements, or the values no longer fit the 17 marks and
    /// land in wrong columns. PasvLevel and ActvLevel aren't among the columns; UpdateCharDataStar
    /// writes them.
    /// </summary>
    static IEnumerable<SqlStatement> UpdatesOf(sCharData[] datas) => datas.Select(data => new SqlStatement(
        "UPDATE CharData SET Level = ?, ReinStep = ?, CurStar = ?, CharCount = ?, AbilLevel1 = ?, AbilLevel2 = ?, AbilLevel3 = ?, AbilLevel4 = ?, AbilLevel5 = ?, " +
        "EquipLevel1 = ?, EquipLevel2 = ?, EquipLevel3 = ?, EquipLevel4 = ?, EquipLevel5 = ?, BestLevel = ?, CharState = ? WHERE ID = ?",
        [
            data.Level, data.ReinStep, data.CurStar, data.CharCount, .. data.arAbilLevel.Cast<object>(),
            .. data.arEquipLevel.Cast<object>(), data.BestLevel, data.CharState, data.ID,
        ]));

    // The heroes that summons bring more often

    public static List<CharPickData> GetCharPickData() => Db.Query<CharPickData>("SELECT ID, CharIndex FROM CharBuyData");

    /// <summary>
    /// Runs as one transaction, so that a failed insert doesn't leave the table emptied.
    /// </summary>
    public static void ResetCharBuyData() => TryWrite(() => Db.InTransaction(() =>
    {
        // The old rows go first, because the new ones take the IDs from 0 to PickCount - 1 again.
        Db.Run("DELETE FROM CharBuyData");
        for (var slot = 0; slot < SummonPanel.PickCount; slot++)
            Db.Insert(new CharBuyData { ID = slot });
    }));
}
