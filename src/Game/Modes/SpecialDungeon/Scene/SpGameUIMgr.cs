using System.Collections;
using Engine;

namespace Game;

/// <summary>The screen of the special dungeon's own scene: a large field and the party below it, without the menus of the game.</summary>
public sealed class SpGameUIMgr : Layers
{
    public const string Scene = "SpGameScene";

    /// <summary>Scale of the field in comparison with the game screen, and its height.</summary>
    const float Zoom = 1.35f, FieldHeight = StageHud.HudHeight * Zoom;

    readonly DialogPool<QzPp1Button> arPopup1Button = new();
    readonly DialogPool<QzPp2Button> arPopup2Button = new();
    readonly PopupToast popupToast = new() { Top = 150 };
    readonly Popup<MomentPlayer> goPopupDgResult;
    readonly Popup<DungeonEnd> goPopupDgFail;
    readonly Label lblGold, lblDia, lblReinPoint;
    readonly Node battlefield;
    readonly SpBattleMgr battleMgr = new() { Art = new BattleAssets() };

    internal readonly SpDgPanel fight;
    internal readonly SettingsReadMgr settingsMgr = new();
    internal readonly SpAdvConnectMgr advConnectMgr;

    /// <summary>Seconds until the back key is accepted again.</summary>
    float fBackTick = BackPause;
    const float BackPause = 0.15f;

    bool isLeaving;

    public SpGameUIMgr()
    {
        Name = nameof(SpGameUIMgr);
        advConnectMgr = new(battleMgr, settingsMgr);
        fight = new(Screens, battleMgr.ExitSpDgPressed);
        fight.Panel.Bottom = 0;
        goPopupDgResult = Popups.Add(new Popup<MomentPlayer>(nameof(goPopupDgResult), () => new(GoBack)));
        // A button calls GoBack first and then its action. That is early enough, as the game screen reads iReturnMove when it starts.
        goPopupDgFail = Popups.Add(new Popup<DungeonEnd>(nameof(goPopupDgFail), () => new(GoBack, "msg_needstr",
            ("icon_atkb", "stat_abil", () => SpDgMgr.iReturnMove = Global.MOVE_CHAR),
            ("menu_relic", "all_buyrelic", () => SpDgMgr.iReturnMove = Global.MOVE_BOOTY),
            ("icon_def", "daily004", () => SpDgMgr.iReturnMove = Global.MOVE_STORAGEITEM))));

        Chip gold = new("icon_gold", width: 190), dia = new("icon_dia", width: 190), rein = new("icon_rein", width: 190);
        (lblGold, lblDia, lblReinPoint) = (gold.Amount, dia.Amount, rein.Amount);
        battleMgr.Hud.goGroupSkill.Add(new SpUseTimeMgr { Left = 8, Top = 446, Pivot = new(0, 0.5f), Scale = new(0.6f) });
        SpSkillMgr skills = new(battleMgr);
        battleMgr.Hud.goGroupSkill.Add(skills.Buttons);

        Node[] managers = [new ConnectDBReadMgr { Toast = popupToast.ShowToast }, battleMgr, settingsMgr, skills];
        foreach (var manager in managers)
            Battle.Add(manager);
        battlefield = Battle.Add(new Node { Height = StageHud.HudHeight, Scale = new(Zoom), Children = [new BattleView(battleMgr) { Fill = 0 }, battleMgr.Hud] });
        OnReshaped();
        Screens.Add(new Row { Top = 20, Gap = 30, Children = [gold, dia, rein] });
        Story.Add(advConnectMgr);
        InputCover.Add(new CoverMgr());
        Dialogs.Add(popupToast);
        Dialogs.Add(arPopup2Button);
        Dialogs.Add(arPopup1Button);
    }

    protected override void OnReshaped()
    {
        battlefield.Width = World.Width / Zoom; // enlarged it is as wide as the screen
        battlefield.Y = (World.Height - FieldHeight) / 2; // at the top: Y is the distance of its middle from that of the screen, upwards
        fight.Panel.Top = FieldHeight;
    }

    public static SpGameUIMgr? curMgr { get => field.Alive(); private set; }

    public static void Register() => Scenes.Register(Scene, () => new SpGameUIMgr());

    /// <summary>The managers are created first, as on the game screen.</summary>
    protected override int CreateOrder => 1;

    /// <summary>Started before its children: <see cref="OnStarted"/> removes all holds of the input cover, and would also remove theirs.</summary>
    protected override int StartOrder => -1;

    protected override void OnCreated()
    {
        curMgr = this;
        SingleMgr.Instance.Init();
        Game.Dialogs.Register(this, OpenPopup1Button);
    }

    protected override void OnStarted()
    {
        CoverMgr.CoverReset(); // the game screen has covered the input when it closed
        // The next game screen shows the dungeon again, and no news.
        AdvConnectMgr.OPEN_NOTICE = false;
        SpDgMgr.OPEN_SPDG = true;
        SpDgMgr.iReturnMove = Global.MOVE_SPDG;
        ShowGoods();
    }

    protected override void OnResumed() => ShowGoods();

    void ShowGoods()
    {
        var player = DataMgr.playData;
        lblGold.Text = player.GameGold.ToStringFormat(0);
        lblDia.Text = player.GameDia.ToStringFormatL();
        lblReinPoint.Text = player.GameReinPoint.ToStringFormat(0);
    }

    void OpenPopup1Button(string message, string? button, Action? action)
        => arPopup1Button.FreeWindow?.Open(message, icon: -1, button ?? LocalizationText.GetText("all_ok"), action);

    public void OpenPopup2Button(string message, Action yes)
        => arPopup2Button.FreeWindow?.Open(message, icon: -1, LocalizationText.GetText("all_yes"), LocalizationText.GetText("all_no"), yes, actionno: null);

    public void OpenPopupDgResult(IMoment moment)
    {
        goPopupDgResult.Active = true;
        goPopupDgResult.Window.Play(moment);
    }

    public void OpenPopupDgFail()
    {
        goPopupDgFail.Active = true;
        goPopupDgFail.Window.ShowLoss();
    }

    public bool IsResultOpen => goPopupDgResult.Active || goPopupDgFail.Active;

    /// <summary>Opens the game screen, which opens the dungeon again.</summary>
    public void GoBack()
    {
        if (isLeaving)
            return;
        isLeaving = true;
        CoverSceneMgr.Instance.LoadScene(GameScene.Name);
    }

    /// <summary>Goes back when the player has closed the messages about his fight, as they end with this scene.</summary>
    public void GoBackWhenRead() => Run(LeaveWhenRead());

    IEnumerator LeaveWhenRead()
    {
        while (arPopup1Button.TopWindow != null)
            yield return null;
        GoBack();
    }

    protected override void OnFrame()
    {
        fBackTick -= Clock.RealStep;
        if (isLeaving || fBackTick > 0 || !Input.IsBack)
            return;
        fBackTick = BackPause;
        if (advConnectMgr.IsPlaying)
            advConnectMgr.BackBtnPressed();
        else if (arPopup1Button.TopWindow is { } message)
            message.BtnYesPressed();
        else if (arPopup2Button.TopWindow is { } question)
            question.BtnNoPressed();
        else if (!CoverMgr.IsCoverOn()) // under a cover the result is on its way
            LeaveFight();
    }

    /// <summary>Closes the result, or asks whether to leave the fight.</summary>
    void LeaveFight()
    {
        if (goPopupDgResult.Active)
            goPopupDgResult.Window.Click();
        else if (goPopupDgFail.Active)
            GoBack();
        else
            battleMgr.ExitSpDgPressed();
    }
}
