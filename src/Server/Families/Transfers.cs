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
        Post<JsonSaveAllData>(Global.URL_GetTransferKey, (request, upload) =>
        {
            var password = upload.transData?.strDesc ?? "";
            Require(request.Store.ReadSettings().CanTransfer && password.Length == 4, InvalidRequest);
            Uploads.Save(request, upload);
            var key = KeyFor(request);
            request.Store.AddKey(request.User, key, password);
            return new jIdDescBody { strDesc = string.Join('-', key.Chunk(4).Select(group => new string(group))) };
        }),
        Post<jIdDescBody>(Global.URL_SetTransferKey, (request, entered) =>
        {
            var (enteredKey, password) = (entered.strDesc.ToUpperInvariant(), entered.strDesc2);
            var key = request.Store.TryKey(enteredKey, password);
            if (key == null)
                return request.Fail(InvalidRequest); // an exception would undo the count of wrong passwords
            // The reply names the user who had the account before, because a save file of that account on this device may be newer than the server's state.
            ErrorCodeMsg reply = new() { message = key.User };
            var presentOwner = key.UsedBy == "" ? key.User : key.UsedBy;
            if (presentOwner == request.User) // the request is repeated, or the key is that of the user's own account
                return reply;
            var hasPlayed = request.HasPlayer && request.Player.LastUpload > request.Player.SignIn; // asked now, because TakeOver replaces the player
            Require(key.UsedBy == "", Unknown);
            var hasMoved = request.TakeOver(key);
            Require(hasMoved, Unknown);
            // If the user has played here, the device has a save file of the account that he loses now. It must not count as newer than the one that he gets.
            request.Player.IsMoved = hasPlayed;
            request.Player.IgnoresUploads = true;
            return reply;
        }) with { IsForAnyDevice = true },
    ];

    /// <summary>
    /// The transfer key for an upload. It is computed from the upload, so that the same one gives the same key when it is sent again. The server itself stores
    /// only hashes of keys.
    /// </summary>
    static string KeyFor(RequestContext request)
    {
        var hash = HMACSHA256.HashData(Encoding.UTF8.GetBytes(request.Caller.Token), Encoding.UTF8.GetBytes(request.BodyHash));
        return string.Concat(hash.Take(16).Select(part => NewPlayer.CodeLetters[part % NewPlayer.CodeLetters.Length]));
    }
}
