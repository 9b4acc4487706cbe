using System.Collections;

namespace Engine;

/// <summary>Why no stories came from the server.</summary>
public enum StoryFault { None, NoFile, NoBundle, NoStories }

/// <summary>Loads the scripts from a server, again with each scene. If the server doesn't answer, those that were loaded before stay.</summary>
public sealed partial class StoryPlayer
{
    /// <summary>Number of tries, the same as for other downloads of the game.</summary>
    const int Tries = 3;

    /// <summary>Seconds between two tries.</summary>
    const int RetryDelay = 10;

    bool isLoading;

    /// <summary>The folder of the scripts on the server, with a "/" at its end. Without one nothing is loaded.</summary>
    public string Address { get; set; } = "";

    /// <summary>Called once when the scripts are loaded, or if there is no <see cref="Address"/>. Never called if loading fails.</summary>
    public Action? Loaded { get; init; }

    /// <summary>Called with the reason when all tries have failed.</summary>
    public Action<StoryFault>? LoadFailed { get; init; }

    protected override void OnStarted() => Run(Load());

    IEnumerator Load()
    {
        var fault = StoryFault.None;
        isLoading = Address != "";
        for (var attempt = 1; isLoading; attempt++)
        {
            if (attempt > 1)
                yield return new WaitForRealSeconds(RetryDelay);
            var request = WebRequest.Get(Address + Stories.BundleName);
            yield return request;
            fault = ReadBundle(request);
            if (fault != StoryFault.None)
                Log.Warning($"The server's stories: {fault}");
            isLoading = fault != StoryFault.None && attempt < Tries;
        }
        if (fault == StoryFault.None)
            Loaded?.Invoke();
        else
            LoadFailed?.Invoke(fault);
    }

    static StoryFault ReadBundle(WebRequest request)
    {
        if (!request.HasFile)
            return StoryFault.NoFile;
        try
        {
            Bundle bundle = new(request.Data!);
            Stories.Add(bundle);
            return bundle.Items.Any(item => item.Kind == Stories.BundleKind) ? StoryFault.None : StoryFault.NoStories;
        }
        catch (InvalidDataException)
        {
            return StoryFault.NoBundle;
        }
    }
}
