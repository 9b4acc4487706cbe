using Engine;
using Game;

namespace Server;

/// <summary>A secret that stands for a user: a token for requests, or one that fetches new tokens.</summary>
sealed class Pass
{
    [Key] public string Sum = "";
    public string User = "";
    public bool IsRefresh;
    public DateTime Expires;
}

/// <summary>A person at a provider, written "google:name", and the user who signs in so.</summary>
sealed class Link
{
    [Key] public string Person = "";
    public string User = "";
}

/// <summary>Sign-in users and their secrets.</summary>
partial class Store
{
    /// <summary>A token outlives the game's own renewals by far: it renews a refused one too, but what was asked with that has failed.</summary>
    static readonly TimeSpan TokenLife = TimeSpan.FromHours(24);

    static readonly string[] Providers = ["google", "facebook"];

    /// <summary>Whose token it is.</summary>
    public string UserOf(string token)
        => UserOf(token, isRefresh: false) ?? throw new Refusal(eErrorCode.ERROR_503_INVALID_TOKEN);

    string? UserOf(string secret, bool isRefresh)
        => db.Query<Pass>("select User from Pass where Sum = ? and IsRefresh = ? and Expires > ?", SumOf(secret), isRefresh, Now).FirstOrDefault()?.User;

    public bool IsLinked(string user, string provider)
        => db.Query<Link>("select User from Link where User = ? and Person like ?", user, provider + ":%").Count > 0;

    /// <summary>Answers a path below "/signin/"; null for an unknown one.</summary>
    public SignInReply? SignIn(string path, SignInRequest request)
    {
        SignInReply? reply = null;
        Together(() => reply = path switch
        {
            "guest" => Enter(UserOf(request.refresh, isRefresh: true) ?? NewUser()),
            "provider" => SignInWith(request),
            "link" => LinkTo(request),
            "token" => Renew(request),
            _ => null,
        });
        return reply;
    }

    static string NewUser() => Guid.NewGuid().ToString("N");

    SignInReply SignInWith(SignInRequest request)
    {
        if (PersonOf(request) is not { } person)
            return new() { error = "There is no such provider" };
        if (OwnerOf(person) is { } known)
            return Enter(known);
        var user = NewUser();
        db.Insert(new Link { Person = person, User = user });
        return Enter(user);
    }

    SignInReply LinkTo(SignInRequest request)
    {
        if (UserOf(request.refresh, isRefresh: true) is not { } user)
            return SignedOut();
        if (PersonOf(request) is not { } person)
            return new() { error = "There is no such provider" };
        if (OwnerOf(person) is { } owner)
            return new() { error = owner == user ? "" : "This credential is already associated with a different user account" };
        db.Insert(new Link { Person = person, User = user });
        return new();
    }

    SignInReply Renew(SignInRequest request)
        => UserOf(request.refresh, isRefresh: true) is { } user ? NewToken(user) : SignedOut();

    SignInReply Enter(string user)
    {
        var reply = NewToken(user);
        reply.refresh = NewPass(user, isRefresh: true, DateTime.MaxValue);
        return reply;
    }

    SignInReply NewToken(string user)
    {
        db.Run("delete from Pass where Expires <= ?", Now);
        var expires = Now + TokenLife;
        return new() { userId = user, token = NewPass(user, isRefresh: false, expires), expires = WireText.Of(expires) };
    }

    string NewPass(string user, bool isRefresh, DateTime expires)
    {
        var secret = NewSecret();
        db.Insert(new Pass { Sum = SumOf(secret), User = user, IsRefresh = isRefresh, Expires = expires });
        return secret;
    }

    string? OwnerOf(string person) => db.Query<Link>("select User from Link where Person = ?", person).FirstOrDefault()?.User;

    static string? PersonOf(SignInRequest request)
        => Providers.Contains(request.provider) && request.subject is { Length: > 0 and <= 100 } ? $"{request.provider}:{request.subject}" : null;

    static SignInReply SignedOut() => new() { error = "signin_over" };
}
