/*
 * Shows the gear drawn from boxes as a grid of buttons, each with a picture and a count, and hands
 * the pressed gear to the callback from the constructor. Show builds the grid anew from the given
 * pairs and then starts the effects of the window.
 */
using Engine;

namespace Game;

/// <summary>The window of the gear that came out of boxes. A press on a piece shows more about it.</summary>
public sealed class GearGetWindow : PrizeWindow
{
    const float PieceWidth = 116, PieceHeight = 150;

    readonly Grid pieces;
    readonly Action<sGearData> press;

    public GearGetWindow(Action close, Action<sGearData> press) : base("all_getequip", close)
    {
        this.press = press;
        pieces = AddPart(new Grid { Columns = 5, Gap = 14, CellWidth = PieceWidth, CellHeight = PieceHeight });
    }

    public void Show(IEnumerable<(sGearData Gear, int Count)> found)
    {
        // Besides dropping the pieces of the last opening, this makes the delays in Piece start
        // from 0 again.
        pieces.RemoveChildren();
        foreach (var (gear, count) in found)
            pieces.Add(Piece(gear, count));
        PlayEffects();
    }

    Button Piece(sGearData gear, int count)
    {
        ItemIcon icon = new() { Top = 0, Width = 112, Height = 112 };
        icon.ShowGear(gear.Path, gear.BaseStar);
        Button piece = new()
        {
            Width = PieceWidth,
            Height = PieceHeight,
            Hue = null,
            OnClick = () => press(gear),
            Children = [icon, new Label { Bottom = 0, Width = 112, Height = 34, Align = Align.Centre, Text = Numbers.Text($"x{count:#,0}"), Style = TextStyle.Hud }],
        };
        // Piece runs before its result is added to the grid, so the count is that of the pieces
        // already there: the first has no delay, the second 0.1, the sixth 0.5, and they pop up
        // one after the other.
        piece.Attach(new TweenScale { From = new(0.3f), Duration = 0.3f, Curve = Ease.Pop, PlaysWhenShown = true, Delay = 0.1f * pieces.Children.Count });
        return piece;
    }
}
