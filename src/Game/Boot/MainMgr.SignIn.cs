using System.Collections;
using Engine;

namespace Game;

/// <summary>Who plays: the account that this device remembers, a new one, or that of a provider.</summary>
public sealed partial class MainMgr
{
    const int AUTH_GOOGLE = 1, AUTH_FACEBOOK = 2;

    /// <summary>Somebody who wasn't here before, and hasn't brought another device's game: the opening story plays.</summary>
    bool bNewLogin;

    /// <summary>Keeps the player's hands off while the sign-in service works.</summary>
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
            Status = "checking_user";
            AnalyticsMgr.EventRequestGetAuthTokenLogin();
            AnalyticsMgr.EventRequestGetTokenLogin();
            var token = Services.SignIn.RenewToken();
            yield return token;
            if (token.Value is { Length: > 0 } fresh)
            {
                TakeUser(user.Id, fresh, way: -1);
                Show(goGroupStart);
                yield break;
            }
            OpenPopup1Button(LocalizationText.GetText(token.Error ?? "msg_tokencancel"));
        }
        Show(goGroupLogin);
    }

    void AuthAnonymous() => Run(Auth(SavedUser.Guest, null));

    /// <summary>The server tells whose accounts it takes.</summary>
    IEnumerator OpenAccount()
    {
        CoverMgr.CoverHold();
        var providers = Services.SignIn.AskProviders();
        yield return providers;
        CoverMgr.CoverRelease();
        if (!IsRefused(providers, "", "_pre"))
            goPpAccount.Open([.. providers.Value!, .. Services.SignIn.Named]);
    }

    void BtnGooglePressed() => AskGuest(() => Run(Auth(AUTH_GOOGLE, "google")));
    void BtnFacebookPressed() => AskGuest(() => Run(Auth(AUTH_FACEBOOK, "facebook")));

    /// <summary>The device remembers one account only. If a guest is still remembered, asks first whether he is to be signed out.</summary>
    void AskGuest(Action then)
    {
        if (IsGuest)
            AskToLeave(then);
        else
            then();
    }

    IEnumerator Auth(int way, string? provider)
    {
        if (i_Loading > 0 || IsOver())
            yield break;
        SetBusy(true);
        Show(null);
        goPpAccount.Active = false;
        var isIn = false;
        try { yield return SignIn(way, provider, () => isIn = true); }
        finally { SetBusy(false); }
        if (isIn)
            StartGame();
        else
            Show(goGroupLogin);
    }

    /// <summary>What is counted of each way: who asks for it, and who gets in.</summary>
    static (Action Asked, Action Entered) Counts(int way) => way switch
    {
        AUTH_GOOGLE => (AnalyticsMgr.EventRequestGetAuthTokenGoogle, AnalyticsMgr.EventRequestGetTokenGoogle),
        AUTH_FACEBOOK => (AnalyticsMgr.EventRequestGetAuthTokenFacebook, AnalyticsMgr.EventRequestGetTokenFacebook),
        _ => (AnalyticsMgr.EventRequestGetAuthTokenGuest, AnalyticsMgr.EventRequestGetTokenGuest),
    };

    IEnumerator SignIn(int way, string? provider, Action then)
    {
        var (asked, entered) = Counts(way);
        Credential? credential = null;
        if (provider != null)
        {
            var person = Dialogs.AskProvider(provider);
            yield return person;
            if (IsRefused(person, "_user", "_pre"))
                yield break;
            credential = person.Value;
        }
        asked();
        yield return Enter(credential == null ? Services.SignIn.SignInAsGuest() : Services.SignIn.SignIn(credential), provider, entered, (userid, usertoken) =>
        {
            bNewLogin = !SavedUser.Is(userid);
            TakeUser(userid, usertoken, way);
            then();
        });
    }

    /// <param name="then">Gets the user and the token, unless the player has been told why there are none.</param>
    IEnumerator Enter(Answer<SignInUser> user, string? provider, Action entered, Action<string, string> then)
    {
        yield return user;
        if (IsRefused(user, "_a", "_a", provider))
            yield break;
        entered();
        var token = Services.SignIn.RenewToken();
        yield return token;
        if (!IsRefused(token, "", ""))
            then(user.Value!.Id, token.Value!);
    }

    /// <summary>Tells the player why a step of the sign-in went no further.</summary>
    /// <param name="cancel">How the key ends of the text for a player who stopped it; <paramref name="fail"/>, for an error.</param>
    /// <param name="provider">Whose account the service refused; what it says of such a one is for the log only.</param>
    bool IsRefused<T>(Answer<T> answer, string cancel, string fail, string? provider = null)
    {
        if (answer.IsCancelled)
            OpenPopup1Button(LocalizationText.GetText("error_login_cancel" + cancel));
        else if (answer.Error is { } error)
        {
            if (provider != null)
            {
                Log.Warning($"Signing in with {provider} failed: {error}");
                error = LocalizationText.GetText(error.Contains("An account already exists with the same email address") ? "error_multimail" : "msg_loginerror");
            }
            OpenPopup1Button(LocalizationText.GetText("error_login_fail" + fail, LocalizationText.GetText(error)));
        }
        return answer.IsCancelled || answer.Error != null;
    }

    /// <param name="way">Below 0 for the user that was signed in before.</param>
    static void TakeUser(string userid, string usertoken, int way)
    {
        AnalyticsMgr.EventGetToken();
        if (!SavedUser.Is("") && !SavedUser.Is(userid))
            Global.ResetPrefs(keepsChoices: true); // lessons and parties are of the one before
        SavedUser.Save(userid, way);
        DataMgr.Instance.SetUserToken(userid, usertoken);
        AnalyticsMgr.EventGetTokenComp();
    }
}
