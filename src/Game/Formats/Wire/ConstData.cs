using System.Reflection;
using Engine;

namespace Game;

/// <summary>
/// The balance numbers as the server sends them, with two-dimensional tables as one field for each row. Missing numbers keep their built-in
/// value, except <see cref="sConstData.PRICE_CharGacha"/>: without it the game rejects the whole reply.
/// </summary>
public class JsonConstData : sConstData, IWireText
{
    public int[] arCharAchGetRew11 = [], arCharAchGetRew12 = [], arCharAchGetRew13 = [], arCharAchGetRew14 = [], arCharAchGetRew15 = [],
        arCharAchGetRew16 = [];
    public int[] arCharAchGetRew21 = [], arCharAchGetRew22 = [], arCharAchGetRew23 = [], arCharAchGetRew24 = [], arCharAchGetRew25 = [],
        arCharAchGetRew26 = [];
    public float[] arGradeConstPvp0 = [], arGradeConstPvp1 = [], arGradeConstPvp2 = [], arGradeConstPvp3 = [], arGradeConstPvp4 = [],
        arGradeConstPvp5 = [], arGradeConstPvp6 = [];
    /// <summary>The text of the date. It has the same name as the date in the base class.</summary>
    public new string CharPickupRefreshTime = "";
    public string _PRICE_ReinDia = "", _SpawnDef = "", _SpawnHp = "", _PRICE_CharRefresh = "";
    public string[]? _arPRICE_CharDia, _arPRICE_CharLvBase;
    public string _PRICE_CharReinBase = "";
    public string[]? _ar_StarAdd;
    public int[] arDupProm0 = [], arDupProm1 = [], arDupProm2 = [], arDupProm3 = [], arDupProm4 = [], arDupProm5 = [], arDupProm6 = [];
    public string _BI_MonGoldBase = "";
    public string[]? _arBI_AbilPrice, _arBI_AbilPriceAtk, _arBI_AbilPriceDef, _arBI_AbilPriceHp, _arBI_AbilPricePrime;
    public string _PRICE_BootyRefresh = "", _PRICE_BootySell = "", _PRICE_QuestAutoGold = "", _PRICE_QuestAutoDia = "";

    /// <summary>The fields that hold one row of a table. The last digit of their names is the row's index: arDupProm3 is arW_DupProm[3].</summary>
    static readonly (FieldInfo RowField, FieldInfo TableField, int RowIndex)[] Rows =
    [
        .. RowsOf(nameof(arW_DupProm), "arDupProm"),
        .. RowsOf(nameof(arWCharAchGetRew1), "arCharAchGetRew1"),
        .. RowsOf(nameof(arWCharAchGetRew2), "arCharAchGetRew2"),
        .. RowsOf(nameof(arW_GradeConstPvp), "arGradeConstPvp"),
    ];

    static IEnumerable<(FieldInfo RowField, FieldInfo TableField, int RowIndex)> RowsOf(string table, string rowPrefix)
    {
        var tableField = typeof(sConstData).GetField(table)!;
        for (var index = 0; index <= 9; index++)
            if (typeof(JsonConstData).GetField($"{rowPrefix}{index}") is { } rowField) // some tables have no row 0
                yield return (rowField, tableField, index);
    }

    public JsonConstData() => PRICE_CharGacha = 0; // shows that a reply lacks it, see the summary

    /// <summary>All built-in numbers, for the server to start from.</summary>
    public static JsonConstData LocalJsonConstData() => new() { PRICE_CharGacha = new sConstData().PRICE_CharGacha };

    void IJsonSteps.BeforeWrite()
    {
        WireText.Write(this);
        CharPickupRefreshTime = WireText.FormatDate(base.CharPickupRefreshTime);
        foreach (var (rowField, tableField, rowIndex) in Rows)
        {
            var table = (Array)tableField.GetValue(this)!;
            rowField.SetValue(this, table.GetValue(rowIndex));
        }
    }

    void IJsonSteps.AfterRead()
    {
        WireText.Read(this);
        if (CharPickupRefreshTime != "")
            base.CharPickupRefreshTime = WireText.ParseDate(CharPickupRefreshTime);
        foreach (var (rowField, tableField, rowIndex) in Rows)
        {
            var table = (Array)tableField.GetValue(this)!;
            if (rowField.GetValue(this) is Array { Length: > 0 } row)
                table.SetValue(row, rowIndex);
        }
    }

    public sConstData ToSConstData()
    {
        // With 0 or an empty list the server leaves these numbers to the client.
        if (I_BootyMaxLevel == 0)
            I_BootyMaxLevel = 20;
        if (arF_BootyPriceBase.Length == 0)
            arF_BootyPriceBase = new sConstData().arF_BootyPriceBase;
        if (BOOTY_SlotMin == 0)
            BOOTY_SlotMin = 4;
        if (BOOTY_SlotMax == 0)
            BOOTY_SlotMax = 10; // the built-in 15 only counts if the reply lacks this number
        if (BOOTY_BUYMax == 0)
            BOOTY_BUYMax = 4;

        // The prices of skills stay the built-in ones, as skills can't be raised yet. The date has to be taken from the base class.
        var constants = RecordMapper.To<sConstData>(this, without: [nameof(CharPickupRefreshTime), nameof(arI_PRICE_CharSkill)]);
        constants.CharPickupRefreshTime = base.CharPickupRefreshTime;
        return constants;
    }
}
