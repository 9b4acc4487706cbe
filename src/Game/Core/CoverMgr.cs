using Engine;

namespace Game;

/// <summary>
/// Blocks the player's input while the game is busy. Each long operation takes a hold and releases it exactly once. Holds survive a change
/// of the scene.
/// </summary>
public sealed class CoverMgr : Cover
{
    /// <summary>Seconds after which "loading" is shown. Without it players would think that the game hangs.</summary>
    const float LoadingDelay = 1;

    static int iHoldCover;
    static int openRequests;

    /// <summary>Number of resets. Begins at 1, so that the default <see cref="Hold"/>, which has 0, never releases anything.</summary>
    static int resets = 1;

    static CoverMgr? Current { get => field.Alive(); set; }

    readonly Node loadingSign = new()
    {
        Fill = 0,
        Active = false,
        Children =
        [
            new Cover { Color = Palette.Abyss.Fade(0.5f) },
            new Panel
            {
                Width = 300,
                Height = 84,
                Surface = Surface.Toast,
                Children =
                [
                    new Label { Y = 8, Style = TextStyle.Strong, Key = "loading_now" },
                    new Label { Y = -20, Style = TextStyle.Strong, Color = Palette.Gold, Components = [new SelfChangeText("•", "• •", "• • •", "• •")] },
                ],
            },
        ],
    };

    /// <summary>Seconds for which the player has waited for requests.</summary>
    float waited;

    public CoverMgr()
    {
        Active = false;
        Add(loadingSign);
    }

    public static bool IsCoverOn() => iHoldCover > 0;

    public static void CoverHold() => SetHolds(iHoldCover + 1);
    public static void CoverRelease() => SetHolds(Math.Max(0, iHoldCover - 1));

    /// <summary>
    /// A hold, to be released once. After a reset its release does nothing, otherwise it would end the hold of another operation. The default value stands for
    /// no hold.
    /// </summary>
    internal readonly record struct Hold(int ResetsWhenTaken)
    {
        public void Release()
        {
            if (ResetsWhenTaken == resets)
                CoverRelease();
        }
    }

    internal static Hold TakeHold()
    {
        CoverHold();
        return new(resets);
    }

    /// <summary>Removes all holds: stopped routines may have left some.</summary>
    public static void CoverReset()
    {
        resets++;
        openRequests = 0;
        SetHolds(0);
    }

    /// <summary>To be called when a request to the game server begins (1) or ends (-1).</summary>
    internal static void CountRequest(int change) => openRequests = Math.Max(0, openRequests + change); // a request can end after a reset

    static void SetHolds(int holds)
    {
        iHoldCover = holds;
        var cover = Current;
        if (cover == null)
            return;
        cover.Active = holds > 0;
        if (holds == 0)
            cover.SetWaited(0);
    }

    void SetWaited(float seconds)
    {
        waited = seconds;
        loadingSign.Active = waited > LoadingDelay;
        loadingSign.Alpha = Math.Clamp((waited - LoadingDelay) * 4, 0, 1); // fades in within a quarter of a second
    }

    /// <summary>"Loading" is only shown while a request, a sign-in or a download runs. During other long holds the player sees an animation.</summary>
    protected override void OnFrame()
    {
        var isLoading = openRequests > 0 // also while a request pauses between two tries
            || WebRequest.IsAnyOpen; // also for sign-ins and downloads
        SetWaited(isLoading ? waited + Clock.RealStep : 0);
    }

    /// <summary>Replaces the cover of the previous scene.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        Current?.Remove();
        Current = this;
        Active = iHoldCover > 0;
    }
}
