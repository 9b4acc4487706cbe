using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A window to choose one of several items. The marked one is shown in a card below; a press on the card opens its whole page.</summary>
public sealed class ChoiceWindow<TCell> : Window where TCell : Cell
{
    const int InRow = 4;

    const int MaxVisibleRows = 3;

    const float HeightWithoutTiles = 534;

    const float CardBottom = 138;

    const float CardHeight = 234;

    readonly Label note = new() { Top = Head, MaxWidth = 600, Style = TextStyle.Body, Color = Palette.Soft };
    readonly Label invitation;
    readonly float rowHeight;
    readonly Scroll view = new() { Fill = 10 };
    readonly RecycledList<TCell> tiles;
    readonly ChoiceCard card;
    readonly Button btnOk = new() { Right = 16, Bottom = 30, Width = 300, Height = 84, Hue = Hue.Gold };

    /// <summary>The marked item. Its <c>ItemIndex</c> is the index in the table of all items, its <c>m_Index</c> that of its tile here.</summary>
    rSelData? marked;

    /// <param name="invitationKey">Key of the text shown while nothing is marked.</param>
    /// <param name="rowHeight">Height of a row of tiles with the space below it.</param>
    /// <param name="makeTile">Creates a tile; gets the action that marks its item.</param>
    /// <param name="openPage">Opens the item's page. Gets its index in the table, as <paramref name="take"/> does.</param>
    public ChoiceWindow(string titleKey, string invitationKey, float rowHeight, Func<Action<rSelData>, TCell> makeTile, ChoiceCard card, Action close, Action<int> openPage, Action<int> take)
    {
        (Width, Height, Key, OnClose) = (656, HeightWithoutTiles + MaxVisibleRows * rowHeight, titleKey, close);
        this.rowHeight = rowHeight;
        this.card = card;
        (card.Left, card.Right, card.Bottom, card.Height) = (16, 16, CardBottom, CardHeight);
        card.OnClick = () => openPage(marked!.ItemIndex);
        btnOk.OnClick = () => take(marked!.ItemIndex);
        tiles = view.Add(new RecycledList<TCell> { Columns = InRow, Make = () => makeTile(Mark) });
        Children =
        [
            note,
            new Panel { Left = 16, Right = 16, Top = Head + 34, Bottom = CardBottom + CardHeight + 16, Surface = Surface.Well, Children = [view] },
            new Panel
            {
                Left = 16, Right = 16, Bottom = CardBottom, Height = CardHeight, Surface = Surface.Quiet,
                Children = [invitation = new() { Width = 520, Lines = 2, Align = Align.Centre, Key = invitationKey, Color = Palette.Soft }],
            },
            card,
            new Button { Left = 16, Bottom = 30, Width = 300, Height = 84, Hue = Hue.Slate, Key = "mail_later", OnClick = close },
            btnOk,
        ];
    }

    public void Show(string noteKey, IEnumerable<rSelData> choices)
    {
        this.note.Key = noteKey;
        tiles.SetRows(choices);
        var rows = (tiles.Count + InRow - 1) / InRow;
        Height = HeightWithoutTiles + Math.Clamp(rows, 1, MaxVisibleRows) * rowHeight;
        view.ToStart();
        Mark(null);
    }

    /// <summary>Marks an item and shows its details; null marks none.</summary>
    void Mark(rSelData? row)
    {
        if (marked != null)
        {
            marked.bSelected = false;
            tiles.Update(marked.m_Index);
        }
        marked = row;
        card.Active = row != null;
        invitation.Active = row == null;
        btnOk.IsEnabled = row != null;
        if (row == null)
        {
            btnOk.Text = LocalizationText.GetText("all_recv");
            return;
        }
        card.Show(row.ItemIndex);
        btnOk.Text = LocalizationText.GetText("mail_take", card.ItemName);
        row.bSelected = true;
        tiles.Update(row.m_Index);
    }
}

/// <summary>The card with the details of the marked item.</summary>
public abstract class ChoiceCard : Button
{
    protected ChoiceCard() => (Hue, Active) = (null, false);

    /// <param name="index">The item's index in the table.</param>
    public abstract void Show(int index);

    /// <summary>The translated name of the item that is shown.</summary>
    public abstract string ItemName { get; }

    protected sealed override void Arrange() { } // the children have places of their own

    protected override void Draw(SKCanvas canvas, float alpha)
        => canvas.Panel(Box, State == ButtonState.Hover ? Surface.Chosen : Surface.Card);
}

public abstract class ChoiceTile<TRow> : Cell<TRow> where TRow : rSelData
{
    readonly Tile tile;
    TRow? row;

    /// <param name="height">Height of the tile: the longer the names, the more lines they need.</param>
    private protected ChoiceTile(Node face, float height, Action<rSelData> mark)
    {
        (Width, Height) = (142, height);
        tile = Add(new Tile { Fill = 0, OnClick = () => mark(row!) });
        (face.Top, face.Width, face.Height) = (10, 124, 124);
        tile.Add(face);
        tile.Add(Caption);
    }

    protected Label Caption { get; } = new() { Top = 139, Width = 138, Lines = 3, Align = Align.Centre, Style = TextStyle.SmallStrong };

    public sealed override void UpdateData(TRow row)
    {
        this.row = row;
        tile.IsMarked = row.bSelected;
        Caption.Color = row.bSelected ? Palette.White : Palette.Soft;
        Show(row);
    }

    protected abstract void Show(TRow row);

    sealed class Tile : Button
    {
        public Tile() => Hue = null;

        public bool IsMarked { get; set => SetAndRedraw(ref field, value); }

        protected override void Arrange() { } // the children have places of their own

        protected override void Draw(SKCanvas canvas, float alpha)
        {
            if (IsMarked)
                canvas.DrawCached("marked tile", Box, border: 16, static (canvas, r, _) =>
                {
                    using var ring = Shapes.Cut(r.Grow(-3), Theme.CutCard);
                    canvas.Blur(ring, Palette.Cyan.Fade(0.6f), 8);
                    canvas.Fill(ring, Palette.Cyan.Fade(0.25f));
                    canvas.Line(ring, 3, Palette.Cyan);
                });
        }

        protected override void DrawOver(SKCanvas canvas, float alpha)
        {
            if (IsMarked)
                canvas.Tick(Box.Right - 20, Box.Top + 22, 36);
        }
    }
}
