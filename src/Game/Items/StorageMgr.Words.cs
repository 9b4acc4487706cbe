namespace Game;

/// <summary>Describes the effects of gear.</summary>
public partial class StorageMgr
{
    /// <param name="index">Index in the table of gear.</param>
    public static string GetStringGearFx(int index) => Describe(DataMgr.gearDataList[index], null);

    /// <summary>The same, with the values of the next grade if there is one.</summary>
    public static string GetStringGearFxWithNext(int index)
    {
        var gear = DataMgr.gearDataList[index];
        return Describe(gear, DataMgr.GearOf(gear.ComposeID));
    }

    static string Describe(sGearData gear, sGearData? next)
    {
        if (gear.GType is < 0 or >= Global.GEAR_COUNT)
            return "-";
        string?[] lines =
        [
            StringMgr.GetEfcText(Global.arI_EquipType[gear.GType], gear.EfcValue1), Next(next?.EfcValue1),
            .. gear.EfcType2 < 0 ? Array.Empty<string?>() : [StringMgr.GetEfcText(gear.EfcType2, gear.EfcValue2), Next(next?.EfcValue2)],
        ];
        return string.Join(StringMgr.BREAKLINE, lines.OfType<string>());
    }

    static string? Next(float? value) => value == null ? null : LocalizationText.GetText("all_nextgrade0", value);
}
