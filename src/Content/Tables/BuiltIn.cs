using System.Globalization;
using System.Reflection;
using System.Xml.Linq;
using Content.Baking;
using Content.Texts;
using Engine;
using Game;

namespace Content.Tables;

/// <summary>The copies of texts and tables inside the program, for a start without a server.</summary>
public static class BuiltIn
{
    static readonly Dictionary<string, Func<string>> XmlFiles = new()
    {
        ["Xml/LocalizeData"] = () => GameTexts.ToXml(LocalizationText.RequestedLanguage),
        ["Xml/CharData"] = () => ToXml(GameTables.SystemData().charDatas!),
        ["Xml/EnemyData"] = () => ToXml(GameTables.SystemData().enemyDatas!),
        ["Xml/DgEnemyData"] = () => ToXml(GameTables.SystemData().dgEnemyDatas!),
        ["Xml/DungeonData"] = () => ToXml(GameTables.SystemData().dungeonDatas!),
        ["Xml/SkillData"] = () => ToXml(GameTables.SystemData().skillDatas!, BuiltInTable.RenamedSkillFields),
        ["Xml/QuestData"] = () => ToXml(GameTables.SystemData().questDatas!),
        ["Xml/BootyData"] = () => ToXml(GameTables.SystemData().bootyDatas!),
        ["Xml/BootySetData"] = () => ToXml(GameTables.SystemData().bootySetDatas!),
        ["Xml/GearData"] = () => ToXml(GameTables.SystemData().gearDatas!),
        ["Xml/ShopData"] = () => ToXml(GameTables.SystemData().shopDatas!),
        ["Xml/AchieveData"] = () => ToXml(GameTables.SystemData().achieveDatas!),
        ["Xml/DailyQuestData"] = () => ToXml(GameTables.SystemData().dailyQuestDatas!),
        ["Xml/GoalData"] = () => ToXml(GameTables.SystemData().goalDatas!),
        ["Xml/AttendData"] = () => ToXml(GameTables.SystemData().attendDatas!),
    };

    /// <summary>Registers texts, tables and the timelines of battle effects as built-in resources of the game. Each is made when it is first read.</summary>
    public static void Install()
    {
        Resources.Add(EffectBook.Path, () => Bundle.Pack(EffectBaker.Timelines));
        foreach (var (path, makeXml) in XmlFiles)
            Resources.Add(path, makeXml);
        Task.Run(() => GameTexts.Of(GameTexts.English)); // reads the English texts ahead, since the first label needs them
    }

    /// <summary>
    /// Writes a table as XML with an element for each value. Arrays lose the "ar" of their name and count from 1: "arEfcType" becomes
    /// "EfcType1", "EfcType2" ... The game ignores elements that it doesn't read.
    /// </summary>
    static string ToXml(IEnumerable<object> records, IReadOnlyDictionary<string, string>? renamedFields = null)
        => new XElement("ROOT", records.Select(record =>
        {
            (record as IJsonSteps)?.BeforeWrite(); // fills fields that are made of others
            var fields = Fields.Of(record.GetType()).Where(field => field.Name[0] != '_'); // "_X" holds X as text, which only replies need
            return new XElement("DATA", fields.SelectMany(field => ElementsOf(field, record, renamedFields)));
        })).ToString();

    static IEnumerable<XElement> ElementsOf(FieldInfo field, object record, IReadOnlyDictionary<string, string>? renamedFields)
    {
        var name = renamedFields?.GetValueOrDefault(field.Name) ?? NameOf(field);
        return field.GetValue(record) is Array values
            ? values.Cast<object>().Select((value, i) => new XElement($"{name}{i + 1}", TextOf(value)))
            : [new XElement(name, TextOf(field.GetValue(record)))];
    }

    static string NameOf(FieldInfo field)
        => field.FieldType.IsArray && field.Name.StartsWith("ar") ? field.Name[2..] : field.Name;

    static string TextOf(object? value)
        => value is DateTime date ? WireText.FormatDate(date) : Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
