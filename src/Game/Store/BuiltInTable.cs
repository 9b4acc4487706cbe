using System.Globalization;
using System.Reflection;
using System.Xml.Linq;
using Engine;

namespace Game;

/// <summary>
/// Reads the master tables inside the program, which are used when the server sends none. XML elements have the names of the records' fields;
/// the values of an array are numbered from 1, without its prefix "ar".
/// </summary>
public static class BuiltInTable
{
    public static readonly IReadOnlyDictionary<string, string> RenamedSkillFields = new Dictionary<string, string>
    {
        ["Type"] = "TYPE",
        ["BaseValueI"] = "ValueI",
        ["IncValueI"] = "IncI",
        ["BaseValueF"] = "ValueF",
        ["IncValueF"] = "IncF",
        // Not arrays: these two names just end with a number.
        ["BaseTime"] = "Time1",
        ["IncTime"] = "IncTime1",
    };

    /// <param name="table">Name of the file, without its ending.</param>
    /// <param name="renamedFields">Names of the elements that are called otherwise than their fields, by field.</param>
    public static T[] Read<T>(string table, IReadOnlyDictionary<string, string>? renamedFields = null) where T : new()
    {
        var rows = Xml.Read(Resources.Text(DataMgr.PATH_XML + table)).Elements();
        return [.. rows.Select(row => Read<T>(row, renamedFields))];
    }

    static T Read<T>(XElement row, IReadOnlyDictionary<string, string>? renamedFields) where T : new()
    {
        var record = new T();
        foreach (var field in Fields.Of(typeof(T)))
        {
            if (field.Name[0] == '_')
                continue; // in replies it holds the text of the field without the underscore (IWireText); tables don't have it
            var name = renamedFields?.GetValueOrDefault(field.Name) ?? ElementNameOf(field);
            if (!field.FieldType.IsArray)
            {
                if (row.Element(name) is { } element)
                    field.SetValue(record, Parse(element.Value, field.FieldType));
                continue;
            }
            var type = field.FieldType.GetElementType()!;
            List<object> values = [];
            while (row.Element($"{name}{values.Count + 1}") is { } element)
                values.Add(Parse(element.Value, type));
            if (values.Count == 0)
                continue;
            var array = Array.CreateInstance(type, values.Count);
            for (var i = 0; i < values.Count; i++)
                array.SetValue(values[i], i);
            field.SetValue(record, array);
        }
        return record;
    }

    static string ElementNameOf(FieldInfo field) => field.FieldType.IsArray && field.Name.StartsWith("ar") ? field.Name[2..] : field.Name;

    static object Parse(string text, Type type)
        => type == typeof(BigInteger) ? new BigInteger(text)
        : type == typeof(DateTime) ? WireText.ParseDate(text)
        : Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
}
