using System.Collections;
using System.Text.Json;

namespace Engine;

/// <summary>The body of each request below "/signin/"; a path reads what it needs.</summary>
public sealed class SignInRequest
{
    public string refresh = "", provider = "", subject = "";
}

/// <summary>The answer to a <see cref="SignInRequest"/>; with a text in <see cref="error"/> the rest doesn't count.</summary>
public sealed class SignInReply
{
    public string userId = "", refresh = "", token = "", expires = "", error = "";
}

/// <summary>Accounts kept by the game's own server. Its providers take anybody by name.</summary>
public sealed class ServerSignIn(string server) : ISignIn
{
    /// <summary>Where the preferences keep who is remembered, who is new here and may not stay, and the key of the guest who will come back.</summary>
    const string Known = "signin", Newcomer = "newcomer", Expected = "guest.refresh";

    /// <summary>What the player reads, too, when somebody else answers in the server's place.</summary>
    const string Silent = "signin_silent";

    string place = Known;

    bool isShutDown;

    string Id => place + ".id";
    string Name => place + ".name";
    string Refresh => place + ".refresh";

    /// <summary>Who signs in with a provider on this machine; nobody when empty.</summary>
    public string AccountName { get; set; } = "";

    public event Action? Changed;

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
        Keep(user, refresh);
    }

    public Answer<SignInUser> SignInAsGuest()
    {
        var key = User is { Name: "" } ? Refresh : place == Known ? Expected : "";
        return Ask("guest", new() { refresh = Preferences.GetText(key) }, reply =>
        {
            var user = Remember(reply, "");
            if (user != null && key == Expected)
                Preferences.Delete(Expected);
            return user;
        });
    }

    public void ExpectBack() => Preferences.SetText(Expected, Preferences.GetText(Refresh));

    public Answer<Credential> AskProvider(string provider)
    {
        Answer<Credential> answer = new();
        World.Root.Run(Steps());
        return answer;

        IEnumerator Steps()
        {
            yield return null;
            if (AccountName == "")
                answer.Fail("signin_noname");
            else
                answer.Give(new(provider, AccountName));
        }
    }

    public Answer<SignInUser> SignIn(Credential credential) =>
        Ask("provider", new() { provider = credential.Provider, subject = credential.Subject }, reply => Remember(reply, credential.Subject));

    public Answer<SignInUser> Link(Credential credential) =>
        Ask("link", new() { refresh = Preferences.GetText(Refresh), provider = credential.Provider, subject = credential.Subject }, _ => User);

    public Answer<string> RenewToken() => Ask("token", new() { refresh = Preferences.GetText(Refresh) }, reply => reply.token == "" ? null : reply.token);

    public void SignOut()
    {
        if (place == Newcomer)
            place = Known; // his key stays: the server may have given him something whose reply was lost
        else if (User == null || isShutDown)
            return;
        else
            Forget();
        Preferences.Save();
        World.Guard(() => Changed?.Invoke());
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
        Keep(new(reply.userId, name), reply.refresh);
        return User;
    }

    void Keep(SignInUser user, string refresh)
    {
        Preferences.SetText(Id, user.Id);
        Preferences.SetText(Name, user.Name);
        Preferences.SetText(Refresh, refresh);
        Preferences.Save();
        World.Guard(() => Changed?.Invoke());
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
