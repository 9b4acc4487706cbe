/*
 * Announces two heroes on a card that stays inactive until the first call of Show. Each call fills
 * one slot across four parallel arrays, so the same place, 0 or 1, picks a hero's figure,
 * portrait, name and stars. One call activates the whole card, even if the other slot hasn't been
 * filled.
 */
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The button that leads to the summons, with two heroes who appear there more often. Their figures are taller than the card.</summary>
public sealed class SummonCard : Button
{
    public const int HeroCount = 2;

    readonly StandingFigure[] heroes = [new(size: 0.95f) { X = -118, Y = -40 }, new(size: 0.95f) { X = -68, Y = -40 }];

    /// <summary>Portraits of heroes whose figures aren't downloaded yet.</summary>
    readonly Sprite[] portraits = [.. Enumerable.Range(0, HeroCount)
        .Select(place => new Sprite { Left = 8 + 56 * place, Top = 18, Width = 60, Height = 60, Atlas = DataMgr.Instance.GetAtlasCharIcon() })];
    /// <summary>
    /// The rows are 25 apart: the names start at 9 and 34, the stars 4 lower at 13 and 38.
    /// </summary>
    readonly Label[] names = [.. Enumerable.Range(0, HeroCount).Select(place => new Label { Left = 130, Top = 9 + 25 * place, MaxWidth = 96, Style = TextStyle.SmallStrong, Color = Palette.White })];
    readonly Sprite[] stars = [.. Enumerable.Range(0, HeroCount).Select(place => new Sprite { Right = 10, Top = 13 + 25 * place, Width = 66, Height = 18 })];

    public SummonCard()
    {
        (Width, Height) = (300, 96);
        Hue = null;
        Active = false;
        Children = [.. heroes, .. portraits, .. names, .. stars, new Label { Left = 130, Bottom = 9, Key = "char_summonnow", MaxWidth = 164, Color = Palette.Gold }];
    }

    public void Show(int place, sCharData character)
    {
        heroes[place].Show(character);
        // Figure and portrait exclude each other. The choice is made only here, so a figure that
        // arrives later replaces the portrait at the next call for this slot.
        var hasFigure = DataMgr.Instance.HaveCharAnim(character.Path);
        heroes[place].Active = hasFigure;
        portraits[place].Picture = character.Path;
        portraits[place].Active = !hasFigure;
        names[place].Text = HeroWords.NameAndVoice(character);
        stars[place].Art = (canvas, r) => canvas.Stars(r.Right, r.MidY, character.BaseStar, size: 15, align: Align.Right);
        Active = true;
    }

    protected override void Draw(SKCanvas canvas, float alpha)
        => canvas.Panel(Box, State is ButtonState.Hover ? Surface.Chosen : Surface.Prize);
}
