namespace Engine;

public sealed record SignInUser(string Id, string Name);

/// <summary>What a provider says of a person: enough to sign in as them.</summary>
public sealed record Credential(string Provider, string Subject);

/// <summary>Accounts of players. The current one is remembered over the end of the program, until it signs out.</summary>
public interface ISignIn
{
    SignInUser? User { get; }

    /// <summary>Another user, or none, is signed in.</summary>
    event Action? Changed;

    /// <summary>Signs in with an account that no provider knows: the one that this device remembers, otherwise a new one.</summary>
    Answer<SignInUser> SignInAsGuest();

    /// <summary>
    /// Signs in with a new account while the remembered one waits. Signing out brings that back; <see cref="Stay"/> gives it up. Until one
    /// of the two this is the same new account, also after the end of the program.
    /// </summary>
    Answer<SignInUser> SignInAsNewcomer();

    /// <summary>From now on this device remembers the newcomer.</summary>
    void Stay();

    /// <summary>Lets the player sign in with a provider such as "google"; cancelled when they don't.</summary>
    Answer<Credential> AskProvider(string provider);

    Answer<SignInUser> SignIn(Credential credential);

    /// <summary>Lets the current user sign in with this credential from now on.</summary>
    Answer<SignInUser> Link(Credential credential);

    /// <summary>A new token for the current user; it proves to the game server who asks.</summary>
    Answer<string> RenewToken();

    /// <summary>A guest is about to sign out, and will come back: the next <see cref="SignInAsGuest"/> opens his account again.</summary>
    void ExpectBack();

    void SignOut();

    /// <summary>Until the next sign-in, signing out does nothing.</summary>
    void ShutDown();
}
