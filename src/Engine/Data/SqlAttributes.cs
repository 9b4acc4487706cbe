namespace Engine;

/// <summary>Marks the field that is its table's primary key.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class KeyAttribute : Attribute;

/// <summary>The column is declared "not null".</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RequiredAttribute : Attribute;

/// <summary>The column's default value. It also fills old rows when the column is added.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class DefaultAttribute(int value) : Attribute
{
    public int Value => value;
}
