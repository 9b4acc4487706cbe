using System.Collections;

namespace Game;

/// <summary>The chances of a summon, as the server uses them.</summary>
public partial class CharMgr
{
    void OpenGachaRate(int kind)
    {
        if (!bLoading)
            Run(SvGetGachaRate(kind));
    }

    IEnumerator SvGetGachaRate(int kind)
    {
        var type = kind == EventSummons ? CurEventType : 0;
        var path = (kind, type) switch
        {
            (NSummons, _) => Global.URL_CharGachaNRate,
            (SSummons, _) => Global.URL_CharGachaSRate,
            (EventSummons, 1) => Global.URL_CharGachaEventBRate,
            (EventSummons, 2) => Global.URL_CharGachaEventCRate,
            (EventSummons, _) => Global.URL_CharGachaEventARate,
            _ => Global.URL_CharGachaDiaRate,
        };
        return new Request<JsonGachaRateData>(path)
        {
            Covers = true,
            IsQueued = false, // it only reads
            Busy = on => bLoading = on,
            IsComplete = reply => reply.IsEvent is { Length: > 5 },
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
                Screen.goPopupGachaRate.Window.Show(title, about, [.. Enumerable.Range(1, 5).Select(stars => StringMgr.GetGachaRate(stars, kind, type))], reply.IsEvent!, ChancesOf(reply));
                Screen.OpenPopupGachaRate();
            },
        }.Send();
    }

    /// <summary>Chances of the heroes that the game shows already.</summary>
    static IEnumerable<RatesWindow.Chance> ChancesOf(JsonGachaRateData reply)
        => from grade in new[] { reply.Prob5, reply.Prob4, reply.Prob3, reply.Prob2, reply.Prob1 }
           from row in (grade ?? []).OrderByDescending(row => row.IsPickup)
           where DataMgr.IsVisibleChar(DataMgr.CharIDToIndex(row.ID))
           select new RatesWindow.Chance(DataMgr.CharOf(row.ID)!, row.Prob, row.IsPickup);

    internal static RatesWindow MakeRates() => new(() => GameUIMgr.curMgr?.ClosePopupGachaRate(), character =>
    {
        if (curMgr is not { bLoading: false } mgr)
            return;
        (mgr.iInfoMode, mgr.iCurStat) = (InfoShop, StatBase);
        mgr.BtnCharInfoLv1PpPressed(DataMgr.CharIDToIndex(character.ID));
    });
}
