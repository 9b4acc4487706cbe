/*
 * Builds its controls once in the constructor; each call of Show then fills them for one kind of
 * summon. Show hands the grade texts to the five GradeRate boxes and the chances to a list that
 * makes GachaRateItem cells and fills them through UpdateData. A press on a cell goes to the
 * openHero callback with the character which that cell holds at the time.
 */
using Engine;

namespace Game;

/// <summary>The window with the chances of a summon: of each grade, and of each hero.</summary>
public sealed class RatesWindow : Window
{
    /// <param name="Rate">In ten-thousandths.</param>
    /// <param name="IsFeatured">Whether the hero comes more often than others of his grade.</param>
    public sealed record Chance(sCharData Character, int Rate, bool IsFeatured) : IRow
    {
        /// <summary>
        /// As a property of a record, this counts in equality and in the hash code. Two chances
        /// that differ only here are unequal, and a change to it would lose a chance kept as a key
        /// in a hash table.
        /// </summary>
        public int Index { get; set; }
    }

    readonly Label about = new() { Left = 30, Right = 30, Top = Head, Height = 62, Lines = 2, Align = Align.Centre, Style = TextStyle.Small, Color = Palette.Soft };
    /// <summary>
    /// This is the order on the screen. Show looks values up by Stars, not by position here, so the
    /// order can change without mixing up the rates.
    /// </summary>
    readonly GradeRate[] grades = [new(5), new(4), new(3), new(2), new(1)];
    readonly RecycledList<GachaRateItem> heroes;
    readonly Scroll view;

    public RatesWindow(Action close, Action<sCharData> openHero)
    {
        (Width, Height) = (680, 1160);
        OnClose = close;
        heroes = new() { Make = () => new(openHero), Columns = 2 };
        // The boxes of the grades start at Head + 66 and are 72 high, so they end at Head + 138
        // and leave 12 units above the list. Two columns of 320 fit into its width of 680 - 32 =
        // 648.
        view = new() { Left = 16, Right = 16, Top = Head + 150, Bottom = 20, Children = [heroes] };
        Children = [about, new Row { Top = Head + 66, Gap = 6, Children = grades }, view];
    }

    /// <param name="rates">Texts of the grades 1 to 5.</param>
    /// <param name="raised">For each number of stars, 1 if that grade comes more often than usual.</param>
    /// <param name="chances">The best grades first, and those who are featured first in each.</param>
    public void Show(string title, string about, string[] rates, int[] raised, IEnumerable<Chance> chances)
    {
        Key = title;
        this.about.Key = about;
        // The two arrays count differently: grade 5 reads rates[4] but raised[5]. So raised needs
        // six entries, and its entry 0 is not read here.
        foreach (var grade in grades)
            grade.Show(rates[grade.Stars - 1], raised[grade.Stars] == 1);
        heroes.SetRows(chances);
        // Otherwise a list scrolled down earlier could open in the middle of the new chances.
        view.ToStart();
    }

    sealed class GradeRate : Panel
    {
        readonly Label rate = new() { Bottom = 8, Style = TextStyle.Strong };

        public GradeRate(int stars)
        {
            Stars = stars;
            (Width, Height) = (124, 72);
            Surface = Surface.Quiet;
            Children = [new Sprite { Top = 8, Width = 110, Height = 24, Art = (canvas, r) => canvas.Stars(r.MidX, r.MidY, stars, size: 21) }, rate];
        }

        public int Stars { get; }

        public void Show(string text, bool isRaised)
        {
            // Both cases set colour and surface, so a box that was raised in the last call returns
            // to its plain look.
            rate.Text = text;
            (rate.Color, Surface) = isRaised ? (Palette.Gold, Surface.Prize) : (Palette.White, Surface.Quiet);
        }
    }

    public sealed class GachaRateItem : Cell<Chance>
    {
        readonly Sprite face = new() { Left = 8, Width = 62, Height = 62, Atlas = DataMgr.Instance.GetAtlasCharIcon() },
            frame = new() { Left = 6, Width = 66, Height = 66 };
        readonly Sprite role = new() { Right = 10, Top = 8, Width = 28, Height = 28 },
            attack = new() { Right = 11, Bottom = 9, Width = 26, Height = 26 };
        readonly Label name = new() { Left = 80, Top = 12, MaxWidth = 180 }, rate = new() { Left = 80, Top = 42, Style = TextStyle.Strong };
        readonly Sprite featuredMark = new() { Left = 152, Top = 44, Width = 22, Height = 22, Picture = "img_ta3" },
            stars = new() { Left = 178, Top = 46, Width = 96, Height = 20 };
        /// <summary>
        /// Last among the children and without a look of its own, it covers the whole cell, so a
        /// press anywhere on it counts.
        /// </summary>
        readonly Button card = new() { Fill = 0, Hue = null };
        Chance? shown;

        public GachaRateItem(Action<sCharData> openHero)
        {
            (Width, Height) = (320, 78);
            // Reads the field at the press, not when the cell is made, so a refilled cell opens
            // its present hero. It needs UpdateData to have run before.
            card.OnClick = () => openHero(shown!.Character);
            Children = [new Panel { Fill = 0, Surface = Surface.Card, Children = [face, frame, name, rate, featuredMark, stars, role, attack] }, card];
            stars.Art = (canvas, r) => canvas.Stars(r.Left, r.MidY, shown?.Character.BaseStar ?? 0, size: 18, align: Align.Left);
        }

        /// <summary>
        /// Sets each part that depends on the row, including the mark when it is off, so nothing
        /// remains of a row shown before.
        /// </summary>
        public override void UpdateData(Chance row)
        {
            shown = row;
            var character = row.Character;
            face.Picture = character.Path;
            frame.Picture = Global.arStr_IconBg[character.BaseStar];
            role.Picture = Global.arStr_IconPType[character.PType];
            attack.Picture = Global.arStr_IconCTypeAtkB[character.CType];
            name.Key = character.Name;
            // The percent format multiplies by 100: a Rate of 250 gives 0.025 and reads 2.50%.
            rate.Text = Numbers.Text($"{row.Rate / 10000f:#,0.00%}");
            rate.Color = row.IsFeatured ? Palette.Gold : Palette.Cyan;
            featuredMark.Active = row.IsFeatured;
            // The stars are drawn from the field, not from a property of the sprite, so a new row
            // has to ask for the redraw.
            stars.RedrawArt();
        }
    }
}
