using Engine;

namespace Game;

/// <summary>The view of a daily dungeon: its place with some of its enemies, and the difficulties below.</summary>
public sealed class DgDiffView : Node
{
    readonly Backdrop backdrop = new(height: 0); // OnReshaped sets it
    readonly Sprite sprDgDiffIcon = new() { Left = 84, Top = 106, Width = 68, Height = 68, Atlas = DataMgr.Instance.GetAtlasDgIcon() };
    readonly Label lblDgBannerName = new() { Left = 164, Top = 104, Height = 46, Style = new(34, Bold: true, Outline: 7), MaxWidth = 400 };
    readonly Label lblDgBannerDay = new() { Left = 164, Top = 148, Height = 28, Style = TextStyle.HudSmall, Color = Palette.Cyan, MaxWidth = 400 };
    readonly Label lblDgBannerCon = new() { Bottom = 16, Style = TextStyle.Hud, Color = Palette.Gold, MaxWidth = 640 };
    readonly StandingFigure[] monsters =
    [
        .. Enumerable.Range(0, 4).Select(i => new StandingFigure(size: 1.7f, direction: -1) { Y = i % 2 == 0 ? 158 : 193 }), // not all in one line
    ];

    string place = "";

    /// <param name="enter">Called with the index of the difficulty that was pressed.</param>
    public DgDiffView(Action back, Action<int> enter)
    {
        (Bottom, Active) = (0, false);
        backdrop.Add(lblDgBannerCon);
        Children =
        [
            backdrop, .. monsters,
            new HexButton { Left = 14, Top = 108, Width = 62, Height = 62, Hue = Hue.Night, Sign = HexButton.Back, OnClick = back },
            sprDgDiffIcon, lblDgBannerName, lblDgBannerDay, Difficulties = new(enter),
        ];
        OnReshaped();
    }

    public DgDiffList Difficulties { get; }

    protected override void OnReshaped()
    {
        // The view lies in a menu, but covers its margins, too. So it begins at the top of the screen, and only its list where the menu begins.
        Left = Right = -GameUIMgr.SideMargin;
        Top = -GameUIMgr.MenuTop;
        backdrop.Height = GameUIMgr.MenuTop - ResourceBar.BarHeight;
        Difficulties.Top = GameUIMgr.MenuTop;
        ShowPlace();
    }

    /// <summary>Moves the picture so that the enemies stand on the road, also in a taller window. Some places have water below it.</summary>
    void ShowPlace() => backdrop.ShowField(place, zoom: 1.2f, shift: -20 - World.ExtraHeight / 4);

    /// <param name="type">Index of the dungeon, after which its icon and texts are named.</param>
    /// <param name="place">Name of the battlefield.</param>
    public void Show(int type, string place, string days, IReadOnlyList<string> enemyPaths)
    {
        this.place = place;
        ShowPlace();
        (sprDgDiffIcon.Picture, lblDgBannerDay.Text) = ($"icon_dungeon{type}", days);
        (lblDgBannerName.Key, lblDgBannerCon.Key) = ($"dgname{type:000}", $"dgtext{type:000}");
        for (var i = 0; i < monsters.Length; i++)
        {
            monsters[i].Active = i < enemyPaths.Count;
            if (i >= enemyPaths.Count)
                continue;
            monsters[i].X = (i - (enemyPaths.Count - 1) / 2f) * 170;
            monsters[i].Show(enemyPaths[i], Global.WTYPE_MONSTER);
        }
    }
}
