using Engine;

namespace Game;

public abstract class SummonShots : IShots
{
    public static IEnumerable<Shot> All =>
    [
        Panel("diamonds", screen => screen.GoToGacha()), Panel("tickets", screen => screen.GoToGachaTicket()), Panel("event", screen => screen.GoToGachaEvent()),
        Reveal("new", "110005", isNew: true, seconds: 12), Reveal("copy", "110022", isNew: false, seconds: 12),
        Cards("eleven-cards", before: 4, _ => { }),
        Cards("eleven-best", before: 3.3f, window => window.btnAllOpen(), after: 3.6f),
        Cards("eleven-all", before: 3.3f, window => window.btnAllOpen(), after: 8),
        Shot("rates", 0.4f, screen =>
        {
            var heroes = DataMgr.charDataList.OrderByDescending(character => character.BaseStar)
                .Select((character, i) => new RatesWindow.Chance(character, Rate: 37 + i * 9, IsFeatured: i is 0 or 6 or 7));
            string[] rates = [.. Enumerable.Range(1, 5).Select(stars => StringMgr.GetGachaRate(stars, CharMgr.DiaSummons, ieventtype: 0))];
            screen.goPopupGachaRate.Window.Show("char_gacharatedia", "char_ratecondia", rates, raised: [0, 0, 0, 0, 0, 1], heroes);
            screen.OpenPopupGachaRate();
        }),
        Shot("star-up", 5, screen => CharMgr.curMgr!.ShowStarUp(WithNewStar("110022"))),
    ];

    /// <summary>Sample heroes of eleven summons, with more rare ones than usual.</summary>
    internal static IEnumerable<SummonedHero> Eleven => new[] { "110000", "110006", "110007", "110024", "110004", "110005", "110017", "110029", "110025", "110022", "110002" }
        .Select((path, i) => new SummonedHero(Find(path), i % 3 == 0 ? null : new Copies(Held: i * 2, Need: 20)));

    public static GameUIMgr OpenPanel()
    {
        _ = Panel("diamonds", screen => screen.GoToGacha()).Make(); // making the picture opens its screen
        return GameUIMgr.curMgr!;
    }

    /// <summary>Films as they play after a successful summon, with their lengths.</summary>
    public static (string Name, float Seconds, Action<GameUIMgr> Open)[] Played =>
    [
        ("single-3", 10, screen => Arrive(screen, "110015")), ("single-4", 10, screen => Arrive(screen, "110022")), ("single-5", 12.5f, screen => Arrive(screen, "110005")),
        ("eleven", 14, screen =>
        {
            screen.OpenPopupCountinutiy();
            var window = screen.goPopupCharCountinutiyGacha.Window;
            window.Show([.. Eleven]);
            window.Later(window.btnAllOpen, 4);
        }),
    ];

    static void Arrive(GameUIMgr screen, string path, bool isNew = true)
    {
        screen.OpenPopupCharNew();
        screen.goPopupCharNew.Window.ShowArrival(Find(path), isNew);
    }

    static Shot Panel(string name, Action<GameUIMgr> open) => Shot(name, 0.5f, screen =>
    {
        string[] picks = ["110024", "110027", "110019", "110025"], eventHeroes = ["110005", "110036", "110078"];
        DataMgr.LoadCharPickData([.. picks.Select((path, slot) => new jCharPickData { ID = slot, CharIndex = Find(path).ID })]);
        DataMgr.LoadGachaEventData([.. eventHeroes.Select((path, type) => new JsonGachaEventData { ID = type, EventType = type, CharID = Find(path).ID })]);
        (DataMgr.constData.IsGachaEvent, DataMgr.constData.IsRateUpEvent) = (true, true);
        DataMgr.playData.NSummons = 14;
        DataMgr.playData.SSummons = 3;
        DataMgr.iCount50 = 12;
        DataMgr.iCount50EventA = 34;
        foreach (var path in new[] { "110024", "110019" }) // two of the picks, whom the player has already
        {
            Find(path).Level = 12;
            Find(path).CharCount = 2;
        }
        DataMgr.constData.CharPickupRefreshTime = TimeUtils.DT_Now.AddHours(6.4);
        CharMgr.curMgr!.SetBuyItemInfo();
        CharMgr.SSetGacha(renewed: false);
        open(screen);
    });

    static Shot Reveal(string name, string path, bool isNew, float seconds) => Shot(name, seconds, screen => Arrive(screen, path, isNew));

    /// <param name="before">Seconds until <paramref name="act"/> is called.</param>
    static Shot Cards(string name, float before, Action<ElevenWindow> act, float after = 0) => Shot(name, before + after, screen =>
    {
        screen.OpenPopupCountinutiy();
        var window = screen.goPopupCharCountinutiyGacha.Window;
        window.Retry.Icon.Picture = "icon_dia";
        window.Retry.Price.Text = Numbers.Text($"{2000:#,0}");
        window.Show([.. Eleven]);
        window.Later(() => act(window), before);
    });

    /// <param name="seconds">Time after <paramref name="open"/> was called.</param>
    static Shot Shot(string name, float seconds, Action<GameUIMgr> open) => ScreenShots.Shot("summons/" + name, before: 0.3f, open, after: seconds);

    /// <summary>Gives a hero five stars, and returns his index.</summary>
    static int WithNewStar(string path)
    {
        var character = Find(path);
        character.Level = 120;
        character.CurStar = 5;
        CharMgr.UpdateGrownHero(character);
        return DataMgr.CharIDToIndex(character.ID);
    }

    static sCharData Find(string path) => DataMgr.charDataList.First(row => row.Path == path);
}
