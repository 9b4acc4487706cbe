/*
 * Lists summed relic effects in two columns of a scrolling panel. Show replaces the earlier lines,
 * so it can be called again after a change.
 */
using Engine;

namespace Game;

/// <summary>What all relics and whole sets give together.</summary>
public sealed class RelicBonuses : Panel
{
    readonly Grid lines = new() { Columns = 2, Gap = 4, CellWidth = 318, CellHeight = 30, Start = Place.Start };

    public RelicBonuses()
    {
        (Left, Right, Top, Height, Surface) = (16, 16, 24, 362, Surface.Toast with { IsPointed = false });
        Children =
        [
            new Label { Top = 12, Key = "all_relicefc", Style = TextStyle.Heading, Color = Tone.Gold },
            new LightLine { Top = 56, Width = 560, Color = Tone.Gold },
            new Scroll { Left = 20, Right = 20, Top = 70, Bottom = 12, Children = [lines] },
        ];
    }

    /// <param name="bonuses">Effects with their sums.</param>
    public void Show(IEnumerable<(int Effect, float Sum)> bonuses)
    {
        lines.RemoveChildren();
        foreach (var (effect, sum) in bonuses)
            lines.Add(new Label { Text = StringMgr.GetEfcText(effect, sum) ?? "", Width = 318, Align = Align.Left, Style = TextStyle.SmallStrong });
        // Without bonuses the whole panel, heading included, is hidden, and a later call with some
        // brings it back. An effect without a text still counts, as it adds an empty label.
        Active = lines.Children.Count > 0;
    }
}
