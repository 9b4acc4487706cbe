namespace Engine;

/// <summary>
/// Events of a rewarded advertisement. Each time it is shown, they come in one of three sequences: Opening, Rewarded, Closed; or Opening, Closed; or only
/// FailedToShow.
/// </summary>
public enum AdEvent { Loaded, FailedToLoad, Opening, Rewarded, Closed, FailedToShow }

/// <summary>Advertisements that reward the player for watching.</summary>
public interface IAds
{
    /// <summary>Starts the service. <paramref name="ready"/> gets a line on its state when advertisements can be loaded.</summary>
    void Start(Action<string> ready);

    RewardedAd Create(string unit);
}

/// <summary>One advertisement. It has to be loaded again each time before it is shown.</summary>
public abstract class RewardedAd
{
    /// <summary>Raised on the main thread, never inside a call. Failures come with their reason.</summary>
    public event Action<AdEvent, string>? Happened;

    public bool IsLoaded { get; protected set; }

    public abstract void Load(params IEnumerable<(string Name, string Value)> options);
    public abstract void Show();

    protected void Raise(AdEvent adEvent, string reason = "") => World.Guard(() => Happened?.Invoke(adEvent, reason));
}
