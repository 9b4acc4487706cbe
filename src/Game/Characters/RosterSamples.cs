using Engine;

namespace Game;

/// <summary>The heroes of a player in the middle of the game, for all lists of them.</summary>
public abstract class RosterSamples : IShots
{
    public static IEnumerable<Shot> All =>
    [
        ScreenShots.Shot("heroes/waiting-room", 11, screen =>
        {
            WaitingRoom room = new(screen) { IsFiltered = true };
            room.Show([.. Roster().Select((who, i) => (who, Need: 4 + i % 3 * 3, IsNew: i is 9 or 12))], open: 6);
            screen.GoToChar();
            screen.MenuPanels[GameUIMgr.Menu_Char].Content = room;
        }),
        ScreenShots.Shot("heroes/waiting-filter", 0.1f, screen =>
        {
            FilterWindow window = new(() => { }, (_, _) => { }, lands: 8);
            window.Choose(0, 3, true);
            window.Choose(0, 4, true);
            window.Choose(2, 2, true);
            window.Choose(4, 5, true);
            screen.Popups.Add(window);
        }),
    ];

    /// <summary>Stars, steps and copies follow from the place in the list.</summary>
    public static sCharData[] Roster(int joined = 8)
    {
        string[] paths =
        [
            "110005", "110036", "110008", "110003", "110027", "110014", "110039", "110022", "110024", "110031", "110009", "110019", "110012", "110015", "110002",
            "110016", "110078", "110052", "110020", "110040", "110023", "114283", "110032", "110021", "110011", "110065", "110013", "110030", "110004", "110010",
        ];
        return [.. paths.Select((path, i) =>
        {
            var who = DataMgr.charDataList!.First(row => row.Path == path);
            (who.CurStar, who.ReinStep, who.Level, who.CharState) = (Math.Max(1, 6 - (i + 2) / 5), Math.Max(0, 14 - i), 1245 - 31 * i, i < joined ? 1 : 0);
            (who.CharCount, who.SoulCount) = ((i * 7 + 3) % 11, 126 - i * 9);
            return who;
        })];
    }
}
