/*
 * Looks through all buttons in the tree after MakeWindows and checks that violet marks just films,
 * summons and battle offers, and that no film has another hue unless it is asleep.
 */
using Engine;
using Game;

namespace Play.Tests.Ui;

/// <summary>What the colours of buttons promise.</summary>
class HueTests : Playing
{
    [Test]
    public void Films_and_summons_alone_are_violet()
    {
        MakeWindows();
        var buttons = World.Root.Tree().OfType<Button>().ToArray();
        var (violet, others) = (buttons.Where(button => button.Hue == Hue.Violet), buttons.Where(button => button.Hue != Hue.Violet && button.Hue != Hue.Asleep));
        // Offending buttons are compared by name with empty arrays, so a failure lists them. The
        // count above 5 keeps the test from passing when hardly any films were found.
        Assert.That((violet.Count(IsFilm) > 5, violet.Where(button => !IsFilm(button) && !IsSummon(button) && button is not BattleOffer).Select(NameOf), others.Where(IsFilm).Select(NameOf)),
            Is.EqualTo((true, Array.Empty<string>(), Array.Empty<string>())));
    }

    static bool IsFilm(Button button) => button.Icon.Picture == "icon_ad";

    static bool IsSummon(Button button) => button.Key is "char_summon" or "char_summonnow" or "char_moresummon";

    static string NameOf(Button button) => $"{button.Parent?.GetType().Name} {button.Caption.Text}";
}
