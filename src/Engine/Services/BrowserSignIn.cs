using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using Duende.IdentityModel.Client;
using Duende.IdentityModel.OidcClient;

namespace Engine;

/// <summary>Lets the player sign in with a provider in the browser, by OpenID Connect as programs do it (RFC 8252).</summary>
static class BrowserSignIn
{
    /// <summary>How long the player may take.</summary>
    internal static TimeSpan Patience { get; set; } = TimeSpan.FromMinutes(5);

    /// <param name="provider">As the server names it.</param>
    /// <param name="server">The address of who gets the token; it is good for no other.</param>
    /// <param name="farewell">What the browser says at the end.</param>
    /// <param name="stop">The player has changed his mind.</param>
    /// <returns>Nothing when the player didn't want to, there or here.</returns>
    public static async Task<Credential?> Ask(SignInProvider provider, string server, string farewell, CancellationToken stop)
    {
        using var end = CancellationTokenSource.CreateLinkedTokenSource(stop);
        end.CancelAfter(Patience);
        try
        {
            using var http = NewClient();
            // The provider's own document names its addresses, which may lie on several hosts.
            var published = await http.GetDiscoveryDocumentAsync(new DiscoveryDocumentRequest { Address = provider.Issuer, Policy = { ValidateEndpoints = false } }, end.Token);
            if (published.IsError)
                throw new HttpRequestException(published.Error);
            using var back = Listen(out var address);
            OidcClient client = new(new()
            {
                ProviderInformation = new()
                {
                    IssuerName = published.Issuer,
                    AuthorizeEndpoint = published.AuthorizeEndpoint,
                    TokenEndpoint = published.TokenEndpoint ?? provider.TokenAddress,
                    KeySet = published.KeySet,
                },
                ClientId = provider.Client,
                ClientSecret = provider.Secret == "" ? null : provider.Secret,
                Scope = "openid",
                RedirectUri = provider.NeedsAddress ? server + "/signin/back" : address,
                LoadProfile = false,
                HttpClientFactory = _ => NewClient(),
            });
            var secret = RandomNumberGenerator.GetHexString(32);
            // Who has signed out may want another account than the one that the browser remembers.
            var login = await client.PrepareLoginAsync(new() { { "nonce", Credential.NonceOf(secret, new Uri(server).IdnHost) }, { "prompt", "select_account" } }, end.Token);
            // Also tells the server where to send the browser on to.
            var state = $"{login.State}.{new Uri(address).Port}";
            (login.StartUrl, login.State) = (login.StartUrl.Replace(login.State, state), state);
            MainThread.Post(() =>
            {
                if (!Device.OpenPage(login.StartUrl))
                    back.Close();
            });
            var answer = await Hear(back, login.State, farewell, end.Token);
            var result = await client.ProcessResponseAsync(answer, login, cancellationToken: end.Token);
            if (result.Error == "access_denied")
                return null;
            return result.IdentityToken is { } token ? new(provider.Name, token, secret) : throw new HttpRequestException($"{result.Error} {result.ErrorDescription}");
        }
        catch (OperationCanceledException) when (stop.IsCancellationRequested)
        {
            return null;
        }
    }

    /// <summary>A provider can be slow, or never stop talking.</summary>
    static HttpClient NewClient() => new() { Timeout = TimeSpan.FromSeconds(20), MaxResponseContentBufferSize = 1 << 20 };

    /// <summary>On a free port that no other machine reaches.</summary>
    static HttpListener Listen(out string address)
    {
        using TcpListener free = new(IPAddress.Loopback, 0);
        free.Start();
        address = $"http://{free.LocalEndpoint}/";
        free.Stop();
        HttpListener back = new() { Prefixes = { address } };
        back.Start();
        return back;
    }

    /// <summary>The address with which the browser comes back. It also asks for an icon, and other pages may try what listens here.</summary>
    static async Task<string> Hear(HttpListener back, string state, string farewell, CancellationToken end)
    {
        farewell = WebUtility.HtmlEncode(farewell);
        while (true)
        {
            var call = await back.GetContextAsync().WaitAsync(end);
            if (call.Request.HasEntityBody)
            {
                call.Response.Abort(); // no browser comes back with one, and an answer would wait for its end
                continue;
            }
            var isMeant = call.Request.QueryString["state"] == state;
            call.Response.StatusCode = isMeant ? 200 : 404;
            call.Response.ContentType = "text/html; charset=utf-8";
            call.Response.Close(Encoding.UTF8.GetBytes(isMeant ? $"<!doctype html><title>{farewell}</title><h1>{farewell}</h1>" : ""), willBlock: true);
            if (isMeant)
                return call.Request.Url!.AbsoluteUri;
        }
    }
}
