using System.Collections;
using Engine;

namespace Game;

/// <summary>The sign-in: with the account that this device remembers, as a new guest, or with a provider.</summary>
public sealed partial class MainMgr
{
    /// <summary>Ways to sign in, besides <see cref="SavedUser.Guest"/>.</summary>
    internal const int AUTH_GOOGLE = 1, AUTH_FACEBOOK = 2;

    /// <summary>True for a user who is new on this device, except after a transfer: the opening story plays.</summary>
    bool bNewLogin;

    static void SetBusy(bool on)
    {
        i_Loading += on ? 1 : -1;
        if (on)
            CoverMgr.CoverHold();
        else
            CoverMgr.CoverRelease();
    }

    IEnumerator CheckCurUser()
    {
        if (Services.SignIn.User is { Id: not "" } user)
        {
            StatusKey = "checking_user";
            // The attempt and the success of the sign-in are reported together, as a remembered user is signed in already.
            AnalyticsMgr.EventRequestGetAuthTokenLogin();
            AnalyticsMgr.EventRequestGetTokenLogin();
            var token = Services.SignIn.RenewToken();
            yield return token;
            if (token.Value is { Length: > 0 } newToken)
            {
                TakeUser(user.Id, newToken, SavedUser.Unknown);
                ShowGroup(goGroupStart);
                yield break;
            }
            OpenPopup1Button(LocalizationText.GetText(token.Error ?? "msg_tokencancel"));
        }
        ShowGroup(goGroupLogin);
    }

    void AuthAnonymous() => Run(Auth(SavedUser.Guest, provider: null));

    /// <summary>Opens the choice of providers: those that the server accepts, and others with which the player has linked an account earlier.</summary>
    IEnumerator OpenAccount()
    {
        CoverMgr.CoverHold();
        var providers = Services.SignIn.AskProviders();
        yield return providers;
        CoverMgr.CoverRelease();
        if (RequireSuccess(providers, cancel: "error_login_cancel", fail: "error_login_fail_pre"))
            goPpAccount.Open([.. providers.Value!, .. Services.SignIn.FormerProviders]);
    }

    void BtnGooglePressed() => AskGuest(() => Run(Auth(AUTH_GOOGLE, "google")));
    void BtnFacebookPressed() => AskGuest(() => Run(Auth(AUTH_FACEBOOK, "facebook")));

    /// <summary>This device remembers only one account. If that is a guest's, asks first whether to sign the guest out.</summary>
    void AskGuest(Action then)
    {
        if (IsGuest)
            AskToLeave(then);
        else
            then();
    }

    IEnumerator Auth(int way, string? provider)
    {
        if (i_Loading > 0 || StopIfOver())
            yield break;
        SetBusy(true);
        ShowGroup(null);
        goPpAccount.Active = false;
        var isSignedIn = false;
        try { yield return SignIn(way, provider, onSignedIn: () => isSignedIn = true); }
        finally { SetBusy(false); }
        if (isSignedIn)
            StartGame();
        else
            ShowGroup(goGroupLogin);
    }

    static (Action Asked, Action SignedIn) EventsOf(int way) => way switch
    {
        AUTH_GOOGLE => (AnalyticsMgr.EventRequestGetAuthTokenGoogle, AnalyticsMgr.EventRequestGetTokenGoogle),
        AUTH_FACEBOOK => (AnalyticsMgr.EventRequestGetAuthTokenFacebook, AnalyticsMgr.EventRequestGetTokenFacebook),
        _ => (AnalyticsMgr.EventRequestGetAuthTokenGuest, AnalyticsMgr.EventRequestGetTokenGuest),
    };

    IEnumerator SignIn(int way, string? provider, Action onSignedIn)
    {
        var (reportAttempt, reportSuccess) = EventsOf(way);
        Credential? credential = null;
        if (provider != null)
        {
            var answer = Dialogs.AskProvider(provider);
            yield return answer;
            if (!RequireSuccess(answer, cancel: "error_login_cancel_user", fail: "error_login_fail_pre"))
                yield break;
            credential = answer.Value;
        }
        reportAttempt();
        var user = credential == null ? Services.SignIn.SignInAsGuest() : Services.SignIn.SignIn(credential);
        yield return GetToken(user, provider, reportSuccess, onToken: (userid, usertoken) =>
        {
            bNewLogin = !SavedUser.Is(userid);
            TakeUser(userid, usertoken, way);
            onSignedIn();
        });
    }

    /// <param name="onToken">Gets the user's ID and the token. Not called after a failure, which is shown to the player here.</param>
    IEnumerator GetToken(ServiceResult<SignInUser> user, string? provider, Action reportSuccess, Action<string, string> onToken)
    {
        yield return user;
        if (!RequireSuccess(user, cancel: "error_login_cancel_a", fail: "error_login_fail_a", provider))
            yield break;
        reportSuccess();
        var token = Services.SignIn.RenewToken();
        yield return token;
        if (RequireSuccess(token, cancel: "error_login_cancel", fail: "error_login_fail"))
            onToken(user.Value!.Id, token.Value!);
    }

    /// <summary>Whether a step of the sign-in has succeeded. Otherwise the player is told why not.</summary>
    /// <param name="cancel">Key of the message after a cancellation; <paramref name="fail"/> is that after an error.</param>
    /// <param name="provider">The provider whose account was refused. The service's own message is then only logged.</param>
    bool RequireSuccess<T>(ServiceResult<T> answer, string cancel, string fail, string? provider = null)
    {
        if (answer.IsCancelled)
            OpenPopup1Button(LocalizationText.GetText(cancel));
        else if (answer.Error is { } error)
        {
            var reason = error; // a text, or the key of one
            if (provider != null)
            {
                Log.Warning($"Signing in with {provider} failed: {error}");
                var isMailTaken = error.Contains("An account already exists with the same email address"); // by an account of another provider
                reason = isMailTaken ? "error_multimail" : "msg_loginerror";
            }
            OpenPopup1Button(LocalizationText.GetText(fail, LocalizationText.GetText(reason)));
        }
        return !answer.IsCancelled && answer.Error == null;
    }

    /// <param name="way">How the user signed in; <see cref="SavedUser.Unknown"/> for a remembered user.</param>
    static void TakeUser(string userid, string usertoken, int way)
    {
        AnalyticsMgr.EventGetToken();
        var hasSavedUser = !SavedUser.Is("");
        if (hasSavedUser && !SavedUser.Is(userid))
            Global.ResetPrefs(keepsChoices: true); // tutorials and parties belong to the previous user
        SavedUser.Save(userid, way);
        DataMgr.Instance.SetUserToken(userid, usertoken);
        AnalyticsMgr.EventGetTokenComp();
    }
}
