using Engine;

namespace Game;

/// <summary>The window of the slot machine, with its buttons on the counter.</summary>
public sealed class DreamSlotWindow : Window
{
    readonly Chip coins = new("icon_dreamcoin", 190) { Left = 24, Top = 990 };
    readonly Button spinOnce = SpinButton(1, Hue.Blue), spinFive = SpinButton(5, Hue.Gold);
    readonly Button freeCoins = new() { Width = 328, Height = 66, Hue = Hue.Mint },
        rates = new() { Width = 328, Height = 66, Hue = Hue.Slate, Key = "dreamslot_rew" };

    /// <summary>Buttons and texts on the machine's counter.</summary>
    readonly Node counter;

    /// <summary>Takes the place of <see cref="counter"/> during a spin and while prizes are shown.</summary>
    readonly Button cover = new() { Fill = 0, Hue = null, Active = false };

    /// <summary>Everything in front of the machine.</summary>
    readonly Node front;
    readonly Panel loadingSign = new()
    {
        Width = 300,
        Height = 84,
        Surface = Surface.Toast,
        Children = [new Label { Key = "loading_now", Style = TextStyle.Strong }],
        Components = [new TweenAlpha { From = 0, Delay = 0.4f, Duration = 0.2f, PlaysWhenShown = true }],
    };
    readonly Label hint = new() { Bottom = 34, Style = TextStyle.Hud, Color = Palette.Soft };

    /// <param name="spin">Gets the number of coins to use.</param>
    /// <param name="touch">Called for a touch during a spin and while prizes are shown.</param>
    public DreamSlotWindow(Action close, Action openRates, Action takeFree, Action<int> spin, Action touch)
    {
        Left = Right = Top = Bottom = 0;
        Surface = null;
        spinOnce.OnClick = () => spin(1);
        spinFive.OnClick = () => spin(5);
        freeCoins.OnClick = takeFree;
        rates.OnClick = openRates;
        cover.OnClick = touch;
        cover.Add(hint);
        counter = new Node
        {
            Fill = 0,
            Children =
            [
                new Node
                {
                    Width = Theme.Width,
                    Height = Theme.Height,
                    Children =
                    [
                        coins,
                        new Label { Left = 236, Top = 982, Width = 460, Height = 58, Lines = 2, Key = "dreamslot_explain", Style = TextStyle.HudSmall },
                        new Row { Top = 1048, Gap = 16, Children = [spinOnce, spinFive] },
                        new Row { Top = 1174, Gap = 16, Children = [freeCoins, rates] },
                    ],
                },
                new HexButton { Right = 20, Top = 20, Width = 64, Height = 64, Sign = HexButton.Cross, OnClick = close },
            ],
        };
        front = new() { Fill = 0, Children = [counter, cover] };
        Children = [Stage, front, loadingSign];
    }

    /// <summary>False until the machine is painted: the home screen then stays visible behind a loading sign.</summary>
    public bool IsPainted { set => (front.Active, loadingSign.Active) = (value, !value); }

    /// <summary>Draws the machine. It never closes, as <see cref="DreamBooth"/> has no end.</summary>
    public MomentPlayer Stage { get; } = new(close: () => { });

    static Button SpinButton(int coins, Hue hue)
        => new() { Width = 328, Height = 112, Hue = hue, Icon = { Picture = "icon_dreamcoin" }, Text = $"{coins}" };

    /// <param name="held">Number of the player's coins.</param>
    /// <param name="dailyCoins">Number of free coins each day.</param>
    /// <param name="hasFreeCoins">Whether the player can still take them today.</param>
    public void Show(int held, bool canSpin, int dailyCoins, bool hasFreeCoins)
    {
        coins.Amount.Text = Numbers.Text($"{held:#,0}/1"); // a spin needs one
        (spinOnce.IsEnabled, spinFive.IsEnabled) = (canSpin && held >= 1, canSpin && held >= 5);
        freeCoins.IsEnabled = hasFreeCoins;
        freeCoins.Text = $"{LocalizationText.GetText("dreamslot_freecoin")} ({LocalizationText.GetText("all_cntea", dailyCoins)})";
    }

    /// <param name="key">Text key that says what a touch does.</param>
    public void ShowCover(string key)
    {
        (cover.Active, counter.Active) = (true, false);
        hint.Key = key;
    }

    public void ShowButtons() => (cover.Active, counter.Active) = (false, true);

    protected override void OnHidden() => ShowButtons();
}
