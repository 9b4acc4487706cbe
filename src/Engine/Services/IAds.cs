namespace Engine;

/// <summary>
/// What a rewarded advertisement tells. A showing has one of three courses: opening, rewarded, closed; opening, closed;
/// or only failed to show.
/// </summary>
public enum AdEvent { Loaded, FailedToLoad, Opening, Rewarded, Closed, FailedToShow }

/// <summary>Advertisements that pay the player for watching.</summary>
public interface IAds
{
    /// <summary>Calls back with a line on its state when advertisements can be loaded.</summary>
    void Start(Action<string> ready);

    RewardedAd Create(string unit);
}

/// <summary>One advertisement: it is loaded, shown once, and then no longer loaded.</summary>
public abstract class RewardedAd
{
    /// <summary>Comes with the reason where something failed, always on the main thread and never inside a call.</summary>
    public event Action<AdEvent, string>? Happened;

    public bool IsLoaded { get; protected set; }

    public abstract void Load(params IEnumerable<(string Name, string Value)> options);
    public abstract void Show();

    protected void Tell(AdEvent what, string reason = "") => World.Guard(() => Happened?.Invoke(what, reason));
}
