/*
 * Lists the pieces of gear offered for a slot and hands the chosen one to a callback. The
 * constructor lays out a scrolled column and a note once; Show then refills the column on each
 * call, and turns the note on only if there are no pieces. Nothing is equipped here: that, and
 * showing the list again afterwards, is left to the callback.
 */
using Engine;

namespace Game;

/// <summary>The window with the pieces that fit into a slot, the best first.</summary>
public sealed class GearChooser : Window
{
    /// <summary>
    /// Fills the column between the margins: 672 - 2 * 24 - 2 * 8 = 608, so it must change together
    /// with them.
    /// </summary>
    const float ContentWidth = 608;

    /// <summary>
    /// Can also get the piece that is worn already, as its button looks different but isn't
    /// disabled.
    /// </summary>
    readonly Action<sGearData> choose;
    readonly Column rows = new() { Gap = 8, Margin = 8 };
    readonly Label emptyNote = new() { Key = "msg_emptygearslot", Color = Palette.Soft };

    public GearChooser(Action close, Action<sGearData> choose)
    {
        this.choose = choose;
        (Width, Height) = (672, 860);
        Key = "char_equip";
        OnClose = close;
        Children = [new Scroll { Left = 24, Right = 24, Top = Head, Bottom = 24, Surface = Surface.Well, Children = [rows] }, emptyNote];
    }

    /// <param name="worn">The <c>ID</c> of the piece that is worn now.</param>
    public void Show(sGearData[] pieces, int worn)
    {
        // Rows of the last call would otherwise stay above the new ones. The order of the pieces
        // is kept, so the caller has to sort them.
        rows.RemoveChildren();
        foreach (var gear in pieces)
        {
            ItemIcon icon = new() { Left = 10, Width = 92, Height = 92 };
            icon.ShowGear(gear.Path, gear.BaseStar);
            var isWorn = gear.ID == worn;
            var effect = LocalizationText.GetText(CharMgr.EffectKeyOf(slot: gear.GType));
            rows.Add(new Panel
            {
                Width = ContentWidth,
                Height = 112,
                Surface = isWorn ? Surface.Chosen : Surface.Card,
                Children =
                [
                    icon,
                    new Label { Left = 116, Top = 18, Key = gear.Name, MaxWidth = 290 },
                    new Label
                    {
                        Left = 116, Top = 50, MaxWidth = 290, Style = TextStyle.SmallStrong, Color = Palette.Gain,
                        Text = Numbers.Text($"{effect} +{gear.EfcValue1:#,0%}"),
                    },
                    new Label { Left = 116, Top = 78, Text = Numbers.Text($"x{gear.Spare:#,0}"), Style = TextStyle.Small, Color = Palette.Soft },
                    new Button { Right = 14, Width = 170, Height = 68, Hue = isWorn ? Hue.Slate : Hue.Gold, Key = isWorn ? "all_gearequipline" : "char_equipset", OnClick = () => choose(gear) },
                ],
            });
        }
        emptyNote.Active = pieces.Length == 0;
    }
}
