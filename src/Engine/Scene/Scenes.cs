namespace Engine;

/// <summary>
/// Opens scenes, one at a time. A change happens between two frames, never inside the call that asks for it: the old objects are hidden and removed, then the
/// new scene is created and started.
/// </summary>
public static class Scenes
{
    /// <summary>After so many frames a new scene has loaded what it needs at its start, and <see cref="Memory.PromoteObjects"/> is called.</summary>
    const int SettlingFrames = 30;

    static readonly Dictionary<string, Func<Node>> Makers = [];
    static SceneLoad? next;
    static int framesUntilSettled;

    /// <summary>The parent of all objects that outlive scenes.</summary>
    static Node lasting = new() { Name = "Lasting", Fill = 0 };

    public static string Current { get; private set; } = "";

    public static Node? Root { get; private set; }

    /// <summary>
    /// Registers the method that creates a scene. Its objects are created in the order of the tree, so a screen that calls all others stands last.
    /// </summary>
    public static void Register(string name, Func<Node> make) => Makers[name] = make;

    /// <summary>
    /// Opens a scene before the next frame or, with <paramref name="hold"/>, when <see cref="SceneLoad.IsHeld"/> is cleared. An earlier load that
    /// hasn't opened its scene yet is replaced. It is done together with this one, so that routines that wait for it go on.
    /// </summary>
    public static SceneLoad Load(string name, bool hold = false)
    {
        if (!Makers.ContainsKey(name))
            throw new ArgumentException($"no scene is registered as \"{name}\"");
        next = new(name, replaced: next) { IsHeld = hold };
        return next;
    }

    /// <summary>Adds an object that is drawn over all scenes and lives until the program ends.</summary>
    public static T Keep<T>(T node) where T : Node
    {
        if (lasting.Parent == null)
            World.Root.Add(lasting);
        return lasting.Add(node);
    }

    /// <summary>The first component of this type in the whole tree, hidden ones included.</summary>
    public static T? Find<T>() where T : class => World.Root.Find<T>();

    internal static void Step()
    {
        if (framesUntilSettled > 0)
        {
            framesUntilSettled--;
            if (framesUntilSettled == 0)
                Memory.PromoteObjects();
        }
        if (next == null || next.IsHeld)
            return;
        var load = next;
        next = null;
        framesUntilSettled = SettlingFrames;
        Root?.Remove();
        Root = null;
        PictureCache.Clear();
        Current = load.Name;
        try
        {
            Root = Makers[load.Name]();
            World.Root.Add(Root, index: 0); // below the objects that outlive scenes
        }
        catch (Exception error) { Log.Error($"The scene \"{load.Name}\" can't be made", error); }
        load.Finish();
    }

    internal static void Clear()
    {
        Makers.Clear();
        next = null;
        Root = null;
        Current = "";
        framesUntilSettled = 0;
        lasting = new() { Name = "Lasting", Fill = 0 };
    }
}

public sealed class SceneLoad(string name, SceneLoad? replaced) : Work
{
    bool isDone;

    public string Name => name;

    /// <summary>While this is set, the load stops just before the change of scenes.</summary>
    public bool IsHeld { get; set; }

    public override bool IsDone => isDone;

    internal void Finish()
    {
        isDone = true;
        replaced?.Finish();
    }
}
