/*
 * Shows one errand of the list and passes presses on to the two callbacks given to the
 * constructor. UpdateData ties the card to an errand and draws it completely. From then on OnFrame
 * compares the errand's version, purchases and timer with the values that were shown last, and
 * calls Show or starts the light only where they differ. The card changes nothing about the errand
 * itself, so the effect of a press appears once these values change.
 */
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A row of the list of errands. It checks its errand each frame and redraws only what has changed.</summary>
public sealed class QuestCard : Cell<QuestItem>
{
    /// <summary>
    /// ButtonWidth also places what stands left of the button: the button ends 10 + 164 = 174 from
    /// the right edge, and the time bar begins at 164 + 24 = 188, which leaves a gap of 14.
    /// </summary>
    const float CardHeight = 89, ButtonWidth = 164;

    readonly Panel background = new() { Fill = 0 };
    readonly ErrandIcon icon = new(72) { Left = 9 };
    readonly Label name = new(), level = new() { Style = TextStyle.SmallStrong, Color = Palette.Gold };
    readonly Label reward = new() { MaxWidth = 110 }, rewardPerLevel = new() { Style = TextStyle.Small, Color = Palette.Gain, MaxWidth = 90 };
    readonly Label duration = new() { Right = ButtonWidth + 24, Top = 50, Style = TextStyle.Small, Color = Palette.Muted };
    readonly Bar timeLeft = new() { Right = ButtonWidth + 24, Top = 52, Width = 176, Height = 24, Color = Palette.Gain };
    readonly Sprite auto = new() { Right = ButtonWidth + 206, Top = 53, Width = 22, Height = 22, Picture = "menu_speed" };
    readonly Button startButton = new() { Name = LessonButtons.SendErrand, Right = ButtonWidth + 24, Top = 44, Width = 176, Height = 40, Hue = Hue.Mint, Key = "quest_run", Sound = DataMgr.GetSound("receive") };
    readonly Row rewardRow;
    readonly Row stepButtons;
    readonly Button raiseButton;
    readonly StepButton tenLevels, largeStep;
    readonly LevelLight light = new() { Fill = 0 };

    /// <summary>
    /// Null until the first UpdateData. The click handlers rely on it being set.
    /// </summary>
    QuestItem? item;
    /// <summary>
    /// What the card displays now, kept to notice changes. A new way to change the errand's look
    /// must raise its version, or the card stays as it is.
    /// </summary>
    int shownVersion, shownPurchases, shownSeconds;
    bool isShownWaiting;

    /// <param name="buyLevels">Buys levels; gets the errand and a step of <see cref="QuestItem.Steps"/>.</param>
    /// <param name="startErrand">Starts an errand that waits; gets its index.</param>
    public QuestCard(Action<QuestItem, int> buyLevels, Action<int> startErrand)
    {
        (Width, Height) = (Theme.Width - 2 * Theme.Margin, CardHeight);
        // The handlers read the field when they are pressed, so a card that gets another errand
        // acts on that one. The same button unlocks a locked errand, as a purchase of one level.
        raiseButton = new() { Name = LessonButtons.RaiseErrand, Right = 10, Width = ButtonWidth, Height = 74, Sound = DataMgr.GetSound("levelup"), OnClick = () => buyLevels(item!, QuestItem.OneLevel) };
        tenLevels = new(step => buyLevels(item!, step));
        largeStep = new(step => buyLevels(item!, step));
        startButton.OnClick = () => startErrand(item!.m_Index);
        rewardRow = new() { Left = 94, Top = 48, Height = 28, Gap = 5, Children = [new Sprite { Width = 28, Height = 28, Picture = "icon_gold" }, reward, rewardPerLevel] };
        stepButtons = new() { Left = 92, Top = 40, Gap = 6, Children = [tenLevels, largeStep] };
        Children =
        [
            background, icon, new Row { Left = 96, Top = 9, Height = 30, Gap = 10, Children = [name, level] },
            duration, rewardRow, timeLeft, auto, startButton, stepButtons, raiseButton, light,
        ];
    }

    /// <summary>
    /// Draws without comparing versions, since two errands can have the same one. Purchases are
    /// taken over first and the light is stopped, so that the light of the previous errand, or of
    /// earlier purchases, doesn't run here.
    /// </summary>
    public override void UpdateData(QuestItem row)
    {
        item = row;
        shownPurchases = row.Purchases;
        light.Stop();
        Show(row);
    }

    protected override void OnFrame()
    {
        if (item == null)
            return;
        if (shownVersion != item.Version)
            Show(item);
        if (shownPurchases != item.Purchases)
            light.Play();
        shownPurchases = item.Purchases;
        ShowTime(item.Timer);
    }

    void ShowTime(QuestItemgr timer)
    {
        timeLeft.Value = timer.ShareLeft;
        // Rounded up, so that 2.3 seconds show as 3, and 0 appears only when the time is up.
        var left = (int)MathF.Ceiling(timer.fRemainTime);
        // The bar moves each frame, but its text is only made anew when the whole second changes.
        if (left != shownSeconds)
            timeLeft.Text = StringMgr.GetTimeString(left);
        shownSeconds = left;
        if (isShownWaiting != timer.bReward) // the cycle has begun or ended, which doesn't change the version
            Show(item!);
    }

    void Show(QuestItem item)
    {
        shownVersion = item.Version;
        var (quest, timer, isOpen) = (item.Data, item.Timer, item.IsOpen);
        var isWaiting = timer.bReward;
        // The step buttons take the place of the reward, the time bar and the start button, so all
        // of these depend on this value.
        var showsSteps = isOpen && item.bMultiLvOpen && !item.IsMax;
        isShownWaiting = isWaiting;
        background.Surface = isWaiting ? Surface.Prize
            : isOpen ? Surface.Card
            : Surface.Quiet;
        icon.Show(quest.Path, isOpen);
        name.Key = quest.Name;
        (name.Color, name.MaxWidth) = isOpen ? (Palette.White, 300) : (Palette.Soft, 380);
        level.Text = isOpen ? $"Lv.{new BigInteger(quest.Level).ToStringFormat(0)}" : "";
        // A locked errand shows in a softer color what it would bring once unlocked.
        var shownReward = isOpen ? item.Reward : item.RewardWhenUnlocked;
        reward.Text = shownReward.ToStringFormat(0);
        reward.Color = isOpen ? Palette.White : Palette.Soft;
        rewardPerLevel.Text = isOpen && !item.IsMax ? $"+{item.RewardPerLevel.ToStringFormat(0)}" : "";
        (stepButtons.Active, rewardRow.Active) = (showsSteps, !showsSteps);
        duration.Text = isOpen ? "" : StringMgr.GetTimeString((long)timer.fTime);
        // The duration, the bar and the start button share one place, and at most one is visible:
        // the duration if locked, the start button if waiting, otherwise the bar. With step
        // buttons, an open errand shows none of them.
        timeLeft.Active = isOpen && !showsSteps && !isWaiting;
        auto.Active = timeLeft.Active && timer.bAuto;
        startButton.Active = isWaiting && !showsSteps;
        ShowRaiseButton(item);
        // Hidden step buttons keep their old text and prices. They are filled again here before
        // they are seen.
        if (!showsSteps)
            return;
        tenLevels.Show(item, QuestItem.TenLevels);
        largeStep.Show(item, item.LargeStep);
    }

    void ShowRaiseButton(QuestItem item)
    {
        raiseButton.IsEnabled = item.CanBuy(QuestItem.OneLevel);
        raiseButton.Hue = item.IsOpen ? Hue.Gold
            : item.IsOpenedByAds ? Hue.Violet
            : Hue.Mint;
        raiseButton.Icon.Active = !item.IsMax;
        raiseButton.Icon.Picture = item.IsOpenedByAds ? "icon_ad" : "icon_gold";
        // At the highest level there is nothing to buy, and an advertisement costs no gold, so
        // both leave the price empty.
        raiseButton.Price.Text = item.IsMax || item.IsOpenedByAds ? "" : item.Prices[QuestItem.OneLevel].ToStringFormat(0);
        raiseButton.Key = item.IsMax ? "all_max"
            : item.IsOpen ? "all_lvup"
            : item.IsOpenedByAds ? "all_ads"
            : "quest_open";
    }

    /// <summary>Buys several levels at once. Shows their number and price.</summary>
    sealed class StepButton : Button
    {
        readonly Label levels = new() { Style = TextStyle.SmallStrong, MaxWidth = 100 },
            price = new() { Style = TextStyle.SmallStrong, MaxWidth = 80 };

        /// <summary>Index in <see cref="QuestItem.Steps"/>. A press buys the displayed step, even if the gold would now pay for a larger one.</summary>
        int step;

        public StepButton(Action<int> buy)
        {
            (Width, Height, Sound) = (204, 46, DataMgr.GetSound("levelup"));
            OnClick = () => buy(step);
            Add(new Row { Gap = 5, Children = [levels, new Sprite { Width = 24, Height = 24, Picture = "icon_gold" }, price] });
        }

        public void Show(QuestItem item, int step)
        {
            this.step = step;
            IsEnabled = item.CanBuy(step);
            // ToHighest is a marker and not a number of levels, so it is shown as a word. Other
            // steps show their number, such as "+10".
            levels.Text = QuestItem.Steps[step] == QuestItem.ToHighest
                ? LocalizationText.GetText("all_max")
                : Numbers.Text($"+{QuestItem.Steps[step]:#,0}");
            price.Text = item.Prices[step].ToStringFormat(0);
        }
    }

    /// <summary>A light that runs over the card when a level was bought.</summary>
    sealed class LevelLight : Node
    {
        const float Duration = 0.4f, LightWidth = 260;

        /// <summary>
        /// Zero or less means that no light runs.
        /// </summary>
        float secondsLeft;

        /// <summary>Does nothing while it still runs, see <see cref="Flash.Play"/>.</summary>
        public void Play()
        {
            if (secondsLeft <= 0)
                secondsLeft = Duration;
        }

        public void Stop() => secondsLeft = 0;

        protected override void OnMotion()
        {
            if (secondsLeft <= 0)
                return;
            secondsLeft -= Clock.RealStep;
            // Also needed after the last step, when the time has run out: Draw then paints
            // nothing, which removes the light.
            Redraw();
        }

        protected override void Draw(SKCanvas canvas, float alpha)
        {
            if (secondsLeft <= 0)
                return;
            var r = Box;
            // Goes from 0 to 1. With 0.3 seconds left it is 0.25, and on a card 600 wide the
            // light's left edge is then at -260 + 860 * 0.25 = -45.
            var progress = 1 - secondsLeft / Duration;
            canvas.Save();
            // The light begins and ends outside the card, so it is cut off 3 inside the edge.
            // Restore ends both this clipping and the shift below.
            canvas.ClipRect(r.Grow(-3));
            var lightLeft = -LightWidth + (r.Width + LightWidth) * progress; // from just before the card to its right edge
            canvas.Translate(lightLeft, 0);
            // The rectangle stays the same while Translate moves it, so the cached picture can
            // serve for the whole run.
            canvas.DrawCached("level light", new(r.Left, r.Top, r.Left + LightWidth, r.Bottom), border: 0,
                static (canvas, r, _) => canvas.Fill(r, Paints.Across(r, Palette.Lemon.Fade(0), Palette.Lemon.Fade(0.75f), SKColors.White.Fade(0.9f), Palette.Lemon.Fade(0))));
            canvas.Restore();
        }
    }
}
