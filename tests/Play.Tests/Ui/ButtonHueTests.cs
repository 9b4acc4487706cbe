using Engine;
using Game;

namespace Play.Tests.Ui;

/// <summary>Colours and signs of buttons must match what they do.</summary>
class ButtonHueTests : Playing
{
    Button[] buttons = [];

    [SetUp]
    public void FindButtons()
    {
        MakeWindows();
        buttons = [.. World.Root.Tree().OfType<Button>()];
    }

    /// <summary>Battle offers are paid by advertisements too, but show the picture of what they bring.</summary>
    [Test]
    public void Only_buttons_for_ads_and_summons_are_violet()
    {
        var violet = buttons.Where(button => button.Hue == Hue.Violet).ToArray();
        var others = buttons.Where(button => button.Hue != Hue.Violet && button.Hue != Hue.Disabled);
        Assert.That(violet.Count(IsForAd), Is.GreaterThan(5), "otherwise nothing is tested");
        Assert.That(violet.Where(button => !IsForAd(button) && !IsForSummon(button) && button is not BattleOffer).Select(NameOf), Is.Empty);
        Assert.That(others.Where(IsForAd).Select(NameOf), Is.Empty);
    }

    /// <summary>Gold and blue are for purchases. Mint is for diamonds that are given, and rose where the payment gives something up.</summary>
    [Test]
    public void Buttons_that_cost_diamonds_have_an_allowed_hue()
    {
        Hue[] allowed = [Hue.Gold, Hue.Blue, Hue.Mint, Hue.Rose, Hue.Disabled];
        var paid = buttons.Where(button => button.Icon.Picture == "icon_dia" && button is not (Tab or BattleOffer)).ToArray();
        Assert.That(paid, Has.Length.GreaterThan(5), "otherwise nothing is tested");
        Assert.That(paid.Where(button => !allowed.Contains(button.Hue)).Select(NameOf), Is.Empty);
    }

    [Test]
    public void The_sign_with_three_heads_is_used_only_for_heroes()
    {
        var heads = World.Root.Tree().OfType<Sprite>().Where(sign => sign.Picture == "menu_char");
        var captions = heads.SelectMany(sign => sign.Parent!.Children.OfType<Label>()).Select(label => label.Key).Where(key => key != null);
        // Heroes, their levels, their copies, the hero at home, and the tutorial page about levels.
        Assert.That(captions.Distinct(), Has.Member("all_char").And.SubsetOf(new[] { "all_char", "all_lvup", "all_charcnthave", "index_charchange", "tuto_name1_3" }));
    }

    static bool IsForAd(Button button) => button.Icon.Picture == "icon_ad";

    static bool IsForSummon(Button button) => button.Key is "char_summon" or "char_summonnow" or "char_moresummon";

    static string NameOf(Button button) => $"{button.Parent?.GetType().Name} {button.Caption.Text}";
}
