namespace Engine;

/// <summary>The field is its table's primary key.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class KeyAttribute : Attribute;

/// <summary>The column never holds nothing.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RequiredAttribute : Attribute;

/// <summary>What the column holds where a statement leaves it out, and in old rows when it is added.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class DefaultAttribute(int value) : Attribute
{
    public int Value => value;
}
