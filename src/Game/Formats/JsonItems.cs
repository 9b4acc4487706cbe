namespace Game;

/// <summary>A list as it travels. The list is missing when a reply left it out, which often decides whether the reply is used at all.</summary>
public abstract class JsonItems<T>
{
    public T[]? items;
}
