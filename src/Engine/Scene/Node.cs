namespace Engine;

/// <summary>
/// An object of a scene: a name, a place, a size, components and children. This file holds the tree; the others geometry, layout, drawing and the hit test.
/// </summary>
public partial class Node : Component
{
    readonly List<Node> children = [];
    readonly List<Component> components = [];
    internal bool live;
    bool inScene, isRoot, leaving;

    public Node()
    {
        Node = this;
        components.Add(this);
        touchable = this is ITouch;
    }

    public string Name { get; set; } = "";

    public Node? Parent { get; private set; }

    /// <summary>In drawing order: the last lies on top.</summary>
    public IReadOnlyList<Node> Children
    {
        get => children;
        init
        {
            foreach (var child in value)
                Add(child);
        }
    }

    /// <summary>All components of the object. The first is the object itself.</summary>
    public IReadOnlyList<Component> Components
    {
        get => components;
        init
        {
            foreach (var component in value)
                Attach(component);
        }
    }

    /// <summary>Whether the object itself is switched on, whatever its parents are. A change takes effect at once.</summary>
    public bool Active
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Relayout();
            RefreshLive();
        }
    } = true;

    /// <summary>Moves an object into this one, on top of the others or at an index. It keeps its state and handlers.</summary>
    public T Add<T>(T child, int index = -1) where T : Node
    {
        for (Node? above = this; above != null; above = above.Parent)
            if (above == child)
                throw new ArgumentException($"{child.Name} can't go into itself");
        child.Parent?.children.Remove(child);
        child.Parent?.Relayout();
        child.Parent = this;
        children.Insert(index < 0 ? children.Count : Math.Min(index, children.Count), child);
        Relayout();
        if (inScene)
            child.Enter();
        child.RefreshLive();
        return child;
    }

    /// <summary>Adds a component. In a scene, its <see cref="Component.OnCreated"/> has run when this returns.</summary>
    public T Attach<T>(T component) where T : Component
    {
        if (component is Node)
            throw new ArgumentException("an object is a child, not a component");
        component.Node = this;
        components.Add(component);
        touchable |= component is ITouch;
        if (!inScene)
            return component;
        World.Create(component);
        if (live)
            World.SetShown(component, true);
        return component;
    }

    /// <summary>The first component of this type on the object itself.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found)
                return found;
        return null;
    }

    /// <summary>
    /// Passes on a cue: asks the components of the object, then those of its parents, until one accepts. Returns false if none does. If a component
    /// fails, the exception is logged, and the cue counts as accepted: the component may have done a part already.
    /// </summary>
    public bool PassCue(string name, int value = 0)
    {
        for (var node = this; node != null; node = node.Parent)
            for (var i = 0; i < node.components.Count; i++)
            {
                var component = node.components[i];
                try
                {
                    if (component.HandleCue(name, value))
                        return true;
                }
                catch (Exception error)
                {
                    World.LogFailure(component, error);
                    return true;
                }
            }
        return false;
    }

    /// <summary>This object and all below it, parents before children.</summary>
    public IEnumerable<Node> Tree()
    {
        yield return this;
        for (var i = 0; i < children.Count; i++)
            foreach (var node in children[i].Tree())
                yield return node;
    }

    /// <summary>The first component of this type on the object or below it, hidden ones included.</summary>
    public T? Find<T>() where T : class
    {
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
            if (child.Find<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>The object of this name here or below, hidden ones included.</summary>
    public Node? Find(string name)
    {
        if (Name == name)
            return this;
        foreach (var child in children)
            if (child.Find(name) is { } found)
                return found;
        return null;
    }

    /// <summary>Hides the object, then removes it and all below it for good. Code that is running in it finishes its call.</summary>
    public void Remove()
    {
        if (IsRemoved || leaving)
            return;
        leaving = true;
        RefreshLive();
        MarkRemoved();
        Parent?.children.Remove(this);
        Parent?.Relayout();
        Parent = null;
    }

    public void RemoveChildren()
    {
        foreach (var child in children.ToArray())
            child.Remove();
    }

    internal void MakeRoot()
    {
        isRoot = true;
        Enter();
        RefreshLive();
    }

    /// <summary>Creates all components in here, because the object has come into a scene.</summary>
    void Enter()
    {
        List<Component> newcomers = [];
        Collect(newcomers);
        foreach (var component in newcomers.OrderBy(component => component.Orders.Create))
            World.Create(component);
    }

    void Collect(List<Component> newcomers)
    {
        inScene = true;
        newcomers.AddRange(components.Where(component => !component.created));
        foreach (var child in children)
            child.Collect(newcomers);
    }

    /// <summary>
    /// Updates whether the object and all below it are live, and tells their components. One of these may show or hide the object again. The inner call then
    /// does all that is left to do, and the loops of this one end.
    /// </summary>
    internal void RefreshLive()
    {
        var mustBeLive = inScene && !leaving && Active && (isRoot || Parent is { live: true });
        if (live == mustBeLive)
            return;
        live = mustBeLive;
        for (var i = 0; i < components.Count && live == mustBeLive; i++)
            World.SetShown(components[i], mustBeLive);
        for (var i = 0; i < children.Count && live == mustBeLive; i++)
        {
            var child = children[i];
            child.RefreshLive();
            if (i >= children.Count || children[i] != child)
                i = -1; // the child has moved elsewhere, and the indexes have changed. Those that are updated already do nothing the second time
        }
    }

    /// <summary>
    /// Removes the components of the object and of all below it. Their <see cref="Component.OnRemoved"/> may remove or move other objects, so the lists are
    /// copied, and each child is checked.
    /// </summary>
    void MarkRemoved()
    {
        inScene = false; // objects that are added from here on aren't created any more
        foreach (var child in children.ToArray())
            if (child.Parent == this)
                child.MarkRemoved();
        foreach (var component in components.ToArray())
            World.Drop(component);
    }
}
