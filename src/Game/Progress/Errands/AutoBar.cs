using Engine;

namespace Game;

/// <summary>The bar above the errands: the next one that can be automated, and three ways to pay for that.</summary>
public sealed class AutoBar : Panel
{
    public const float BarHeight = 76;

    readonly ErrandIcon icon = new(60) { Left = 9 };
    readonly Label name = new() { Left = 78, Width = 214, Top = 30, Height = 42, Lines = 2, Style = TextStyle.Strong };
    readonly Button ads, diamonds, gold;

    public AutoBar(Action payByAds, Action payByDiamonds, Action payByGold)
    {
        (Top, Width, Height, Surface) = (6, Theme.Width - 2 * Theme.Margin, BarHeight, Surface.Quiet);
        ads = PayButton(128, "icon_ad", payByAds);
        diamonds = PayButton(96, "icon_dia", payByDiamonds);
        gold = PayButton(134, "icon_gold", payByGold);
        gold.Name = LessonButtons.AutoErrand;
        Children =
        [
            icon, new Label { Left = 78, Top = 6, MaxWidth = 214, Key = "quest_autorun", Style = TextStyle.Small, Color = Palette.Soft }, name,
            new Row { Right = 10, Gap = 8, Children = [ads, diamonds, gold] },
        ];
    }

    static Button PayButton(float width, string picture, Action pay)
        => new() { Width = width, Height = 58, Icon = { Picture = picture }, OnClick = pay };

    /// <param name="next">The next errand to automate; null when all are automated.</param>
    public void Show(sQuestData? next, string goldPrice, string diamondPrice)
    {
        icon.Show(next?.Path ?? "questnone");
        name.Key = next?.Name ?? Global.STR_NoQuest;
        if (next == null)
            ads.Key = diamonds.Key = gold.Key = "all_max";
        else
            (ads.Key, diamonds.Text, gold.Text) = ("all_ads", diamondPrice, goldPrice);
        diamonds.IsEnabled = next != null; // also without enough diamonds: a press then offers some
    }

    /// <param name="isUnlocked">False while the next errand is locked. Its buttons then look disabled, but a press still shows what is missing.</param>
    public void EnableButtons(bool isUnlocked, bool canWatchAd, bool canPayGold)
    {
        (ads.Hue, diamonds.Hue, gold.Hue) = isUnlocked ? (Hue.Violet, Hue.Blue, Hue.Gold) : (Hue.Disabled, Hue.Disabled, Hue.Disabled);
        (ads.IsEnabled, gold.IsEnabled) = (canWatchAd, canPayGold);
    }
}
