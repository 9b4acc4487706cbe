using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using Engine;
using Microsoft.IdentityModel.Tokens;

namespace Server.Tests;

/// <summary>Sign-in with accounts of an identity provider, through the game's own client code.</summary>
class ProviderTests : ServerFixture
{
    Provider provider = null!;
    ServerSignIn game = null!;

    [SetUp]
    public void StartProvider()
    {
        Now = TimeProvider.System.GetUtcNow().UtcDateTime; // the provider uses the real time
        provider = new();
        SetProviders(provider.Entry);
        World.Reset();
        Clock.DeviceTime = () => Now;
        Preferences.Open(null);
        Device.OpenAddress = provider.Browse;
        BrowserSignIn.SignInTimeout = TimeSpan.FromMinutes(1);
        game = new(Server.Address, isShared: true);
    }

    [TearDown]
    public void StopProvider() => provider.Dispose();

    static ServiceResult<T> Wait<T>(ServiceResult<T> answer)
    {
        var end = Environment.TickCount64 + 60_000;
        while (!answer.IsDone && Environment.TickCount64 < end)
        {
            World.Frame();
            Thread.Sleep(1);
        }
        Assert.That(answer.IsDone);
        return answer;
    }

    /// <summary>Opens the provider's page in the browser, where the person signs in.</summary>
    ServiceResult<Credential> OpenProvider()
    {
        Assert.That(Wait(game.AskProviders()).Value, Is.EqualTo(new[] { "google" }));
        return game.AskForCredential("google");
    }

    Credential SignInAtProvider() => Wait(OpenProvider()).Value!;

    void SetProviders(params SignInProvider[] providers) => Configure(new() { Providers = providers });

    [TestCase(false)]
    [TestCase(true, Description = "the browser returns to the game through the server")]
    public void The_account_belongs_to_the_person_signed_in_at_the_provider(bool needsAddress)
    {
        var entry = provider.Entry;
        entry.NeedsAddress = needsAddress;
        SetProviders(entry);
        var guest = Wait(game.SignInAsGuest()).Value!;
        Assert.That(Wait(game.Link(SignInAtProvider())).Value, Is.EqualTo(guest));
        Assert.That(provider.LastPage, Does.Contain("signin_done"));
        game.SignOut();
        var credential = SignInAtProvider();
        Assert.That(Wait(game.SignIn(credential)).Value!.Id, Is.EqualTo(guest.Id));
        Assert.That(Wait(game.SignIn(credential)).Error, Is.Not.Null, "a credential can be used only once");

        game.SignOut();
        Wait(game.SignInAsGuest());
        Assert.That(Wait(game.Link(SignInAtProvider())).Error, Does.Contain("already associated with a different user"));
        provider.Person = "toma";
        Assert.That(Wait(game.SignIn(SignInAtProvider())).Value!.Id, Is.Not.EqualTo(guest.Id));
    }

    [TestCase("declined", true)]
    [TestCase("called off", true)]
    [TestCase("no browser", false)]
    [TestCase("the reply never ends", false)]
    [TestCase("too late", false)]
    public void A_failed_or_cancelled_sign_in_gives_no_account(string fault, bool isCancelled)
    {
        provider.RepliesEndlessly = fault == "the reply never ends";
        if (fault == "declined")
            provider.Person = "";
        else
            Device.OpenAddress = _ => // the page isn't opened
            {
                if (fault == "called off")
                    game.StopAsking();
                var hasBrowser = fault != "no browser";
                return hasBrowser;
            };
        if (fault == "too late")
            BrowserSignIn.SignInTimeout = TimeSpan.FromSeconds(0.5);
        var answer = Wait(OpenProvider());
        var error = isCancelled ? null : "signin_failed";
        Assert.That((answer.IsCancelled, answer.Error), Is.EqualTo((isCancelled, error)));
    }

    [Test]
    public async Task An_account_linked_by_name_opens_only_for_the_program_that_runs_the_server()
    {
        SetProviders();
        var user = Server.Store.SignIn("provider", new(), "google:mira")!.userId;
        using Client stranger = new(Server.Address);
        Assert.That((await stranger.SignIn("provider", new() { provider = "google" })).error, Is.Not.Empty);
        // Accounts that older versions linked with a mere name open with a key. The server gives it to the program that runs it, for the player of this name.
        var keysOfToma = Server.SetOwner("toma");
        Assert.That(keysOfToma, Is.Empty);
        Assert.That(Server.Store.IsLinked(user, "google"), Is.False, "the account is linked with mira, not with toma");

        var keysOfMira = Server.SetOwner("mira");
        game = new(Server.Address) { LegacyKeys = keysOfMira };
        Assert.That((Wait(game.AskProviders()).Value, game.FormerProviders), Is.EqualTo((Array.Empty<string>(), new[] { "google" })));
        var credential = Wait(game.AskForCredential("google")).Value!;
        Assert.That(Wait(game.SignIn(credential)).Value!.Id, Is.EqualTo(user));
        Assert.That(Server.Store.IsLinked(user, "google"));

        SetProviders(provider.Entry);
        game.SignOut();
        Wait(game.SignInAsGuest());
        Assert.That(Wait(game.Link(SignInAtProvider())).Error, Does.Contain("already associated"), "a linked identity can't move to another account, since nothing would open the first one any more");
        Assert.That(Wait(game.SignIn(SignInAtProvider())).Value!.Id, Is.EqualTo(user), "the identity still opens the first account");
    }

    /// <summary>An issuer that a stranger has put into a token. It must not get into the log, which strangers could fill that way.</summary>
    const string StrangeIssuer = "http://127.0.0.1/stranger";

    /// <summary>Kinds of tokens, and how each differs from a valid one.</summary>
    static readonly Dictionary<string, Action<SecurityTokenDescriptor>> Tokens = new()
    {
        ["valid"] = _ => { },
        ["forged"] = token => token.SigningCredentials = new(new RsaSecurityKey(RSA.Create(2048)) { KeyId = "1" }, SecurityAlgorithms.RsaSha256),
        ["signed with the public key"] = token =>
        {
            var key = (RsaSecurityKey)token.SigningCredentials.Key;
            SymmetricSecurityKey publicKey = new(key.Rsa.ExportSubjectPublicKeyInfo()) { KeyId = key.KeyId };
            token.SigningCredentials = new(publicKey, SecurityAlgorithms.HmacSha256);
        },
        ["unsigned"] = token => token.SigningCredentials = null,
        ["expired"] = token => token.Expires = token.IssuedAt!.Value.AddHours(-1),
        ["without a person"] = token => token.Claims.Remove("sub"),
        ["for another program"] = token => token.Audience = "another",
        ["of another provider"] = token => token.Issuer = StrangeIssuer,
        ["for another sign-in"] = token => token.Claims["nonce"] = Credential.NonceOf("other", "127.0.0.1"),
        ["for another server"] = token => token.Claims["nonce"] = Credential.NonceOf("secret", "elsewhere"),
    };

    static IEnumerable<string> Kinds => Tokens.Keys;

    [TestCaseSource(nameof(Kinds))]
    public async Task Only_a_valid_token_signs_in_and_only_once(string kind)
    {
        var token = provider.MakeToken(Credential.NonceOf("secret", "127.0.0.1"), Tokens[kind]);
        foreach (var isFirst in new[] { true, false })
        {
            using Client client = new(Server.Address);
            var reply = await client.SignIn("provider", new() { provider = "google", token = token, secret = "secret" });
            var isAccepted = kind == "valid" && isFirst;
            Assert.That(reply.userId != "", Is.EqualTo(isAccepted), reply.error);
            Restart(); // a used token must stay used
        }
        Assert.That(string.Join('\n', LogLines), Does.Not.Contain(token.Split('.')[1]).And.Not.Contain(StrangeIssuer));
    }

    [Test]
    public async Task Behind_a_proxy_only_tokens_for_the_public_host_are_accepted()
    {
        Configure(new() { Providers = [provider.Entry], Host = "play.example" });
        using Client client = new(Server.Address);
        foreach (var (host, isAccepted) in new[] { ("127.0.0.1", false), ("play.example", true) })
        {
            var token = provider.MakeToken(Credential.NonceOf("secret", host));
            var reply = await client.SignIn("provider", new() { provider = "google", token = token, secret = "secret" });
            Assert.That(reply.userId != "", Is.EqualTo(isAccepted), host);
        }
    }

    [Test]
    public async Task Sign_in_works_again_when_the_provider_returns_with_new_keys()
    {
        using Client client = new(Server.Address);
        var address = provider.Issuer.TrimEnd('/');
        var requestBeforeStop = MakeRequest("1");
        provider.Dispose();
        Assert.That(await ErrorOf(requestBeforeStop), Is.Not.Empty, "the provider is away");

        ReplaceProvider();
        provider.RepliesEndlessly = true;
        Assert.That(await ErrorOf(MakeRequest("2")), Is.Not.Empty, "the provider's reply never ends");

        ReplaceProvider();
        Assert.That(await ErrorOf(MakeRequest("3")), Is.Empty, "the server gets its first keys");

        ReplaceProvider();
        Assert.That(await ErrorOf(MakeRequest("4")), Is.Empty, "the server's keys are no longer valid, so it gets new ones");

        async Task<string> ErrorOf(SignInRequest request) => (await client.SignIn("provider", request)).error;

        void ReplaceProvider()
        {
            provider.Dispose();
            provider = new(address); // each has new keys
            Now = Now.AddMinutes(1); // the server asks a provider for new keys at most every ten seconds
        }
    }

    /// <param name="secret">Each sign-in needs another one.</param>
    /// <param name="kind">One of the <see cref="Tokens"/>.</param>
    SignInRequest MakeRequest(string secret, string kind = "valid")
        => new() { provider = "google", token = provider.MakeToken(Credential.NonceOf(secret, "127.0.0.1"), Tokens[kind]), secret = secret };

    [Test]
    public async Task Forged_tokens_dont_block_other_sign_ins()
    {
        using Client client = new(Server.Address);
        var (first, forged, later) = (MakeRequest("1"), MakeRequest("2", "forged"), MakeRequest("3"));
        Assert.That(await IsAccepted("provider", first));

        // From now on the provider accepts connections and doesn't answer.
        using TcpListener silent = new(IPAddress.Loopback, new Uri(provider.Issuer).Port);
        provider.Dispose();
        silent.Start();
        Now = Now.AddMinutes(1); // the server asks a provider for new keys at most every ten seconds
        var waiting = IsAccepted("provider", forged);
        Assert.That(await IsAccepted("token", forged), Is.False, "this path accepts no token of a provider");
        Assert.That(await IsAccepted("provider", later));
        Assert.That(LogLines, Has.None.Contains("doesn't tell its keys"), "nobody waits until the provider has answered");
        silent.Stop();
        Assert.That(await waiting, Is.False);
        Assert.That(LogLines.Count(line => line.Contains("is refused")), Is.EqualTo(1), "only the forged token at the path for providers was checked");

        async Task<bool> IsAccepted(string path, SignInRequest request) => (await client.SignIn(path, request)).userId != "";
    }
}
