using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using Duende.IdentityModel.Client;
using Duende.IdentityModel.OidcClient;

namespace Engine;

/// <summary>Lets the player sign in with a provider in the browser, by OpenID Connect for installed programs (RFC 8252).</summary>
static class BrowserSignIn
{
    internal static TimeSpan SignInTimeout { get; set; } = TimeSpan.FromMinutes(5);

    /// <param name="provider">The provider, as the server describes it.</param>
    /// <param name="server">Address of the server that gets the token. The token is valid for no other.</param>
    /// <param name="farewell">The text that the browser shows at the end.</param>
    /// <param name="stop">Cancelled when the player changes his mind.</param>
    /// <returns>Null if the player cancelled in the browser or in the game.</returns>
    public static async Task<Credential?> Ask(SignInProvider provider, string server, string farewell, CancellationToken stop)
    {
        using var cancellation = CancellationTokenSource.CreateLinkedTokenSource(stop);
        cancellation.CancelAfter(SignInTimeout);
        try
        {
            using var http = NewClient();
            // The provider's document may name addresses on several hosts, so they aren't compared with the issuer's.
            DiscoveryDocumentRequest request = new() { Address = provider.Issuer, Policy = { ValidateEndpoints = false } };
            var discovery = await http.GetDiscoveryDocumentAsync(request, cancellation.Token);
            if (discovery.IsError)
                throw new HttpRequestException(discovery.Error);
            using var listener = Listen(out var localAddress);
            // Some providers return only to registered https addresses. Then the server sends the browser on to the local one.
            var returnAddress = provider.NeedsAddress ? server + "/signin/back" : localAddress;
            OidcClient client = new(new()
            {
                ProviderInformation = new()
                {
                    IssuerName = discovery.Issuer,
                    AuthorizeEndpoint = discovery.AuthorizeEndpoint,
                    TokenEndpoint = discovery.TokenEndpoint ?? provider.TokenAddress,
                    KeySet = discovery.KeySet,
                },
                ClientId = provider.Client,
                ClientSecret = provider.Secret == "" ? null : provider.Secret,
                Scope = "openid",
                RedirectUri = returnAddress,
                LoadProfile = false,
                HttpClientFactory = _ => NewClient(),
            });
            var secret = RandomNumberGenerator.GetHexString(32);
            var nonce = Credential.NonceOf(secret, new Uri(server).IdnHost);
            // The player chooses an account each time: after a sign-out he may want another one than the browser remembers.
            var login = await client.PrepareLoginAsync(new() { { "nonce", nonce }, { "prompt", "select_account" } }, cancellation.Token);
            // The port is added to the state, so that the server knows where to send the browser on to. The address contains the state already, and the library
            // compares the one that comes back with login.State.
            var stateWithPort = $"{login.State}.{new Uri(localAddress).Port}";
            login.StartUrl = login.StartUrl.Replace(login.State, stateWithPort);
            login.State = stateWithPort;
            MainThread.Post(() =>
            {
                if (!Device.OpenPage(login.StartUrl))
                    listener.Close(); // ends the wait below with an error
            });
            var answer = await WaitForReturn(listener, login.State, farewell, cancellation.Token);
            var result = await client.ProcessResponseAsync(answer, login, cancellationToken: cancellation.Token);
            if (result.Error == "access_denied")
                return null;
            if (result.IdentityToken == null)
                throw new HttpRequestException($"{result.Error} {result.ErrorDescription}");
            return new(provider.Name, result.IdentityToken, secret);
        }
        catch (OperationCanceledException) when (stop.IsCancellationRequested)
        {
            return null;
        }
    }

    /// <summary>Limits time and size, because a provider can be slow or never stop sending.</summary>
    static HttpClient NewClient() => new() { Timeout = TimeSpan.FromSeconds(20), MaxResponseContentBufferSize = 1 << 20 };

    /// <summary>Listens on a free port that no other machine can reach.</summary>
    static HttpListener Listen(out string address)
    {
        // HttpListener can't choose a free port by itself.
        using TcpListener probe = new(IPAddress.Loopback, 0);
        probe.Start();
        address = $"http://{probe.LocalEndpoint}/";
        probe.Stop();
        HttpListener listener = new() { Prefixes = { address } };
        listener.Start();
        return listener;
    }

    /// <summary>
    /// Waits until the browser comes back, and returns the address that it asks for. All other requests are refused: browsers also ask for an icon, and any web
    /// page can try this port.
    /// </summary>
    static async Task<string> WaitForReturn(HttpListener listener, string state, string farewell, CancellationToken cancellation)
    {
        farewell = WebUtility.HtmlEncode(farewell);
        while (true)
        {
            var context = await listener.GetContextAsync().WaitAsync(cancellation);
            if (context.Request.HasEntityBody)
            {
                context.Response.Abort(); // the browser comes back without a body, and a reply would have to wait for the end of this one
                continue;
            }
            var isReturn = context.Request.QueryString["state"] == state;
            context.Response.StatusCode = isReturn ? 200 : 404;
            context.Response.ContentType = "text/html; charset=utf-8";
            var page = isReturn ? $"<!doctype html><title>{farewell}</title><h1>{farewell}</h1>" : "";
            context.Response.Close(Encoding.UTF8.GetBytes(page), willBlock: true);
            if (isReturn)
                return context.Request.Url!.AbsoluteUri;
        }
    }
}
