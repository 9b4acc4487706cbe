using Engine;

namespace Game;

/// <summary>What must be right before something is bought. The player hears what isn't.</summary>
public static class Purse
{
    /// <summary>Whether the server can be asked and the player has the diamonds.</summary>
    public static bool CanPay(BigInteger price) => IsOnline() && Has(price);

    public static bool IsOnline()
    {
        if (Network.IsReachable)
            return true;
        Dialogs.Tell("msg_checknetwork");
        return false;
    }

    /// <summary>While an answer is missing nobody knows how many diamonds are left: then the server decides.</summary>
    static bool Has(BigInteger price)
    {
        if (DataMgr.playData.GameDia >= price || !DataMgr.mine.Turns.AreHeard)
            return true;
        OfferDiamonds();
        return false;
    }

    /// <summary>Whether no answer is missing. Otherwise no run, rebirth or film may begin, as the answer could open a window over it.</summary>
    public static bool IsSettled()
    {
        if (DataMgr.mine.Turns.AreHeard)
            return true;
        GameUIMgr.SOpenPopup1Button(LocalizationText.GetText("msg_network"));
        return false;
    }

    /// <summary>There aren't enough: the way to the shop.</summary>
    public static void OfferDiamonds()
    {
        Chimes.Ring("error");
        GameUIMgr.SOpenPopup2Button(
            LocalizationText.GetText("msg_nodia"), Global.TYPE_DIA, LocalizationText.GetText("all_buydia"), LocalizationText.GetText("all_ok"),
            () => GameUIMgr.curMgr?.GoToShopDia());
    }
}
