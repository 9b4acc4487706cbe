using Engine;

namespace Game;

/// <summary>
/// The page of the shop: banners at the top, then the four tabs and the products of the chosen one. The bar with
/// the player's goods lies over the banners.
/// </summary>
public sealed class ShopPage : Node
{
    static readonly (string Key, string Icon)[] TabLooks =
        [("all_item", "img_gearbox_small"), ("all_dia", "icon_dia"), ("all_premium", "menu_relic"), ("all_pack", "menu_pack")];

    readonly Tab[] tabs;
    readonly RecycledList<ShopItem> goods = new() { Make = () => new() };
    readonly Scroll list;
    readonly ShopBannerScrollCon banners;

    /// <summary>The shop's owner, who fills the space below when there are few products.</summary>
    readonly Node keeper;

    /// <param name="above">How far the screen reaches above this page.</param>
    /// <param name="choose">Runs with the index of the tab that the player has pressed, or to whose banner he has swiped.</param>
    /// <param name="banners">The banners of the tabs, then all others.</param>
    public ShopPage(float above, Action<int> choose, params IEnumerable<ShopBanner> banners)
    {
        Fill = 0;
        tabs = [.. TabLooks.Select((look, i) => new Tab { Width = 166, Height = 70, Key = look.Key, Icon = { Picture = look.Icon }, OnClick = () => choose(i) })];
        this.banners = new(banners, ChooseTabOf) { Top = -above, Height = ShopBanner.BannerHeight };
        Children =
        [
            this.banners, keeper = Keeper(),
            new Row { Top = 16, Gap = Theme.Gap, Children = tabs },
            list = new() { Left = 0, Right = 0, Top = 98, Bottom = 0, Children = [new Column { Margin = 4, Children = [goods] }] },
        ];

        void ChooseTabOf(int banner)
        {
            if (banner < tabs.Length)
                choose(banner);
        }
    }

    public void Choose(int chosen)
    {
        for (var i = 0; i < tabs.Length; i++)
            (tabs[i].IsChosen, tabs[i].IsEnabled) = (i == chosen, i != chosen);
        list.ToStart();
        banners.GoTo(chosen);
    }

    public void Show(IEnumerable<ShopView> rows)
    {
        goods.SetRows(rows);
        UpdateKeeper();
    }

    protected override void OnReshaped() => UpdateKeeper();

    void UpdateKeeper()
    {
        const int rowsAboveKeeper = 3;
        var extraRows = (int)(World.ExtraHeight / (ShopItem.RowHeight + Theme.Gap));
        keeper.Active = goods.Count <= rowsAboveKeeper + extraRows;
    }

    static Node Keeper()
    {
        StandingFigure figure = new(size: 3.2f) { X = -70, Y = -180 };
        figure.Show("110012", Global.WTYPE_CANNON); // the weapon only chooses the stand-in, if the figure is missing
        Sprite stall = new() { X = 120, Y = -62, Width = 270, Height = 270, Atlas = DataMgr.Instance.GetAtlasBannerShop(), Picture = "img_stall" };
        return new() { Bottom = 0, Width = 640, Height = 380, Children = [new LightRays(560) { Alpha = 0.4f }, stall, figure] };
    }

    /// <summary>Plays a flash over the product that was bought.</summary>
    public void ShowBuyEfc(int id)
    {
        foreach (var item in goods.Cells)
            item.ShowBuyEfc(id);
    }
}
