using System.Collections.Concurrent;
using Engine;
using Microsoft.IdentityModel.JsonWebTokens;
using Microsoft.IdentityModel.Protocols;
using Microsoft.IdentityModel.Protocols.OpenIdConnect;
using Microsoft.IdentityModel.Tokens;

namespace Server;

/// <summary>Checks ID tokens of OpenID Connect. With such a token a provider confirms whom it has signed in.</summary>
sealed class Identities(Store store)
{
    readonly JsonWebTokenHandler reader = new();
    /// <summary>What each provider publishes, by issuer.</summary>
    readonly ConcurrentDictionary<string, Published> published = [];

    /// <summary>The identity in a token. Null if the token is forged, expired, used already, or meant for another server.</summary>
    /// <param name="provider">The provider, as this server's owner has registered it.</param>
    /// <param name="host">The name under which the game knows this server.</param>
    public async Task<string?> PersonOf(SignInProvider provider, SignInRequest request, string host)
    {
        var known = published.GetOrAdd(provider.Issuer, issuer => new(issuer));
        var read = await Read(provider, request.token, await known.Latest());
        if (read.Exception is SecurityTokenSignatureKeyNotFoundException)
            read = await Read(provider, request.token, await known.Latest(lacksKey: true));
        var nonce = Credential.NonceOf(request.secret, host);
        if (read.IsValid && read.SecurityToken is JsonWebToken { Subject: not "" } token && token.TryGetPayloadValue("nonce", out string told) && told == nonce
            && store.UseToken(nonce, token.ValidTo.AddHours(1)))
            return $"{provider.Name} {token.Issuer} {token.Subject}";
        // The message would repeat what a stranger has sent.
        Log.Warning($"A token of {provider.Name} is refused: {read.Exception?.GetType().Name ?? "it belongs to another sign-in"}");
        return null;
    }

    Task<TokenValidationResult> Read(SignInProvider provider, string token, OpenIdConnectConfiguration published) => reader.ValidateTokenAsync(token, new()
    {
        ValidIssuer = provider.Issuer,
        ValidAudience = provider.Client,
        ConfigurationManager = new StaticConfigurationManager<OpenIdConnectConfiguration>(published),
    });

    /// <summary>
    /// What a provider publishes, mainly its keys. Only one request for it runs at a time, and all who need it wait for that. Known keys stay valid until a
    /// reply arrives, because anybody can send a token with a key that doesn't exist.
    /// </summary>
    sealed class Published(string issuer)
    {
        static readonly TimeSpan Life = TimeSpan.FromHours(12), Pause = TimeSpan.FromSeconds(10);

        /// <summary>Limits time and size, because a provider can be slow or never stop sending, and players wait for it.</summary>
        static readonly HttpClient Http = new() { Timeout = TimeSpan.FromSeconds(5), MaxResponseContentBufferSize = 1 << 20 };

        readonly Lock answering = new();
        OpenIdConnectConfiguration? told;
        Task<OpenIdConnectConfiguration> answer = Task.FromResult(new OpenIdConnectConfiguration());
        DateTime asked;

        /// <param name="lacksKey">Whether a token names an unknown key, which may be new.</param>
        public Task<OpenIdConnectConfiguration> Latest(bool lacksKey = false)
        {
            lock (answering)
            {
                var age = (Clock.UtcNow - asked).Duration();
                if (answer.IsCompleted && (told == null || age > (lacksKey ? Pause : Life)))
                    (asked, answer) = (Clock.UtcNow, Ask());
                return told == null || lacksKey ? answer : Task.FromResult(told);
            }
        }

        async Task<OpenIdConnectConfiguration> Ask()
        {
            try
            {
                told = await OpenIdConnectConfigurationRetriever.GetAsync(issuer.TrimEnd('/') + "/.well-known/openid-configuration",
                    new HttpDocumentRetriever(Http) { RequireHttps = !new Uri(issuer).IsLoopback }, CancellationToken.None);
            }
            catch (Exception error)
            {
                Log.Warning($"{issuer} doesn't tell its keys: {error.Message}");
            }
            return told ?? new();
        }
    }
}
