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
    readonly ConcurrentDictionary<string, ProviderConfiguration> configurationByIssuer = [];

    /// <summary>The identity in a token. Null if the token is forged, expired, used already, or meant for another server.</summary>
    /// <param name="provider">The provider, as this server's owner has registered it.</param>
    /// <param name="host">The name under which the game knows this server.</param>
    public async Task<string?> IdentityOf(SignInProvider provider, SignInRequest request, string host)
    {
        var configuration = configurationByIssuer.GetOrAdd(provider.Issuer, issuer => new(issuer));
        var result = await Validate(provider, request.token, await configuration.Load());
        if (result.Exception is SecurityTokenSignatureKeyNotFoundException)
            result = await Validate(provider, request.token, await configuration.Load(lacksKey: true));
        if (result.IsValid && result.SecurityToken is JsonWebToken { Subject: not "" } token)
        {
            var nonce = Credential.NonceOf(request.secret, host);
            var isOfThisSignIn = token.TryGetPayloadValue("nonce", out string sent) && sent == nonce;
            // Remembered an hour longer, because Validate still accepts a token some minutes after its end.
            if (isOfThisSignIn && store.TryUseToken(nonce, token.ValidTo.AddHours(1)))
                return $"{provider.Name} {token.Issuer} {token.Subject}";
        }
        // Only the type of the exception, because its message would repeat what a stranger has sent.
        var reason = result.Exception?.GetType().Name ?? "it was used already, or belongs to another sign-in";
        Log.Warning($"A token of {provider.Name} is refused: {reason}");
        return null;
    }

    Task<TokenValidationResult> Validate(SignInProvider provider, string token, OpenIdConnectConfiguration configuration) => reader.ValidateTokenAsync(token, new()
    {
        ValidIssuer = provider.Issuer,
        ValidAudience = provider.Client,
        ConfigurationManager = new StaticConfigurationManager<OpenIdConnectConfiguration>(configuration),
    });

    /// <summary>
    /// What a provider publishes, mainly its keys. Only one download runs at a time. While it runs, known keys stay in use; otherwise a stranger with an
    /// invented key could make all sign-ins wait.
    /// </summary>
    sealed class ProviderConfiguration(string issuer)
    {
        static readonly TimeSpan RefreshInterval = TimeSpan.FromHours(12);

        /// <summary>Minimum time between downloads for unknown keys, otherwise each token with an invented key would cause one.</summary>
        static readonly TimeSpan UnknownKeyInterval = TimeSpan.FromSeconds(10);

        /// <summary>Limits time and size, because a provider can be slow or never stop sending, and players wait for it.</summary>
        static readonly HttpClient Http = new() { Timeout = TimeSpan.FromSeconds(5), MaxResponseContentBufferSize = 1 << 20 };

        readonly Lock downloadLock = new();
        OpenIdConnectConfiguration? latest;
        Task<OpenIdConnectConfiguration> download = Task.FromResult(new OpenIdConnectConfiguration()); // the first call of Load replaces it
        DateTime downloadStart;

        /// <param name="lacksKey">Whether a token names an unknown key, which may be new.</param>
        public Task<OpenIdConnectConfiguration> Load(bool lacksKey = false)
        {
            lock (downloadLock)
            {
                var age = (Clock.UtcNow - downloadStart).Duration(); // the clock may have been set back
                var maxAge = lacksKey ? UnknownKeyInterval : RefreshInterval;
                if (download.IsCompleted && (latest == null || age > maxAge))
                {
                    downloadStart = Clock.UtcNow;
                    download = Download();
                }
                if (latest == null || lacksKey)
                    return download; // the sign-in has to wait for new keys
                return Task.FromResult(latest);
            }
        }

        async Task<OpenIdConnectConfiguration> Download()
        {
            try
            {
                latest = await OpenIdConnectConfigurationRetriever.GetAsync(issuer.TrimEnd('/') + "/.well-known/openid-configuration",
                    new HttpDocumentRetriever(Http) { RequireHttps = !new Uri(issuer).IsLoopback }, CancellationToken.None);
            }
            catch (Exception error)
            {
                Log.Warning($"{issuer} doesn't tell its keys: {error.Message}");
            }
            return latest ?? new();
        }
    }
}
