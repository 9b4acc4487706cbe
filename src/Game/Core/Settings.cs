using System.Text.Json;
using Engine;

namespace Game;

/// <summary>
/// What differs between installations. Whoever gives the game to others puts his own values into "settings.json", in the player's data
/// folder; what he leaves out is as here. The program names its servers at the start. Cipher key and vector have 16 letters each and must
/// be the server's.
/// </summary>
public sealed class Settings
{
    public static Settings Current { get; set; } = new();

    public static void Read(string folder)
    {
        var file = Path.Combine(folder, "settings.json");
        try
        {
            if (File.Exists(file))
                Current = Json.Read<Settings>(File.ReadAllBytes(file));
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"settings.json can't be read, so it changes nothing: {error.Message}");
        }
    }

    public string GameServer = "http://127.0.0.1:8464";
    public string ContentServer = "http://127.0.0.1:8464";

    /// <summary>Servers that speak plain JSON, for an older game version; none when empty.</summary>
    public string PlainGameServer = "";
    public string PlainContentServer = "";

    public string CipherKey = "ExampleCipherKey";
    public string CipherVector = "ExampleVector016";

    /// <summary>Pages that the game opens in the browser. One that is empty has no button.</summary>
    public string UpdatePage = "", TermsPage = "", PolicyPage = "", NewsPage = "", ForumPage = "";

    /// <summary>Who gets the players' mails; without it there is no button for them.</summary>
    public string ContactAddress = "";

    /// <summary>Names the game to a chat service, which may serve several.</summary>
    public string ChatApplication = "00000000-0000-0000-0000-000000000000";

    /// <summary>Says whether the law wants a consent where the player is; the content server does when it is empty.</summary>
    public string ConsentServer = "";
}
