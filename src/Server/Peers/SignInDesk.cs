using System.Text.Json;
using Engine;
using Microsoft.AspNetCore.Http;

namespace Server;

/// <summary>The paths below "/signin/". They speak plain JSON.</summary>
sealed class SignInDesk(Store store)
{
    public async Task Answer(HttpContext context)
    {
        using MemoryStream body = new();
        await context.Request.Body.CopyToAsync(body, context.RequestAborted);
        await context.Response.Body.WriteAsync(Json.WriteSparse(Answer(context.Request.Path.Value!.Split('/', 3)[^1], body.ToArray())), context.RequestAborted);
    }

    SignInReply Answer(string path, byte[] body)
    {
        try
        {
            return store.SignIn(path, Json.Read<SignInRequest>(body)) ?? new() { error = "There is no such way to sign in" };
        }
        catch (JsonException)
        {
            return new() { error = "The request can't be read" };
        }
    }
}
