using Engine;

namespace Game;

/// <summary>A daily dungeon in the list: its place, the days on which it is open, and its rewards.</summary>
public sealed class DungeonItem : Panel
{
    readonly Sprite place = new() { Width = 214, Height = 112, Atlas = DataMgr.Instance.GetAtlasBannerImg() };
    readonly Node closedShade = new Sprite { Fill = 0, Art = static (canvas, r) => canvas.Fill(r, Palette.Midnight.Fade(0.62f)), Active = false };
    readonly Label lblDay = new() { Style = TextStyle.SmallStrong, Color = Palette.Cyan, MaxWidth = 300 };
    readonly Button btnJoin;

    /// <param name="type">Index of the dungeon, after which its pictures and texts are named.</param>
    public DungeonItem(int type, int boxType, Action openDifficulties)
    {
        (Width, Height) = (688, 118);
        Surface = Surface.Card;
        place.Picture = $"img_dg{type}";
        Children =
        [
            new Panel { Left = 6, Width = 214, Height = 106, Rim = Palette.Edge, IsCached = true, Children = [place, closedShade] },
            new Sprite { Left = 2, Top = 2, Width = 58, Height = 58, Atlas = DataMgr.Instance.GetAtlasDgIcon(), Picture = $"icon_dungeon{type}" },
            new Column
            {
                Left = 236, Gap = 2, Across = Engine.Place.Start,
                Children =
                [
                    new Label { Key = $"dgname{type:000}", Style = TextStyle.Strong, MaxWidth = 290 }, lblDay,
                    new Row
                    {
                        Height = 32, Gap = 6,
                        Children =
                        [
                            new Sprite { Width = 32, Height = 32, Picture = Global.arStrEBox[boxType] },
                            new Label { Key = Global.arStrEBoxName[boxType], Style = TextStyle.Small, Color = Palette.Soft, MaxWidth = 240 },
                        ],
                    },
                ],
            },
            btnJoin = new() { Name = LessonButtons.Dungeon, Right = 14, Width = 140, Height = 78, OnClick = openDifficulties },
        ];
    }

    /// <summary>Key of the text that an open dungeon shows instead of its weekdays.</summary>
    internal const string TodayKey = "attend_today";

    /// <summary>Whether the dungeon is open today.</summary>
    public bool GetEnable() => btnJoin.IsEnabled;

    /// <param name="days">The weekdays on which the dungeon is open. Shown while it is closed.</param>
    public void SetEnable(bool isOpen, string days)
    {
        (btnJoin.IsEnabled, closedShade.Active) = (isOpen, !isOpen);
        (btnJoin.Key, btnJoin.Hue) = isOpen ? ("all_enter", Hue.Gold) : ("all_closed", Hue.Slate);
        (lblDay.Text, lblDay.Color) = isOpen ? (LocalizationText.GetText(TodayKey), Palette.Cyan) : (days, Palette.Muted);
    }
}
