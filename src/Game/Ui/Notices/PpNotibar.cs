using Engine;

namespace Game;

/// <summary>News of other players, one line after the other at the top of the screen. It lets touches through.</summary>
public sealed class PpNotibar : Panel
{
    const int MaxWaiting = 10;

    /// <summary>Seconds that a line stays.</summary>
    const float fTime = 2.5f;

    /// <summary>Seconds between two looks at the queue.</summary>
    const float LookInterval = 5;

    readonly Queue<string> notiQueue = [];
    readonly Label lblNotibar = new() { Left = 24, Right = 24, Height = 40, Align = Align.Centre, Plain = true };
    readonly TweenAlpha twaNotibar = new() { Delay = fTime, From = 1, To = 0, Duration = 0.6f };
    readonly Node bar;

    static PpNotibar? curMgr { get => field.Alive(); set; }

    public PpNotibar()
    {
        (Left, Right, Top, Height) = (0, 0, 8, 46);
        bar = Add(new Panel { Width = 640, Height = 46, Surface = Surface.Toast, Active = false, Children = [lblNotibar] });
        bar.Attach(twaNotibar);
        twaNotibar.OnEnd = HideNotibar;
    }

    bool IsOff { get; set; }

    public int QueueCount() => notiQueue.Count;

    public static void SNotibarOnOff(bool off) => curMgr?.IsOff = off;

    protected override void OnStarted()
    {
        curMgr = this;
        IsOff = !SettingsMgr.IsNotibarOn;
        Later(ShowNext, delay: LookInterval, every: LookInterval);
    }

    /// <param name="message">A <see cref="jsonNotibarData"/> in JSON, as it came. It is dropped if ten are waiting.</param>
    public void QueueInNotibar(string message)
    {
        if (IsOff)
            return;
        if (notiQueue.Count < MaxWaiting)
            notiQueue.Enqueue(message);
        ShowNext();
    }

    void HideNotibar()
    {
        bar.Active = false;
        ShowNext();
    }

    /// <summary>Shows the next message that can be read. One about the player himself is dropped.</summary>
    void ShowNext()
    {
        while (!IsOff && !bar.Active && notiQueue.TryDequeue(out var message))
        {
            if (Read(message) is not { } news)
                continue;
            if (news.Name == DataMgr.playData.PlayerName)
                return; // not continue: the next message is only shown when another arrives, or at the next look at the queue
            lblNotibar.Text = news.Text;
            bar.Active = true;
            twaNotibar.Replay();
        }
    }

    /// <summary>Reads a message; null if that fails. Only texts that the game knows are filled, so that the sender can't choose the format.</summary>
    static (string Name, string Text)? Read(string message)
    {
        try
        {
            var data = Json.Read<jsonNotibarData>(message);
            if (data is { Type: "charpromote" } && IsKnown(data.Text) && DataMgr.CharAt(int.Parse(data.Param1)) is { } character)
                return (data.Name, LocalizationText.GetText(data.Text, data.Name, LocalizationText.GetText(character.Name), data.Param2));
        }
        catch (Exception error) when (error is FormatException or OverflowException or System.Text.Json.JsonException)
        {
            Log.Warning($"A notice can't be read: {error.Message}");
        }
        return null;

        static bool IsKnown(string key) => LocalizationText.GetText(key) != key;
    }
}
