using Engine;
using Game;

namespace Server;

/// <summary>A token that stands for a user: an access token for requests, or a refresh token, which fetches new access tokens.</summary>
sealed class Pass
{
    /// <summary>The hash of the token, which itself isn't stored.</summary>
    [Key] public string Sum = "";
    public string User = "";
    public bool IsRefresh;
    public DateTime Expires;
}

/// <summary>
/// An identity at a provider, written "google issuer subject", and the user who signs in with it. Those written "google:name" come from older versions, which
/// asked only for a name.
/// </summary>
sealed class Link
{
    [Key] public string Person = "";
    public string User = "";
}

/// <summary>A provider's token that was used for a sign-in. It is kept until the token has expired.</summary>
sealed class UsedToken
{
    [Key] public string Nonce = "";
    public DateTime Expires;
}

/// <summary>Sign-in users, their tokens and their links to providers.</summary>
partial class Store
{
    /// <summary>
    /// Far longer than the time after which the game renews its access token. It also renews one that was refused, but the refused request has failed by then.
    /// </summary>
    static readonly TimeSpan TokenLife = TimeSpan.FromHours(24);

    /// <summary>
    /// Upper limit of a player's access tokens, far above what his devices need. Without it, a game that renews its token without pause would fill the disk.
    /// </summary>
    const int MaxTokens = 100;

    /// <summary>Providers of older versions, see <see cref="Link"/>.</summary>
    static readonly string[] LegacyProviders = ["google", "facebook"];

    static string LegacyIdentity(string provider, string name) => $"{provider}:{name}";

    public string UserOf(string token)
        => UserOf(token, isRefresh: false) ?? throw new RefusedException(eErrorCode.ERROR_503_INVALID_TOKEN);

    string? UserOf(string token, bool isRefresh)
        => db.Query<Pass>("select User from Pass where Sum = ? and IsRefresh = ? and Expires > ?", HashOf(token), isRefresh, ReadTime()).FirstOrDefault()?.User;

    /// <summary>Name of the player on this machine, if this is the program's own server. On all others a name proves nothing.</summary>
    string ownerName = "";

    public bool IsLinked(string user, string provider)
        => db.Query<Link>("select User from Link where User = ? and (Person like ? or Person = ?)", user, provider + " %", LegacyIdentity(provider, ownerName)).Count > 0;

    /// <summary>
    /// Sets the name of the player on this machine. For each account that was linked with this name, returns a new refresh token, by provider. Only the program
    /// around this server gets them.
    /// </summary>
    public Dictionary<string, string> SetOwner(string name)
    {
        Dictionary<string, string> refreshTokens = [];
        ownerName = name;
        InTransaction(() =>
        {
            foreach (var provider in LegacyProviders)
                if (LinkedUser(LegacyIdentity(provider, name)) is { } user) // his token needn't last, as each start of the program gets a new one
                    refreshTokens[provider] = NewToken(user, isRefresh: true, ReadTime() + TokenLife);
        });
        return refreshTokens;
    }

    /// <summary>Answers a path below "/signin/"; null for an unknown one.</summary>
    /// <param name="identity">The identity in the provider's token.</param>
    public SignInReply? SignIn(string path, SignInRequest request, string? identity = null)
    {
        SignInReply? reply = null;
        InTransaction(() =>
        {
            if (identity != null)
                ReplaceLegacyLink(request.provider, identity);
            reply = path switch
            {
                "guest" => ReplyWithBothTokens(UserOf(request.refresh, isRefresh: true) ?? NewUser()),
                "provider" => SignInWith(request, identity),
                "link" => LinkTo(request, identity),
                "token" => Renew(request),
                _ => null,
            };
        });
        return reply;
    }

    /// <summary>
    /// Links the account that was linked with the name of the player on this machine with his identity instead. Does nothing on other servers: ownerName is
    /// empty there, and no account is linked with an empty name.
    /// </summary>
    void ReplaceLegacyLink(string provider, string identity)
        => db.Run("update or ignore Link set Person = ? where Person = ?", identity, LegacyIdentity(provider, ownerName));

    static string NewUser() => Guid.NewGuid().ToString("N");

    SignInReply SignInWith(SignInRequest request, string? identity)
    {
        if (identity == null) // the program's own game sends a refresh token from SetOwner instead of a provider's token
            return UserOf(request.refresh, isRefresh: true) is { } owner ? ReplyWithBothTokens(owner) : RefusedTokenError();
        var user = LinkedUser(identity);
        if (user == null)
        {
            user = NewUser();
            db.Insert(new Link { Person = identity, User = user });
        }
        return ReplyWithBothTokens(user);
    }

    SignInReply LinkTo(SignInRequest request, string? identity)
    {
        var user = UserOf(request.refresh, isRefresh: true);
        if (user == null)
            return SignedOutError();
        if (identity == null)
            return RefusedTokenError();
        if (LinkedUser(identity) is { } linkedUser)
            return new() { error = linkedUser == user ? "" : SignInReply.LinkedElsewhere };
        db.Insert(new Link { Person = identity, User = user });
        return new();
    }

    SignInReply Renew(SignInRequest request)
        => UserOf(request.refresh, isRefresh: true) is { } user ? ReplyWithAccessToken(user) : SignedOutError();

    SignInReply ReplyWithBothTokens(string user)
    {
        var reply = ReplyWithAccessToken(user);
        reply.refresh = NewToken(user, isRefresh: true, DateTime.MaxValue);
        return reply;
    }

    SignInReply ReplyWithAccessToken(string user)
    {
        db.Run("delete from Pass where Expires <= ?", ReadTime());
        db.Run("delete from Pass where rowid in (select rowid from Pass where User = ? and not IsRefresh order by rowid desc limit -1 offset ?)", user, MaxTokens - 1);
        var expires = ReadTime() + TokenLife;
        return new() { userId = user, token = NewToken(user, isRefresh: false, expires), expires = WireText.FormatDate(expires) };
    }

    string NewToken(string user, bool isRefresh, DateTime expires)
    {
        var token = NewSecret();
        db.Insert(new Pass { Sum = HashOf(token), User = user, IsRefresh = isRefresh, Expires = expires });
        return token;
    }

    string? LinkedUser(string identity) => db.Query<Link>("select User from Link where Person = ?", identity).FirstOrDefault()?.User;

    /// <summary>Marks a provider's token as used. False if it was used before.</summary>
    /// <param name="expires">By the real time, as providers set it. The server's time may be days ahead.</param>
    public bool TryUseToken(string nonce, DateTime expires)
    {
        db.Run("delete from UsedToken where Expires <= ?", Clock.UtcNow);
        return db.Run("insert or ignore into UsedToken (Nonce, Expires) values (?, ?)", nonce, expires) > 0;
    }

    /// <summary>Removes the user's links to providers. Whoever signs in with one of them afterwards gets a new account.</summary>
    public void Unlink(string user) => db.Run("delete from Link where User = ?", user);

    /// <summary>The game only logs an error in English. One that the player reads is the key of a text.</summary>
    static SignInReply RefusedTokenError() => new() { error = "The provider's token is refused" };

    static SignInReply SignedOutError() => new() { error = "signin_over" };
}
