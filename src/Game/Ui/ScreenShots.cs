using Engine;

namespace Game;

/// <summary>The game screen in its menus, with a player in the middle of the game.</summary>
public abstract class ScreenShots : IShots
{
    public static IEnumerable<Shot> All =>
    [
        Shot("home", _ => SettingsMgr.SShowTimePacks("23:41:59")),
        Shot("errands", screen => screen.GoToQuest()),
        Shot("heroes", screen => screen.GoToChar()),
        Shot("dungeons", screen => screen.BtnBotMenuPressed(GameUIMgr.Menu_Dg)),
        Shot("relics", screen => screen.GoToBooty()),
        Shot("shop", screen => screen.GoToShopItem()),
        Shot("boxes", screen =>
        {
            screen.GoToQuest();
            DataMgr.equipData.WeaponBox += 7;
            screen.EfcEBoxCheck(bget: true);
        }),
        Shot("away", screen =>
        {
            screen.OpenPopupMsgTime(itime: 49_560, endstage: 1284, maxstage: 1500, stagemin: 1.65f,
                questgold: Numbers.Text($"{845.3}B"), goldhour: Numbers.Text($"{32.1}B"), gold48: Numbers.Text($"{1.5}C"));
            screen.Find("goPopupMsgTime")!.Active = true; // by itself it opens only when the player is free
        }),
        Shot("gift", screen =>
        {
            var offer = screen.goPopupFlyRew.Window;
            offer.lblCurioAdsTitle.Text = offer.lblCurioNormalTitle.Text = StringMgr.GetItemName(Global.TYPE_DIA, 0);
            screen.OpenPopupFlyRew(Global.TYPE_DIA, LocalizationText.GetText("battleads_diaconcolor", 30), LocalizationText.GetText("battleads_curiodia", 10));
        }),
        Shot("gift-taken", screen => screen.OpenPopupFlyRewGet(Global.TYPE_DIA, "x30")),
        Shot("home-picture", _ => SettingsMgr.SBtnViewModePressed()),
        Shot("home-locked", screen =>
        {
            Preferences.SetInt(Global.PREFS_Tutorial5, 0); // the lesson that unlocks the dungeons
            screen.CheckBotMenu();
        }),
        Shot("leave", screen =>
        {
            screen.BtnBotMenuPressed(GameUIMgr.Menu_Dg);
            screen.OpenPanelDgPlay();
            screen.GoToQuest();
        }),
        Shot("news", screen =>
        {
            screen.GoToChar();
            screen.OpenNotibar("""{"Type":"charpromote","Text":"notibar_promote","Param1":"24","Param2":"6","Name":"Rowan"}""");
        }),
        Shot("notice", screen => screen.GoToArena()), // a toast says that the arena is still locked
        Shot("battle", screen =>
        {
            screen.GoToChar();
            UseTimeMgr.curMgr!.SetBoostTime(Global.LT_B_Accel2, TimeUtils.DT_Now.AddMinutes(12), bads: false);
            UseTimeMgr.curMgr!.SetBoostTime(Global.LT_B_Prime, TimeUtils.DT_Now.AddHours(30), bads: false);
            FlyRewMgr.curMgr!.goBtnCurio.Active = true;
        }),
    ];

    const int SecondsToFirstStage = 11;

    const int PartySize = 8;

    static Shot Shot(string name, Action<GameUIMgr> open) => Shot("screen/" + name, before: SecondsToFirstStage, open);

    /// <param name="before">Seconds until something is opened.</param>
    /// <param name="after">Seconds until all of it is there.</param>
    internal static Shot Shot(string name, float before, Action<GameUIMgr> open, float after = 0) => new(name, () =>
    {
        SamplePlayer();
        var screen = World.Root.Add(GameScene.Make());
        RunSeconds(before);
        open(screen);
        RunSeconds(after);
        return screen;
    });

    /// <summary>Runs frames. After each it waits for jobs on other threads, so that no picture is missing.</summary>
    static void RunSeconds(float seconds)
    {
        for (var frame = (int)(seconds * World.FrameRate); frame > 0; frame--)
        {
            World.RunFrames(1);
            BackgroundJob.Finish();
        }
    }

    /// <summary>
    /// Makes a new player for each picture, as after a sign-out. Otherwise a picture would show what an earlier one has left, or lack the bonuses of
    /// relics after a picture of the title, which resets them.
    /// </summary>
    static void SamplePlayer()
    {
        // In the built-in tables some relics are worth nothing: only the server sends their value.
        DataMgr.constData.arF_BootyBaseValue = Array.ConvertAll(DataMgr.constData.arF_BootyBaseValue, value => value == 0 ? 0.4f : value);
        CoverMgr.CoverReset();
        TimeUtils.SetNetworkTime(TimeUtils.DT_Now); // also computes when the day ends
        DataMgr.ResetAllValuemgr();
        DataMgr.ForgetPlayer();
        DataMgr.SetDBMgr(new());
        DataMgr.LoadEventData(null); // events don't belong to the player, so they are cleared apart
        DataMgr.LoadPayEventData(null);
        ConnectDBMgr.RenewAllTable();
        DataMgr.LoadXmlBootySetData(); // relics, like heroes, keep handles of the last player's bonuses, so both are read anew
        DataMgr.LoadXmlBootyData();
        Recruit(
            "110000", "110024", "110002", "110031", "110014", "110022", "110039", "110012", // in battle
            "110005", "110036", "110008", "110003", "110027", "110009", "110019", "110015", "110016", "110078", "110052", "110020", "110040", "110023", "110032");
        DataMgr.LoadDBData();
        var player = DataMgr.playData;
        player.PlayerName = "Aurelia";
        player.OperatorLevel = 128;
        player.Stage = 900;
        player.StageBest = 1284;
        player.GameGold = new("845300000000");
        player.GameDia = 12480;
        player.GameReinPoint = 8420;
        player.GameArtfPoint = 1310000;
        player.ChallengeCoin = 640;
        DataMgr.equipData = new() { ABox = 3 };
        foreach (var (gear, i) in DataMgr.gearDataList.Select((gear, i) => (gear, i)))
            gear.IHave = i % 4;
        player.CurWorldmap = player.MaxWorldmap = 2;
        player.BattleSlot = PartySize;
        player.ReinCount = 14;
        DataMgr.CalcOpLevel();
        DataMgr.CalcCurGold(player.Stage);
        DataMgr.stageDatas[1].StageBest = player.Stage; // otherwise old stories are told first
        DataMgr.CalcScenarioIndex();
        DataMgr.LoadHelpText(["tip00", "tip01", "tip11"]);
        foreach (var lesson in AdvConnectMgr.Lessons)
            Preferences.SetInt(lesson.Preference, 1);
        ChatShots.Prepare();
    }

    /// <summary>Writes heroes into the save file, from which the game reads them. The first ones are in the party.</summary>
    static void Recruit(params string[] paths)
    {
        DataMgr.LoadXmlCharData();
        var heroes = paths.Select(path => DataMgr.charDataList.First(row => row.Path == path));
        ConnectDBMgr.InsertCharData([.. heroes.Select((hero, i) => new CharData
        {
            ID = hero.ID,
            Level = Math.Max(1, 1245 - i * 65),
            ReinStep = Math.Max(0, 12 - i),
            CurStar = Math.Max(hero.BaseStar, 6 - i / 3),
            CharState = i < PartySize ? Global.CSTATE_Battle : Global.CSTATE_NONE,
            CharCount = (i * 7 + 3) % 11,
            PasvLevel = 1,
            ActvLevel = 1,
            KanoLevel = 1,
        })]);
    }
}
