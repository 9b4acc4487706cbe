using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Engine;

/// <summary>
/// Records as compact JSON: their public fields of plain kinds, in the order of declaration. Whoever reads a text gets every key;
/// what a text leaves out or gives as null keeps the value that the record's constructor set, so a caller can tell a missing part.
/// A text that can't be read ends in a <see cref="JsonException"/>.
/// </summary>
public static class Json
{
    /// <summary>What a text leaves out.</summary>
    enum Leave { Nothing, Missing, Usual }

    static readonly JsonSerializerOptions Options = With(Leave.Nothing), Sparse = With(Leave.Missing), Brief = With(Leave.Usual);

    static JsonSerializerOptions With(Leave leave) => new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, // no web page takes these texts in, and twelve languages stay short
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { info => Shape(info, leave) } },
    };

    public static string Write(object record) => JsonSerializer.Serialize(record, record.GetType(), Options);

    public static byte[] WriteBytes(object record) => JsonSerializer.SerializeToUtf8Bytes(record, record.GetType(), Options);

    /// <summary>Without the keys of what is missing, for readers to whom an empty record says more than none.</summary>
    public static byte[] WriteSparse(object record) => JsonSerializer.SerializeToUtf8Bytes(record, record.GetType(), Sparse);

    /// <summary>Without values that a new record has too: short, for who reads it back into the same record.</summary>
    public static string WriteBrief(object record) => JsonSerializer.Serialize(record, record.GetType(), Brief);

    public static T Read<T>(string text) => JsonSerializer.Deserialize<T>(text, Options) ?? throw Empty<T>();

    public static T Read<T>(ReadOnlySpan<byte> text) => JsonSerializer.Deserialize<T>(text, Options) ?? throw Empty<T>();

    static JsonException Empty<T>() => new($"null in place of a {typeof(T).Name}");

    static void Shape(JsonTypeInfo info, Leave leave)
    {
        if (info.Kind != JsonTypeInfoKind.Object)
            return;
        info.Properties.Clear();
        var usual = leave == Leave.Usual ? info.CreateObject?.Invoke() : null;
        foreach (var field in Fields.Of(info.Type).Where(field => Travels(field.FieldType)))
            info.Properties.Add(PropertyOf(info, field, leave, usual));
        if (info.Type.IsAssignableTo(typeof(IJsonSteps)))
        {
            info.OnSerializing = record => ((IJsonSteps)record).BeforeWrite();
            info.OnDeserialized = record => ((IJsonSteps)record).AfterRead();
        }
    }

    /// <summary>Numbers, flags, texts, records and one row of these. Numbers of any size, dates, lists and the like have no public fields.</summary>
    static bool Travels(Type type)
        => type.IsArray ? type.GetElementType() is { IsArray: false } entry && Travels(entry)
            : type.IsPrimitive || type == typeof(string) || type.IsClass && Fields.Of(type).Length > 0;

    /// <summary>
    /// PERF: the serializer's own way to reach fields compiles code for each of them, and at the start of the game
    /// the first look at a reply with hundreds of fields would take longer than all its reading.
    /// </summary>
    static JsonPropertyInfo PropertyOf(JsonTypeInfo info, FieldInfo field, Leave leave, object? usual)
    {
        // A plain number or flag would refuse a null before it gets here.
        var type = field.FieldType.IsValueType ? typeof(Nullable<>).MakeGenericType(field.FieldType) : field.FieldType;
        var property = info.CreateJsonPropertyInfo(type, field.Name);
        property.Get = record => field.GetValue(record) is { } value ? WithoutGaps(value) : leave == Leave.Nothing ? Unset(field.FieldType) : null;
        var common = usual == null ? null : field.GetValue(usual);
        if (leave != Leave.Nothing)
            property.ShouldSerialize = (_, value) => value != null && !value.Equals(common);
        property.Set = (record, value) =>
        {
            if (value != null)
                field.SetValue(record, WithoutGaps(value));
        };
        return property;
    }

    static object WithoutGaps(object value)
    {
        if (value is not object?[] row || !row.Contains(null))
            return value;
        row = (object?[])row.Clone();
        for (int i = 0; i < row.Length; i++)
            row[i] ??= Unset(row.GetType().GetElementType()!);
        return row;
    }

    static object Unset(Type type)
        => type == typeof(string) ? ""
            : type.IsArray ? Array.CreateInstance(type.GetElementType()!, 0)
            : Activator.CreateInstance(type)!;
}
