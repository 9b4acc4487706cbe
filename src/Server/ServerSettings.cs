using System.Text.Json;
using Engine;
using Game;

namespace Server;

/// <summary>
/// What whoever runs the server decides, in "server.json" in its data folder. It is read anew whenever something asks for
/// it, so maintenance begins without a restart; only lines, certificate and cipher are those of the start.
/// </summary>
sealed class ServerSettings : IJsonSteps
{
    public int OldestGameVersion = 64;
    public bool CanTransfer = true;
    /// <summary>How many may sign in anew or link an account from one address in an hour, as each can leave an account behind. A school that begins to play needs more.</summary>
    public int MostSignIns = 100;
    /// <summary>
    /// How many lines stay open, read at the start; a game has three to seven. Each may be fetching a file, and with those they have to stay below
    /// the open files that the system allows: 4,096 on small machines.
    /// </summary>
    public int MostLines = 1900;
    /// <summary>How much the games are to log.</summary>
    public int LogLevel;
    /// <summary>What players read during maintenance; empty while the server is open.</summary>
    public string Maintenance = "";
    public string MaintenanceStart = "", MaintenanceEnd = "";
    /// <summary>All players read it within moments after it changes.</summary>
    public string Announcement = "";
    /// <summary>Lets games speak plain JSON below "/plain", for looking at what is said.</summary>
    public bool IsPlain;

    /// <summary>PEM files in the data folder, for a server that other machines reach.</summary>
    public string Certificate = "", CertificateKey = "";

    /// <summary>
    /// Under which name the games know a server behind a proxy, such as "play.example.com". Without it, whoever runs another server could come in
    /// with what a provider told his players.
    /// </summary>
    public string Host = "";

    /// <summary>The same 16 letters each as in the settings of the games that play here; empty for their example values.</summary>
    public string CipherKey = "", CipherVector = "";

    /// <summary>
    /// With whose accounts players can sign in; without any they play as guests. The owner registers the game there, and enters what he gets:
    /// <code>
    /// "Providers": [
    ///   { "Name": "google", "Issuer": "https://accounts.google.com", "Client": "(client ID)", "Secret": "(client secret)" },
    ///   { "Name": "facebook", "Issuer": "https://www.facebook.com", "Client": "(app ID)", "NeedsAddress": true,
    ///     "TokenAddress": "https://graph.facebook.com/oauth/access_token" }
    /// ]
    /// </code>
    /// Google: a client of the type "Desktop app". All games get its secret, which opens nothing else. Facebook: the server's https address
    /// with "/signin/back" behind it goes among the valid redirect addresses. Its app secret opens more, so it stays out of here.
    /// </summary>
    public SignInProvider[] Providers = [];

    DateTime? maintenanceStart, maintenanceEnd;

    /// <param name="folder">Where the file lies.</param>
    /// <param name="before">Stays while the file can't be read: a slip of the pen must not open a closed server.</param>
    public static ServerSettings Read(string folder, ServerSettings? before = null)
    {
        var file = Path.Combine(folder, "server.json");
        try
        {
            return File.Exists(file) ? Json.Read<ServerSettings>(File.ReadAllBytes(file)) : new();
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"server.json can't be read, so it changes nothing: {error.Message}");
            return before ?? new();
        }
    }

    void IJsonSteps.AfterRead() => (maintenanceStart, maintenanceEnd) = (DateIn(MaintenanceStart), DateIn(MaintenanceEnd));

    static DateTime? DateIn(string text) => text == "" ? null : WireText.Date(text);

    public void ShareCipher()
    {
        if (CipherKey != "")
            (Game.Settings.Current.CipherKey, Game.Settings.Current.CipherVector) = (CipherKey, CipherVector);
    }

    /// <param name="now">The server's time.</param>
    /// <param name="notReady">Why nobody can come in, also without maintenance.</param>
    public JsonGameData GameInfo(DateTime now, string notReady) => new()
    {
        gameVer = IsPlain ? Global.I_GAME_VER - 1 : Global.I_GAME_VER,
        gameMinVer = OldestGameVersion,
        logLevel = LogLevel,
        transferOn = CanTransfer ? 1 : 0,
        inspectNow = Maintenance + notReady == "" ? 0 : 1,
        inspectMsg = Maintenance == "" ? notReady : Maintenance,
        inspectStartAt = maintenanceStart ?? now,
        inspectEndAt = maintenanceEnd ?? now,
        serverTimeNow = now,
    };
}
