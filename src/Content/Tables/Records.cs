using System.Globalization;
using Game;

namespace Content.Tables;

/// <summary>Turns the rows of a sheet into records of the game. Columns are named after fields. Fields without a column keep their built-in value.</summary>
static class Records
{
    public static T[] Read<T>(string name) where T : new() => Of<T>(Sheet.Open($"Tables/{name}"));

    public static T[] Of<T>(Sheet sheet) where T : new() => [.. sheet.Rows.Select(row =>
    {
        object record = new T();
        for (int i = 0; i < row.Cells.Length; i++)
        {
            if (row.Cells[i] != "")
                Set(record, sheet.Columns[i], row.Cells[i], $"{sheet.Name}, line {row.Line}");
        }
        return (T)record;
    })];

    /// <summary>Fills one record from a sheet with a row for each field: name and value.</summary>
    public static void Fill(object record, string name)
    {
        var sheet = Sheet.Open($"Tables/{name}");
        foreach (var row in sheet.Rows)
            Set(record, row.Cells[0], row.Cells[1], $"{sheet.Name}, line {row.Line}");
    }

    /// <summary>
    /// Sets a field. Several values stand in one cell with blanks between them. They fill an
    /// array, or the numbered fields ("RewType1") that replies have instead.
    /// </summary>
    static void Set(object record, string name, string text, string place)
    {
        if (record.GetType().GetField(name) is { } field)
        {
            field.SetValue(record, Parse(field.FieldType, text, $"{place}, {name}"));
            return;
        }
        var texts = text.Split(' ');
        for (int i = 0; i < texts.Length; i++)
        {
            var numberedField = record.GetType().GetField($"{name}{i + 1}") ?? throw new ContentException($"{place}: the record has no field {name}, or none for value {i + 1}");
            numberedField.SetValue(record, Parse(numberedField.FieldType, texts[i], $"{place}, {name}"));
        }
    }

    static object Parse(Type type, string text, string place)
    {
        if (type.GetElementType() is { } element)
        {
            var texts = text.Split(' ');
            var values = Array.CreateInstance(element, texts.Length);
            for (int i = 0; i < texts.Length; i++)
                values.SetValue(Parse(element, texts[i], place), i);
            return values;
        }
        try
        {
            if (type == typeof(BigInteger))
                return new BigInteger(text);
            if (type == typeof(GoodsGet))
                return ParseGoods(text);
            if (type == typeof(JsonIdLvLData))
                return new JsonIdLvLData { items = Array.ConvertAll(text.Split(' '), ParseGoodsBody) };
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is FormatException or OverflowException or ArgumentException)
        {
            throw new ContentException($"{place}: \"{text}\" is no {type.Name}");
        }
    }

    /// <summary>Reads "1:0:100": type, sub type and count.</summary>
    static GoodsGet ParseGoods(string text)
        => text.Split(':') is [var type, var subType, var count]
            ? new(int.Parse(type), int.Parse(subType), long.Parse(count))
            : throw new FormatException();

    /// <summary>Reads the same text into the record in which replies have goods.</summary>
    static jIdLvLBody ParseGoodsBody(string text)
    {
        var goods = ParseGoods(text);
        return new() { dataId = goods.ItemType, dataLv = goods.SubType, dataLv2 = goods.ItemCount };
    }
}
