using System.Security.Claims;
using System.Security.Cryptography;
using Engine;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.IdentityModel.JsonWebTokens;
using Microsoft.IdentityModel.Tokens;
using OpenIddict.Abstractions;
using static OpenIddict.Server.OpenIddictServerEvents;

namespace Players;

/// <summary>A provider of accounts on this machine, and the player's browser.</summary>
sealed class Provider : IDisposable
{
    public const string Client = "the game";

    static readonly RsaSecurityKey Key = new(RSA.Create(2048)) { KeyId = "1" };

    readonly WebApplication app;

    /// <summary>Who sits before the browser; nobody declines.</summary>
    public string Person { get; set; } = "mira";

    /// <summary>What the browser showed last.</summary>
    public string Page { get; private set; } = "";

    public string Issuer => app.Urls.First() + "/";

    public Provider()
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().UseUrls("http://127.0.0.1:0");
        builder.Services.AddRoutingCore();
        builder.Services.AddOpenIddict().AddServer(options =>
        {
            options.EnableDegradedMode().AllowAuthorizationCodeFlow().RequireProofKeyForCodeExchange();
            options.SetAuthorizationEndpointUris("authorize").SetTokenEndpointUris("token");
            options.AddSigningKey(Key).AddEncryptionKey(new SymmetricSecurityKey(new byte[32])).UseAspNetCore().DisableTransportSecurityRequirement();
            options.AddEventHandler<ValidateAuthorizationRequestContext>(handler => handler.UseInlineHandler(request =>
            {
                if (request.ClientId != Client || !new Uri(request.RedirectUri!).IsLoopback)
                    request.Reject(OpenIddictConstants.Errors.InvalidClient);
                return default;
            }));
            options.AddEventHandler<ValidateTokenRequestContext>(handler => handler.UseInlineHandler(_ => default));
            options.AddEventHandler<HandleAuthorizationRequestContext>(handler => handler.UseInlineHandler(request =>
            {
                if (Person == "")
                    request.Reject(OpenIddictConstants.Errors.AccessDenied);
                else
                    request.SignIn(new ClaimsPrincipal(new ClaimsIdentity([new(OpenIddictConstants.Claims.Subject, Person)], "test")).SetScopes(request.Request.GetScopes()));
                return default;
            }));
        });
        app = builder.Build();
        app.UseAuthentication();
        app.StartAsync().GetAwaiter().GetResult();
    }

    public void Dispose() => app.DisposeAsync().AsTask().GetAwaiter().GetResult();

    /// <summary>What the owner of a server enters.</summary>
    public SignInProvider Entry => new() { Name = "google", Issuer = Issuer, Client = Client };

    /// <summary>For <see cref="Device.Open"/>.</summary>
    public bool Browse(string address)
    {
        Task.Run(async () =>
        {
            using HttpClient browser = new();
            Page = await browser.GetStringAsync(address);
        });
        return true;
    }

    /// <summary>A token as the provider writes it, but for what a test changes.</summary>
    public string Token(string nonce, Action<SecurityTokenDescriptor>? change = null)
    {
        var now = TimeProvider.System.GetUtcNow().UtcDateTime;
        SecurityTokenDescriptor token = new()
        {
            Issuer = Issuer,
            Audience = Client,
            IssuedAt = now,
            NotBefore = now.AddHours(-2),
            Expires = now.AddHours(1),
            Claims = new Dictionary<string, object> { ["sub"] = Person, ["nonce"] = nonce },
            SigningCredentials = new(Key, SecurityAlgorithms.RsaSha256),
        };
        change?.Invoke(token);
        return new JsonWebTokenHandler().CreateToken(token);
    }
}
