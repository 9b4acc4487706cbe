using System.Security.Cryptography;
using System.Text;

namespace Game;

/// <summary>AES encryption with the key and vector that game and server share in their settings. Encrypted texts are Base64.</summary>
public static class Cipher
{
    public static string Encrypt(ReadOnlySpan<byte> plain)
    {
        using var aes = CreateAes();
        return Convert.ToBase64String(aes.EncryptCbc(plain, Vector));
    }

    /// <exception cref="FormatException">The text is no Base64.</exception>
    /// <exception cref="CryptographicException">The text was cut off or encrypted with another key.</exception>
    public static byte[] Decrypt(string text)
    {
        using var aes = CreateAes();
        return aes.DecryptCbc(Convert.FromBase64String(text), Vector);
    }

    static Aes CreateAes()
    {
        var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(Settings.Current.CipherKey);
        return aes;
    }

    static byte[] Vector => Encoding.UTF8.GetBytes(Settings.Current.CipherVector);
}
