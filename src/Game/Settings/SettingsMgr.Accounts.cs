using System.Collections;
using Engine;

namespace Game;

/// <summary>Linking a guest's account to a provider, so that it opens on any device.</summary>
public partial class SettingsMgr
{
    /// <summary>The providers that are offered: their number on the server, their name for the sign-in, and the key of their text.</summary>
    static readonly (int Kind, string Name, string Key)[] Providers =
        [(MainMgr.AUTH_GOOGLE, "google", "login_google"), (MainMgr.AUTH_FACEBOOK, "facebook", "login_facebook")];

    internal readonly AccountRow[] arBtnAccount;

    /// <summary>Names of the providers that the server accepts; null until the page has opened and the server has answered.</summary>
    internal string[]? offeredProviders;

    internal readonly Label lblAboutAccounts = new() { Left = 50, Right = 50, Height = 60, Lines = 2, Align = Align.Centre, Style = TextStyle.Body, Color = Palette.Soft };

    internal readonly Label lblProvider = new() { Color = Palette.Soft };

    /// <summary>Whether the account is linked to any provider, also to one that the game doesn't offer.</summary>
    internal static bool IsLinked => DataMgr.SignInGoogle || DataMgr.SignInFacebook || DataMgr.SignInTwitter || DataMgr.SignInApple;

    static bool IsLinkedTo(int kind) => kind == MainMgr.AUTH_GOOGLE ? DataMgr.SignInGoogle : DataMgr.SignInFacebook;

    static void MarkAsLinkedTo(int kind)
    {
        if (kind == MainMgr.AUTH_GOOGLE)
            DataMgr.SignInGoogle = true;
        else
            DataMgr.SignInFacebook = true;
    }

    /// <summary>Updates the page. One link is enough, so after it no other can be made.</summary>
    public void ReInitAccount()
    {
        for (var i = 0; i < Providers.Length; i++)
        {
            var isLinked = IsLinkedTo(Providers[i].Kind);
            arBtnAccount[i].Active = isLinked || offeredProviders?.Contains(Providers[i].Name) == true;
            arBtnAccount[i].Show(isLinked, canLink: !IsLinked);
        }
        var shownRows = Array.FindAll(arBtnAccount, row => row.Active);
        const int rowDistance = 108, belowMiddle = 24;
        for (var i = 0; i < shownRows.Length; i++)
        {
            var rowsAboveMiddle = (shownRows.Length - 1) / 2f - i; // the first row is the highest
            shownRows[i].Y = rowDistance * rowsAboveMiddle - belowMiddle; // Y counts upwards
        }
        var hasNoProviders = offeredProviders is [] && !IsLinked;
        lblAboutAccounts.Key = Global.TextKeyForServer(hasNoProviders ? "signin_none" : "login_con");
        lblAboutAccounts.Top = Window.Head + (hasNoProviders ? 100 : 10);
        var linked = Array.FindIndex(Providers, provider => IsLinkedTo(provider.Kind));
        lblProvider.Key = linked >= 0 ? Providers[linked].Key : "setting_guest";
    }

    public static void SAskProviders() => curMgr?.Run(curMgr.AskProviders());

    /// <summary>Asks the server for its providers. If it has none, the beginner's mission to link the account counts as done.</summary>
    IEnumerator AskProviders()
    {
        var answer = Services.SignIn.AskProviders();
        yield return answer;
        offeredProviders = answer.Value;
        ReInitAccount();
        if (answer.Error is { } error)
            lblAboutAccounts.Key = error;
        else if (offeredProviders is [])
            AchieveStarterMgr.SAddOneProgress(Global.COND_AccountLink);
    }

    void Link(int kind, string provider)
    {
        if (IsLinkedTo(kind)) // the button is still there until the server has answered
            Dialogs.ShowText("error_linkaccount");
        else
            Run(Auth(kind, provider));
    }

    IEnumerator Auth(int kind, string provider)
    {
        CoverMgr.CoverHold();
        try
        {
            var answer = Dialogs.AskProvider(provider);
            yield return answer;
            var message = "";
            if (answer.Value is { } credential)
            {
                var link = Services.SignIn.Link(credential);
                yield return link;
                message = ResultText(link);
                if (link.Value != null)
                {
                    MarkAsLinkedTo(kind);
                    SavedUser.IsLinked = true;
                    Run(SvPostAddAccount(kind));
                }
            }
            else if (answer.Error is { } error)
            {
                var prefix = provider == "google" ? "" : "Auth Error: "; // only for Facebook, so that a player's report shows which provider it was
                message = prefix + LocalizationText.GetText(error);
            }
            yield return YieldInstructionCache.WaitForSeconds(1); // meanwhile the server is told
            if (message != "" && !Global.bForceQuit)
                Dialogs.Show(message);
        }
        finally { CoverMgr.CoverRelease(); }
    }

    static string ResultText(ServiceResult<SignInUser> link)
    {
        if (link.Value != null)
            return LocalizationText.GetText("msg_linksucc");
        if (link.IsCancelled)
            return LocalizationText.GetText("msg_linkcancel");
        Log.Warning("Linking failed: " + link.Error);
        return LocalizationText.GetText(link.Error!.Contains(SignInReply.LinkedElsewhere) ? "error_multilink" : "msg_linkerror");
    }

    /// <summary>Tells the server of the link. It shows no messages, as the player is told the result of the link itself.</summary>
    IEnumerator SvPostAddAccount(int kind) => new Request<ErrorCodeMsg>(Global.URL_AddAccount)
    {
        Body = new jIdLvBody { dataId = kind },
        Tries = 6,
        FailureTexts = FailureTexts.None,
        IsComplete = reply => reply.code == 0,
        Done = _ =>
        {
            ReInitAccount();
            AchieveStarterMgr.SAddOneProgress(Global.COND_AccountLink);
        },
    }.Send();
}
