using System.IO.Compression;
using System.Text.RegularExpressions;
using Game;
using Microsoft.AspNetCore.Http;

namespace Server;

/// <summary>
/// Serves the downloads: the files of one folder, which may still be in the making. For a missing file the reply has no body, because the game could take one
/// for the file.
/// </summary>
/// <param name="folder">The folder that the builder writes to.</param>
/// <param name="isListReady">Whether everything that a list names exists.</param>
/// <param name="shutdown">Cancelled when the server ends, so that nobody waits longer.</param>
sealed partial class ContentHost(string folder, Func<string, bool> isListReady, CancellationToken shutdown)
{
    static readonly TimeSpan CheckInterval = TimeSpan.FromSeconds(0.2);

    /// <summary>
    /// Number of checks between two keep-alive bytes, so that one is sent every ten seconds. The game gives up a transfer without progress after a minute.
    /// </summary>
    const int ChecksPerKeepAlive = 50;

    /// <summary>
    /// Bytes that are sent at once. The memory holds them until the client has read them, and hundreds of clients may never do so. The usual 80 KB would then be
    /// too much for a small server.
    /// </summary>
    const int PartLength = 1 << 14;

    /// <summary>
    /// The path at which the game asks whether advertisements need consent. They never do here, because none of them uses data of the player.
    /// </summary>
    public const string ConsentPath = "/getconfig/pubvendors";

    public async Task Answer(HttpContext context)
    {
        var response = context.Response;
        if (context.Request.Path == ConsentPath)
        {
            await response.WriteAsync("""{"is_request_in_eea_or_unknown":false}""", context.RequestAborted);
            return;
        }
        var path = context.Request.Path.Value!;
        response.ContentType = "application/octet-stream";
        var isList = path.EndsWith("info.txt", StringComparison.Ordinal);
        var isRequiredList = path.EndsWith("/" + Global.INFO_AssetBundle, StringComparison.Ordinal); // the game can't open without its files
        if (isRequiredList)
            await AwaitList(context);
        else if (isList && !isListReady(path))
        {
            await response.WriteAsync(" ", context.RequestAborted); // an empty list: the game opens without the files that it would name, and asks again later
            return;
        }
        var file = Open(context.Request.Path);
        // AwaitList may have begun the reply. Then it is too late to set its status or length.
        if (file == null)
        {
            if (!response.HasStarted)
                response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        await using (file)
        {
            if (path == Global.SURL_Localize && context.Request.Headers.AcceptEncoding.ToString().Contains("br"))
            {
                await SendCompressed(file, context);
                return;
            }
            if (!response.HasStarted)
                response.ContentLength = file.Length;
            await file.CopyToAsync(response.Body, PartLength, context.RequestAborted);
        }
    }

    readonly Lock compressing = new();
    byte[] compressed = [];
    DateTime compressedVersion;

    /// <summary>Sends the texts, which are nearly everything that a usual start loads. All other downloads are compressed already.</summary>
    async Task SendCompressed(FileStream texts, HttpContext context)
    {
        var data = Compress(texts);
        var response = context.Response;
        response.Headers.ContentEncoding = "br";
        response.Headers.Vary = "Accept-Encoding";
        response.ContentLength = data.Length;
        for (var start = 0; start < data.Length; start += PartLength)
            await response.Body.WriteAsync(data.AsMemory(start, Math.Min(PartLength, data.Length - start)), context.RequestAborted);
    }

    /// <summary>Compresses the texts once for all. An encoder for each request would take so much memory that hundreds of them end a small server.</summary>
    byte[] Compress(FileStream texts)
    {
        lock (compressing)
        {
            var version = File.GetLastWriteTimeUtc(texts.SafeFileHandle);
            if (version != compressedVersion)
            {
                using MemoryStream data = new();
                using (BrotliStream encoder = new(data, CompressionLevel.Optimal))
                    texts.CopyTo(encoder);
                (compressed, compressedVersion) = (data.ToArray(), version);
            }
            return compressed;
        }
    }

    /// <summary>Waits until a list is ready, and sends spaces meanwhile. They keep the transfer alive, and change nothing before a list.</summary>
    async Task AwaitList(HttpContext context)
    {
        using var stop = CancellationTokenSource.CreateLinkedTokenSource(context.RequestAborted, shutdown);
        for (var checks = 1; !isListReady(context.Request.Path.Value!); checks++)
        {
            await Task.Delay(CheckInterval, stop.Token);
            if (checks % ChecksPerKeepAlive == 0)
                await context.Response.WriteAsync(" ", stop.Token);
        }
    }

    /// <summary>Opens a file. It stays intact while it is read, because the builder replaces files instead of changing them.</summary>
    FileStream? Open(string path)
    {
        if (!AllowedPath().IsMatch(path))
            return null;
        var file = new FileInfo(Path.Join(folder, path));
        try
        {
            if (file is not { Exists: true, LinkTarget: null }) // a symbolic link could lead out of the folder
                return null;
            const FileOptions options = FileOptions.Asynchronous | FileOptions.SequentialScan;
            return new(file.FullName, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete, bufferSize: 0, options);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null; // it was deleted this very moment, or may not be read
        }
    }

    /// <summary>Allowed names: parts of letters, digits, "_", "-" and ".", none of which begins with a dot. So no name leads out of the folder.</summary>
    [GeneratedRegex(@"\A(/[A-Za-z0-9_-][A-Za-z0-9_.-]*)+\z")]
    private static partial Regex AllowedPath();
}
