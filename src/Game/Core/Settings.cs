namespace Game;

/// <summary>
/// What differs between installations. These are example values: whoever builds the game for others puts his own here. The program
/// names its servers at the start. Cipher key and vector have 16 letters each and must be the server's.
/// </summary>
public sealed class Settings
{
    public static Settings Current { get; set; } = new();

    public string GameServer = "http://127.0.0.1:8464";
    public string ContentServer = "http://127.0.0.1:8464";

    /// <summary>Servers that speak plain JSON, for an older game version; none when empty.</summary>
    public string PlainGameServer = "";
    public string PlainContentServer = "";

    public string CipherKey = "ExampleCipherKey";
    public string CipherVector = "ExampleVector016";

    /// <summary>Pages that the game opens in the browser.</summary>
    public string UpdatePage = "https://example.com/update";
    public string TermsPage = "https://example.com/terms";
    public string PolicyPage = "https://example.com/policy";
    public string CommunityPage = "https://example.com/community";

    /// <summary>Says whether the law wants a consent where the player is; the content server does when it is empty.</summary>
    public string ConsentServer = "";
}
