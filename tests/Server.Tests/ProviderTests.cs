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
    public void Open()
    {
        Now = TimeProvider.System.GetUtcNow().UtcDateTime; // the provider uses the real time
        provider = new();
        Offer(provider.Entry);
        World.Reset();
        Clock.Device = () => Now;
        Preferences.Open(null);
        Device.Open = provider.Browse;
        BrowserSignIn.SignInTimeout = TimeSpan.FromMinutes(1);
        game = new(Server.Address, isShared: true);
    }

    [TearDown]
    public void Close() => provider.Dispose();

    static ServiceResult<T> Wait<T>(ServiceResult<T> answer)
    {
        for (var end = Environment.TickCount64 + 20000; !answer.IsDone && Environment.TickCount64 < end; Thread.Sleep(1))
            World.Frame();
        Assert.That(answer.IsDone);
        return answer;
    }

    ServiceResult<Credential> Ask()
    {
        Assert.That(Wait(game.AskProviders()).Value, Is.EqualTo(new[] { "google" }));
        return game.AskProvider("google");
    }

    void Offer(params SignInProvider[] providers)
        => File.WriteAllText(Path.Combine(Folder, "server.json"), Json.Write(new ServerSettings { Providers = providers }));

    [TestCase(false)]
    [TestCase(true, Description = "the browser returns to the game through the server")]
    public void The_account_belongs_to_the_person_signed_in_at_the_provider(bool needsAddress)
    {
        var entry = provider.Entry;
        entry.NeedsAddress = needsAddress;
        Offer(entry);
        var guest = Wait(game.SignInAsGuest()).Value!;
        Assert.That(Wait(game.Link(Wait(Ask()).Value!)).Value, Is.EqualTo(guest));
        Assert.That(provider.Page, Does.Contain("signin_done"));
        game.SignOut();
        var proof = Wait(Ask()).Value!;
        Assert.That(Wait(game.SignIn(proof)).Value!.Id, Is.EqualTo(guest.Id));
        Assert.That(Wait(game.SignIn(proof)).Error, Is.Not.Null, "used");

        game.SignOut();
        Wait(game.SignInAsGuest());
        Assert.That(Wait(game.Link(Wait(Ask()).Value!)).Error, Does.Contain("already associated with a different user"));
        provider.Person = "toma";
        Assert.That(Wait(game.SignIn(Wait(Ask()).Value!)).Value!.Id, Is.Not.EqualTo(guest.Id));
    }

    [TestCase("declined", true)]
    [TestCase("called off", true)]
    [TestCase("no browser", false)]
    [TestCase("the reply never ends", false)]
    [TestCase("too late", false)]
    public void A_failed_or_cancelled_sign_in_gives_no_account(string why, bool isCancelled)
    {
        provider.RepliesEndlessly = why == "the reply never ends";
        if (why == "declined")
            provider.Person = "";
        else
            Device.Open = _ =>
            {
                if (why == "called off")
                    game.StopAsking();
                return why != "no browser";
            };
        if (why == "too late")
            BrowserSignIn.SignInTimeout = TimeSpan.FromSeconds(0.5);
        var answer = Wait(Ask());
        Assert.That((answer.IsCancelled, answer.Error), Is.EqualTo((isCancelled, isCancelled ? null : "signin_failed")));
    }

    [Test]
    public async Task An_account_linked_by_name_opens_only_for_the_program_that_runs_the_server()
    {
        Offer();
        var user = Server.Store.SignIn("provider", new(), "google:mira")!.userId;
        using Client stranger = new(Server.Address);
        Assert.That((await stranger.SignIn("provider", new() { provider = "google" })).error, Is.Not.Empty);
        Assert.That((Server.KeysOf("toma"), Server.Store.IsLinked(user, "google")), Is.EqualTo((new Dictionary<string, string>(), false)));

        game = new(Server.Address) { Keys = Server.KeysOf("mira") };
        Assert.That((Wait(game.AskProviders()).Value, game.FormerProviders), Is.EqualTo((Array.Empty<string>(), new[] { "google" })));
        Assert.That(Wait(game.SignIn(Wait(game.AskProvider("google")).Value!)).Value!.Id, Is.EqualTo(user));
        Assert.That(Server.Store.IsLinked(user, "google"));

        Offer(provider.Entry);
        game.SignOut();
        Wait(game.SignInAsGuest());
        Assert.That(Wait(game.Link(Wait(Ask()).Value!)).Error, Does.Contain("already associated"), "a linked identity can't move to another account, since nothing would open the first one any more");
        Assert.That(Wait(game.SignIn(Wait(Ask()).Value!)).Value!.Id, Is.EqualTo(user), "the identity still opens the first account");
    }

    /// <summary>An issuer that a stranger has put into a token. It must not get into the log, which strangers could fill that way.</summary>
    const string Written = "http://127.0.0.1/stranger";

    static readonly Dictionary<string, Action<SecurityTokenDescriptor>> Tokens = new()
    {
        ["good"] = _ => { },
        ["forged"] = token => token.SigningCredentials = new(new RsaSecurityKey(RSA.Create(2048)) { KeyId = "1" }, SecurityAlgorithms.RsaSha256),
        ["signed with the public key"] = token => token.SigningCredentials = new(
            new SymmetricSecurityKey(((RsaSecurityKey)token.SigningCredentials.Key).Rsa.ExportSubjectPublicKeyInfo()) { KeyId = token.SigningCredentials.Key.KeyId }, SecurityAlgorithms.HmacSha256),
        ["unsigned"] = token => token.SigningCredentials = null,
        ["expired"] = token => token.Expires = token.IssuedAt!.Value.AddHours(-1),
        ["without a person"] = token => token.Claims.Remove("sub"),
        ["for another program"] = token => token.Audience = "another",
        ["of another provider"] = token => token.Issuer = Written,
        ["for another sign-in"] = token => token.Claims["nonce"] = Credential.NonceOf("other", "127.0.0.1"),
        ["for another server"] = token => token.Claims["nonce"] = Credential.NonceOf("secret", "elsewhere"),
    };

    static IEnumerable<string> Kinds => Tokens.Keys;

    [TestCaseSource(nameof(Kinds))]
    public async Task Only_a_valid_token_signs_in_and_only_once(string kind)
    {
        var token = provider.Token(Credential.NonceOf("secret", "127.0.0.1"), Tokens[kind]);
        foreach (var isFirst in new[] { true, false })
        {
            using Client client = new(Server.Address);
            var reply = await client.SignIn("provider", new() { provider = "google", token = token, secret = "secret" });
            Assert.That(reply.userId != "", Is.EqualTo(kind == "good" && isFirst), reply.error);
            Restart();
        }
        Assert.That(string.Join('\n', Lines), Does.Not.Contain(token.Split('.')[1]).And.Not.Contain(Written));
    }

    [Test]
    public async Task Behind_a_proxy_only_tokens_for_the_public_host_are_accepted()
    {
        File.WriteAllText(Path.Combine(Folder, "server.json"), Json.Write(new ServerSettings { Providers = [provider.Entry], Host = "play.example" }));
        using Client client = new(Server.Address);
        foreach (var (host, opens) in new[] { ("127.0.0.1", false), ("play.example", true) })
        {
            var reply = await client.SignIn("provider", new() { provider = "google", token = provider.Token(Credential.NonceOf("secret", host)), secret = "secret" });
            Assert.That(reply.userId != "", Is.EqualTo(opens), host);
        }
    }

    [Test]
    public async Task Sign_in_works_again_when_the_provider_returns_with_new_keys()
    {
        using Client client = new(Server.Address);
        var address = provider.Issuer.TrimEnd('/');
        foreach (var (state, error) in new[] { ("away", true), ("chatty", true), ("back", false), ("new keys", false) })
        {
            var token = provider.Token(Credential.NonceOf(state, "127.0.0.1"));
            if (state == "away")
                provider.Dispose();
            provider.RepliesEndlessly = state == "chatty";
            var reply = await client.SignIn("provider", new() { provider = "google", token = token, secret = state });
            Assert.That(reply.error != "", Is.EqualTo(error), state);
            provider.Dispose();
            provider = new(address);
            Now = Now.AddMinutes(1);
        }
    }

    [Test]
    public async Task Forged_tokens_dont_block_other_sign_ins()
    {
        using Client client = new(Server.Address);
        Func<string, Task<bool>> Opens(string secret, string kind)
        {
            SignInRequest request = new() { provider = "google", token = provider.Token(Credential.NonceOf(secret, "127.0.0.1"), Tokens[kind]), secret = secret };
            return async path => (await client.SignIn(path, request)).userId != "";
        }
        var (first, forged, later) = (Opens("1", "good"), Opens("2", "forged"), Opens("3", "good"));
        Assert.That(await first("provider"));
        using TcpListener silent = new(IPAddress.Loopback, new Uri(provider.Issuer).Port);
        provider.Dispose();
        silent.Start();
        Now = Now.AddMinutes(1);
        var asking = forged("provider");
        Assert.That((await forged("token"), await later("provider")), Is.EqualTo((false, true)));
        Assert.That(Lines, Has.None.Contains("doesn't tell its keys"), "nobody waits until the provider has answered");
        silent.Stop();
        Assert.That(await asking, Is.False);
        Assert.That(Lines.Count(line => line.Contains("is refused")), Is.EqualTo(1), "only sign-ins with a provider have their token checked");
    }
}
