using Engine;

namespace Game;

/// <summary>The sign-in token, and the headers of requests that contain it.</summary>
public partial class DataMgr
{
    /// <summary>States of the token: being renewed, valid, or the reason why the last renewal has failed.</summary>
    public const int N_Loading = -1, N_Success = 0, N_Internet = 1, N_Cancel = 2, N_Fault = 3, N_Etc = 9;

    public string strAccessToken = "";

    /// <summary>The user's ID, not a token. Read it as <see cref="UserId"/>.</summary>
    public string strUserToken = "";
    public string UserId => strUserToken;

    /// <summary>State of the token, one of the constants above.</summary>
    public int iRefreshUserToken { get; set; } = N_Etc;

    /// <summary>The renewal under way. A sign-in sets it to null, as the reply would belong to the previous user.</summary>
    ServiceResult<string>? renewal;

    public bool HasFreshToken => iRefreshUserToken == N_Success && strAccessToken != "";

    /// <summary>Sets user, token and state together, so that no request uses an old token with a new state.</summary>
    public void SetUserToken(string userid, string accesstoken)
    {
        strUserToken = userid;
        strAccessToken = accesstoken;
        iRefreshUserToken = N_Success;
        renewal = null;
    }

    /// <summary>Renews the token. Does nothing while a renewal runs.</summary>
    public void RefreshUserToken()
    {
        if (iRefreshUserToken == N_Loading)
            return;
        AnalyticsMgr.EventRequestRefreshToken();
        if (!Network.IsReachable)
        {
            Log.Message("RefreshUserToken - 1");
            iRefreshUserToken = N_Internet;
            return;
        }
        var user = Services.SignIn.User;
        if (user is null or { Id: "" })
        {
            // Not N_Loading: requests would wait for a renewal that never ends.
            iRefreshUserToken = N_Etc;
            return;
        }
        iRefreshUserToken = N_Loading;
        renewal = Services.SignIn.RenewToken();
        renewal.Then(finished => TakeToken(user.Id, finished));
    }

    void TakeToken(string user, ServiceResult<string> finished)
    {
        if (finished != renewal)
            return;
        if (finished.IsCancelled)
        {
            Log.Message("RefreshUserToken - 2 TokenAsync was canceled.");
            iRefreshUserToken = N_Cancel;
        }
        else if (finished.Error != null)
        {
            Log.Message("RefreshUserToken - 3 TokenAsync encountered an error: " + finished.Error);
            iRefreshUserToken = finished.Error == ServerSignIn.NoReply ? N_Internet : N_Fault;
        }
        else if (finished.Value is { Length: > 0 } token)
        {
            SetUserToken(user, token);
            AnalyticsMgr.EventRefreshToken();
        }
        else
        {
            Log.Message("RefreshUserToken - 9");
            iRefreshUserToken = N_Etc;
        }
    }

    /// <summary>The headers of every request to the game server, in their order.</summary>
    /// <param name="signed">True to include device and token.</param>
    public (string Name, string Value)[] RequestHeaders(bool signed) =>
    [
        (Global.HEADER_UserAgent, Global.GetUserAgent()),
        (Global.HEADER_OSType, Global.HValue_OSType),
        .. signed ? Signature : [],
        (Global.HEADER_GameVer, $"{Global.I_GAME_VER}"),
    ];

    (string, string)[] Signature =>
        [(Global.HEADER_DeviceID, Global.DeviceID), (Global.HEADER_AccessToken, strAccessToken), (Global.HEADER_ConType, Global.HEADER_ConTypeValue)];
}
