using Engine;

namespace Game;

/// <summary>The great moments on the game screen.</summary>
public abstract class MomentShots : IShots
{
    public static IEnumerable<Shot> All => Films.Select(film => ScreenShots.Shot("moments/" + film.Name, 5, screen =>
    {
        film.Play(screen);
        Aside.Finish();
    }, film.Name == "entrance" ? 1.4f : 2.4f));

    /// <summary>What plays each of them on a game screen.</summary>
    public static IEnumerable<(string Name, Action<GameUIMgr> Play)> Films =>
    [
        ("entrance", screen =>
        {
            screen.OpenPopupBossEntrance();
            screen.goPopupBossEntrance.Window.Play(new BossEntrance(new("191006"), Tone.Orchid, "Long Night · Third watch", LocalizationText.GetText("boss_191006")));
        }),
        ("score", screen =>
        {
            screen.OpenPopupBossResult();
            screen.goPopupBossResult.Window.Play(new BossResult(new("191006"), "Long Night", 36420, 50000, 180,
                [.. RosterSamples.Roster()[..8].Select((who, i) => new Dealer(who.Path, 1 / (1 + i * 0.4f), $"{84.2 / (1 + i):0.0}C"))]));
        }),
        ("bag", screen =>
        {
            screen.OpenPopupDgResult();
            screen.goPopupDgResult.Window.ShowWin(new DungeonResult("Hall of Shields", "Difficulty 7", "Cleared", new Loot("icon_artf", 48200, Tone.Mint, 16), new Loot("img_gearbox_all", 3, Tone.Gold, 3)));
        }),
    ];
}
