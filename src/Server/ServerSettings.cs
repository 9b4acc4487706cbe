using System.Text.Json;
using Engine;
using Game;

namespace Server;

/// <summary>
/// The settings of whoever runs the server, in "server.json" in its data folder. The file is read whenever a setting is needed, so maintenance begins without a
/// restart. Only <see cref="MostLines"/>, the names of the certificate's files, and the cipher are those of the start.
/// </summary>
sealed class ServerSettings : IJsonSteps
{
    public int OldestGameVersion = 64;
    public bool CanTransfer = true;
    /// <summary>
    /// Upper limit of new guests, sign-ins with a provider and new links from one address in an hour. Each of them can leave an account behind. A school that
    /// begins to play needs a higher limit.
    /// </summary>
    public int MostSignIns = 100;
    /// <summary>
    /// Upper limit of open connections, read at the start. A game has three to seven. Each may also be reading a file, and together they must stay below the
    /// number of open files that the system allows: 4,096 on small machines. The files of servers hold this name, so it stays.
    /// </summary>
    public int MostLines = 1900;
    /// <summary>The log level of the games.</summary>
    public int LogLevel;
    /// <summary>The text that players read during maintenance; empty while the server is open.</summary>
    public string Maintenance = "";
    /// <summary>Begin and end of the maintenance in UTC, such as "2026-12-30 18:00:00"; empty if unknown.</summary>
    public string MaintenanceStart = "", MaintenanceEnd = "";
    /// <summary>A message to all players. They get it within moments after it was changed.</summary>
    public string Announcement = "";
    /// <summary>Lets games send plain JSON below "/plain", so that requests and replies can be read.</summary>
    public bool IsPlain;

    /// <summary>PEM files in the data folder, for a server that other machines can reach. New ones are taken over while it runs.</summary>
    public string Certificate = "", CertificateKey = "";

    /// <summary>
    /// The name under which the games know a server behind a proxy, such as "play.example.com". A provider's token is bound to the name of the server for which
    /// the player has signed in. Without this setting the name in the request counts, and the owner of another server could sign in here with the tokens of his
    /// players.
    /// </summary>
    public string Host = "";

    /// <summary>Key and vector of the cipher, 16 letters each. The games that play here need the same ones in their settings. Empty for the example values.</summary>
    public string CipherKey = "", CipherVector = "";

    /// <summary>
    /// The providers with whom players can sign in; without any they play as guests. The server's owner registers the game there, and enters what he gets:
    /// <code>
    /// "Providers": [
    ///   { "Name": "google", "Issuer": "https://accounts.google.com", "Client": "(client ID)", "Secret": "(client secret)" },
    ///   { "Name": "facebook", "Issuer": "https://www.facebook.com", "Client": "(app ID)", "NeedsAddress": true,
    ///     "TokenAddress": "https://graph.facebook.com/oauth/access_token" }
    /// ]
    /// </code>
    /// Google: register a client of the type "Desktop app". All games get its secret, which opens nothing else. Facebook: add the server's https address,
    /// followed by "/signin/back", to the valid redirect addresses. Don't enter the app secret here, because it opens more than the sign-in.
    /// </summary>
    public SignInProvider[] Providers = [];

    DateTime? maintenanceStart, maintenanceEnd;

    /// <param name="folder">The folder that holds the file.</param>
    /// <param name="before">The settings so far. They stay while the file can't be read, because a typing mistake must not open a closed server.</param>
    public static ServerSettings Read(string folder, ServerSettings? before = null)
    {
        var file = Path.Combine(folder, "server.json");
        try
        {
            return File.Exists(file) ? Json.Read<ServerSettings>(File.ReadAllText(file)) : new(); // as text, because PowerShell writes UTF-16
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"server.json can't be read, so it changes nothing: {error.Message}");
            return before ?? new();
        }
    }

    void IJsonSteps.AfterRead() => (maintenanceStart, maintenanceEnd) = (DateIn(MaintenanceStart), DateIn(MaintenanceEnd));

    static DateTime? DateIn(string text) => text == "" ? null : WireText.ParseDate(text);

    /// <summary>Sets the cipher for all requests and replies. The code that encrypts them belongs to the game and reads the game's settings.</summary>
    public void ApplyCipher()
    {
        if (CipherKey != "")
            (Game.Settings.Current.CipherKey, Game.Settings.Current.CipherVector) = (CipherKey, CipherVector);
    }

    /// <param name="now">The server's time.</param>
    /// <param name="notReadyText">Why nobody can play yet, apart from maintenance; empty if players can.</param>
    public JsonGameData GameInfo(DateTime now, string notReadyText) => new()
    {
        gameVer = IsPlain ? Global.I_GAME_VER - 1 : Global.I_GAME_VER, // games change to plain JSON when the server seems older than they are
        gameMinVer = OldestGameVersion,
        logLevel = LogLevel,
        transferOn = CanTransfer ? 1 : 0,
        inspectNow = Maintenance == "" && notReadyText == "" ? 0 : 1,
        inspectMsg = Maintenance == "" ? notReadyText : Maintenance,
        inspectStartAt = maintenanceStart ?? now,
        inspectEndAt = maintenanceEnd ?? now,
        serverTimeNow = now,
    };
}
