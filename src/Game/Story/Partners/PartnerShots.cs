/*
 * Lists the screenshots of the partner popups and ceremonies. Each shot goes through Open, which
 * gives the heroes and places a fixed state before the shot's own action. Ceremony shots use Show,
 * which drives the windows directly instead of running KanoMgr's PlayCeremony. Its steps Offer,
 * Write, Sign and End imitate the beats there, so a change to those beats has to be repeated here.
 */
using Engine;

namespace Game;

/// <summary>The popups of partners and their ceremonies, for a player whose heroes have come far enough.</summary>
public abstract class PartnerShots : IShots
{
    public static IEnumerable<Shot> All =>
    [
        Open("partners", _ => KanoMgr.SOpenKanoSet()),
        Open("partner", _ => KanoMgr.SCharSelected(IndexOf("110031")), after: 1.5f),
        Open("partner-here", _ =>
        {
            KanoMgr.SOpenKanoSet();
            // Place 1 holds 110008, the second partner set up in Open, so this opens the popup of
            // a partner and not an offer.
            KanoMgr.SKanoItemPressed(1);
        }, after: 1.5f),
        Open("home", _ =>
        {
            foreach (var (place, who) in new[] { "110005", "110012" }.Index())
                IndexMgr.SSetBuyChar(place, IndexOf(who));
        }),
        Show("vow-greeting", path => new Vow(path), after: 2),
        Show("vow-name", path => new Vow(path), after: 1, Write),
        Show("vow-flame", path => new Vow(path), after: 0.9f, Write, Sign),
        Show("vow-given", path => new Vow(path), after: 2.2f, Write, Sign),
        Show("vow-end", path => new Vow(path), after: 2.5f, Write, Sign, End),
        Show("farewell-greeting", path => new Farewell(path), after: 2),
        Show("farewell-pen", path => new Farewell(path), after: 1, Offer),
        Show("farewell-hung", path => new Farewell(path), after: 2.2f, Offer, Sign),
        Show("farewell-end", path => new Farewell(path), after: 2.5f, Offer, Sign, End),
    ];

    /// <summary>A ceremony, <paramref name="after"/> seconds after the last of the steps that the player has taken in it.</summary>
    static Shot Show(string shot, Func<string, Ceremony> make, float after, params Action<GameUIMgr>[] steps) => Open(shot, screen =>
    {
        var ceremony = make("110031");
        var window = screen.goPopupKanoSayo.Window;
        var name = LocalizationText.GetText("char_110031");
        screen.OpenPopupKanoSayo();
        window.Begin(ceremony, name, LocalizationText.GetText("char_kn_110031"));
        screen.goPopupKanoEnd.Window.Say(name, LocalizationText.GetText(ceremony is Vow ? "kano_kano" : "kano_sayo", name));
        // Finishes pending loads and runs two frames, where PlayCeremony would wait for IsReady.
        BackgroundJob.Finish();
        World.RunFrames(2);
        ceremony.Begin();
        // Only the greeting shots have no steps. In the others the partner has finished speaking
        // before the pen is offered.
        window.Speaks = steps.Length == 0;
        foreach (var step in steps)
        {
            World.RunFrames(30);
            step(screen);
        }
    }, after);

    static void Offer(GameUIMgr screen)
    {
        screen.goPopupKanoSayo.Window.ShowsSkip = false;
        screen.goPopupKanoSayo.Window.Offer();
    }

    static void Write(GameUIMgr screen)
    {
        // Includes the offer, so the vow shots list Write without Offer before it.
        Offer(screen);
        CoverSceneMgr.Instance.ResetDraw(benable: true);
        CoverSceneMgr.Instance.SetKano(true);
        for (var i = 0; i < 60; i++) // a wavy line that gets flatter, as a name
        {
            // x runs from -200 to 213 in steps of 7, while the height of the wave shrinks from 90
            // to about 31 at i = 59. The stroke has no end phase; Sign follows without it.
            Input.Pointer(-200 + i * 7, 40 + 90 * MathF.Sin(i * 0.5f) * (1 - i / 90f), i == 0 ? Phase.Began : Phase.Moved);
            World.RunFrames(1);
        }
    }

    static void Sign(GameUIMgr screen)
    {
        CoverSceneMgr.Instance.SetKano(false);
        CoverSceneMgr.Instance.DrawTween();
        screen.goPopupKanoSayo.Window.Sign();
    }

    static void End(GameUIMgr screen)
    {
        // Lets the signing play on before the sheet is hidden, in the order that VowBeats keeps.
        World.RunFrames(60);
        CoverSceneMgr.Instance.ResetDraw(benable: false);
        screen.OpenPopupKanoEnd();
    }

    /// <summary>
    /// Gives -1 for an unknown path, which fails as soon as it is used as an index into
    /// charDataList.
    /// </summary>
    static int IndexOf(string path) => Array.FindIndex(DataMgr.charDataList, character => character.Path == path);

    internal static Shot Open(string name, Action<GameUIMgr> open, float after = 1) => ScreenShots.Shot("events/" + name, before: 0.1f, screen =>
    {
        // Only heroes with a level are counted, so the first gets 24 steps, the next 23, and the
        // list keeps their order. From the 26th on the steps would be negative, and Candidates
        // leaves such heroes out.
        foreach (var (place, character) in DataMgr.charDataList.Where(character => character.Level > 0).Index())
            (character.CurStar, character.ReinStep) = (Global.STAR_Max, 24 - place); // the list is sorted by these steps
        // Three taken places and an open one, so the list shows both states. This has to be set
        // before the next call, which reads the places.
        DataMgr.kanoData = new([.. new[] { "110024", "110008", "110036" }.Select(path => DataMgr.charDataList[IndexOf(path)].ID), sKanoData.Open]);
        KanoMgr.SReInitKanoChar(icharindex: 0); // shows the partners at home; the index has no effect
        open(screen);
    }, after);
}
