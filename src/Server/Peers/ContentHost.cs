using System.Text.RegularExpressions;
using Game;
using Microsoft.AspNetCore.Http;

namespace Server;

/// <summary>
/// The downloads: files of one folder, which may still be in the making. What isn't there is answered without a body, because the game
/// could take one for the file.
/// </summary>
/// <param name="folder">Where the builder writes.</param>
/// <param name="hasList">Whether all that a list names is there.</param>
/// <param name="end">The server's: nobody is kept waiting beyond it.</param>
sealed partial class ContentHost(string folder, Func<string, bool> hasList, CancellationToken end)
{
    static readonly TimeSpan Look = TimeSpan.FromSeconds(0.2);

    /// <summary>The game gives up a transfer that stands still for a minute; it hears something each ten seconds.</summary>
    const int LooksInABeat = 50;

    /// <summary>
    /// The game asks whether consent is needed before it shows advertisements. Nobody here shows any that look at the player.
    /// </summary>
    public const string Consent = "/getconfig/pubvendors";

    public async Task Answer(HttpContext context)
    {
        var response = context.Response;
        if (context.Request.Path == Consent)
        {
            await response.WriteAsync("""{"is_request_in_eea_or_unknown":false}""", context.RequestAborted);
            return;
        }
        response.ContentType = "application/octet-stream";
        var path = context.Request.Path.Value!;
        if (path.EndsWith("/" + Global.INFO_AssetBundle, StringComparison.Ordinal))
            await AwaitList(context);
        else if (path.EndsWith("info.txt", StringComparison.Ordinal) && !hasList(path))
        {
            await response.WriteAsync(" ", context.RequestAborted); // an empty list: the game opens without what it names, and asks again
            return;
        }
        if (Open(context.Request.Path) is not { } file)
        {
            if (!response.HasStarted)
                response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        await using (file)
        {
            if (!response.HasStarted)
                response.ContentLength = file.Length;
            await file.CopyToAsync(response.Body, context.RequestAborted);
        }
    }

    /// <summary>White space before a list changes nothing, and tells the game that more will come.</summary>
    async Task AwaitList(HttpContext context)
    {
        using var stop = CancellationTokenSource.CreateLinkedTokenSource(context.RequestAborted, end);
        for (var looks = 1; !hasList(context.Request.Path.Value!); looks++)
        {
            await Task.Delay(Look, stop.Token);
            if (looks % LooksInABeat == 0)
                await context.Response.WriteAsync(" ", stop.Token);
        }
    }

    /// <summary>The file stays whole while it is read: the builder puts a new one in its place.</summary>
    FileStream? Open(string path)
    {
        if (!Name().IsMatch(path))
            return null;
        var file = new FileInfo(Path.Join(folder, path));
        try
        {
            return file is { Exists: true, LinkTarget: null }
                ? new(file.FullName, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete, bufferSize: 0, FileOptions.Asynchronous | FileOptions.SequentialScan)
                : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null; // gone this very moment, or not to be read
        }
    }

    /// <summary>Parts of letters, digits, "_", "-" and ".", none of which begins with a dot: so no name leads out of the folder.</summary>
    [GeneratedRegex(@"\A(/[A-Za-z0-9_-][A-Za-z0-9_.-]*)+\z")]
    private static partial Regex Name();
}
