namespace Game;

/// <summary>A list in a reply. It is null when the reply leaves it out; many callers then ignore the whole reply.</summary>
public abstract class JsonItems<T>
{
    public T[]? items;
}
