using System.Collections;

namespace Game;

/// <summary>The list of opponents. It is fetched when the player first opens it, and again on each new day. Before that his party is uploaded.</summary>
public partial class PvpMgr
{
    jPvpMatch[]? pvpMatches;

    /// <summary><c>ID</c> of the opponent whose window was opened last.</summary>
    int iSelectedMatch = -1;

    /// <summary>The time from which new opponents are free.</summary>
    static sLimitTimeData ltMatchRefresh => DataMgr.GetLimitTime(Global.LT_PVP, Global.LT_PVP_MatchRefresh);

    static bool IsRefreshFree => ltMatchRefresh.LimitTime <= TimeUtils.DT_Now;

    /// <summary>The opponent whose window was opened last. Null if a late answer has replaced the list since.</summary>
    jPvpMatch? Selected => pvpMatches?.FirstOrDefault(rival => rival.ID == iSelectedMatch);

    ArenaRivals matchScreen
        => field ??= Screen.groupPanelPvpMatch.Add(new ArenaRivals(Screen.OpenPvpMain, BtnPvpParty, BtnPvpRecord, BtnPvpRefresh) { OnRival = OpenMatchInfo });

    public void BtnPvpMatch()
    {
        if (!IsSeasonOn)
        {
            ClosePvp(bmsgpopup: false);
            return;
        }
        Screen.OpenPvpMatch();
        matchScreen.ShowField(DataMgr.pvpData.BgName);
        InitMatch();
        SetMyMatchInfo(); // also fetches the opponents
    }

    internal void InitMatch()
    {
        if (pvpMatches != null)
            matchScreen.Show([.. pvpMatches.Take(I_MATCH_MAX).Select(rival => new RivalView(ArenaViews.PlayerViewOf(rival), WasFought: !rival.BattleAvail))]);
        ReInitTime();
    }

    /// <summary>Shows the tickets and the time until new opponents are free. Called each second, as a new day brings tickets.</summary>
    void ReInitTime()
    {
        if (!Screen.IsOpenPvpMatch())
            return;
        matchScreen.Tickets = Numbers.Text($"{Player.PvpJoin:#,0}/{DataMgr.constData.PvpJoinMax:#,0}");
        matchScreen.NewRivalsFreeIn = IsRefreshFree
            ? ""
            : LocalizationText.GetText("all_limitrefreshshort", StringMgr.GetTimeStringMin(ltMatchRefresh.LimitTime));
    }

    void LoadOpponentsIfOutdated()
    {
        var isUploadDue = !bUpdatePartyDone; // once a day, and new opponents come with it
        if (pvpMatches == null || isUploadDue)
            Run(SvGetPvpMatch());
    }

    IEnumerator SvGetPvpMatch()
    {
        var hold = CoverMgr.TakeHold(); // covers the screen also between the two requests
        try
        {
            if (HasParty)
            {
                var upload = SaveAsPreset(Global.URL_PvpPresetSave, Own.PartyIndex);
                yield return upload.Send();
                if (upload.Reply == null)
                    yield break;
            }
            SetPartyUpdateState(bdone: true);
            yield return new ModeRequest<JsonPvpMatch>(Global.URL_PvpMatch) { IsComplete = IsWhole, Done = SetMatches }.Send();
        }
        finally { hold.Release(); }
    }

    static bool IsWhole(JsonPvpMatch reply) => reply is { items: not null, leftTimeData: not null };

    internal void SetMatches(JsonPvpMatch reply)
    {
        // Leaves out opponents of whose heroes this version of the game knows none: a fight against an empty party would never end.
        pvpMatches = [.. reply.items!.Where(rival => rival.BattleCharInfoEnemy.Any(fighter => DataMgr.CharOf(fighter.ID) != null))];
        ltMatchRefresh.LimitTime = reply.leftTimeData!.LimitTime;
        InitMatch();
    }

    public void BtnPvpRefresh()
    {
        if (!IsSeasonOn)
            ClosePvp(bmsgpopup: false);
        else if (IsRefreshFree)
            Screen.OpenPopup2Button(LocalizationText.GetText("msg_refresh"), onYes: ActionMatchRefresh);
        else
            Screen.OpenPopupUseDiaMsg(LocalizationText.GetText("msg_usedia_refresh"), LocalizationText.GetText("all_usedia"), DataMgr.constData.ReInitPvpPrice, ActionMatchRefresh);
    }

    /// <summary>Checks once more whether new opponents are free, and the season is open, as time has passed since the question.</summary>
    void ActionMatchRefresh()
    {
        if (!IsSeasonOn)
            ClosePvp(bmsgpopup: false);
        else if (IsRefreshFree)
            Run(SvGetPvpMatchRefresh(Global.URL_PvpMatchRefresh));
        else if (PurchaseChecks.RequirePayable(DataMgr.constData.ReInitPvpPrice))
            Run(SvGetPvpMatchRefresh(Global.URL_PvpMatchRefreshDia));
    }

    IEnumerator SvGetPvpMatchRefresh(string path) => new ModeRequest<JsonPvpMatch>(path)
    {
        IsPost = true,
        ErrorActions = { [eErrorCode.ERROR_503_NOT_ENOUGH_CURRENCY] = PurchaseChecks.OfferDiamonds },
        IsComplete = IsWhole,
        Done = reply =>
        {
            GameMgr.SetGoods(reply.goods);
            SetMatches(reply);
        },
    }.Send();

    void OpenMatchInfo(int index)
    {
        var rival = pvpMatches?.ElementAtOrDefault(index);
        if (rival == null || rival.Score < 0) // without a player the score is -1
            return;
        iSelectedMatch = rival.ID;
        ShowParty(ArenaViews.PlayerViewOf(rival), ArenaViews.PartyOf(rival.BattleCharInfoEnemy), rival.BattleAvail);
        PreloadFight(rival);
    }

    /// <param name="canFight">Whether the opponent can still be fought. Null for a player of the ranking, who can only be looked at.</param>
    static void ShowParty(RankView player, FighterView?[] party, bool? canFight)
    {
        Screen.goPopupEnemyParty.Window.Show(DataMgr.pvpData.BgName, player, party, canFight);
        Screen.OpenPopupEnemyParty();
    }
}
