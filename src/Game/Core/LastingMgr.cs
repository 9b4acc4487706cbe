using Engine;

namespace Game;

/// <summary>A manager that is made when it is first needed and outlives all scenes.</summary>
public abstract class LastingMgr<T> : Node where T : LastingMgr<T>, new()
{
    /// <summary>The one there is, also when a scene made it.</summary>
    public static T Instance => field.Alive() ?? (field = Scenes.Find<T>() ?? Scenes.Keep(new T { Name = typeof(T).Name }));
}
