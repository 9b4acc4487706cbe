using System.Collections;

namespace Engine;

/// <summary>The scripts come from a server, anew with each scene; those that are known stay when it doesn't answer.</summary>
public sealed partial class StoryPlayer
{
    bool isLoading;

    /// <summary>The folder of the scripts on the server, with a "/" at its end. Without one nothing is loaded.</summary>
    public string Address { get; set; } = "";

    /// <summary>Called once, when the scripts are there or nothing more will come: the game opens only after it.</summary>
    public Action? Loaded { get; init; }

    protected override void OnStarted() => Run(Load());

    IEnumerator Load()
    {
        if (Address != "")
        {
            isLoading = true;
            var request = WebRequest.Get(Address + Stories.File);
            yield return request;
            isLoading = false;
            if (request.HasFile)
                World.Guard(() => Stories.Add(new Bundle(request.Data!)));
            else
                Log.Warning("No stories came from the server");
        }
        Loaded?.Invoke();
    }
}
