namespace Engine;

/// <summary>Messages that the server sends by itself. All events come on the main thread.</summary>
public interface IPush
{
    /// <summary>The name under which the server finds this installation.</summary>
    event Action<string>? TokenReceived;

    /// <summary>A message: pairs of texts in their order.</summary>
    event Action<IReadOnlyList<(string Key, string Value)>>? MessageReceived;

    /// <summary>Call it after listening: the token comes soon after each call.</summary>
    void Start();

    /// <summary>From now on, also in later runs, messages to this topic arrive here too.</summary>
    void Subscribe(string topic);

    void Unsubscribe(string topic);
}
