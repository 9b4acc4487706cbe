using Engine;

namespace Game;

/// <summary>Why the player is signed out: by themselves, from another device, blocked, or with a deleted account.</summary>
public partial class LogoutMgr : Node
{
    public const int LOGOUT_SELF = 1, LOGOUT_MULTI = 2, LOGOUT_BLOCK = 4, LOGOUT_DELETE = 5;

    public static int iLogoutType { get; private set; }

    /// <summary>Ends the player's clock. The server hears of it, except from an account that it closed itself.</summary>
    public static void SetLogoutType(int itype)
    {
        iLogoutType = itype;
        SingleMgr.SetLogin(false);
        if (itype is not (LOGOUT_MULTI or LOGOUT_DELETE))
            DataPassManager.Instance.PostLogoutInfo(itype);
    }
}
