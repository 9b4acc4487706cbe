namespace Engine;

/// <summary>Counts what players do. It has no result and never throws.</summary>
public interface IEvents
{
    void Send(string name, params IEnumerable<(string Name, object Value)> values);

    /// <summary>For whom it counts from now on, by the code that the player also gives to the support.</summary>
    void SetUser(string code);
}

/// <summary>Writes events into the log; nothing leaves the machine.</summary>
public sealed class LocalEvents(string destination) : IEvents
{
    public void Send(string name, params IEnumerable<(string Name, object Value)> values) =>
        Log.Message($"{destination}: {name} {string.Join(", ", values.Select(value => $"{value.Name}={value.Value}"))}".TrimEnd());

    public void SetUser(string code) => Log.Message($"{destination}: user {code}");
}
