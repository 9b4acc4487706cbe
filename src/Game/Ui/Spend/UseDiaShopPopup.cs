using Engine;

namespace Game;

/// <summary>Asks before something of the shop is bought: goods with what they do, or an upgrade with its next level.</summary>
public sealed class UseDiaShopPopup : QuestionWindow
{
    readonly Label lblPopupUseDiaMsgShop, lblPopupItem, lblPopupItemExplain;
    readonly PriceTag price;
    readonly Sprite sprPopupItemIcon = new() { Width = 120, Height = 120 };
    readonly Row goPopupPremium;
    readonly Level now = new(Surface.Quiet), next = new(Surface.Prize);

    public UseDiaShopPopup(Action yes, Action no) : base("all_confirm", ("all_buy", yes), ("all_cancel", no))
    {
        AddPart(sprPopupItemIcon);
        lblPopupItem = AddText(TextStyle.Heading);
        lblPopupItemExplain = AddText(TextStyle.Body);
        lblPopupItemExplain.Color = Palette.Soft;
        goPopupPremium = AddPart(new Row { Gap = 10, Children = [now, new Label { Text = "›", Style = TextStyle.Display, Color = Palette.Gold }, next] });
        lblPopupUseDiaMsgShop = AddText(QuestionStyle);
        price = AddPart(new PriceTag());
    }

    /// <param name="price">Null if the question names it.</param>
    public void Show(string question, BigInteger? price, string picture, string name, string effect)
    {
        lblPopupUseDiaMsgShop.Text = question;
        this.price.Active = price != null;
        this.price.Price = price ?? 0;
        (sprPopupItemIcon.Atlas, sprPopupItemIcon.Picture) = (DataMgr.Instance.GetAtlasShopIcon(), picture);
        lblPopupItem.Text = name;
        (lblPopupItemExplain.Active, lblPopupItemExplain.Text) = (effect != "", effect);
        goPopupPremium.Active = false; // until Compare is called
    }

    /// <summary>Shows two levels of an upgrade in place of the effect. To be called after <see cref="Show"/>.</summary>
    public void Compare(int level, string effect, string nextEffect)
    {
        (lblPopupItemExplain.Active, goPopupPremium.Active) = (false, true);
        now.Show(level, effect);
        next.Show(level + 1, nextEffect);
    }

    sealed class Level : Panel
    {
        readonly Label
            level = new() { Top = 16, Style = TextStyle.Heading, Color = Palette.Gold },
            effect = new() { Left = 14, Right = 14, Top = 56, Lines = 3, Align = Align.Centre, Style = TextStyle.Body };

        public Level(Surface surface)
        {
            (Width, Height, Surface) = (240, 150, surface);
            Children = [level, effect];
        }

        public void Show(int level, string effect) => (this.level.Text, this.effect.Text) = ($"Lv.{level}", effect);
    }
}
