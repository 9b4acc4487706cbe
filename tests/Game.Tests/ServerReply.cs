/*
 * Turns JSON into a reply in three steps: gzip, encryption, and a jBody around the text.
 */
using System.IO.Compression;
using System.Text;
using Engine;

namespace Game.Tests;

/// <summary>Encodes replies as the game server does.</summary>
static class ServerReply
{
    public static string Encode(string json) => Encrypt(Pack(json));

    public static byte[] Pack(string json)
    {
        MemoryStream packed = new();
        using (GZipStream zip = new(packed, CompressionMode.Compress))
            zip.Write(Encoding.UTF8.GetBytes(json));
        // Only the closed zip stream has written its last bytes, so the array is taken after the
        // using block.
        return packed.ToArray();
    }

    public static string Encrypt(byte[] packed) => Json.Write(new jBody { body = Cipher.Encrypt(packed) });
}
