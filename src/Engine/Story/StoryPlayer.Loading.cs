using System.Collections;

namespace Engine;

/// <summary>Why no stories came from the server.</summary>
public enum StoryFault { None, NoFile, NoBundle, NoStories }

/// <summary>The scripts come from a server, anew with each scene; those that are known stay when it doesn't answer.</summary>
public sealed partial class StoryPlayer
{
    bool isLoading;

    /// <summary>The folder of the scripts on the server, with a "/" at its end. Without one nothing is loaded.</summary>
    public string Address { get; set; } = "";

    /// <summary>Called once, when the scripts are there or nothing more will come: the game opens only after it.</summary>
    public Action? Loaded { get; init; }

    /// <summary>Hears before it why they aren't there.</summary>
    public Action<StoryFault>? Missing { get; init; }

    protected override void OnStarted() => Run(Load());

    IEnumerator Load()
    {
        if (Address != "")
        {
            isLoading = true;
            var request = WebRequest.Get(Address + Stories.File);
            yield return request;
            isLoading = false;
            if (Take(request) is not StoryFault.None and var fault)
            {
                Log.Warning($"The server's stories: {fault}");
                Missing?.Invoke(fault);
            }
        }
        Loaded?.Invoke();
    }

    static StoryFault Take(WebRequest request)
    {
        if (!request.HasFile)
            return StoryFault.NoFile;
        try
        {
            Bundle bundle = new(request.Data!);
            Stories.Add(bundle);
            return bundle.Items.Any(item => item.Kind == Stories.Kind) ? StoryFault.None : StoryFault.NoStories;
        }
        catch (InvalidDataException)
        {
            return StoryFault.NoBundle;
        }
    }
}
