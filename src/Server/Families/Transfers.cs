using System.Security.Cryptography;
using System.Text;
using Game;
using static Server.Operation;

namespace Server;

/// <summary>Takes an account to another device, by a key and a password.</summary>
static class Transfers
{
    public static readonly Operation[] Operations =
    [
        Post<JsonSaveAllData>(Global.URL_GetTransferKey, (visit, upload) =>
        {
            var password = upload.transData?.strDesc ?? "";
            Need(visit.Store.Settings.CanTransfer && password.Length == 4, Senseless);
            Uploads.Keep(visit, upload);
            var key = KeyFor(visit);
            visit.Store.AddKey(visit.User, key, password);
            return new jIdDescBody { strDesc = string.Join('-', key.Chunk(4).Select(group => new string(group))) };
        }),
        Post<jIdDescBody>(Global.URL_SetTransferKey, (visit, told) =>
        {
            if (visit.Store.KeyOf(told.strDesc.ToUpperInvariant(), told.strDesc2) is not { } key)
                return visit.Fail(Senseless);
            // The game gets the old user, because a save file of that account on this device may be newer than the server's state.
            ErrorCodeMsg whose = new() { message = key.User };
            if (key.UsedBy == visit.User || key is { UsedBy: "" } && key.User == visit.User)
                return whose;
            var hasPlayed = visit.HasPlayer && visit.Player.LastUpload > visit.Player.SignIn;
            Need(key.UsedBy == "" && visit.TakeOver(key), Unknown);
            (visit.Player.IsMoved, visit.Player.IgnoresUploads) = (hasPlayed, true);
            return whose;
        }) with { IsForAnyDevice = true },
    ];

    /// <summary>
    /// The transfer key for an upload. It is computed from the upload, so that the same one gives the same key when it is sent again. The server itself stores
    /// only hashes of keys.
    /// </summary>
    static string KeyFor(Visit visit)
        => string.Concat(HMACSHA256.HashData(Encoding.UTF8.GetBytes(visit.Caller.Token), Encoding.UTF8.GetBytes(visit.Sum)).Take(16).Select(part => NewPlayer.Signs[part % NewPlayer.Signs.Length]));
}
