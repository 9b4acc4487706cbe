using Engine;

namespace Game;

/// <summary>The steps of lessons. Each points at a button. A press does what that button does, often without its price, and the lesson goes on.</summary>
public partial class AdvConnectMgr
{
    /// <summary>
    /// Steps that end only when the rebirth, the summons or the fight that they begin is over. In the script two "hold" commands follow such a step: the first
    /// waits for the press, the second for the end of what it has begun (<see cref="OnTutoCheck"/>).
    /// </summary>
    internal const int RebirthStep = 113, SummonStep = 115, FightStep = 122;

    /// <summary>
    /// Seconds after which the lesson goes on by itself if its button doesn't appear. Longer than a round of the first errand (5 seconds), as the button that
    /// starts the next round appears only after it.
    /// </summary>
    const float ButtonTimeout = 8;

    /// <summary>Seconds without progress after which the lesson goes on by itself when the button was pressed.</summary>
    const float ActionTimeout = 1;

    /// <param name="Mark">The button's name: one of <see cref="LessonButtons"/>, or for a menu the name of its picture.</param>
    sealed record Step(string Mark, Action Act)
    {
        /// <summary>Brings the button into view, and gives the player what the press costs.</summary>
        public Action? Prepare { get; init; }

        /// <summary>Whether the step can still be done. Otherwise it is left out: the lesson may have been cut off after it.</summary>
        public Func<bool>? IsPossible { get; init; }

        /// <summary>Whether the press would already do something. The lesson waits for it.</summary>
        public Func<bool>? IsReady { get; init; }

        /// <summary>Runs in each frame in which the step is ready.</summary>
        public Action? WhileReady { get; init; }

        /// <summary>The window that the step closes. It is closed even if the button never appears, as it would hide what follows.</summary>
        public Func<Popup>? PopupToClose { get; init; }

        public bool IsDue
        {
            get
            {
                var isPossible = IsPossible == null || IsPossible();
                var isWindowOpen = PopupToClose == null || PopupToClose().Active;
                return isPossible && isWindowOpen;
            }
        }
    }

    /// <summary>The steps by the numbers that scripts give them. Index 0 is the first errand, hero or difficulty in its list.</summary>
    static readonly Dictionary<int, Step> Steps = new()
    {
        [9] = new(LessonButtons.Skill, () =>
        {
            BattleMgr.curMgr?.AllDamZero(false);
            SkillMgr.SUseSkillForce();
        })
        {
            IsReady = IsBeforeCrowd,
            WhileReady = () => BattleMgr.curMgr?.AllDamZero(true), // nobody is hurt, so that the player can take his time
        },
        [10] = new("menu_quest", () =>
        {
            QuestMgr.curMgr?.SetMoveToFirst();
            Screen.GoToQuest();
        }),
        [11] = new("menu_char", () =>
        {
            Screen.GoToChar();
            CharMgr.SMoveToFirst();
        }),
        [12] = new("menu_dungeon", () => Screen.BtnBotMenuPressed(GameUIMgr.Menu_Dg)) { Prepare = () => Screen.CheckBotMenu() },
        [13] = new("menu_relic", () => Screen.GoToBooty()),
        [16] = new(LessonButtons.Home, () => Screen.GoToIndex()),
        [20] = new(LessonButtons.Map, () => Screen.GoToWorldMap()),
        [21] = new(LessonButtons.MapBack, () => Screen.ClosePanelWorldMap()),
        [30] = new(LessonButtons.Player, () => Screen.OpenPopupOpInfo()),

        [101] = new(LessonButtons.RaiseErrand, () => QuestMgr.curMgr?.LvUpForce(0)) { Prepare = () => QuestMgr.curMgr?.OnLvUpTutorial() },
        [102] = new(LessonButtons.SendErrand, () => QuestMgr.curMgr?.QuestIconPressed(0)),
        [103] = new(LessonButtons.AutoErrand, () => QuestMgr.curMgr?.BuyQuestAutoGold()) { Prepare = () => QuestMgr.curMgr?.OnAutoTutorial(), IsPossible = CanAutomateFirstErrand },
        [111] = new(LessonButtons.RaiseHero, () => CharMgr.curMgr?.LvUpForce(0)) { Prepare = () => CharMgr.curMgr?.OnLvUpTutorial() },

        [112] = new(LessonButtons.Rebirth, () => ReinMgr.curMgr?.OpenReinForce()) { IsPossible = () => IsBeforeFirstRebirth },
        [RebirthStep] = new(LessonButtons.StartRebirth, () => ReinMgr.curMgr?.BtnStartReinForce()) { IsPossible = () => IsBeforeFirstRebirth },
        [1131] = new(LessonButtons.CloseRebirthResult, () => Screen.ClosePopupReturnResult()) { PopupToClose = () => Screen.goPopupReturnResult },
        [117] = new(LessonButtons.Hero, () => CharMgr.curMgr?.CharInfoForce(0)),
        [118] = new(LessonButtons.KindlingTab, () => CharMgr.curMgr?.OpenCharInfoRein()),
        [119] = new(LessonButtons.KindleHero, () => CharMgr.curMgr?.ReinUpForce()),

        [114] = new(LessonButtons.Summons, () => Screen.GoToGacha()),
        [SummonStep] = new(LessonButtons.UseTicket, () => CharMgr.curMgr?.SummonForce())
        {
            Prepare = () => Screen.GoToGachaTicket(),
            IsPossible = () => Player.NSummons > 0,
        },
        [116] = new(LessonButtons.CloseSummonedHero, () => Screen.ClosePopupCharNew()) { PopupToClose = () => Screen.goPopupCharNew },

        [121] = new(LessonButtons.Dungeon, () => DungeonMgr.curMgr?.BtnJoinPressed(DungeonMgr.curMgr.GetEnableDg()))
        {
            Prepare = () => DungeonMgr.curMgr?.SetDgSv(),
            IsPossible = () => Player.DgCount == 0,
        },
        [FightStep] = new(LessonButtons.Enter, () => DungeonMgr.curMgr?.BtnDgDiffPressed(0)) { IsPossible = () => Player.DgCount == 0 },
        [123] = new(LessonButtons.LeaveDungeon, () => Screen.ClosePopupDgResult()) { PopupToClose = () => Screen.goPopupDgResult },
        [131] = new(LessonButtons.NewRelic, () => BootyMgr.curMgr?.BtnNewBootyPressed()),
    };

    /// <summary>
    /// Whether no errand repeats itself yet. The lesson pays only for the first one; if it is taken again, the next one would be worth far more
    /// gold.
    /// </summary>
    static bool CanAutomateFirstErrand() => DataMgr.iQuestAuto == 0 && QuestMgr.curMgr?.CanAutomate == true;

    /// <summary>Whether the player can use a skill, and the party stands before a crowd that it would hit.</summary>
    static bool IsBeforeCrowd() => BattleMgr.curMgr is { } battle && battle.IsAvailPlayerSkill() && battle.IsCrowded();

    /// <summary>For the content check, which reads the scripts.</summary>
    public static IEnumerable<int> StepNumbers => Steps.Keys;

    /// <summary>The number of the current step.</summary>
    int iSubInput = None;

    /// <summary>Whether the rebirth, summons or fight that the last press has begun still runs.</summary>
    bool isActionRunning;

    /// <summary>Seconds without progress.</summary>
    float idleTime;

    protected override bool IsPlayersTurn => stage.goSubInput.Active || isActionRunning;

    void SetInGameInput(int step)
    {
        ShowStory(on: false);
        iSubInput = step;
        isActionRunning = false;
        idleTime = 0;
        var next = Steps.GetValueOrDefault(step);
        var spotlight = stage.goSubInput;
        spotlight.Active = true;
        spotlight.LeavesBright = next?.PopupToClose != null || step == RebirthStep; // the player wants to read these windows first
        if (next is { IsDue: true })
            next.Prepare?.Invoke();
    }

    /// <summary>Does the step when the player has pressed the button.</summary>
    void BtnSubInputPressed()
    {
        var step = iSubInput;
        (stage.goSubInput.Target as Button)?.PlaySound();
        HideSpotlight();
        isActionRunning = step is RebirthStep or SummonStep or FightStep;
        if (!isActionRunning)
            iSubInput = None;
        Steps.GetValueOrDefault(step)?.Act();
        advEngine.GoOn();
    }

    void EndStep()
    {
        iSubInput = None;
        isActionRunning = false;
        HideSpotlight();
    }

    void HideSpotlight()
    {
        stage.goSubInput.Active = false;
        stage.goSubInput.Target = null;
    }

    /// <summary>To be called when something is over that a step may wait for.</summary>
    void OnTutoCheck(int step)
    {
        if (step != iSubInput)
            return;
        EndStep();
        advEngine.GoOn();
    }

    protected override void OnFrame()
    {
        if (!IsPlaying)
            return;
        var isHeroArriving = isActionRunning && iSubInput == SummonStep; // a touch skips the arrival, not the lesson
        stage.goBtnSkip.Active = !ReinMgr.SIsRein && !isHeroArriving;
        if (!advEngine.AwaitsGame)
            return;
        if (!isActionRunning && Steps.TryGetValue(iSubInput, out var step))
            AwaitPress(step);
        else
            AwaitAction();
    }

    /// <summary>Points at the button of the step. The lesson goes on without a press if the step can't be done any more, or its button doesn't appear.</summary>
    void AwaitPress(Step step)
    {
        var isReady = !IsGameBusy && step.IsReady?.Invoke() != false;
        if (isReady)
            step.WhileReady?.Invoke();
        var spotlight = stage.goSubInput;
        spotlight.Target = isReady ? FindTarget(step) : null;
        var isButtonMissing = isReady && spotlight.Target == null;
        idleTime = isButtonMissing ? idleTime + Clock.RealStep : 0;
        var isDue = step.IsDue;
        if (isDue && idleTime < ButtonTimeout)
            return;
        idleTime = 0;
        EndStep();
        if (isDue && step.PopupToClose != null)
            step.Act(); // closes the window whose button never appeared
        advEngine.GoOn();
    }

    /// <summary>
    /// Waits for the end of what the last press has begun (<see cref="OnTutoCheck"/>). If nothing happens for a while, the lesson goes on: the server may have
    /// refused a fight, or a summon can't be paid. A script that waits without a step goes on in the same way.
    /// </summary>
    void AwaitAction()
    {
        stage.goSubInput.Target = null;
        idleTime = IsGameBusy ? 0 : idleTime + Clock.RealStep;
        if (idleTime < ActionTimeout)
            return;
        idleTime = 0;
        EndStep();
        advEngine.GoOn();
    }

    Node? FindTarget(Step step)
    {
        var known = stage.goSubInput.Target;
        if (known is { IsLive: true } && known.Name == step.Mark)
            return known;
        return LessonButtons.Find(Screen, step.Mark);
    }

    /// <summary>Whether the lesson has to wait: for the server, an open question, a rebirth, a fading page, or the end of what a step has begun.</summary>
    bool IsGameBusy => CoverMgr.IsCoverOn() || Screen.IsDialogOpen || stage.goPpSkip.Active || ReinMgr.SIsRein || IsPageRunning
        || IsOtherModeRunning || IsSummonRunning;

    static bool IsOtherModeRunning => GameMgr.curMgr is { Mode: not BattleMode.Stage };
    bool IsSummonRunning => isActionRunning && Screen.IsOpenGacha();
}
