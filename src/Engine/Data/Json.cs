using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Engine;

/// <summary>
/// Writes and reads records as compact JSON: their public fields, see <see cref="IsWritten"/>, in the order of declaration. <see cref="Write"/> writes every
/// key, and instead of null an empty text, array or record. A field that a text leaves out or gives as null keeps the value that the record's constructor has
/// set. An invalid text throws a <see cref="JsonException"/>.
/// </summary>
public static class Json
{
    enum Omit { Nothing, Nulls, Defaults }

    static readonly JsonSerializerOptions
        Options = CreateOptions(Omit.Nothing), NoNulls = CreateOptions(Omit.Nulls), NoDefaults = CreateOptions(Omit.Defaults);

    static JsonSerializerOptions CreateOptions(Omit omit) => new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, // these texts never stand in a web page, and escapes would lengthen those of most languages
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { info => ChooseFields(info, omit) } },
    };

    public static string Write(object record) => JsonSerializer.Serialize(record, record.GetType(), Options);

    public static byte[] WriteBytes(object record) => JsonSerializer.SerializeToUtf8Bytes(record, record.GetType(), Options);

    /// <summary>Writes a record without its null fields, for readers that treat an empty record differently from a missing one.</summary>
    public static byte[] WriteWithoutNulls(object record) => JsonSerializer.SerializeToUtf8Bytes(record, record.GetType(), NoNulls);

    /// <summary>Writes a record without the values that a new record has too. The text is shorter and reads back into the same record.</summary>
    public static string WriteWithoutDefaults(object record) => JsonSerializer.Serialize(record, record.GetType(), NoDefaults);

    public static T Read<T>(string text) => JsonSerializer.Deserialize<T>(text, Options) ?? throw Empty<T>();

    public static T Read<T>(ReadOnlySpan<byte> text) => JsonSerializer.Deserialize<T>(text, Options) ?? throw Empty<T>();

    static JsonException Empty<T>() => new($"null in place of a {typeof(T).Name}");

    static void ChooseFields(JsonTypeInfo info, Omit omit)
    {
        if (info.Kind != JsonTypeInfoKind.Object)
            return;
        info.Properties.Clear();
        var defaults = omit == Omit.Defaults ? info.CreateObject?.Invoke() : null;
        foreach (var field in Fields.Of(info.Type).Where(field => IsWritten(field.FieldType)))
            info.Properties.Add(PropertyOf(info, field, omit, defaults));
        if (info.Type.IsAssignableTo(typeof(IJsonSteps)))
        {
            info.OnSerializing = record => ((IJsonSteps)record).BeforeWrite();
            info.OnDeserialized = record => ((IJsonSteps)record).AfterRead();
        }
    }

    /// <summary>
    /// Whether fields of this type are written: primitives, strings, records and one-dimensional arrays of these. BigInteger, DateTime, List and the like have
    /// no public fields and are left out.
    /// </summary>
    static bool IsWritten(Type type)
    {
        if (type.IsArray)
            return type.GetElementType() is { IsArray: false } entry && IsWritten(entry);
        var isRecord = type.IsClass && Fields.Of(type).Length > 0;
        return isRecord || type.IsPrimitive || type == typeof(string);
    }

    /// <summary>
    /// Tells the serializer how to write and read a field. PERF: fields are reached by reflection. The serializer would compile accessors for each of them, and
    /// for the first reply with hundreds of fields that takes longer than reading it.
    /// </summary>
    static JsonPropertyInfo PropertyOf(JsonTypeInfo info, FieldInfo field, Omit omit, object? defaults)
    {
        // Nullable, because the serializer refuses null for a plain number or flag before it calls Set.
        var type = field.FieldType.IsValueType ? typeof(Nullable<>).MakeGenericType(field.FieldType) : field.FieldType;
        var property = info.CreateJsonPropertyInfo(type, field.Name);
        property.Get = record =>
        {
            if (field.GetValue(record) is { } value)
                return FillNulls(value);
            return omit == Omit.Nothing ? EmptyValue(field.FieldType) : null;
        };
        var defaultValue = defaults == null ? null : field.GetValue(defaults); // also null for Omit.Nulls, so that only nulls are left out
        if (omit != Omit.Nothing)
            property.ShouldSerialize = (_, value) =>
            {
                // Arrays are compared by reference, so a filled one is always written, which does no harm. Empty ones are equal: every [] is the same object.
                var isDefault = value == null || value.Equals(defaultValue);
                return !isDefault;
            };
        property.Set = (record, value) =>
        {
            if (value != null)
                field.SetValue(record, FillNulls(value));
        };
        return property;
    }

    /// <summary>The value itself or, for an array with null entries, a copy with empty values in their place.</summary>
    static object FillNulls(object value)
    {
        if (value is not object?[] array || !array.Contains(null))
            return value;
        array = (object?[])array.Clone();
        for (int i = 0; i < array.Length; i++)
            array[i] ??= EmptyValue(array.GetType().GetElementType()!);
        return array;
    }

    static object EmptyValue(Type type)
    {
        if (type == typeof(string))
            return "";
        return type.IsArray ? Array.CreateInstance(type.GetElementType()!, 0) : Activator.CreateInstance(type)!;
    }
}
