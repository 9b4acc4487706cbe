using System.Collections;
using Engine;

namespace Game;

/// <summary>The end of a run: the animation of a win with its rewards, or a window with ways to become stronger.</summary>
public sealed class DungeonEnd : Cover
{
    /// <summary>Keys of the ways that are closed while the player has nothing to use there.</summary>
    const string Abilities = "stat_abil", GearBoxes = "daily004";

    readonly MomentPlayer winAnimation;
    readonly Window lossWindow;
    readonly Node ways;

    public DungeonEnd(Action close, string adviceKey, params (string Picture, string Key, Action Go)[] waysToGrow) => Children =
    [
        winAnimation = new(close) { Active = false },
        lossWindow = new Window
        {
            Name = LessonButtons.LeaveDungeon, // the lesson points at the whole window
            Width = 600, Height = 470, Key = "all_fail", OnClose = close, Active = false,
            Children =
            [
                new Label { Top = 112, Left = 40, Right = 40, Height = 60, Lines = 2, Align = Align.Centre, Key = adviceKey, Style = TextStyle.Heading },
                ways = new()
                {
                    Top = 190, Left = 0, Right = 0, Height = 230,
                    Children = [.. waysToGrow.Select((way, i) => WayButton(way, x: CentredX(i, waysToGrow.Length), close))],
                },
            ],
        },
    ];

    static float CentredX(int place, int count) => (place - (count - 1) / 2f) * 180;

    /// <param name="x">Its fixed position, so that it doesn't move while the other buttons appear.</param>
    static Button WayButton((string Picture, string Key, Action Go) way, float x, Action close)
    {
        Button button = new()
        {
            Name = way.Key,
            X = x,
            Width = 166,
            Height = 230,
            Hue = Hue.Blue,
            OnClick = () =>
            {
                close();
                way.Go();
            },
            Children =
            [
                new Sprite { Top = 34, Width = 104, Height = 104, Picture = way.Picture },
                new Label { Bottom = 24, Left = 6, Right = 6, Height = 50, Lines = 2, Align = Align.Centre, Key = way.Key, Style = TextStyle.Strong },
            ],
        };
        button.Attach(new TweenScale { From = new(0.3f), Duration = 0.25f, Curve = Ease.Pop, PlaysWhenShown = true });
        return button;
    }

    /// <summary>Prepares the animation while the field is still shown. Otherwise the list behind it would be seen for a moment between the two.</summary>
    public void PreloadWin(IMoment moment) => winAnimation.Preload(moment);

    /// <summary>Releases the animation that was prepared, as the win doesn't count.</summary>
    public void ForgetWin() => winAnimation.Stop();

    public void ShowWin(IMoment moment)
    {
        (winAnimation.Active, lossWindow.Active) = (true, false);
        winAnimation.Play(moment);
    }

    public void ShowLoss()
    {
        var isStillDark = GameUIMgr.curMgr is { ClosingPopups.Children.Count: > 0 }; // the question whether to leave is fading out
        lossWindow.DimsAtOnce = !isStillDark;
        (winAnimation.Active, lossWindow.Active) = (false, true);
        EventSounds.Play("defeat");
        Run(ShowWays());
    }

    IEnumerator ShowWays()
    {
        foreach (var way in ways.Children.OfType<Button>())
        {
            way.Active = false;
            way.IsEnabled = way.Name switch
            {
                Abilities => DataMgr.playData.GameReinPoint > 0, // before the first rebirth the player has no embers to pay with
                GearBoxes => DataMgr.GetHaveEBox() > 0,
                _ => true,
            };
        }
        foreach (var way in ways.Children)
        {
            yield return new WaitForRealSeconds(0.3f);
            way.Active = true;
        }
    }
}
