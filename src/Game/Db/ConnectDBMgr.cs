using Engine;

namespace Game;

/// <summary>The save file, and the player's state between here and the server.</summary>
public partial class ConnectDBMgr : Node
{
    public static ConnectDBMgr? curMgr { get => field.Alive(); private set; }

    public static void SLoopShopEvent() => curMgr?.LoopShopEvent();
    public static void SProcessAtQuit() => curMgr?.ProcessAtQuit();
    public static void SProcessAtResume() => curMgr?.ProcessAtResume();
    public static void SProcessAttendSelf() => curMgr?.ProcessAttendSelf();
    public static void SSignOut(int itype) => curMgr?.SignOut(itype);

    /// <summary>What a pushed command does here; each scene's manager has its own way.</summary>
    public virtual void CheckMessageData(string key, string value) { }

    partial void LoopShopEvent();
    partial void ProcessAtQuit();
    partial void ProcessAtResume();
    partial void ProcessAttendSelf();
    partial void SignOut(int itype);
}
