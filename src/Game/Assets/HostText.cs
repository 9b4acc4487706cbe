using System.Collections;
using System.Text.Json;
using Engine;

namespace Game;

/// <summary>Loads a text from the content host, with three tries: the game's texts, or the words that the chat hides.</summary>
public class HostText(string address)
{
    /// <summary>The message when the game can't go on without the text.</summary>
    public static string FailureMessage => LocalizationText.GetText("msg_host");

    /// <summary>The text without white space around it; null if no answer came.</summary>
    public string? Text { get; private set; }

    Routine? loading;

    /// <summary>Begins to load a text that is needed later. <see cref="Load"/> then only waits for it.</summary>
    public void BeginLoading(Component owner) => loading = owner.Run(LoadWithRetries());

    public IEnumerator Load()
    {
        if (loading == null)
            yield return LoadWithRetries();
        else
            yield return loading;
    }

    IEnumerator LoadWithRetries()
    {
        DataPassManager.Instance.CheckNetwork(); // shows a message while there is no network; the loop below waits for it
        for (var retriesLeft = 2; retriesLeft >= 0; retriesLeft--)
        {
            while (!Network.IsReachable)
                yield return new WaitForRealSeconds(0.5f);
            var transfer = WebRequest.Get(address);
            yield return transfer;
            if (transfer.HasFile)
            {
                Text = transfer.Text.Trim();
                if (TryRead(Text))
                    yield break;
            }
            Log.Warning($"Error: RecvDataFromServer: {address}, status {transfer.Status}");
            if (retriesLeft > 0)
                yield return new WaitForRealSeconds(Pause);
        }
    }

    /// <summary>Reads the text that has arrived. False if it has to be loaded again.</summary>
    protected virtual bool TryRead(string text) => true;

    /// <summary>Seconds before the next try.</summary>
    protected virtual float Pause => 10;
}

/// <summary>Loads a record in plain JSON, such as a list of files.</summary>
public sealed class HostRecord<T>(string address) : HostText(address) where T : class
{
    bool isRefused;

    /// <summary>Null if no readable record came, or an empty text.</summary>
    public T? Record { get; private set; }

    /// <summary>Seconds before the next try when the host has answered with an error.</summary>
    public float ErrorPause { get; init; } = 15;

    protected override float Pause => isRefused ? ErrorPause : base.Pause;

    protected override bool TryRead(string text)
    {
        isRefused = ReqError.In(text) != null;
        if (text == "")
            return true; // the host sends an empty list until all its files are made
        try { Record = isRefused ? null : Json.Read<T>(text); }
        catch (JsonException error) { Log.Warning($"No {typeof(T).Name}: {error.Message}"); }
        return Record != null;
    }
}
