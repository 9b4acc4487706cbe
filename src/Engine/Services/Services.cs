namespace Engine;

/// <summary>The services that the program uses. Each can be replaced, at the start or in a test.</summary>
public static class Services
{
    public static ISignIn SignIn { get; set; } = new ServerSignIn("");
    public static IPush Push { get; set; } = new ServerPush("");

    /// <summary>Creates a chat client for a listener and a function that returns the player's token. The client calls it for each connection.</summary>
    public static Func<IChatListener, Func<string>, IChat> Chat { get; set; } = (listener, token) => new ServerChat("", token, listener);

    public static IAds Ads { get; set; } = new LocalAds();
    public static INotifications Notifications { get; set; } = new LocalNotifications();

    public static IAnalytics Analytics { get; set; } = new LocalAnalytics("Analytics");
    public static IAnalytics MobileAnalytics { get; set; } = new LocalAnalytics("Mobile analytics");
    public static IAnalytics Attribution { get; set; } = new LocalAnalytics("Attribution");

    /// <summary>Connects sign-in, push messages and chat to this server.</summary>
    /// <param name="server">An http or https address without a slash at its end.</param>
    /// <param name="isShared">Whether other devices reach the server too.</param>
    /// <param name="legacyKeys">See <see cref="ServerSignIn.LegacyKeys"/>.</param>
    public static void Connect(string server, bool isShared, IReadOnlyDictionary<string, string>? legacyKeys = null)
    {
        SignIn = new ServerSignIn(server, isShared) { LegacyKeys = legacyKeys ?? new Dictionary<string, string>() };
        Push = new ServerPush(server);
        Chat = (listener, token) => new ServerChat(server, token, listener);
        Network.Watch(server);
    }
}
