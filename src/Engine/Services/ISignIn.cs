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
    /// For a player who moves his game from another device: signs in with a new account, to which the server can move the game. The remembered account is set
    /// aside until <see cref="KeepNewcomer"/> replaces it or <see cref="SignOut"/> returns to it. Until then each call signs in with the same new account, also
    /// after a restart.
    /// </summary>
    ServiceResult<SignInUser> SignInAsNewcomer();

    /// <summary>Makes the new account the one that this device remembers. To be called when the game has moved.</summary>
    void KeepNewcomer();

    /// <summary>Asks the server which providers it accepts, such as "google".</summary>
    ServiceResult<string[]> AskProviders();

    /// <summary>
    /// Providers that the server doesn't accept, but with which the player of this machine has linked an account earlier. Those accounts still open.
    /// </summary>
    IEnumerable<string> FormerProviders { get; }

    /// <summary>
    /// Asks the player to sign in with a provider, whose proof of that is the result. Cancelled if he doesn't, or by <see cref="StopAsking"/>.
    /// </summary>
    ServiceResult<Credential> AskForCredential(string provider);

    void StopAsking();

    ServiceResult<SignInUser> SignIn(Credential credential);

    /// <summary>Links the current account with this credential, which opens it from now on.</summary>
    ServiceResult<SignInUser> Link(Credential credential);

    /// <summary>Requests a new token for the current user. It tells the game server who sends a request.</summary>
    ServiceResult<string> RenewToken();

    /// <param name="forGood">Whether the account was deleted or belongs to somebody else now. Otherwise a guest can come back to it.</param>
    void SignOut(bool forGood = false);

    /// <summary>
    /// Ignores sign-outs until the next sign-in. To be called after a sign-out, because a second one may follow: when a game can't move to the new account of
    /// <see cref="SignInAsNewcomer"/>, the first sign-out returns to the remembered account, and the second would forget that account.
    /// </summary>
    void IgnoreSignOuts();
}
