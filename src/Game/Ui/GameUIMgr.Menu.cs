namespace Game;

/// <summary>The menus at the bottom.</summary>
public partial class GameUIMgr
{
    public int iCurMenu = Menu_Index;

    /// <summary>The summons or the relics on offer are open.</summary>
    public bool bPnCharBuy, bPnBootyBuy;

    /// <summary>The store is to ask for a rating at the next quiet moment.</summary>
    public bool bOpenRate;

    partial void BtnBotMenuPressed(int imenu);
    partial void OpenCharBuy();
    partial void CheckAutoRein();
}
