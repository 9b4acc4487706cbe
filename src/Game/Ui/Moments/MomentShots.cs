/*
 * Makes sample pictures of the great moments by playing each on a game screen with fixed data.
 * `Films` pairs a name and a number of seconds with an action that opens a popup or panel and
 * hands it a moment. `All` turns each entry into a shot under "moments/", and the action runs only
 * when that shot is taken. Scenes that differ only in their data share a helper below.
 */
using Engine;
using static Game.Global;

namespace Game;

public abstract class MomentShots : IShots
{
    public static IEnumerable<Shot> All => Films.Select(film => ScreenShots.Shot("moments/" + film.Name, before: 5, screen =>
    {
        film.Play(screen);
        // A moment's clock stands still until its pictures are painted on another thread, so the
        // jobs are finished here. Otherwise the seconds that follow could pass before anything is
        // drawn.
        BackgroundJob.Finish();
    }, after: film.Seconds));

    /// <summary>All great moments: what plays each on a game screen, and when its picture is taken.</summary>
    public static IEnumerable<(string Name, float Seconds, Action<GameUIMgr> Play)> Films =>
    [
        ("entrance", 1.4f, screen =>
        {
            screen.OpenPopupBossEntrance();
            screen.goPopupBossEntrance.Window.Play(new BossEntrance(new("191006"), Palette.Orchid, "Long Night · Third watch", LocalizationText.GetText("boss_191006")));
        }),
        ("score", 2.4f, screen =>
        {
            screen.OpenPopupBossResult();
            // Shares and amounts fall with the index: the first has 1 and 84.2C, the second about
            // 0.71 and 42.1C, the eighth about 0.26 and 10.5C.
            var party = RosterSamples.Roster()[..8].Select((character, i) => new DamageShare(
                character.Path, Share: 1 / (1 + i * 0.4f), Deal: Numbers.Text($"{84.2 / (1 + i):0.0}C")));
            screen.goPopupBossResult.Window.Play(new BossResult(new("191006"), "Long Night · Third watch", damage: 36420, goal: 50000, coins: 180, [.. party]));
        }),
        ("bag", 2.4f, screen =>
        {
            screen.OpenPopupDgResult();
            screen.goPopupDgResult.Window.ShowWin(new DungeonResult("Hall of Shields", "Difficulty 7", "Cleared",
                new Loot("icon_artf", 48200, Palette.Mint, MaxPieces: 16), new Loot("img_gearbox_all", 3, Palette.Gold, MaxPieces: 3))
            {
                Note = "Blades and bullets do nothing here",
            });
        }),
        ("versus", 0.8f, screen => ShowVersus(screen, "110036", "110009")),
        ("versus2", 0.8f, screen => ShowVersus(screen, "110039", "110008")),
        ("won", 2.4f, screen => ShowArenaResult(screen, hero: "110005", headline: "arena_won", rank: (83, 79), score: (667, 684), isWon: true)),
        ("lost", 2.4f, screen => ShowArenaResult(screen, hero: "110008", headline: "arena_lost", rank: (79, 82), score: (684, 669), isWon: false)),
        ("booth", 1, screen => SlotShots.Open(screen, won: 7)),
        ("box", 1.5f, screen => OpenBoxes(screen, new GoodsGet(TYPE_CSUMMON, subType: 5, count: 3L))),
        ("boxes", 1.6f, screen => OpenBoxes(screen,
            new(TYPE_DIA, 0, 120), new(TYPE_EBOX, 0, 2), new(TYPE_NSUMMON, 0, 2), new(TYPE_PVP_JOIN, 0, 5), new(TYPE_CSUMMON, 5, 1),
            new(TYPE_EBOX, 0, 2), new(TYPE_SSUMMON, 0, 1), new(TYPE_DREAM_COIN, 0, 2), new(TYPE_EBOX, 0, 2), new(TYPE_DIA, 0, 120))),
    ];

    static void OpenBoxes(GameUIMgr screen, params GoodsGet[] goods)
    {
        screen.OpenPanelPandoraEfc();
        screen.goPanelPandoraEfc.Window.Play(new BoxesWaiting(goods.Length));
        // Follows `Play`, so a moment is already set and this one is queued as the next. It takes
        // over, with its time at 0, once it is painted.
        screen.goPanelPandoraEfc.Window.ContinueWith(SpDgMgr.OpeningOf(goods));
    }

    static void ShowVersus(GameUIMgr screen, string rival, string own)
    {
        Contender enemy = new("Rowena", Numbers.Text($"{2910:#,0}"), new(rival), PartyFrom(first: 5));
        Contender player = new("Aurelia", Numbers.Text($"{2845:#,0}"), new(own), PartyFrom(first: 0));
        VersusCard card = new(enemy, player);
        screen.goPopupPvpVersus.Active = true;
        screen.goPopupPvpVersus.Window.Play(card);

        // Takes eight in a row, so 5 gives indices 5 to 12 and 0 gives 0 to 7. The roster needs at
        // least 13 characters, or the range throws.
        Image[] PartyFrom(int first) => PvpMgr.FacesOf(RosterSamples.Roster()[first..(first + 8)].Select(character => character.ID));
    }

    /// <summary>
    /// Nothing here derives one argument from another: headline, pairs and `isWon` must agree, as
    /// in the win with rank 83 to 79 and score 667 to 684.
    /// </summary>
    static void ShowArenaResult(GameUIMgr screen, string hero, string headline, (int, int) rank, (int, int) score, bool isWon)
    {
        screen.OpenPopupPvpResult();
        screen.goPopupPvpResult.Window.Play(new ArenaResult(new(hero), LocalizationText.GetText(headline), "Aurelia", rank, score, isWon));
    }
}
