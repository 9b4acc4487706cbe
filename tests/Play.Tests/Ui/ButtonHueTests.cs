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

    [Test]
    public void Only_buttons_for_ads_and_summons_are_violet()
    {
        var (violet, others) = (buttons.Where(button => button.Hue == Hue.Violet), buttons.Where(button => button.Hue != Hue.Violet && button.Hue != Hue.Asleep));
        Assert.That((violet.Count(IsFilm) > 5, violet.Where(button => !IsFilm(button) && !IsSummon(button) && button is not BattleOffer).Select(NameOf), others.Where(IsFilm).Select(NameOf)),
            Is.EqualTo((true, Array.Empty<string>(), Array.Empty<string>())));
    }

    /// <summary>Gold and blue are for purchases. Mint is for diamonds that are given, and rose where the payment gives something up.</summary>
    [Test]
    public void Buttons_that_cost_diamonds_have_an_allowed_hue()
    {
        Hue[] hues = [Hue.Gold, Hue.Blue, Hue.Mint, Hue.Rose, Hue.Asleep];
        var paid = buttons.Where(button => button.Icon.Picture == "icon_dia" && button is not (Tab or BattleOffer)).ToArray();
        Assert.That((paid.Length > 5, paid.Where(button => !hues.Contains(button.Hue)).Select(NameOf)), Is.EqualTo((true, Array.Empty<string>())));
    }

    [Test]
    public void The_sign_with_three_heads_is_used_only_for_heroes()
    {
        var heads = World.Root.Tree().OfType<Sprite>().Where(sign => sign.Picture == "menu_char");
        Assert.That(heads.SelectMany(sign => sign.Parent!.Children.OfType<Label>()).Select(label => label.Key).Where(key => key != null).Distinct(),
            Has.Member("all_char").And.SubsetOf(new[] { "all_char", "all_lvup", "all_charcnthave", "index_charchange", "tuto_name1_3" }));
    }

    static bool IsFilm(Button button) => button.Icon.Picture == "icon_ad";

    static bool IsSummon(Button button) => button.Key is "char_summon" or "char_summonnow" or "char_moresummon";

    static string NameOf(Button button) => $"{button.Parent?.GetType().Name} {button.Caption.Text}";
}
