namespace Engine;

/// <summary>Reports events to a service that counts them. Calls have no result and never throw.</summary>
public interface IAnalytics
{
    void Send(string name, params IEnumerable<(string Name, object Value)> values);

    /// <summary>Sets the player to whom later events belong, by the code that he also gives to the support.</summary>
    void SetUser(string code);
}

/// <summary>Writes events into the log; nothing leaves the machine.</summary>
public sealed class LocalAnalytics(string destination) : IAnalytics
{
    public void Send(string name, params IEnumerable<(string Name, object Value)> values) =>
        Log.Message($"{destination} (not sent): {name} {string.Join(", ", values.Select(value => $"{value.Name}={value.Value}"))}".TrimEnd());

    public void SetUser(string code) => Log.Message($"{destination} (not sent): user {code}");
}
