using static Game.Global;

namespace Game;

/// <summary>Packs that pay at four levels of the operator.</summary>
public partial class ShopMgr
{
    void SetShopSpLvUp(sShopData pack)
    {
        Screen!.goPopupSpLvUp.Window.Show($"img_lvup{pack.SubType - STYPE_PACK_LvUpA:00}", pack.Name, DataMgr.playData.OperatorLevel,
            PackRules.Levels[pack.SubType], ShopRow.PartsOf(pack), pack.BuyCount > 0, OfferOf(pack));
        Screen.OpenPopupSpLvUp();
    }

    /// <summary>The operator's level has risen: parts of bought packs may have come.</summary>
    public static void SCheckLevelParts(int levelBefore)
    {
        if (DataMgr.ProductsOf(SHOP_TYPE_LIMIT).Exists(pack => pack.BuyCount > 0
            && PackRules.Levels.GetValueOrDefault(pack.SubType, []).Any(level => level > levelBefore && level <= DataMgr.playData.OperatorLevel)))
            MailMgr.SLoadMailFake();
    }
}
