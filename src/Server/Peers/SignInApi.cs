using System.Net;
using System.Text.Json;
using Engine;
using Microsoft.AspNetCore.Http;

namespace Server;

/// <summary>Answers requests below "/signin/", in plain JSON.</summary>
sealed class SignInApi(Store store)
{
    readonly HourlyCounts<IPAddress> signInCounts = new();
    /// <summary>PERF: created when it is first needed. Most servers have no providers, and the game waits for its own server at the start.</summary>
    readonly Lazy<Identities> identities = new(() => new(store));

    /// <summary>Counts a sign-in. False if its address has had too many in this hour.</summary>
    bool TryCountSignIn(IPAddress address) => signInCounts.Add(OpenConnections.SubnetOf(address)) <= store.ReadSettings().MostSignIns;

    public async Task Answer(HttpContext context)
    {
        if (context.Request.Path == "/signin/back")
        {
            // The provider knows only this address and sends the browser here. The game waits at a port of the browser's machine, which it has put at the end of
            // the state.
            _ = ushort.TryParse($"{context.Request.Query["state"]}".Split('.')[^1], out var port);
            context.Response.Redirect($"http://127.0.0.1:{port}/{context.Request.QueryString}");
            return;
        }
        var body = await LocalServer.ReadBody(context);
        var publicHost = store.ReadSettings().Host;
        var host = string.IsNullOrEmpty(publicHost) ? context.Request.Host.Host : publicHost;
        var path = context.Request.Path.Value!.Split('/', 3)[^1]; // what follows "/signin/"
        var reply = await Answer(path, body, context, host);
        await context.Response.Body.WriteAsync(Json.WriteWithoutNulls(reply), context.RequestAborted);
    }

    async Task<SignInReply> Answer(string path, byte[] body, HttpContext context, string host)
    {
        var isLimited = path is "guest" or "provider" or "link";
        if (isLimited && !TryCountSignIn(context.Connection.RemoteIpAddress!))
            return new() { error = "signin_crowd" };
        var providers = store.ReadSettings().Providers;
        if (path == "providers")
            return new() { providers = providers };
        try
        {
            var request = Json.Read<SignInRequest>(body);
            string? identity = null;
            var hasToken = (path is "provider" or "link") && request.token != "";
            if (hasToken && Array.Find(providers, provider => provider.Name == request.provider) is { } provider)
                identity = await identities.Value.IdentityOf(provider, request, host);
            return await store.InTurn(context, () => store.SignIn(path, request, identity)) ?? new() { error = "There is no such way to sign in" };
        }
        catch (JsonException)
        {
            return new() { error = "The request can't be read" };
        }
        catch (DatabaseException error)
        {
            Log.Error("A sign-in failed", error); // nobody else logs it
            throw;
        }
    }
}
