using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <param name="Provider">The provider with whom the player signed in; empty for a guest.</param>
public sealed record SignInUser(string Id, string Provider);

/// <summary>The proof of identity with which a player signs in. Guests need none.</summary>
/// <param name="Provider">The provider that knows the player.</param>
/// <param name="Token">The provider's token, which identifies the player.</param>
/// <param name="Secret">Random text that only this program knows. It proves that the token was issued for it.</param>
/// <param name="LegacyKey">Used instead of token and secret by accounts of older versions, which asked only for a name.</param>
public sealed record Credential(string Provider, string Token, string Secret, string LegacyKey = "")
{
    /// <summary>
    /// The nonce that the provider puts into the token. The token is then valid only together with the secret, and only at the server of this name.
    /// </summary>
    /// <param name="host">The server's name in its ASCII form. Brackets around a numeric address don't matter.</param>
    public static string NonceOf(string secret, string host)
        => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes($"{secret} {host.Trim('[', ']')}")));
}

/// <summary>Sign-in of players. The current account is remembered when the program ends, until the player signs out.</summary>
public interface ISignIn
{
    SignInUser? User { get; }

    /// <summary>
    /// Signs in as a guest, whose account no provider knows. Takes the guest whom this device remembers; otherwise the last guest who left here, if only this
    /// program uses the server; otherwise a new one.
    /// </summary>
    ServiceResult<SignInUser> SignInAsGuest();

    /// <summary>
    /// Signs in with a new account and sets the remembered one aside. Signing out returns to the remembered account; <see cref="KeepNewcomer"/> replaces it by
    /// the new one. Until then each call signs in with the same new account, also after a restart.
    /// </summary>
    ServiceResult<SignInUser> SignInAsNewcomer();

    /// <summary>Makes the new account the one that this device remembers.</summary>
    void KeepNewcomer();

    /// <summary>Asks the server which providers it accepts, such as "google".</summary>
    ServiceResult<string[]> AskProviders();

    /// <summary>
    /// Providers that the server doesn't accept, but with which the player of this machine has linked an account earlier. Those accounts still open.
    /// </summary>
    IEnumerable<string> FormerProviders { get; }

    /// <summary>Lets the player sign in with one of these providers. Cancelled if he doesn't, or by <see cref="StopAsking"/>.</summary>
    ServiceResult<Credential> AskProvider(string provider);

    void StopAsking();

    ServiceResult<SignInUser> SignIn(Credential credential);

    /// <summary>Links the current account with this credential, which opens it from now on.</summary>
    ServiceResult<SignInUser> Link(Credential credential);

    /// <summary>Requests a new token for the current user. It tells the game server who sends a request.</summary>
    ServiceResult<string> RenewToken();

    /// <param name="forGood">Whether the account was deleted or belongs to somebody else now. Otherwise a guest can come back to it.</param>
    void SignOut(bool forGood = false);

    /// <summary>
    /// Ignores sign-outs until the next sign-in. A transfer that ends with a fatal error signs out twice: the first sign-out returns from the new account to
    /// the remembered one, which the second would forget.
    /// </summary>
    void IgnoreSignOuts();
}
