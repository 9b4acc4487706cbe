/*
 * Lists the fielded characters below a header with their count and two buttons to other places.
 * Each time the node is shown it reads the party afresh and compares it with the one that its
 * cards were made for: if it is the same the cards only renew their values, otherwise all of them
 * are made anew. A press on a card goes to the growth screen.
 */
using Engine;

namespace Game;

/// <summary>Who fights on the field, and how strong they are.</summary>
public sealed class PartyList : Node
{
    readonly GameUIMgr screen;
    readonly Label count = new() { Style = TextStyle.Heading, Color = Tone.Cyan };
    readonly Column rows = new() { Gap = 8, Margin = 4 };
    /// <summary>
    /// The party that the cards in the rows stand for, in the same order. OnShown has to change
    /// both together.
    /// </summary>
    sCharData[] shown = [];

    public PartyList(GameUIMgr screen)
    {
        this.screen = screen;
        Left = Right = Top = Bottom = 0;
        Children =
        [
            new Row
            {
                Left = 20, Top = 8, Height = 54, Gap = 12,
                Children = [new Sprite { Width = 42, Height = 42, Picture = "menu_party" }, new Label { Key = "all_battlecnt", Style = TextStyle.Heading, Room = 170 }, count],
            },
            new Row
            {
                Right = 20, Top = 8, Gap = 12,
                Children =
                [
                    new Button { Width = 164, Height = 54, Hue = Hue.Slate, Key = "all_waitroom", OnClick = screen.GoToWaitingRoom },
                    new Button { Width = 168, Height = 54, Hue = Hue.Violet, Key = "char_summon", Icon = { Picture = "menu_summon" }, OnClick = screen.GoToGacha },
                ],
            },
            new Scroll { Left = 0, Right = 0, Top = 68, Bottom = 0, Children = [rows] },
        ];
    }

    protected override void OnShown()
    {
        // Without a list the party is empty, and the count begins with 0.
        var party = DataMgr.iCharBattleList?.ConvertAll(index => DataMgr.charDataList![index]).ToArray() ?? [];
        count.Text = $"{party.Length} / {DataMgr.playData.BattleSlot}";
        // Order counts: the same characters in other places are laid out again.
        if (party.SequenceEqual(shown))
        {
            // The cast holds because only cards are added to the rows.
            foreach (var row in rows.Children)
                ((FighterCard)row).Renew();
            return;
        }
        shown = party;
        rows.RemoveChildren();
        foreach (var member in party)
            rows.Add(new FighterCard(member) { OnClick = screen.GoToGrowth });
    }
}
