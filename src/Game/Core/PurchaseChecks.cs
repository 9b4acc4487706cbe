using Engine;

namespace Game;

/// <summary>Checks before a purchase. Each shows the player what is missing.</summary>
public static class PurchaseChecks
{
    public static bool RequirePayable(BigInteger price) => RequireOnline() && RequireDiamonds(price);

    public static bool RequireOnline()
    {
        if (Network.IsReachable)
            return true;
        Dialogs.ShowText("msg_checknetwork");
        return false;
    }

    /// <summary>While a reply is missing, the game doesn't know how many diamonds are left, so it lets the server decide.</summary>
    static bool RequireDiamonds(BigInteger price)
    {
        if (DataMgr.playData.GameDia >= price || !DataMgr.PlayerState.Requests.AreAllAnswered)
            return true;
        OfferDiamonds();
        return false;
    }

    /// <summary>True when no reply is missing. Otherwise no run, rebirth or advertisement may begin, as a late reply could open a window over it.</summary>
    public static bool RequireNoPendingRequests()
    {
        if (DataMgr.PlayerState.Requests.AreAllAnswered)
            return true;
        GameUIMgr.SShowText("msg_network");
        return false;
    }

    /// <summary>Says that there aren't enough diamonds and offers to open the shop.</summary>
    public static void OfferDiamonds()
    {
        EventSounds.Play("error");
        GameUIMgr.SOpenPopup2Button(
            LocalizationText.GetText("msg_nodia"), icon: Global.TYPE_DIA, yes: LocalizationText.GetText("all_buydia"), no: LocalizationText.GetText("all_ok"),
            onYes: () => GameUIMgr.curMgr?.GoToShopDia());
    }
}
