using Engine;

namespace Game;

/// <summary>Passes a word on to whoever listens for it.</summary>
public sealed class StringEvent
{
    readonly Dictionary<string, Action?> evs = [];

    /// <summary>Who subscribes twice hears it twice.</summary>
    public void Subscribe(string key, Action action) => evs[key] = evs.GetValueOrDefault(key) + action;
    public void Unsubscribe(string key, Action action) => evs[key] = evs.GetValueOrDefault(key) - action;
    public void Raise(string key) => evs.GetValueOrDefault(key)?.Invoke();
}

/// <summary>Hears a word as long as its object is shown.</summary>
public sealed class StringEventListener(StringEvent ev, string id, Action OnRaise) : Component
{
    protected override void OnShown() => ev.Subscribe(id, OnRaise);
    protected override void OnHidden() => ev.Unsubscribe(id, OnRaise);
}
