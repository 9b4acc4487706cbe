namespace Game;

/// <summary>One object of a class, made when it is first needed.</summary>
public abstract class Singleton<T> where T : class, new()
{
    public static T Instance { get; private set; } = new();

    /// <summary>Puts a fresh object in its place; whoever holds the old one keeps it.</summary>
    public static void Clear() => Instance = new();
}
