using System.Collections;

namespace Game;

/// <summary>The season: whether one runs, how long, where it is held, and what the player has of it.</summary>
public partial class PvpMgr
{
    /// <summary>With this land the arena opens.</summary>
    internal const int FirstLand = 3;

    /// <summary>A season was found, and the end of it hasn't been noticed yet.</summary>
    bool isSeason;

    /// <summary>When the server has to be asked again.</summary>
    DateTime dtInfoInit;

    /// <summary>The picture of the place, which is held.</summary>
    string strBgPath = "";

    internal static bool IsUnlocked => DataMgr.constData.PvpAvailable && Player.MaxWorldmap >= FirstLand;

    internal static bool IsOpen => DataMgr.pvpData is { ID: >= 0 } season && season.EndAt > TimeUtils.DT_Now;

    /// <summary>Built when the player first comes here.</summary>
    ArenaRanking main => field ??= Screen.groupPanelPvpMain.Add(new ArenaRanking(Screen.ClosePanelPvp, Screen.OpenPopupPvpHelp, BtnPvpShop, BtnPvpReward, BtnPvpMatch) { OnPlayer = OpenRankInfo });

    void SetHomeBtn() => Screen.IsArenaLocked = !IsUnlocked;

    public void BtnPvpOpen()
    {
        Screen.OpenPanelPvp();
        Screen.OpenPvpMain();
        ShowPlace(strBgPath == "" ? "img_arena" : strBgPath);
        InitRank();
        if (dtInfoInit <= TimeUtils.DT_Now)
            Run(SvGetPvpInfo());
        else
            EnterSeason();
    }

    void EnterSeason()
    {
        SetPvp();
        if (!IsOpen)
            return;
        ShowPlace(DataMgr.pvpData.MainBg);
        if (dtRankInit <= TimeUtils.DT_Now)
            Run(SvGetPvpRank());
        if (pvpRewards == null)
            Run(SvGetPvpReward());
    }

    void ShowPlace(string name)
    {
        if (name != strBgPath)
        {
            var picture = DataMgr.Instance.GetIndexBG(name);
            UnloadResources();
            main.Show(picture, DataMgr.Instance.GetWeatherIndexBG(name));
            strBgPath = name;
        }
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

    /// <summary>Rivals, places and rewards of another season are worth nothing.</summary>
    void ForgetSeason() => (pvpRanks, pvpMatches, pvpRewards, dtRankInit, dtInfoInit) = (null, null, null, default, default);

    /// <summary>One season follows the other with a day: who looks at the last one needn't leave and come back.</summary>
    internal static void OnNewDay(JsonAttendData reply)
    {
        if (curMgr is not { } arena || IsOpen || !Screen.IsOpenPvp())
            return;
        arena.ClosePvp(false);
        arena.Run(arena.SvGetPvpInfo());
    }

    void SetPvp()
    {
        if (!IsOpen)
        {
            ClosePvp(false);
            return;
        }
        isSeason = main.Match.Active = true;
        CheckPvp();
        SetHaveGoods();
    }

    void CheckPvp()
    {
        if (IsOpen)
            main.TimeLeft = LocalizationText.GetText("all_remain", StringMgr.GetTimeStringDay(DataMgr.pvpData.EndAt));
        else
            ClosePvp(false);
    }

    void SetHaveGoods() => main.Coins = Player.ArenaCoin;

    /// <summary>Its stall hasn't opened yet.</summary>
    public void BtnPvpShop() => Tell(IsOpen ? "arena_shoplater" : "msg_prepareseason");

    /// <summary>Each second.</summary>
    void LoopShopEvent()
    {
        if (isSeason)
            CheckPvp();
        ReInitTime();
    }

    /// <summary>The season is over, once. A fight that is on ends without a result.</summary>
    void ClosePvp(bool bmsgpopup)
    {
        main.Match.Active = false;
        main.TimeLeft = LocalizationText.GetText("msg_prepareseason");
        if (!isSeason)
            return;
        isSeason = false;
        if (bmsgpopup || bPvp) // nobody is taken out of a fight without a word
            Tell("msg_prepareopen");
        bPvp = false;
        LeavePvp();
        if (PartyMgr.SGetMode() == PartyMgr.MODE_PVP)
            Screen.ClosePanelParty();
        if (Screen.IsOpenPvpMatch())
        {
            Screen.ClosePopupEnemyParty();
            Screen.OpenPvpMain();
        }
        Screen.ClosePopupPvpRew(); // its lists go with the season
        ForgetSeason();
    }
}
