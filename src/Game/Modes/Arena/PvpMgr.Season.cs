using System.Collections;

namespace Game;

/// <summary>The season: whether one runs and how long, its background, and the player's results in it.</summary>
public partial class PvpMgr
{
    /// <summary>The arena opens when the player reaches this land.</summary>
    public const int UnlockingLand = 3;

    /// <summary>The screen shows a season: it runs, or <see cref="ClosePvp"/> hasn't handled its end yet.</summary>
    bool isSeasonShown;

    /// <summary>The time from which the season is fetched again.</summary>
    DateTime dtInfoInit;

    /// <summary>Name of the background that is loaded; empty for none.</summary>
    string strBgPath = "";

    internal static bool IsUnlocked => DataMgr.constData.PvpAvailable && Player.MaxWorldmap >= UnlockingLand;

    internal static bool IsSeasonOn => DataMgr.pvpData is { ID: >= 0 } season && season.EndAt > TimeUtils.DT_Now;

    ArenaRanking mainScreen
        => field ??= Screen.groupPanelPvpMain.Add(new ArenaRanking(Screen.ClosePanelPvp, Screen.OpenPopupPvpHelp, BtnPvpShop, BtnPvpReward, BtnPvpMatch) { OnPlayer = OpenRankInfo });

    void SetHomeBtn() => Screen.IsArenaLocked = !IsUnlocked;

    public void BtnPvpOpen()
    {
        Screen.OpenPanelPvp();
        Screen.OpenPvpMain();
        if (strBgPath == "")
            ShowPlace("img_arena"); // a general picture until the season is known
        InitRank();
        if (dtInfoInit <= TimeUtils.DT_Now)
            Run(SvGetPvpInfo());
        else
            EnterSeason();
    }

    /// <summary>Shows the season, and fetches its ranking and rewards if need be.</summary>
    void EnterSeason()
    {
        SetPvp();
        if (!IsSeasonOn)
            return;
        ShowPlace(DataMgr.pvpData.MainBg);
        if (dtRankInit <= TimeUtils.DT_Now)
            Run(SvGetPvpRank());
        if (pvpRewards == null)
            Run(SvGetPvpReward());
    }

    void ShowPlace(string name)
    {
        if (name == strBgPath)
            return;
        UnloadResources();
        mainScreen.Show(DataMgr.Instance.GetIndexBG(name), DataMgr.Instance.GetWeatherIndexBG(name));
        strBgPath = name;
    }

    void UnloadResources()
    {
        if (strBgPath != "")
            DataMgr.Instance.UnloadAssetIndexBG(strBgPath);
        strBgPath = "";
    }

    IEnumerator SvGetPvpInfo() => new ModeRequest<JsonPvpInfo>(Global.URL_PvpInfo)
    {
        IsComplete = reply => reply._RefreshTime != "",
        Done = reply =>
        {
            SetSeason(reply);
            GameMgr.SetGoods(reply.goods);
            SetMyMatchInfo();
            if (Screen.IsOpenPvp())
                EnterSeason();
        },
    }.Send();

    internal void SetSeason(JsonPvpInfo reply)
    {
        if (reply.pvpData is { } season && season.ID == DataMgr.pvpData.ID)
            DataMgr.LoadPvpData(reply.pvpPlayData);
        else
        {
            DataMgr.LoadPvpData(reply.pvpData, reply.pvpPlayData);
            ForgetSeason();
        }
        dtInfoInit = reply.RefreshTime;
    }

    void ForgetSeason()
    {
        pvpRanks = null;
        pvpMatches = null;
        pvpRewards = null;
        dtRankInit = default;
        dtInfoInit = default;
    }

    /// <summary>Fetches the next season if the player is still on the arena's screen. A season ends with a day, and the next one begins at once.</summary>
    internal static void OnNewDay(JsonAttendData reply)
    {
        var arena = curMgr;
        if (arena == null || IsSeasonOn || !Screen.IsOpenPvp())
            return;
        arena.ClosePvp(bmsgpopup: false);
        arena.Run(arena.SvGetPvpInfo());
    }

    /// <summary>Shows the season (the button to the opponents, the time that is left, the player's coins and rewards), or that none runs.</summary>
    void SetPvp()
    {
        if (!IsSeasonOn)
        {
            ClosePvp(bmsgpopup: false);
            return;
        }
        mainScreen.MatchButton.Active = true;
        isSeasonShown = true;
        CheckPvp();
        SetHaveGoods();
        SetRewBadge();
    }

    /// <summary>Shows the time that is left, and closes the season at its end.</summary>
    void CheckPvp()
    {
        if (IsSeasonOn)
            mainScreen.TimeLeft = LocalizationText.GetText("all_remain", StringMgr.GetTimeStringDay(DataMgr.pvpData.EndAt));
        else
            ClosePvp(bmsgpopup: false);
    }

    void SetHaveGoods() => mainScreen.Coins = Player.ArenaCoin;

    /// <summary>The arena has no shop yet, and says so.</summary>
    public void BtnPvpShop() => GameUIMgr.SShowText(IsSeasonOn ? "arena_shoplater" : "msg_prepareseason");

    /// <summary>Called each second.</summary>
    void LoopShopEvent()
    {
        if (isSeasonShown)
            CheckPvp();
        ReInitTime();
    }

    /// <summary>Shows that no season runs. If one has run until now, also closes what belongs to it. A fight in progress ends without a result.</summary>
    void ClosePvp(bool bmsgpopup)
    {
        mainScreen.MatchButton.Active = false;
        mainScreen.TimeLeft = LocalizationText.GetText("msg_prepareseason");
        if (!isSeasonShown)
            return;
        isSeasonShown = false;
        if (bmsgpopup || CurrentRun is { bPvp: true }) // a fight is never broken off without a message
            GameUIMgr.SShowText("msg_prepareopen");
        CurrentRun?.PvpFinish(); // without a report, as the season is over
        if (PartyMgr.SGetMode() == PartyMgr.MODE_PVP)
            Screen.ClosePanelParty();
        if (Screen.IsOpenPvpMatch())
        {
            Screen.ClosePopupEnemyParty();
            Screen.OpenPvpMain();
        }
        Screen.ClosePopupPvpRew(); // its lists belong to the season
        ForgetSeason();
    }
}
