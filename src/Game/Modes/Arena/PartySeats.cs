/*
 * Draws a party as framed portraits with an icon and stars, in rows of four. Show rebuilds the
 * whole grid from the array it gets, so it can be called again for another party.
 */
using Engine;

namespace Game;

/// <summary>A party in the arena: a grid of eight places, some of which may be empty.</summary>
public sealed class PartySeats : Grid
{
    readonly float placeHeight;

    public PartySeats(float placeHeight) => (Columns, Gap, this.placeHeight) = (4, 10, placeHeight);

    public void Show(FighterView?[] party)
    {
        RemoveChildren();
        // An empty place still gets its panel: a null at index 1 leaves a gap there, and the third
        // fighter doesn't move up.
        foreach (var fighter in party)
            Add(new Panel { Width = 148, Height = placeHeight, Surface = Surface.Well, Children = fighter == null ? [] : PicturesOf(fighter) });
    }

    static Node[] PicturesOf(FighterView fighter)
    {
        Portrait portrait = new() { Fill = 0 };
        portrait.Show(fighter.Path, fighter.Stars);
        return
        [
            portrait, new Sprite { Left = 4, Top = 4, Width = 34, Height = 34, Picture = Global.arStr_IconPType[fighter.PType] },
            new Sprite { Left = 0, Right = 0, Bottom = 6, Height = 24, Art = (canvas, r) => canvas.Stars(r.MidX, r.MidY, fighter.Stars, places: 0, size: 22) },
        ];
    }
}
