using Engine;

namespace Game;

/// <summary>The page of the forge: the spare gear of a grade, and below it a button that forges all of it at once.</summary>
public sealed class ForgePage : Node
{
    readonly GradeTab[] grades;
    readonly GearGrid gear = new() { Top = 74, Bottom = 490 };

    /// <summary>The picture of how gear is forged: three pieces that are used up, and the one that is made from them.</summary>
    readonly ItemIcon[] used = [.. Enumerable.Range(0, 3).Select(_ => new ItemIcon { Width = 94, Height = 94 })];
    readonly ItemIcon made = new() { Width = 132, Height = 132 };
    readonly Button forgeAll;

    /// <param name="choose">Gets the grade to make, from 1.</param>
    public ForgePage(Action<int> choose, Action forgeAll, Action help)
    {
        (Left, Right, Top, Bottom) = (0, 0, 0, 0);
        grades = [.. Enumerable.Range(1, Global.COMPOSE_STAR).Select(grade => new GradeTab(grade) { OnClick = () => choose(grade) })];
        Children =
        [
            new Row { Top = 4, Gap = 8, Children = grades },
            gear,
            new Panel
            {
                Left = 0, Right = 0, Bottom = 0, Height = 478, Surface = Surface.Quiet, Rim = Palette.Edge.Fade(0.3f),
                Children =
                [
                    new LightRays(420) { Left = 262, Top = -70, Alpha = 0.5f },
                    new HexButton { Right = 10, Top = 10, Hue = Hue.Night, Sign = HexButton.Help, OnClick = help },
                    new Row { Top = 86, Gap = 8, Children = [.. used, Arrow(), made] },
                    new Label { Top = 250, Width = 500, Height = 64, Key = "help_compose1", Lines = 2, Align = Align.Centre, Style = TextStyle.Body, Color = Palette.Soft },
                    this.forgeAll = new() { Bottom = 26, Width = 380, Height = 84, Hue = Hue.Gold, Key = "all_gearcomposeall", OnClick = forgeAll },
                ],
            },
        ];
    }

    public void Show(int usedGrade, IEnumerable<GearRow> rows, (sGearData From, sGearData To) example, bool canForge)
    {
        var madeGrade = usedGrade + 1;
        foreach (var tab in grades)
            tab.IsChosen = tab.MadeGrade == madeGrade;
        foreach (var icon in used)
            icon.ShowGear(example.From.Path, usedGrade);
        made.ShowGear(example.To.Path, madeGrade);
        gear.Show(rows);
        forgeAll.IsEnabled = canForge;
    }

    internal static Sprite Arrow() => new() { Width = 48, Height = 48, Turn = -90, Picture = "img_ta3" };

    sealed class GradeTab : Tab
    {
        public GradeTab(int madeGrade)
        {
            MadeGrade = madeGrade;
            (Width, Height) = (104, 62);
            Add(new Sprite { Width = 100, Height = 30, Art = (canvas, r) => canvas.Stars(r.MidX, r.MidY, madeGrade, size: 21) });
        }

        public int MadeGrade { get; }

        protected override void Arrange() { } // the stars stand in the middle by themselves
    }
}
