using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Http;

namespace Server;

/// <summary>
/// The downloads: files of one folder, which may still be in the making. What isn't there is answered without a body, because the game
/// could take one for the file.
/// </summary>
/// <param name="folder">Where the builder writes.</param>
sealed partial class ContentHost(string folder)
{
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
        if (Open(context.Request.Path) is not { } file)
        {
            response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        await using (file)
        {
            response.ContentLength = file.Length;
            response.ContentType = "application/octet-stream";
            await file.CopyToAsync(response.Body, context.RequestAborted);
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
        catch (IOException)
        {
            return null; // gone this very moment
        }
    }

    /// <summary>Parts of letters, digits, "_", "-" and ".", none of which begins with a dot: so no name leads out of the folder.</summary>
    [GeneratedRegex(@"\A(/[A-Za-z0-9_-][A-Za-z0-9_.-]*)+\z")]
    private static partial Regex Name();
}
