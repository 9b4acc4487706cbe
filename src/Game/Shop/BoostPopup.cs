/*
 * Offers boosts in three columns that lie at the same place in one window. The constructor builds
 * them all inactive; ShowSpd, ShowGold or ShowDia then activates one and sets the title and height
 * to suit it. The choices are public so that their contents can be filled from outside.
 */
using Engine;

namespace Game;

/// <summary>The popup over the battle that offers speed, gold or diamonds. It shows one of the three groups.</summary>
public sealed class BoostPopup : Window
{
    readonly Column goGroupPpSpd, goGroupPpGold, goGroupPpDia;

    public BoostPopup(Action close)
    {
        (Width, OnClose) = (640, close);
        // Property initialisers run before this body, so the choices exist by now.
        goGroupPpSpd = Group(SpdAds, SpdDia);
        goGroupPpGold = Group(GoldAds, GoldDia);
        goGroupPpDia = Group(DiaAds);
    }

    public BoostChoice SpdAds { get; } = new("menu_speed", ForAds());
    public BoostChoice SpdDia { get; } = new("menu_speed", ForDiamonds());
    public BoostChoice GoldAds { get; } = new("img_tg", ForAds());
    public BoostChoice GoldDia { get; } = new("img_tg", ForDiamonds());
    public BoostChoice DiaAds { get; } = new("img_diabox", ForAds());

    public void ShowSpd() => Show(goGroupPpSpd, "battleads_spd");
    public void ShowGold() => Show(goGroupPpGold, "battleads_gold");
    public void ShowDia() => Show(goGroupPpDia, "battleads_dia");

    /// <param name="title">Text key of the title.</param>
    void Show(Column shown, string title)
    {
        // The height counts 140 for each choice, a card of 128 and a gap of 12: two choices give
        // Head + 310, one gives Head + 170.
        foreach (var group in new[] { goGroupPpSpd, goGroupPpGold, goGroupPpDia })
            group.Active = group == shown;
        (Key, Height) = (title, Head + 30 + 140 * shown.Children.Count);
    }

    Column Group(params BoostChoice[] choices) => Add(new Column { Top = Head + 12, Gap = 12, Active = false, Children = choices });

    static Button ForAds() => new() { Hue = Hue.Violet, Key = "all_ads", Icon = { Picture = "icon_ad" } };
    static Button ForDiamonds() => new() { Hue = Hue.Gold, Icon = { Picture = "img_daydia" } };
}
