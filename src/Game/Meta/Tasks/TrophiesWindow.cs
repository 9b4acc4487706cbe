/*
 * Shows how many trophies each character has earned, and lets the player open one character or
 * claim everything. Show can be called repeatedly: the first call for a character creates its
 * TrophyCell in the Grade of its BaseStar, and later calls only refresh that cell. The window
 * claims nothing itself but passes clicks to the actions given to its constructor. Scrolling back
 * is left to the caller through ToStart, as Show doesn't move the view.
 */
using Engine;

namespace Game;

/// <summary>A character in the list of trophies.</summary>
/// <param name="Index">Its index in the roster.</param>
/// <param name="Possible">The number of trophies that a character of its grade can earn.</param>
public sealed record TrophyView(int Index, sCharData Character, int Possible, bool IsClaimable);

/// <summary>The window with the trophies of all characters, grouped by grade at birth.</summary>
public sealed class TrophiesWindow : Window
{
    const int InRow = 5;
    const float ContentWidth = 640;

    readonly Action<int> open;
    readonly Label total = new() { Style = TextStyle.Title, Color = Palette.Gold };
    /// <summary>
    /// Element 0 holds grade 1, so a grade is found at its stars minus 1.
    /// </summary>
    readonly Grade[] grades = [.. Enumerable.Range(1, DataMgr.HighestTrophyGrade).Select(stars => new Grade(stars))];
    /// <summary>
    /// Keyed by roster index. Cells are never removed, so a character missing from a later call of
    /// Show keeps its last state.
    /// </summary>
    readonly Dictionary<int, TrophyCell> cells = [];
    readonly Scroll view;
    readonly Button takeAllButton;

    /// <param name="open">Gets the character's index in the roster.</param>
    public TrophiesWindow(Action close, Action<int> open, Action takeAll)
    {
        this.open = open;
        (Width, Height, Key, OnClose) = (688, 1200, "charach_trophyhave", close);
        Children =
        [
            new Row
            {
                Top = Head, Height = 64, Gap = 12,
                Children =
                [
                    new Sprite { Width = 56, Height = 56, Picture = "menu_achieve" },
                    new Label { Key = "charach_trophycntall", Color = Palette.Soft },
                    total,
                ],
            },
            new Panel
            {
                Left = 16, Right = 16, Top = Head + 76, Bottom = 110, Surface = Surface.Well,
                Children = [view = new() { Fill = 6, Children = [new Column { Gap = 12, Margin = 8, Children = grades }] }],
            },
            takeAllButton = new() { Bottom = 18, Width = 280, Height = 78, Hue = Hue.Gold, Key = "all_getall", OnClick = takeAll },
        ];
    }

    /// <summary>
    /// Unlike the grades, trophyCountByGrade is indexed by the stars themselves, so it needs at
    /// least HighestTrophyGrade + 1 elements; element 0 isn't shown.
    /// </summary>
    public void Show(int total, IReadOnlyList<int> trophyCountByGrade, IReadOnlyList<TrophyView> heroes)
    {
        this.total.Text = Numbers.Text($"{total:#,0}");
        foreach (var grade in grades)
            grade.Count = trophyCountByGrade[grade.Stars];
        foreach (var hero in heroes)
        {
            if (!cells.TryGetValue(hero.Index, out var cell))
            {
                // BaseStar must lie between 1 and HighestTrophyGrade. A character born with 3
                // stars goes to grades[2] and stays there when CurStar rises.
                cell = grades[hero.Character.BaseStar - 1].Heroes.Add(new TrophyCell(hero.Character, () => open(hero.Index)));
                cells[hero.Index] = cell;
            }
            cell.Show(hero);
        }
        // Runs after the cells are added, otherwise a grade that has just got its first character
        // would stay hidden.
        foreach (var grade in grades)
            grade.Active = grade.Heroes.Children.Count > 0;
        takeAllButton.IsEnabled = heroes.Any(hero => hero.IsClaimable);
    }

    public void ToStart() => view.ToStart();

    /// <summary>The characters of one grade below their number of trophies.</summary>
    sealed class Grade : Column
    {
        readonly Label count = new() { Right = 16, Color = Palette.Gold };

        public Grade(int stars)
        {
            (Stars, Gap) = (stars, 10);
            Children =
            [
                new Panel
                {
                    Width = ContentWidth - 12, Height = 46, Surface = Surface.Quiet,
                    Children = [new Sprite { Left = 16, Width = 190, Height = 34, Art = (canvas, r) => canvas.Stars(r.Left, r.MidY, stars, size: 28, align: Align.Left) }, count],
                },
                Heroes,
            ];
        }

        public int Stars { get; }
        public int Count { set => count.Text = Numbers.Text($"{value:#,0}"); }
        /// <summary>
        /// Five cards of 116 with four gaps of 8 make 612, so the last gap is taken off. The
        /// initializer runs before the constructor's body, which already puts the grid among the
        /// children.
        /// </summary>
        public Grid Heroes { get; } = new() { Columns = InRow, Gap = 8, Along = Place.Start, Width = InRow * (TrophyCell.CardWidth + 8) - 8 };
    }
}

/// <summary>
/// The type icon and the name are set once in the constructor; Show refreshes the portrait, the
/// count and the badge.
/// </summary>
public sealed class TrophyCell : Button
{
    public const float CardWidth = 116;

    readonly Portrait portrait = new() { Fill = 0 };
    readonly Label count = new() { Bottom = 8, Width = CardWidth - 8, Height = 24, Align = Align.Centre, Style = TextStyle.HudSmall };
    readonly Badge badge = new() { Right = -2, Top = -4 };

    public TrophyCell(sCharData character, Action open)
    {
        (Width, Height, Hue, OnClick) = (CardWidth, 150, null, open);
        Children =
        [
            portrait, new Sprite { Left = 4, Top = 4, Width = 30, Height = 30, Picture = Global.arStr_IconPType[character.PType] },
            new Label { Bottom = 32, Width = CardWidth - 10, Height = 24, Align = Align.Centre, Key = character.Name, Style = new(18, Outline: 4.5f) }, count, badge,
        ];
    }

    public void Show(TrophyView hero)
    {
        portrait.Show(hero.Character.Path, hero.Character.CurStar);
        // Characters at level 0 are listed too, but in grey.
        portrait.IsGrey = hero.Character.Level < 1;
        count.Text = Numbers.Text($"{hero.Character.TrophyCnt:#,0}/{hero.Possible:#,0}");
        count.Color = hero.Character.TrophyCnt > 0 ? Palette.Gold : Palette.Soft;
        badge.Active = hero.IsClaimable;
    }

    protected override void Arrange() { } // the children have places of their own
}
