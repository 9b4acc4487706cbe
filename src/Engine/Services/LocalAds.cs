namespace Engine;

public enum AdEnd { Watched, ClosedEarly, Failed }

/// <summary>
/// The program's own advertisements. The game is paused while one is shown. Then its events are raised and the frames continue. The components get
/// <c>OnResumed</c> a second later, because they must know the result by then.
/// </summary>
public sealed class LocalAds : IAds
{
    const float ResumeDelay = 1;

    /// <summary>
    /// Shows an advertisement over the whole window, takes all input, and reports once how it ended. No frames run meanwhile, so the window has to draw it. If
    /// this is null, every advertisement counts as watched.
    /// </summary>
    public static Action<Action<AdEnd>>? ShowAd { get; set; }

    public void Start(Action<string> ready) => MainThread.Post(() => ready("own films, no ad network"));

    public RewardedAd Create(string unit) => new Ad();

    sealed class Ad : RewardedAd
    {
        public override void Load(params IEnumerable<(string Name, string Value)> options) => MainThread.Post(() =>
        {
            IsLoaded = true;
            Raise(AdEvent.Loaded);
        });

        public override void Show()
        {
            if (IsLoaded)
                MainThread.Post(Open);
            else
                MainThread.Post(() => Raise(AdEvent.FailedToShow, "not loaded"));
            IsLoaded = false;
        }

        void Open()
        {
            var hasEnded = false;
            World.Pause(this);
            try
            {
                if (ShowAd == null)
                    End(AdEnd.Watched);
                else
                    ShowAd(End);
            }
            catch (Exception error)
            {
                Log.Error("The advertisement's screen failed", error);
                End(AdEnd.Failed);
            }

            void End(AdEnd end)
            {
                if (hasEnded)
                    return;
                hasEnded = true;
                foreach (var adEvent in EventsOf(end))
                    Raise(adEvent);
                World.Resume(this, ResumeDelay);
            }
        }

        static AdEvent[] EventsOf(AdEnd end) => end switch
        {
            AdEnd.Watched => [AdEvent.Opening, AdEvent.Rewarded, AdEvent.Closed],
            AdEnd.ClosedEarly => [AdEvent.Opening, AdEvent.Closed],
            _ => [AdEvent.FailedToShow],
        };
    }
}
