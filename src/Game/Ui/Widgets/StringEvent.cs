using Engine;

namespace Game;

/// <summary>An event with names: <see cref="Raise"/> runs all actions that have subscribed to the same one.</summary>
public sealed class StringEvent
{
    readonly Dictionary<string, Action?> evs = [];

    /// <summary>An action that subscribes twice runs twice.</summary>
    public void Subscribe(string key, Action action) => evs[key] = evs.GetValueOrDefault(key) + action;
    public void Unsubscribe(string key, Action action) => evs[key] = evs.GetValueOrDefault(key) - action;
    public void Raise(string key) => evs.GetValueOrDefault(key)?.Invoke();
}

/// <summary>Runs an action for a name of the event, as long as its object is shown.</summary>
public sealed class StringEventListener(StringEvent ev, string id, Action OnRaise) : Component
{
    protected override void OnShown() => ev.Subscribe(id, OnRaise);
    protected override void OnHidden() => ev.Unsubscribe(id, OnRaise);
}
