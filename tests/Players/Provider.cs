using System.Net.Sockets;
using System.Security.Claims;
using System.Security.Cryptography;
using System.Text;
using System.Web;
using Engine;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.IdentityModel.JsonWebTokens;
using Microsoft.IdentityModel.Tokens;
using OpenIddict.Abstractions;
using static OpenIddict.Server.OpenIddictServerEvents;

namespace Players;

/// <summary>An identity provider on this machine, and the browser in which the player signs in.</summary>
sealed class Provider : IDisposable
{
    public const string ClientId = "the game";

    readonly RsaSecurityKey key = new(RSA.Create(2048)) { KeyId = $"{Guid.NewGuid()}" };

    readonly WebApplication app;

    /// <summary>Name of the account that signs in. With an empty name the player declines.</summary>
    public string Person { get; set; } = "mira";

    public string LastPage { get; private set; } = "";

    public string Issuer => app.Urls.First() + "/";

    public bool RepliesEndlessly { get; set; }

    /// <param name="address">Address to listen on, such as that of an earlier provider; the keys are new each time.</param>
    public Provider(string address = "http://127.0.0.1:0")
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().UseUrls(address);
        builder.Services.AddRoutingCore();
        builder.Services.AddOpenIddict().AddServer(options =>
        {
            options.EnableDegradedMode().AllowAuthorizationCodeFlow().RequireProofKeyForCodeExchange();
            options.SetAuthorizationEndpointUris("authorize").SetTokenEndpointUris("token");
            options.AddSigningKey(key).AddEncryptionKey(new SymmetricSecurityKey(new byte[32])).UseAspNetCore().DisableTransportSecurityRequirement();
            options.AddEventHandler<ValidateAuthorizationRequestContext>(handler => handler.UseInlineHandler(request =>
            {
                if (request.ClientId != ClientId || !new Uri(request.RedirectUri!).IsLoopback)
                    request.Reject(OpenIddictConstants.Errors.InvalidClient);
                return default;
            }));
            options.AddEventHandler<ValidateTokenRequestContext>(handler => handler.UseInlineHandler(_ => default)); // the degraded mode needs a handler
            options.AddEventHandler<HandleAuthorizationRequestContext>(handler => handler.UseInlineHandler(request =>
            {
                if (Person == "")
                {
                    request.Reject(OpenIddictConstants.Errors.AccessDenied);
                    return default;
                }
                ClaimsPrincipal user = new(new ClaimsIdentity([new(OpenIddictConstants.Claims.Subject, Person)], "test"));
                request.SignIn(user.SetScopes(request.Request.GetScopes()));
                return default;
            }));
        });
        app = builder.Build();
        app.Use(async (context, next) =>
        {
            while (RepliesEndlessly)
                await context.Response.Body.WriteAsync(new byte[1 << 16], context.RequestAborted);
            await next(context);
        });
        app.UseAuthentication();
        app.StartAsync().GetAwaiter().GetResult();
    }

    public void Dispose() => app.DisposeAsync().AsTask().GetAwaiter().GetResult();

    /// <summary>The settings with which a server's owner enters this provider.</summary>
    public SignInProvider Entry => new() { Name = "google", Issuer = Issuer, Client = ClientId };

    /// <summary>Signs in like a player in a browser; replaces <see cref="Device.OpenAddress"/>.</summary>
    public bool Browse(string address)
    {
        Task.Run(async () =>
        {
            using HttpClient browser = new();
            var port = HttpUtility.ParseQueryString(new Uri(address).Query)["state"]!.Split('.')[^1]; // the game adds its port to the state

            // Other programs can reach the port on which the game waits. Neither a request that never ends nor wrong replies may disturb the sign-in.
            using TcpClient otherProgram = new("127.0.0.1", int.Parse(port));
            otherProgram.Client.Send(Encoding.ASCII.GetBytes($"POST / HTTP/1.1\r\nHost: 127.0.0.1:{port}\r\nContent-Length: 1000000\r\n\r\n"));
            using Timer oneByteAtATime = new(_ => otherProgram.Client.Send([0], SocketFlags.None, out SocketError _), null, 0, 100);
            foreach (var wrongReply in new[] { "", "?error=access_denied", "?code=mine&state=guessed" })
                using (await browser.GetAsync($"http://127.0.0.1:{port}/{wrongReply}")) { }

            LastPage = await browser.GetStringAsync(address);
        });
        return true;
    }

    /// <summary>Returns a signed token like those of the provider, with the changes that a test needs.</summary>
    public string MakeToken(string nonce, Action<SecurityTokenDescriptor>? change = null)
    {
        var now = TimeProvider.System.GetUtcNow().UtcDateTime;
        SecurityTokenDescriptor token = new()
        {
            Issuer = Issuer,
            Audience = ClientId,
            IssuedAt = now,
            NotBefore = now.AddHours(-2), // so early that a test can let the token expire before now
            Expires = now.AddHours(1),
            Claims = new Dictionary<string, object> { ["sub"] = Person, ["nonce"] = nonce },
            SigningCredentials = new(key, SecurityAlgorithms.RsaSha256),
        };
        change?.Invoke(token);
        return new JsonWebTokenHandler().CreateToken(token);
    }
}
