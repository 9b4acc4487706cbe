namespace Game;

/// <summary>Base of classes with a single instance, created when first needed.</summary>
public abstract class Singleton<T> where T : class, new()
{
    public static T Instance { get; private set; } = new();

    /// <summary>Replaces the instance by a new one. References to the old one stay valid.</summary>
    public static void Clear() => Instance = new();
}
