using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <param name="Name">The provider with whom he signed in; empty for a guest.</param>
public sealed record SignInUser(string Id, string Name);

/// <summary>Enough to sign in as a person.</summary>
/// <param name="Provider">Who knows the person.</param>
/// <param name="Token">What the provider says of the person.</param>
/// <param name="Secret">Only who asked the provider knows it.</param>
/// <param name="Key">Instead of both, for an account of the time when a name was enough.</param>
public sealed record Credential(string Provider, string Token, string Secret, string Key = "")
{
    /// <summary>What the provider puts into the token. It then opens only together with the secret, and only at the server of this name.</summary>
    /// <param name="host">As it travels: without letters that ASCII lacks. Some put a numeric address into brackets.</param>
    public static string NonceOf(string secret, string host) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes($"{secret} {host.Trim('[', ']')}")));
}

/// <summary>Accounts of players. The current one is remembered over the end of the program, until it signs out.</summary>
public interface ISignIn
{
    SignInUser? User { get; }

    /// <summary>
    /// Signs in with an account that no provider knows: the one that this device remembers, otherwise the last one that was left here, if nobody
    /// else can have it, otherwise a new one.
    /// </summary>
    Answer<SignInUser> SignInAsGuest();

    /// <summary>
    /// Signs in with a new account while the remembered one waits. Signing out brings that back; <see cref="Stay"/> gives it up. Until one
    /// of the two this is the same new account, also after the end of the program.
    /// </summary>
    Answer<SignInUser> SignInAsNewcomer();

    /// <summary>From now on this device remembers the newcomer.</summary>
    void Stay();

    /// <summary>Whose accounts the server takes, such as "google".</summary>
    Answer<string[]> AskProviders();

    /// <summary>Other providers, under whose names accounts of this machine's player open all the same.</summary>
    IEnumerable<string> Named { get; }

    /// <summary>Lets the player sign in with one of these; cancelled when they don't, or after <see cref="StopAsking"/>.</summary>
    Answer<Credential> AskProvider(string provider);

    void StopAsking();

    Answer<SignInUser> SignIn(Credential credential);

    /// <summary>Lets the current user sign in with this credential from now on.</summary>
    Answer<SignInUser> Link(Credential credential);

    /// <summary>A new token for the current user; it proves to the game server who asks.</summary>
    Answer<string> RenewToken();

    /// <param name="forGood">The account is gone, or somebody else's.</param>
    void SignOut(bool forGood = false);

    /// <summary>Until the next sign-in, signing out does nothing.</summary>
    void ShutDown();
}
