using Engine;
using Game;

namespace Server;

/// <summary>A secret that stands for a user: a token for requests, or one that fetches new tokens.</summary>
sealed class Pass
{
    /// <summary>The hash of the secret.</summary>
    [Key] public string Sum = "";
    public string User = "";
    /// <summary>Whether the secret fetches new tokens.</summary>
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

/// <summary>Sign-in users and their secrets.</summary>
partial class Store
{
    /// <summary>
    /// Far longer than the time after which the game renews its token. The game also renews one that was refused, but the refused request has failed by then.
    /// </summary>
    static readonly TimeSpan TokenLife = TimeSpan.FromHours(24);

    /// <summary>Providers of older versions, see <see cref="Link"/>.</summary>
    static readonly string[] LegacyProviders = ["google", "facebook"];

    static string LegacyIdentity(string provider, string name) => $"{provider}:{name}";

    /// <summary>The user to whom a token belongs.</summary>
    public string UserOf(string token)
        => UserOf(token, isRefresh: false) ?? throw new RefusedException(eErrorCode.ERROR_503_INVALID_TOKEN);

    string? UserOf(string secret, bool isRefresh)
        => db.Query<Pass>("select User from Pass where Sum = ? and IsRefresh = ? and Expires > ?", HashOf(secret), isRefresh, ReadTime()).FirstOrDefault()?.User;

    /// <summary>Name of the player on this machine, if this is the program's own server. On all others a name proves nothing.</summary>
    string ownerName = "";

    public bool IsLinked(string user, string provider)
        => db.Query<Link>("select User from Link where User = ? and (Person like ? or Person = ?)", user, provider + " %", LegacyIdentity(provider, ownerName)).Count > 0;

    /// <summary>
    /// Sets the name of the player on this machine. Returns new keys to the accounts that were linked with this name, by provider. Only the program around this
    /// server gets them.
    /// </summary>
    public Dictionary<string, string> SetOwner(string name)
    {
        Dictionary<string, string> keys = [];
        ownerName = name;
        InTransaction(() =>
        {
            foreach (var provider in LegacyProviders)
                if (LinkedUser(LegacyIdentity(provider, name)) is { } user)
                    keys[provider] = NewPass(user, isRefresh: true, ReadTime() + TokenLife); // they needn't last, as each start of the program gets new ones
        });
        return keys;
    }

    /// <summary>Answers a path below "/signin/"; null for an unknown one.</summary>
    /// <param name="identity">The identity in the provider's token.</param>
    public SignInReply? SignIn(string path, SignInRequest request, string? identity = null)
    {
        SignInReply? reply = null;
        InTransaction(() =>
        {
            if (identity != null) // on the program's own server, an account that was linked with a name is linked with the token from now on
                db.Run("update or ignore Link set Person = ? where Person = ?", identity, LegacyIdentity(request.provider, ownerName));
            reply = path switch
            {
                "guest" => ReplyWithTokenAndSecret(UserOf(request.refresh, isRefresh: true) ?? NewUser()),
                "provider" => SignInWith(request, identity),
                "link" => LinkTo(request, identity),
                "token" => Renew(request),
                _ => null,
            };
        });
        return reply;
    }

    static string NewUser() => Guid.NewGuid().ToString("N");

    SignInReply SignInWith(SignInRequest request, string? identity)
    {
        // Without a provider's token, the program's own game sends a key from SetOwner.
        var user = identity == null ? UserOf(request.refresh, isRefresh: true) : LinkedUser(identity);
        if (user != null)
            return ReplyWithTokenAndSecret(user);
        if (identity == null)
            return RefusedTokenError();
        user = NewUser();
        db.Insert(new Link { Person = identity, User = user });
        return ReplyWithTokenAndSecret(user);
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
        => UserOf(request.refresh, isRefresh: true) is { } user ? ReplyWithToken(user) : SignedOutError();

    /// <summary>A reply with a new token, and with a secret that fetches further ones.</summary>
    SignInReply ReplyWithTokenAndSecret(string user)
    {
        var reply = ReplyWithToken(user);
        reply.refresh = NewPass(user, isRefresh: true, DateTime.MaxValue);
        return reply;
    }

    SignInReply ReplyWithToken(string user)
    {
        db.Run("delete from Pass where Expires <= ?", ReadTime());
        var expires = ReadTime() + TokenLife;
        return new() { userId = user, token = NewPass(user, isRefresh: false, expires), expires = WireText.FormatDate(expires) };
    }

    string NewPass(string user, bool isRefresh, DateTime expires)
    {
        var secret = NewSecret();
        db.Insert(new Pass { Sum = HashOf(secret), User = user, IsRefresh = isRefresh, Expires = expires });
        return secret;
    }

    string? LinkedUser(string identity) => db.Query<Link>("select User from Link where Person = ?", identity).FirstOrDefault()?.User;

    /// <summary>Marks a token as used. False if it was used before.</summary>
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
