using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>Summons: their prices, the request, and repeating the last one.</summary>
public partial class CharMgr
{
    /// <summary>
    /// Kinds of summons. Those with 11 in their names mean the same tickets as those without: <c>isEleven</c> alone decides how many are used.
    /// </summary>
    public const int
        DiaSummons = 0, // for diamonds
        NSummons = 1, // for plain tickets
        SSummons = 2, // for star tickets
        EventSummons = 3, // for diamonds, in an event
        NSummons11 = 11,
        SSummons11 = 12;

    /// <summary>The last summon that succeeded. It can be repeated even if another event is shown by then.</summary>
    (int Kind, bool IsEleven, string Path) lastSummon;

    void SummonForDia(bool isEleven)
    {
        var kind = KindForDia;
        var price = PriceOf(kind, isEleven);
        if (!bLoading && PurchaseChecks.RequirePayable(price))
            Screen.OpenPopupUseDia(LocalizationText.GetText(isEleven ? "msg_usedia_summon11" : "msg_usedia_summon"), price, () => Summon(kind, isEleven));
    }

    static bool CostsDiamonds(int kind) => kind is DiaSummons or EventSummons;

    static long PriceOf(int kind, bool isEleven) => DataMgr.constData.SummonPrice(kind == EventSummons, isEleven);

    /// <summary>Uses a ticket. If there are enough for eleven, the player is asked how many he wants to use.</summary>
    void UseTickets(int kind, Action ask)
    {
        if (bLoading)
            return;
        if (TicketsHeld(kind) >= 11)
            ask();
        else
            Summon(kind, isEleven: false);
    }

    void SetNomalTicketBtnSet() => SetTickets(NSummons, NSummons11);
    void SetSpecialTicketBtnSet() => SetTickets(SSummons, SSummons11);

    void SetTickets(int kindOfOne, int kindOfEleven)
    {
        var window = Screen.goPopupUseTicket.Window;
        window.bcTicketUseOne.OnClick = () => Summon(kindOfOne, isEleven: false);
        window.bcTicketUseEleven.OnClick = () => Summon(kindOfEleven, isEleven: true);
    }

    /// <summary>Whether the player can pay and is online. Otherwise he is told what is missing.</summary>
    bool RequirePayable(int kind, bool isEleven)
    {
        if (CostsDiamonds(kind))
            return PurchaseChecks.RequirePayable(PriceOf(kind, isEleven));
        if (!PurchaseChecks.RequireOnline())
            return false;
        var hasEnough = TicketsHeld(kind) >= (isEleven ? 11 : 1);
        if (!hasEnough)
            TellWhatIsMissing(kind);
        return hasEnough;
    }

    static int TicketsHeld(int kind) => kind is NSummons or NSummons11 ? DataMgr.playData.NSummons : DataMgr.playData.SSummons;

    static void TellWhatIsMissing(int kind)
    {
        if (CostsDiamonds(kind))
            PurchaseChecks.OfferDiamonds();
        else if (kind is NSummons or NSummons11)
            GameUIMgr.SOpenPopup1Button(LocalizationText.GetText("msg_nonsummon"), icon: Global.TYPE_NSUMMON);
        else
            GameUIMgr.SOpenPopup1Button(LocalizationText.GetText("msg_nossummon"), icon: Global.TYPE_SSUMMON);
    }

    void Summon(int kind, bool isEleven) => Summon(kind, isEleven, PathOf(kind, isEleven));

    void Summon(int kind, bool isEleven, string path)
    {
        if (!bLoading && RequirePayable(kind, isEleven))
            Run(isEleven ? SvGetElevenGacha(kind, path) : SvGetGachaChar(kind, path));
    }

    /// <summary>Repeats the last summon without a question. The last result stays on the screen until the next one comes.</summary>
    internal void GachaRetryPressed() => Summon(lastSummon.Kind, lastSummon.IsEleven, lastSummon.Path);

    /// <summary>For the tutorial: uses a plain ticket without a question.</summary>
    public void SummonForce() => Summon(NSummons, isEleven: false);

    IEnumerator SvGetGachaChar(int kind, string path) => RequestSummon<JsonCharGoodsData>(kind, isEleven: false, path,
        isComplete: reply => reply is { charData: not null, goods.HasDiamonds: true },
        done: reply => CurrentMgr.Receive(kind, reply));

    IEnumerator SvGetElevenGacha(int kind, string path) => RequestSummon<JsonCharsGoodsData>(kind, isEleven: true, path,
        isComplete: reply => reply is { charDatas: not null, goods.HasDiamonds: true },
        done: reply => CurrentMgr.Receive(kind, reply));

    IEnumerator RequestSummon<T>(int kind, bool isEleven, string path, Func<T, bool> isComplete, Action<T> done) where T : class => new Request<T>(path)
    {
        Covers = true,
        Busy = on => bLoading = on,
        IsComplete = isComplete,
        ErrorTexts = { [ERROR_503_INVALID_REQUEST] = "error_invalidrequest", [ERROR_503_INVALID_DATA] = "error_invaliddata" },
        ErrorActions = { [ERROR_503_NOT_ENOUGH_CURRENCY] = () => TellWhatIsMissing(kind) },
        Done = reply =>
        {
            CurrentMgr.lastSummon = (kind, isEleven, path);
            AdvConnectMgr.SOnSummoned();
            done(reply);
        },
    }.Send();

    string PathOf(int kind, bool isEleven)
    {
        var (one, eleven) = (kind, CurEventType) switch
        {
            (NSummons or NSummons11, _) => (Global.URL_CharGachaN, Global.URL_CharGachaN11),
            (SSummons or SSummons11, _) => (Global.URL_CharGachaS, Global.URL_CharGachaS11),
            (EventSummons, EventB) => (Global.URL_CharGachaEventB1, Global.URL_CharGachaEventB11),
            (EventSummons, EventC) => (Global.URL_CharGachaEventC1, Global.URL_CharGachaEventC11),
            (EventSummons, _) => (Global.URL_CharGachaEventA1, Global.URL_CharGachaEventA11),
            _ => (Global.URL_CharGachaDia1, Global.URL_CharGachaDia11),
        };
        return isEleven ? eleven : one;
    }
}
