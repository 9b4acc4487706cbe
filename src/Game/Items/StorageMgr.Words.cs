namespace Game;

public partial class StorageMgr
{
    /// <summary>Describes the effects of gear at its own grade.</summary>
    /// <param name="index">Index in the table of gear.</param>
    public static string GetStringGearFx(int index) => Describe(DataMgr.gearDataList[index], null);

    /// <summary>Describes the effects of gear, with the values of the next grade if there is one.</summary>
    public static string GetStringGearFxWithNext(int index)
    {
        var gear = DataMgr.gearDataList[index];
        return Describe(gear, DataMgr.GearOf(gear.ComposeID));
    }

    /// <param name="next">The gear of the next grade, whose values are added; null to leave them out.</param>
    static string Describe(sGearData gear, sGearData? next)
    {
        if (gear.GType is < 0 or >= Global.GEAR_COUNT)
            return "-";
        List<string?> lines = [StringMgr.GetEfcText(Global.arI_EquipType[gear.GType], gear.EfcValue1), NextValueText(next?.EfcValue1)];
        if (gear.EfcType2 >= 0)
            lines.AddRange(StringMgr.GetEfcText(gear.EfcType2, gear.EfcValue2), NextValueText(next?.EfcValue2));
        return string.Join(StringMgr.BREAKLINE, lines.OfType<string>()); // without those that are null
    }

    static string? NextValueText(float? value) => value == null ? null : LocalizationText.GetText("all_nextgrade0", value);
}
