/*
 * Fetches the chances for one kind of summon and shows them in the rates popup. OpenGachaRate
 * starts the request, whose reply fills the window that MakeRates builds. The request holds
 * bLoading while it runs, which blocks a second request and also the way from the window to a
 * hero's page.
 */
using System.Collections;

namespace Game;

/// <summary>The chances of a summon, as the server uses them.</summary>
public partial class CharMgr
{
    const int HighestGrade = 5;

    void OpenGachaRate(int kind)
    {
        if (!bLoading)
            Run(SvGetGachaRate(kind));
    }

    IEnumerator SvGetGachaRate(int kind)
    {
        // Read once, so that the path and the rate texts below mean the same event. Outside events
        // the path ignores it.
        var eventType = kind == EventSummons ? CurEventType : EventA;
        // Kinds with 11 in their names have no case here and would get the path for diamonds, so
        // callers pass the plain kinds. An unknown event type ends at event A.
        var path = (kind, eventType) switch
        {
            (NSummons, _) => Global.URL_CharGachaNRate,
            (SSummons, _) => Global.URL_CharGachaSRate,
            (EventSummons, EventB) => Global.URL_CharGachaEventBRate,
            (EventSummons, EventC) => Global.URL_CharGachaEventCRate,
            (EventSummons, _) => Global.URL_CharGachaEventARate,
            _ => Global.URL_CharGachaDiaRate,
        };
        return new Request<JsonGachaRateData>(path)
        {
            Covers = true,
            IsQueued = false, // it only reads
            Busy = on => bLoading = on,
            IsComplete = reply => reply.IsEvent is { Length: > HighestGrade }, // which grades are raised: an entry for each number of stars, from 0 on
            Done = reply =>
            {
                if (IsRemoved)
                    return;
                var (title, about) = kind switch
                {
                    NSummons => ("char_gacharateticketn", "char_rateconticketn"),
                    SSummons => ("char_gacharatetickets", "char_ratecontickets"),
                    EventSummons => ("char_gacharateevent", "char_rateconevent"),
                    _ => ("char_gacharatedia", "char_ratecondia"),
                };
                // Starts at one star, while IsEvent starts at zero: five stars are rates[4] but
                // IsEvent[5].
                string[] rates = [.. Enumerable.Range(1, HighestGrade).Select(stars => StringMgr.GetGachaRate(stars, kind, eventType))];
                // ChancesOf runs only when its result is enumerated. It goes from five stars down
                // to one, pickups first within each grade, and a missing grade counts as empty.
                Screen.goPopupGachaRate.Window.Show(title, about, rates, raised: reply.IsEvent!, ChancesOf(reply));
                Screen.OpenPopupGachaRate();
            },
        }.Send();
    }

    /// <summary>The chances of all heroes who are released.</summary>
    static IEnumerable<RatesWindow.Chance> ChancesOf(JsonGachaRateData reply)
        => from grade in new[] { reply.Prob5, reply.Prob4, reply.Prob3, reply.Prob2, reply.Prob1 }
           from row in (grade ?? []).OrderByDescending(row => row.IsPickup)
           where DataMgr.IsVisibleChar(DataMgr.CharIDToIndex(row.ID))
           select new RatesWindow.Chance(DataMgr.CharOf(row.ID)!, row.Prob, row.IsPickup);

    internal static RatesWindow MakeRates() => new(close: () => GameUIMgr.curMgr?.ClosePopupGachaRate(), openHero: character =>
    {
        // Looked up at the press, as the window is built without a CharMgr and there may be none
        // by then.
        var mgr = curMgr;
        if (mgr == null || mgr.bLoading)
            return;
        mgr.iInfoMode = InfoShop;
        mgr.iCurStat = StatBase;
        mgr.BtnCharInfoLv1PpPressed(DataMgr.CharIDToIndex(character.ID));
    });
}
