using Engine;

namespace Game;

/// <summary>The last scene of a signed-in run. This file holds why it ends, which also holds where the run ends without that scene.</summary>
public partial class LogoutMgr : Node
{
    /// <summary>By the player, by another device, after a failed start, by the server, or with a deleted account.</summary>
    public const int LOGOUT_NONE = 0, LOGOUT_SELF = 1, LOGOUT_MULTI = 2, LOGOUT_FAIL = 3, LOGOUT_BLOCK = 4, LOGOUT_DELETE = 5;

    static int LogoutType;

    /// <summary>The player's state is uploaded before the sign-out; consent is asked for anew at the next start.</summary>
    public static bool bSendAllData, bGDPR;

    public static int GetLogoutType() => LogoutType;

    /// <summary>Ends the player's clock. The first reason holds; the server hears of it, unless it closed the account itself.</summary>
    public static void SetLogoutType(int itype)
    {
        if (LogoutType != LOGOUT_NONE || itype == LOGOUT_NONE)
            return;
        LogoutType = itype;
        SingleMgr.SetLogin(false);
        bSendAllData |= itype == LOGOUT_SELF;
        if (itype is not (LOGOUT_MULTI or LOGOUT_DELETE))
            DataPassManager.Instance.PostLogoutInfo(itype);
    }
}
