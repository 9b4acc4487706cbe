using System.Collections;
using System.Text.Json;

namespace Engine;

/// <summary>The body of each request below "/signin/"; a path reads what it needs.</summary>
public sealed class SignInRequest
{
    public string refresh = "", provider = "", token = "", secret = "";
}

/// <summary>Somebody whose accounts a server takes, and what is registered there for its games.</summary>
public sealed class SignInProvider
{
    /// <summary>"google" or "facebook".</summary>
    public string Name = "";
    /// <summary>Below it lies the provider's OpenID document.</summary>
    public string Issuer = "";
    public string Client = "";
    /// <summary>For providers that demand one from programs too. Every game gets it, so it must open nothing else.</summary>
    public string Secret = "";
    /// <summary>Where tokens are fetched, if the document doesn't tell.</summary>
    public string TokenAddress = "";
    /// <summary>Sends browsers only to registered https addresses, so the way back to the game leads over the server.</summary>
    public bool NeedsAddress;
}

/// <summary>The answer to a <see cref="SignInRequest"/>; with a text in <see cref="error"/> the rest doesn't count.</summary>
public sealed class SignInReply
{
    public string userId = "", refresh = "", token = "", expires = "", error = "";
    public SignInProvider[] providers = [];
}

/// <summary>Accounts kept by the game's own server.</summary>
/// <param name="isShared">Other devices reach the server too. On the program's own a guest finds his game again, whoever has taken his place.</param>
public sealed class ServerSignIn(string server, bool isShared = false) : ISignIn
{
    /// <summary>
    /// Keys of the preferences: the account that this device remembers; a new one that may not stay; the keys of guests who have left; and the mark that
    /// accounts are kept for each server apart.
    /// </summary>
    const string Known = "signin", Newcomer = "newcomer", Left = "guest.refresh", Parted = "signin.parted";

    /// <summary>The text for a server that doesn't answer, or when something else answers in its place, as the login page of a hotel's network.</summary>
    public const string Silent = "signin_silent";

    string place = Known;

    bool isShutDown;

    SignInProvider[] providers = [];
    CancellationTokenSource asking = new();

    /// <summary>Ends the names of preferences that belong to one server: no server may get the key to an account on another one.</summary>
    readonly string at = isShared ? PartOf(server) : "";

    string Id => $"{place}.id{at}";
    string Name => $"{place}.name{at}";
    string Refresh => $"{place}.refresh{at}";

    static string PartOf(string server)
    {
        var at = "@" + new Uri(server).Authority;
        // Older programs kept one account for all servers; it may be of this one.
        if (!Preferences.Has(Parted))
            foreach (var part in new[] { "id", "name", "refresh" })
                Preferences.SetText($"{Known}.{part}{at}", Preferences.GetText($"{Known}.{part}"));
        Preferences.SetText(Parted, "yes");
        return at;
    }

    /// <summary>By provider, the keys of accounts that were linked when a name was enough.</summary>
    public IReadOnlyDictionary<string, string> Keys { get; init; } = new Dictionary<string, string>();

    public IEnumerable<string> Named => Keys.Keys.Except(providers.Select(provider => provider.Name));

    public SignInUser? User => Preferences.GetText(Id) is { Length: > 0 } id ? new(id, Preferences.GetText(Name)) : null;

    public Answer<SignInUser> SignInAsNewcomer()
    {
        place = Newcomer;
        return SignInAsGuest();
    }

    public void Stay()
    {
        var refresh = Preferences.GetText(Refresh);
        if (place == Known || User is not { } user)
            return;
        Forget();
        place = Known;
        KeepGuest();
        Keep(user, refresh);
    }

    public Answer<SignInUser> SignInAsGuest()
    {
        var last = User is { Name: "" } ? Preferences.GetText(Refresh) : place == Known ? Guests.LastOrDefault("") : "";
        return Ask("guest", new() { refresh = last }, reply =>
        {
            var user = Remember(reply, "");
            if (user != null && !isShared)
                Guests = [.. Guests.Where(key => key != last)];
            return user;
        });
    }

    /// <summary>The keys of guests who have left and can come back, the last one at the end.</summary>
    string[] Guests
    {
        get => isShared ? [] : Preferences.GetText(Left).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        set => Preferences.SetText(Left, string.Join(' ', value));
    }

    void KeepGuest()
    {
        if (!isShared && place == Known && User is { Name: "" })
            Guests = [.. Guests, Preferences.GetText(Refresh)];
    }

    public Answer<string[]> AskProviders() => Ask("providers", new(), reply =>
    {
        providers = reply.providers;
        return Array.ConvertAll(providers, provider => provider.Name);
    });

    public Answer<Credential> AskProvider(string provider)
    {
        Answer<Credential> answer = new();
        StopAsking();
        _ = Steps((asking = new()).Token, Label.Translate("signin_done"));
        return answer;

        async Task Steps(CancellationToken stop, string farewell)
        {
            Action end;
            try
            {
                var person = Array.Find(providers, known => known.Name == provider) is { } known ? await BrowserSignIn.Ask(known, server, farewell, stop)
                    : new(provider, "", "", Keys[provider]);
                end = person == null ? answer.Cancel : () => answer.Give(person);
            }
            catch (Exception error)
            {
                Log.Warning($"Nobody signed in with {provider}: {error.Message}");
                end = () => answer.Fail("signin_failed");
            }
            MainThread.Post(end);
        }
    }

    public void StopAsking() => asking.Cancel();

    public Answer<SignInUser> SignIn(Credential credential) => Ask("provider", RequestOf(credential, credential.Key), reply => Remember(reply, credential.Provider));

    public Answer<SignInUser> Link(Credential credential) => Ask("link", RequestOf(credential, Preferences.GetText(Refresh)), _ => User);

    static SignInRequest RequestOf(Credential credential, string refresh)
        => new() { refresh = refresh, provider = credential.Provider, token = credential.Token, secret = credential.Secret };

    public Answer<string> RenewToken() => Ask("token", new() { refresh = Preferences.GetText(Refresh) }, reply => reply.token == "" ? null : reply.token);

    public void SignOut(bool forGood = false)
    {
        if (place == Newcomer)
            place = Known; // the new account's key is kept: it may own something whose reply was lost
        else if (User == null || isShutDown)
            return;
        else
        {
            if (!forGood)
                KeepGuest();
            Forget();
        }
        Preferences.Save();
    }

    void Forget()
    {
        foreach (var key in new[] { Id, Name, Refresh })
            Preferences.Delete(key);
    }

    public void ShutDown() => isShutDown = true;

    SignInUser? Remember(SignInReply reply, string name)
    {
        if (reply.userId == "" || reply.refresh == "")
            return null;
        isShutDown = false;
        if (User?.Id != reply.userId)
            KeepGuest();
        Keep(new(reply.userId, name), reply.refresh);
        return User;
    }

    void Keep(SignInUser user, string refresh)
    {
        Preferences.SetText(Id, user.Id);
        Preferences.SetText(Name, user.Name);
        Preferences.SetText(Refresh, refresh);
        Preferences.SetText(Parted, "yes");
        Preferences.Save();
    }

    /// <param name="take">Gives nothing when the reply lacks what was asked for, as those of a hotel's network do.</param>
    Answer<T> Ask<T>(string path, SignInRequest body, Func<SignInReply, T?> take) where T : class
    {
        Answer<T> answer = new();
        World.Root.Run(Steps());
        return answer;

        IEnumerator Steps()
        {
            var request = WebRequest.Post($"{server}/signin/{path}", Json.WriteBytes(body), ("Content-Type", "application/json"));
            yield return request;
            var reply = Read(request);
            if (reply.error != "")
                answer.Fail(reply.error);
            else if (take(reply) is { } value)
                answer.Give(value);
            else
            {
                Log.Warning("The sign-in server's answer is incomplete");
                answer.Fail(Silent);
            }
        }
    }

    static SignInReply Read(WebRequest request)
    {
        try
        {
            if (request.Data != null)
                return Json.Read<SignInReply>(request.Data);
        }
        catch (JsonException)
        {
            Log.Warning($"The sign-in server answers with status {request.Status} and no record");
        }
        return new() { error = Silent };
    }
}
