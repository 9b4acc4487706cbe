using System.Collections;
using System.Text.Json;

namespace Engine;

/// <summary>The body of all requests below "/signin/". Each path reads the fields that it needs.</summary>
public sealed class SignInRequest
{
    /// <summary>The key to an account of this server.</summary>
    public string refresh = "";
    public string provider = "";
    /// <summary>The provider's proof who the player is.</summary>
    public string token = "";
    /// <summary>The secret of the <see cref="Credential"/>.</summary>
    public string secret = "";
}

/// <summary>A provider whose accounts the server accepts, and how the game is registered there.</summary>
public sealed class SignInProvider
{
    /// <summary>"google" or "facebook".</summary>
    public string Name = "";
    /// <summary>Address of the provider. Its OpenID document lies below it.</summary>
    public string Issuer = "";
    public string Client = "";
    /// <summary>For providers that demand a secret from programs too. Every copy of the game gets it, so it must open nothing else.</summary>
    public string Secret = "";
    /// <summary>Where tokens are fetched, if the OpenID document doesn't tell.</summary>
    public string TokenAddress = "";
    /// <summary>Whether the provider sends browsers only to registered https addresses. They then come back to the game by way of the server.</summary>
    public bool NeedsAddress;
}

/// <summary>The reply to a <see cref="SignInRequest"/>. If <see cref="error"/> isn't empty, the other fields don't count.</summary>
public sealed class SignInReply
{
    public string userId = "", refresh = "", token = "";
    /// <summary>When the token ends. The game doesn't read it, and renews its token regularly.</summary>
    public string expires = "";
    public string error = "";
    public SignInProvider[] providers = [];

    /// <summary>The <see cref="error"/> of a link to a provider's account that already opens another account of the game.</summary>
    public const string LinkedElsewhere = "This credential is already associated with a different user account";
}

public sealed class ServerSignIn : ISignIn
{
    /// <summary>Preferences that begin with this hold the account that this device remembers.</summary>
    const string KnownSlot = "signin";

    /// <summary>Preferences that begin with this hold a new account that may be given up again.</summary>
    const string NewcomerSlot = "newcomer";

    /// <summary>The preference with the keys to the accounts of guests who have left.</summary>
    const string GuestsPreference = "guest.refresh";

    /// <summary>
    /// The preference that marks that accounts are kept for each server separately. Older versions kept one account for all servers, in the preferences that
    /// now hold the account of the program's own server. Without the mark, <see cref="CopyOldAccount"/> would take this account for the old one and give its
    /// key to another server. So <see cref="StoreAccount"/> sets the mark too.
    /// </summary>
    const string PerServerMark = "signin.parted";

    /// <summary>
    /// Key of the text for a server that doesn't answer, or if something else answers in its place, such as the login page of a hotel's network.
    /// </summary>
    public const string NoReply = "signin_silent";

    readonly string server;
    readonly bool isShared;

    /// <summary>The account in use: <see cref="KnownSlot"/> or <see cref="NewcomerSlot"/>. Its preferences begin with this.</summary>
    string slot = KnownSlot;

    bool ignoresSignOuts;

    SignInProvider[] providers = [];

    /// <summary>Cancels the present <see cref="AskForCredential"/>.</summary>
    CancellationTokenSource asking = new();

    /// <summary>Suffix of preferences that belong to one server, because no server may get the key to an account on another one.</summary>
    readonly string suffix = "";

    string IdPreference => $"{slot}.id{suffix}";
    string ProviderPreference => $"{slot}.name{suffix}";
    string AccountKeyPreference => $"{slot}.refresh{suffix}";

    /// <param name="isShared">
    /// Whether other devices reach the server too. On the program's own server a guest can return to his account, even if somebody else has signed in since.
    /// </param>
    public ServerSignIn(string server, bool isShared = false)
    {
        this.server = server;
        this.isShared = isShared;
        if (!isShared)
            return;
        suffix = "@" + new Uri(server).Authority;
        if (!Preferences.Has(PerServerMark))
            CopyOldAccount();
        Preferences.SetText(PerServerMark, "yes");
    }

    /// <summary>Copies the account that older versions kept for all servers to this server, the first that is used since.</summary>
    void CopyOldAccount()
    {
        foreach (var part in new[] { "id", "name", "refresh" })
            Preferences.SetText($"{KnownSlot}.{part}{suffix}", Preferences.GetText($"{KnownSlot}.{part}"));
    }

    /// <summary>Keys of accounts that older versions linked with just a name, by provider.</summary>
    public IReadOnlyDictionary<string, string> LegacyKeys { get; init; } = new Dictionary<string, string>();

    public IEnumerable<string> FormerProviders => LegacyKeys.Keys.Except(providers.Select(provider => provider.Name));

    public SignInUser? User => Preferences.GetText(IdPreference) is { Length: > 0 } id ? new(id, Preferences.GetText(ProviderPreference)) : null;

    public ServiceResult<SignInUser> SignInAsNewcomer()
    {
        slot = NewcomerSlot;
        return SignInAsGuest();
    }

    public void KeepNewcomer()
    {
        var user = User;
        if (slot == KnownSlot || user == null)
            return;
        // The new account moves to the place of the known one. Each call works on the account of the present slot.
        var accountKey = Preferences.GetText(AccountKeyPreference);
        ForgetAccount();
        slot = KnownSlot;
        RememberGuest(); // the account that is replaced
        StoreAccount(user, accountKey);
    }

    public ServiceResult<SignInUser> SignInAsGuest()
    {
        var returningKey = ReturningGuestKey;
        return Ask("guest", new() { refresh = returningKey }, reply =>
        {
            var user = AcceptAccount(reply, provider: "");
            if (user != null && !isShared)
                Guests = [.. Guests.Where(key => key != returningKey)]; // he is no longer one of those who have left
            return user;
        });
    }

    /// <summary>Key of the guest who signs in again: the one whom this device remembers, otherwise the last who has left. "" for a new one.</summary>
    string ReturningGuestKey
    {
        get
        {
            if (User is { Provider: "" })
                return Preferences.GetText(AccountKeyPreference);
            // A new account isn't one of the guests who have left.
            return slot == KnownSlot ? Guests.LastOrDefault("") : "";
        }
    }

    /// <summary>Keys of guests who have left and can come back. The latest is the last.</summary>
    string[] Guests
    {
        get => isShared ? [] : Preferences.GetText(GuestsPreference).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        set => Preferences.SetText(GuestsPreference, string.Join(' ', value));
    }

    /// <summary>Lets the guest in use come back later, if there is one.</summary>
    void RememberGuest()
    {
        if (!isShared && slot == KnownSlot && User is { Provider: "" })
            Guests = [.. Guests, Preferences.GetText(AccountKeyPreference)];
    }

    public ServiceResult<string[]> AskProviders() => Ask("providers", new(), reply =>
    {
        providers = reply.providers;
        return Array.ConvertAll(providers, provider => provider.Name);
    });

    public ServiceResult<Credential> AskForCredential(string provider)
    {
        ServiceResult<Credential> answer = new();
        StopAsking();
        asking = new();
        _ = Steps(asking.Token, Label.Translate("signin_done"));
        return answer;

        async Task Steps(CancellationToken stop, string farewell)
        {
            try
            {
                Credential? credential;
                if (Array.Find(providers, accepted => accepted.Name == provider) is { } found)
                    credential = await BrowserSignIn.Ask(found, server, farewell, stop);
                else // the server doesn't accept this provider, but the key that an older version got still opens the account
                    credential = new(provider, Token: "", Secret: "", LegacyKeys[provider]);
                MainThread.Post(() =>
                {
                    if (credential == null)
                        answer.Cancel();
                    else
                        answer.Give(credential);
                });
            }
            catch (Exception error)
            {
                Log.Warning($"Nobody signed in with {provider}: {error.Message}");
                MainThread.Post(() => answer.Fail("signin_failed"));
            }
        }
    }

    public void StopAsking() => asking.Cancel();

    public ServiceResult<SignInUser> SignIn(Credential credential)
        => Ask("provider", RequestOf(credential, accountKey: credential.LegacyKey), reply => AcceptAccount(reply, credential.Provider));

    public ServiceResult<SignInUser> Link(Credential credential)
        => Ask("link", RequestOf(credential, accountKey: Preferences.GetText(AccountKeyPreference)), _ => User);

    /// <param name="accountKey">To link an account, its key. To sign in, the key that replaces the provider's token for accounts of older versions.</param>
    static SignInRequest RequestOf(Credential credential, string accountKey)
        => new() { refresh = accountKey, provider = credential.Provider, token = credential.Token, secret = credential.Secret };

    public ServiceResult<string> RenewToken()
        => Ask("token", new() { refresh = Preferences.GetText(AccountKeyPreference) }, reply => reply.token == "" ? null : reply.token);

    public void SignOut(bool forGood = false)
    {
        if (slot == NewcomerSlot)
        {
            // Returns to the known account, even while sign-outs are ignored. The key of the new one is kept, as it may own something whose reply was lost.
            slot = KnownSlot;
            Preferences.Save();
            return;
        }
        if (User == null || ignoresSignOuts)
            return;
        if (!forGood)
            RememberGuest();
        ForgetAccount();
        Preferences.Save();
    }

    void ForgetAccount()
    {
        foreach (var preference in new[] { IdPreference, ProviderPreference, AccountKeyPreference })
            Preferences.Delete(preference);
    }

    public void IgnoreSignOuts() => ignoresSignOuts = true;

    /// <summary>Makes the account of a reply the current one. Null if the reply has none.</summary>
    SignInUser? AcceptAccount(SignInReply reply, string provider)
    {
        if (reply.userId == "" || reply.refresh == "")
            return null;
        ignoresSignOuts = false;
        if (User?.Id != reply.userId)
            RememberGuest();
        StoreAccount(new(reply.userId, provider), reply.refresh);
        return User;
    }

    void StoreAccount(SignInUser user, string accountKey)
    {
        Preferences.SetText(IdPreference, user.Id);
        Preferences.SetText(ProviderPreference, user.Provider);
        Preferences.SetText(AccountKeyPreference, accountKey);
        Preferences.SetText(PerServerMark, "yes");
        Preferences.Save();
    }

    /// <param name="accept">
    /// Takes over what the reply brings, and returns the result. Null if the reply lacks it, as the login page of a hotel's network does.
    /// </param>
    ServiceResult<T> Ask<T>(string path, SignInRequest body, Func<SignInReply, T?> accept) where T : class
    {
        ServiceResult<T> answer = new();
        World.Root.Run(Steps());
        return answer;

        IEnumerator Steps()
        {
            var request = WebRequest.Post($"{server}/signin/{path}", Json.WriteBytes(body), ("Content-Type", "application/json"));
            yield return request;
            var reply = Read(request);
            if (reply.error != "")
            {
                answer.Fail(reply.error);
                yield break;
            }
            var value = accept(reply);
            if (value != null)
                answer.Give(value);
            else
            {
                Log.Warning("The sign-in server's answer is incomplete");
                answer.Fail(NoReply);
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
        return new() { error = NoReply };
    }
}
