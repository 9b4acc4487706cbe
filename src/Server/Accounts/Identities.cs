using System.Collections.Concurrent;
using Engine;
using Microsoft.IdentityModel.JsonWebTokens;
using Microsoft.IdentityModel.Protocols;
using Microsoft.IdentityModel.Protocols.OpenIdConnect;
using Microsoft.IdentityModel.Tokens;

namespace Server;

/// <summary>Reads whom a provider has signed in: ID tokens of OpenID Connect.</summary>
sealed class Identities
{
    readonly JsonWebTokenHandler reader = new();
    /// <summary>A provider can be slow, or never stop talking, and whoever comes with its token waits.</summary>
    readonly HttpClient http = new() { Timeout = TimeSpan.FromSeconds(5), MaxResponseContentBufferSize = 1 << 20 };
    /// <summary>By issuer: what the provider publishes, its keys above all.</summary>
    readonly ConcurrentDictionary<string, ConfigurationManager<OpenIdConnectConfiguration>> published = [];
    /// <summary>Tokens that have let somebody in, until they would be refused anyway.</summary>
    readonly ConcurrentDictionary<string, DateTime> used = [];

    /// <summary>The person in a token; nobody when it is forged, over, used, or meant for another server.</summary>
    /// <param name="provider">As this server's owner has registered it.</param>
    /// <param name="host">Under which name the game knows this server.</param>
    public async Task<string?> PersonOf(SignInProvider provider, SignInRequest request, string host)
    {
        var read = await Read(provider, request.token);
        if (read.Exception is SecurityTokenSignatureKeyNotFoundException && published.TryRemove(provider.Issuer, out _))
            read = await Read(provider, request.token); // the key is newer than what is known
        var now = Clock.UtcNow;
        foreach (var (old, _) in used.Where(entry => entry.Value < now))
            used.TryRemove(old, out _);
        var nonce = Credential.NonceOf(request.secret, host);
        if (read.IsValid && read.SecurityToken is JsonWebToken { Subject: not "" } token && token.TryGetPayloadValue("nonce", out string told) && told == nonce
            && used.TryAdd(nonce, token.ValidTo.AddHours(1)))
            return $"{provider.Name} {token.Issuer} {token.Subject}";
        Log.Warning($"A token of {provider.Name} is refused: {read.Exception?.Message ?? "it belongs to another sign-in"}");
        return null;
    }

    Task<TokenValidationResult> Read(SignInProvider provider, string token) => reader.ValidateTokenAsync(token, new()
    {
        ValidIssuer = provider.Issuer,
        ValidAudience = provider.Client,
        ConfigurationManager = published.GetOrAdd(provider.Issuer, issuer => new(issuer.TrimEnd('/') + "/.well-known/openid-configuration",
            new OpenIdConnectConfigurationRetriever(), new HttpDocumentRetriever(http) { RequireHttps = !new Uri(issuer).IsLoopback })),
    });
}
