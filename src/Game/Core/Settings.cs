using System.Text.Json;
using Engine;

namespace Game;

/// <summary>
/// Settings of an installation. A file "settings.json" in the player's data folder replaces the defaults; values that it leaves out keep them.
/// The program sets the addresses of its own server at the start. Cipher key and vector have 16 letters each and must be those of the server.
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
                Current = Json.Read<Settings>(File.ReadAllText(file)); // as text, because PowerShell writes UTF-16
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"settings.json can't be read, so it changes nothing: {error.Message}");
        }
    }

    public string GameServer = "http://127.0.0.1:8464";
    public string ContentServer = "http://127.0.0.1:8464";

    /// <summary>Development servers, which use plain JSON. The game changes to them when the usual one has an older version. Empty for none.</summary>
    public string PlainGameServer = "";
    public string PlainContentServer = "";

    public string CipherKey = "ExampleCipherKey";
    public string CipherVector = "ExampleVector016";

    /// <summary>Pages that the game opens in the browser. An empty one has no button.</summary>
    public string UpdatePage = "", TermsPage = "", PolicyPage = "", NewsPage = "", ForumPage = "";

    /// <summary>Address for mails of the players. When it is empty, the buttons for them are hidden.</summary>
    public string ContactAddress = "";

    /// <summary>Identifies the game at a chat service that serves several games.</summary>
    public string ChatApplication = "00000000-0000-0000-0000-000000000000";

    /// <summary>The server that knows whether the player's region requires consent. When it is empty, the content server is asked.</summary>
    public string ConsentServer = "";
}
