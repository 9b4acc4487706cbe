using Engine;

namespace Game;

/// <summary>
/// Keeps the player's hands off the screen while the game is busy. Whoever starts something long takes a hold and gives
/// exactly one back; holds outlive scenes.
/// </summary>
public sealed class CoverMgr : Cover
{
    /// <summary>Seconds after which a player would think that the game has stopped.</summary>
    const float Patience = 1;

    static int iHoldCover, exchanges, resets = 1;
    static CoverMgr? Current { get => field.Alive(); set; }

    readonly Node wait = new()
    {
        Fill = 0,
        Active = false,
        Children =
        [
            new Cover { Color = Tone.Abyss.Fade(0.5f) },
            new Panel
            {
                Width = 300,
                Height = 84,
                Surface = Surface.Toast,
                Children =
                [
                    new Label { Y = 8, Style = TextStyle.Strong, Key = "loading_now" },
                    new Label { Y = -20, Style = TextStyle.Strong, Color = Tone.Gold, Components = [new SelfChangeText("•", "• •", "• • •", "• •")] },
                ],
            },
        ],
    };

    float waited;

    public CoverMgr()
    {
        Active = false;
        Add(wait);
    }

    public static bool IsCoverOn() => iHoldCover > 0;

    public static void CoverHold() => Set(iHoldCover + 1);
    public static void CoverRelease() => Set(Math.Max(0, iHoldCover - 1));

    /// <summary>A hold, to be released once. After a reset, which has ended it, releasing it does nothing, or it would end somebody else's.</summary>
    internal readonly record struct Hold(int Resets)
    {
        public void Release()
        {
            if (Resets > 0 && Resets == resets)
                CoverRelease();
        }
    }

    internal static Hold Take()
    {
        CoverHold();
        return new(resets);
    }

    /// <summary>Forgets all holds: a new start of the scene, or routines that were stopped, may have left some.</summary>
    public static void CoverReset()
    {
        resets++;
        exchanges = 0;
        Set(0);
    }

    /// <summary>
    /// To be called when a request begins (1) or ends (-1). Only while one runs a long hold shows that the game is waiting; during other long holds there is
    /// something else to see.
    /// </summary>
    internal static void CountExchange(int change) => exchanges = Math.Max(0, exchanges + change);

    static void Set(int holds)
    {
        iHoldCover = holds;
        if (Current is not { } cover)
            return;
        cover.Active = holds > 0;
        if (holds == 0)
            cover.ShowWait(0);
    }

    void ShowWait(float seconds)
    {
        waited = seconds;
        wait.Active = waited > Patience;
        wait.Alpha = Math.Clamp((waited - Patience) * 4, 0, 1);
    }

    /// <summary>Sign-ins and downloads aren't counted as requests to the game server, but the player waits for them, too.</summary>
    protected override void OnFrame() => ShowWait(exchanges > 0 || WebRequest.IsAnyOpen ? waited + Clock.RealStep : 0);

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Current is { } last && last != this)
            last.Remove();
        Current = this;
        Active = iHoldCover > 0;
    }
}
