using System.Collections;

namespace Game;

/// <summary>Five opponents to choose from. They are good for a day, on which the server hears of the player's party too.</summary>
public partial class PvpMgr
{
    jPvpMatch[]? pvpMatches;

    /// <summary>The ID of whom the player has looked at last.</summary>
    int iSelectedMatch = -1;

    /// <summary>From then on new opponents are free.</summary>
    static sLimitTimeData ltMatchRefresh => DataMgr.GetLimitTime(Global.LT_PVP, Global.LT_PVP_MatchRefresh);

    static bool IsRefreshFree => ltMatchRefresh.LimitTime <= TimeUtils.DT_Now;

    /// <summary>Who is fought; nobody when a late answer has put others in the list since.</summary>
    jPvpMatch? Selected => pvpMatches?.FirstOrDefault(rival => rival.ID == iSelectedMatch);

    ArenaMatches match => field ??= Screen.groupPanelPvpMatch.Add(new ArenaMatches(Screen.OpenPvpMain, BtnPvpParty, BtnPvpRecord, BtnPvpRefresh) { OnRival = OpenMatchInfo });

    public void BtnPvpMatch()
    {
        if (!IsOpen)
        {
            ClosePvp(false);
            return;
        }
        Screen.OpenPvpMatch();
        match.ShowField(DataMgr.pvpData.BgName);
        InitMatch();
        SetMyMatchInfo();
    }

    void InitMatch()
    {
        if (pvpMatches != null)
            match.Show([.. pvpMatches.Take(I_MATCH_MAX).Select(rival => new RivalView(ArenaViews.Of(rival), !rival.BattleAvail))]);
        ReInitTime();
    }

    /// <summary>Each second, also when the game comes back from a pause: a new day has brought tickets.</summary>
    void ReInitTime()
    {
        if (!Screen.IsOpenPvpMatch())
            return;
        match.Tickets = Numbers.Text($"{Player.PvpJoin:#,0}/{DataMgr.constData.PvpJoinMax:#,0}");
        match.FreeIn = IsRefreshFree ? "" : LocalizationText.GetText("all_limitrefreshshort", StringMgr.GetTimeStringMin(ltMatchRefresh.LimitTime));
    }

    void MeetRivals()
    {
        if (pvpMatches == null || !bUpdatePartyDone)
            Run(SvGetPvpMatch());
    }

    IEnumerator SvGetPvpMatch()
    {
        var hold = CoverMgr.Take(); // also between the two exchanges
        try
        {
            if (CalcFriendlyBattlePow() > 0)
            {
                var upload = Upload(Global.URL_PvpPresetSave, Own.PartyIndex);
                yield return upload.Send();
                if (upload.Reply == null)
                    yield break;
            }
            SetPartyUpdateState(true);
            yield return new ModeRequest<JsonPvpMatch>(Global.URL_PvpMatch) { IsComplete = IsWhole, Done = SetMatches }.Send();
        }
        finally { hold.Release(); }
    }

    static bool IsWhole(JsonPvpMatch reply) => reply is { items: not null, leftTimeData: not null };

    internal void SetMatches(JsonPvpMatch reply)
    {
        // A newer game may have heroes of whom this one doesn't know. Against nobody a fight would never end.
        pvpMatches = [.. reply.items!.Where(rival => rival.BattleCharInfoEnemy.Any(one => DataMgr.CharIDToIndex(one.ID) >= 0))];
        ltMatchRefresh.LimitTime = reply.leftTimeData!.LimitTime;
        InitMatch();
    }

    public void BtnPvpRefresh()
    {
        if (!IsOpen)
            ClosePvp(false);
        else if (IsRefreshFree)
            Screen.OpenPopup2Button(LocalizationText.GetText("msg_refresh"), onYes: ActionMatchRefresh);
        else
            Screen.OpenPopupUseDiaMsg(LocalizationText.GetText("msg_usedia_refresh"), LocalizationText.GetText("all_usedia"), DataMgr.constData.ReInitPvpPrice, ActionMatchRefresh);
    }

    /// <summary>Time has passed since the question: nobody pays for what is free or gone by now, or gets for nothing what isn't free yet.</summary>
    void ActionMatchRefresh()
    {
        if (!IsOpen)
            ClosePvp(false);
        else if (IsRefreshFree)
            Run(SvGetPvpMatchRefresh(Global.URL_PvpMatchRefresh));
        else if (Purse.CanPay(DataMgr.constData.ReInitPvpPrice))
            Run(SvGetPvpMatchRefresh(Global.URL_PvpMatchRefreshDia));
    }

    IEnumerator SvGetPvpMatchRefresh(string path) => new ModeRequest<JsonPvpMatch>(path)
    {
        Posts = true,
        Reacts = { [eErrorCode.ERROR_503_NOT_ENOUGH_CURRENCY] = Purse.OfferDiamonds },
        IsComplete = IsWhole,
        Done = reply =>
        {
            GameMgr.SetGoods(reply.goods);
            SetMatches(reply);
        },
    }.Send();

    void OpenMatchInfo(int index)
    {
        if (pvpMatches?.ElementAtOrDefault(index) is not { Score: >= 0 } rival)
            return;
        iSelectedMatch = rival.ID;
        ShowParty(ArenaViews.Of(rival), ArenaViews.PartyOf(rival.BattleCharInfoEnemy), rival.BattleAvail);
        ExpectFight(rival);
    }

    /// <param name="canFight">Null for somebody one only looks at.</param>
    static void ShowParty(RankView player, FighterView?[] party, bool? canFight)
    {
        Screen.goPopupEnemyParty.Window.Show(DataMgr.pvpData.BgName, player, party, canFight);
        Screen.OpenPopupEnemyParty();
    }
}
