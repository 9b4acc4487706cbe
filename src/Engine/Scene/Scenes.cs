namespace Engine;

/// <summary>
/// One scene is open at a time. A change happens between two frames, never inside the call that asks for it:
/// the old objects become hidden, are removed, and the new scene is made, created and started.
/// </summary>
public static class Scenes
{
    /// <summary>After so many frames a new scene has loaded what it needs at its start, and <see cref="Memory.Settle"/> is called.</summary>
    const int Settling = 30;

    static readonly Dictionary<string, Func<Node>> Makers = [];
    static SceneLoad? next;
    static int settling;
    static Node lasting = new() { Name = "Lasting", Fill = 0 };

    /// <summary>The name of the open scene.</summary>
    public static string Current { get; private set; } = "";

    public static Node? Root { get; private set; }

    /// <summary>Tells how a scene is made. The last object of the tree may be the screen that calls all others when it is created.</summary>
    public static void Register(string name, Func<Node> make) => Makers[name] = make;

    /// <summary>Opens a scene before the next frame, or when a held load is let go. Of several loads the last one counts; all are done with it.</summary>
    public static SceneLoad Load(string name, bool hold = false)
    {
        if (!Makers.ContainsKey(name))
            throw new ArgumentException($"no scene is registered as \"{name}\"");
        return next = new SceneLoad(name, next) { IsHeld = hold };
    }

    /// <summary>Puts an object over all scenes; it lives until the program ends.</summary>
    public static T Keep<T>(T node) where T : Node
    {
        if (lasting.Parent == null)
            World.Root.Add(lasting);
        return lasting.Add(node);
    }

    /// <summary>The first component of this kind in all that lives, hidden ones included.</summary>
    public static T? Find<T>() where T : class => World.Root.Find<T>();

    internal static void Change()
    {
        if (settling > 0 && --settling == 0)
            Memory.Settle();
        if (next is not { IsHeld: false } load)
            return;
        (next, settling) = (null, Settling);
        Root?.Remove();
        Root = null;
        Kept.Forget();
        Current = load.Name;
        try
        {
            Root = Makers[load.Name]();
            World.Root.Add(Root, 0);
        }
        catch (Exception error) { Log.Error($"The scene \"{load.Name}\" can't be made", error); }
        load.Finish();
    }

    internal static void Clear()
    {
        Makers.Clear();
        (next, Root, Current, settling) = (null, null, "", 0);
        lasting = new() { Name = "Lasting", Fill = 0 };
    }
}

/// <summary>A scene on its way.</summary>
public sealed class SceneLoad(string name, SceneLoad? replaced) : Work
{
    bool done;

    public string Name => name;

    /// <summary>While held, the load stops just before the change.</summary>
    public bool IsHeld { get; set; }

    /// <summary>A held load stands at 0.9.</summary>
    public float Progress => done ? 1 : 0.9f;

    public override bool IsDone => done;

    internal void Finish()
    {
        done = true;
        replaced?.Finish();
    }
}
