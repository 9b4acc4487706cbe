using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>The public fields of a record class in the order of their declaration, those of its base classes first.</summary>
public static class Fields
{
    static readonly ConcurrentDictionary<Type, FieldInfo[]> Known = [];

    public static FieldInfo[] Of(Type type) => Known.GetOrAdd(type, Read);

    // Sorts the fields by metadata token, which follows the order of the source. The runtime itself promises no order.
    static FieldInfo[] Read(Type type) =>
    [
        .. type.BaseType is { } parent ? Of(parent) : [],
        .. type.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly).OrderBy(field => field.MetadataToken),
    ];
}
