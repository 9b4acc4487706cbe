/*
 * Lays out one fight as two sides of the same build, and refills them at each Show. The single
 * result is passed to the player's side as it is and to the rival's negated, so exactly one side
 * gets the winner's mark. The nodes of a side are built once; later calls only replace their
 * contents.
 */
using Engine;

namespace Game;

/// <summary>A fight of the past: the player's party above, the rival's below, and who won.</summary>
public sealed class RecordWindow : Window
{
    /// <summary>
    /// A side is 450 high, so the offset of 476 leaves a gap of 26 between the two.
    /// </summary>
    readonly FightSide own = new() { Top = Head }, rival = new() { Top = Head + 476 };

    public RecordWindow(Action close)
    {
        (Width, Height, Key, OnClose) = (672, 1060, "all_record", close);
        Children = [own, rival];
    }

    public void Show(bool isWon, RankView player, FighterView?[] party, RankView rival, FighterView?[] rivalParty)
    {
        own.Show(isWon, player, party);
        // The parameter hides the field of the same name, so the node needs this.
        this.rival.Show(!isWon, rival, rivalParty);
    }

    sealed class FightSide : Node
    {
        readonly Label level = new() { Style = TextStyle.Strong, Color = Palette.Gold },
            name = new() { Style = TextStyle.Heading, Plain = true, MaxWidth = 260 },
            power = new() { Style = TextStyle.Heading };
        readonly Sprite mark = new() { Right = 6, Top = 18, Height = 44 };
        /// <summary>
        /// The two text rows end at 38 + 4 + 38 = 80, which leaves 12 above the seats.
        /// </summary>
        readonly PartySeats party = new(placeHeight: 168) { Top = 92 };

        public FightSide()
        {
            (Left, Right, Height) = (24, 24, 450);
            Children =
            [
                new Column
                {
                    Left = 6, Top = 0, Gap = 4, Across = Place.Start,
                    Children =
                    [
                        new Row { Gap = 10, Height = 38, Children = [name, level] },
                        new Row { Gap = 8, Height = 38, Children = [new Sprite { Width = 34, Height = 34, Picture = "menu_pvp" }, power] },
                    ],
                },
                mark, party,
            ];
        }

        public void Show(bool hasWon, RankView player, FighterView?[] party)
        {
            (level.Text, name.Text, power.Text, mark.Picture) = (player.Level, player.Name, player.Power, hasWon ? "img_win_1" : "img_lose_1");
            this.party.Show(party);
        }
    }
}
