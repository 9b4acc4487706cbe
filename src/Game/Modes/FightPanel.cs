using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The panel below the fight of a mode: title, fighters with their health, clock, gains, and the button that leaves the fight.</summary>
public sealed class FightPanel : Cover
{
    public const float CardHeight = 224;

    const float ColumnWidth = 132;

    readonly Sprite icon = new() { Left = 14, Top = 8, Width = 64, Height = 64 };
    readonly Label title = new() { Left = 92, Top = 6, Height = 38, Style = TextStyle.Heading, MaxWidth = 440, Plain = true }; // may be a player's name
    readonly Label note = new() { Left = 92, Top = 42, Height = 30, Style = TextStyle.SmallStrong, Color = Palette.Gold, MaxWidth = 440 };
    readonly Node page;
    readonly Grid cards;
    readonly Column gains;
    readonly DgCharItem[] fighters;

    /// <param name="leave">Called by the button that leaves the fight. It asks the player first.</param>
    /// <param name="gains">Shown beside the cards: what the run brings, and what else is counted in it.</param>
    public FightPanel(Action leave, params Node[] gains) : this(leave, [.. Enumerable.Range(0, PartyChar.Size).Select(_ => new DgCharItem(CardHeight))], gains) { }

    /// <param name="fighters">The cards of the party's places, for modes that show more than health on them.</param>
    public FightPanel(Action leave, DgCharItem[] fighters, params Node[] gains)
    {
        this.fighters = fighters;
        (Left, Right, Top, Bottom) = (0, 0, GameUIMgr.MenuTop, MenuBar.BarHeight);
        page = Add(new Node
        {
            Width = Theme.Width,
            Top = 0,
            Bottom = 0,
            Children =
            [
                icon, title, note,
                cards = new()
                {
                    Left = 12, Columns = 4, Gap = 8,
                    Children = [.. fighters.Select(card => new Panel { Width = HeroCard.CardWidth, Height = CardHeight, Surface = Surface.Well, Children = [card] })],
                },
                Clock = new() { Right = 8, Top = 12, Width = ColumnWidth + 8, Height = 56, Align = Align.Centre, Style = new(44, Bold: true, Outline: 8), Gradient = (Palette.White, Palette.Cyan) },
                this.gains = new() { Right = 12, Width = ColumnWidth, Gap = 10, Children = gains },
                new Button { Right = 12, Bottom = 14, Width = ColumnWidth, Height = 74, Hue = Hue.Slate, Key = "all_quitdo", OnClick = leave },
            ],
        });
        OnReshaped();
    }

    /// <summary>
    /// The page has the cards at its left and a column at its right. It stands half the column's width to the right of the middle, so that the cards are
    /// centred. In a window that is too narrow for that it stands at the right edge.
    /// </summary>
    protected override void OnReshaped()
    {
        Top = GameUIMgr.MenuTop;
        var extraWidth = World.Width - Theme.Width;
        var shift = World.ExtraHeight / 4; // the panel gets half of the extra height, and keeps its content in the middle of that
        var centred = extraWidth / 2;
        var shiftForColumn = MathF.Min(extraWidth, ColumnWidth + 8) / 2;
        page.Left = centred + shiftForColumn;
        (cards.Top, gains.Top) = (84 + shift, 92 + shift);
    }

    /// <summary>The time that is left. Empty in fights without a limit.</summary>
    public Label Clock { get; }

    /// <summary>Health of the boss in modes that have only one, 0 to 1. Shows it as a bar below the title, where the caller leaves the note empty.</summary>
    public float Health
    {
        set
        {
            health ??= page.Add(new Bar { Left = 92, Top = 46, Width = 440, Height = 24, Color = Palette.Alarm });
            health.Value = value;
        }
    }
    Bar? health;

    public void ShowGains(params (string Picture, string Text)[] gains)
    {
        this.gains.RemoveChildren();
        foreach (var (picture, text) in gains)
            this.gains.Add(new Row
            {
                Height = 40,
                Gap = 6,
                Children =
                [
                    new Sprite { Width = 40, Height = 40, Picture = picture },
                    new Label { Text = text, Style = TextStyle.SmallStrong, MaxWidth = 84 },
                ],
            });
    }

    /// <param name="party">Null for an empty place.</param>
    public void Show(Atlas? atlas, string picture, string title, string note, IReadOnlyList<sCharData?> party)
    {
        (icon.Atlas, icon.Picture) = (atlas, picture);
        (this.title.Text, this.note.Text) = (title, note);
        for (var i = 0; i < fighters.Length; i++)
        {
            var character = party.ElementAtOrDefault(i);
            fighters[i].Active = character != null;
            if (character != null)
                fighters[i].SetInfo(character);
        }
    }

    public void SetHp(int index, float fhp) => fighters[index].SetHp(fhp);

    protected override void Draw(SKCanvas canvas, float alpha) => canvas.DrawCached("fight panel", Box, border: 0, static (canvas, r, _) =>
    {
        canvas.Fill(r, Paints.Down(r, Palette.C(0x1B2654), Palette.Midnight));
        canvas.Net(r);
        canvas.LightLine(r.MidX, r.Top + 78, r.Width - 28, Palette.Edge);
    });
}
