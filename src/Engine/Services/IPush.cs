namespace Engine;

/// <summary>Messages that the server sends unasked. All events are raised on the main thread.</summary>
public interface IPush
{
    /// <summary>Gives the token by which the server finds this installation.</summary>
    event Action<string>? TokenReceived;

    /// <summary>Gives a message: its keys and values in their order.</summary>
    event Action<IReadOnlyList<(string Key, string Value)>>? MessageReceived;

    /// <summary>Call it after adding handlers. Each call raises <see cref="TokenReceived"/> soon after.</summary>
    void Start();

    /// <summary>From now on, also in later runs, messages to this topic arrive here too.</summary>
    void Subscribe(string topic);

    void Unsubscribe(string topic);
}
