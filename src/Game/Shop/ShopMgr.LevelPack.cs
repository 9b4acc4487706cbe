using static Game.Global;

namespace Game;

/// <summary>Packs whose four parts arrive as the operator's level rises.</summary>
public partial class ShopMgr
{
    /// <summary>Opens the window of a level pack.</summary>
    void SetShopSpLvUp(sShopData pack)
    {
        var picture = $"img_lvup{pack.SubType - STYPE_PACK_LvUpA:00}";
        Screen!.goPopupSpLvUp.Window.Show(picture, pack.Name, DataMgr.playData.OperatorLevel,
            PackRules.Levels[pack.SubType], ProductRules.PartsOf(pack), isBought: pack.BuyCount > 0, OfferOf(pack));
        Screen.OpenPopupSpLvUp();
    }

    /// <summary>Called when the operator's level has risen. Marks the mailbox if parts of bought packs have arrived.</summary>
    public static void SCheckLevelPacks(int levelBefore)
    {
        var bought = DataMgr.ProductsOf(SHOP_TYPE_LIMIT).Where(pack => pack.BuyCount > 0);
        var levelsOfParts = bought.SelectMany(pack => PackRules.Levels.GetValueOrDefault(pack.SubType, []));
        if (levelsOfParts.Any(IsJustReached))
            MailMgr.SLoadMailFake();

        bool IsJustReached(int level) => level > levelBefore && level <= DataMgr.playData.OperatorLevel;
    }
}
