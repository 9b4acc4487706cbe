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
        foreach (var who in party)
            Add(new Panel { Width = 148, Height = placeHeight, Surface = Surface.Well, Children = who == null ? [] : Seated(who) });
    }

    static Node[] Seated(FighterView who)
    {
        Portrait portrait = new() { Fill = 0 };
        portrait.Show(who.Path, who.Stars);
        return
        [
            portrait, new Sprite { Left = 4, Top = 4, Width = 34, Height = 34, Picture = Global.arStr_IconPType[who.PType] },
            new Sprite { Left = 0, Right = 0, Bottom = 6, Height = 24, Art = (canvas, r) => canvas.Stars(r.MidX, r.MidY, who.Stars, 0, 22) },
        ];
    }
}
