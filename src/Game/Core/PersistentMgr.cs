using Engine;

namespace Game;

/// <summary>Base of managers that are created when first needed and survive all changes of scenes.</summary>
public abstract class PersistentMgr<T> : Node where T : PersistentMgr<T>, new()
{
    /// <summary>The only instance, even if a scene has created it.</summary>
    public static T Instance
    {
        get
        {
            if (field.Alive() is { } existing)
                return existing;
            field = Scenes.Find<T>() ?? Scenes.Keep(new T { Name = typeof(T).Name });
            return field;
        }
    }
}
