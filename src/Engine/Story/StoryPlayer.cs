namespace Engine;

/// <summary>
/// Plays scenarios, on real time. It goes on in its own step of the frame, never inside a call from outside: who starts a story
/// can still set his marks before anything comes back.
/// </summary>
public sealed partial class StoryPlayer : Component
{
    enum Hold { None, Time, Page, Game, Bridge }

    /// <summary>Seconds that a slow reader needs to find a page, and for each letter of it.</summary>
    const float PageTime = 2.5f, LetterTime = 0.12f;

    /// <summary>Seconds in which a touch was still meant for what a page has covered.</summary>
    const float Surprise = 0.7f;

    readonly Dictionary<string, string> parameters = [];
    StoryLine[]? story;
    StoryLine? command;
    string? next;
    string window = "";
    long askedIn;
    int at;
    Hold hold;
    bool released, isTurned;
    float left;
    double begun;

    public required IStoryBridge Bridge { get; init; }

    /// <summary>Where texts appear.</summary>
    public IReadOnlyList<StoryWindow> Windows { get; init; } = [];

    /// <summary>A scenario plays or is about to.</summary>
    public bool IsPlaying => story != null || next != null;

    /// <summary>The scenario that plays or is about to; afterwards the last one.</summary>
    public string Scenario { get; private set; } = "";

    /// <summary>Nothing happens until the game lets the story go on.</summary>
    public bool AwaitsGame => story != null && hold == Hold.Game && !released;

    /// <summary>Turns all pages at once.</summary>
    public bool IsSkipping { get; set; }

    /// <summary>Turns pages by itself when there was time to read them.</summary>
    public bool TurnsPages { get; set; }

    /// <summary>Something else lies over the page: it waits until that is read.</summary>
    public bool IsCovered { get; set; }

    /// <summary>The name of the language that the texts are in.</summary>
    public string Language { get; set; } = "English";

    /// <summary>Begins a scenario in the next frame. One that plays is dropped, and nobody hears of it.</summary>
    public void Jump(string label)
    {
        Drop();
        (next, Scenario, askedIn) = (label, label, Clock.Frame);
    }

    /// <summary>Ends the scenario. The game hears of it before this returns.</summary>
    public void End()
    {
        if (!IsPlaying)
            return;
        Drop();
        World.Guard(Bridge.OnEndScenario);
    }

    /// <summary>Turns the page if one stands open; nothing is kept for a later one.</summary>
    public void TurnPage() => released |= hold == Hold.Page;

    /// <summary>Lets a story go on that waits for the game; nothing is kept for a later wait.</summary>
    public void GoOn() => released |= hold == Hold.Game;

    /// <summary>Chooses the windows that a story may use, by name.</summary>
    public void UseWindows(params IReadOnlyList<string> names)
    {
        foreach (var one in Windows)
            one.IsUsed = names.Contains(one.Name);
    }

    /// <summary>What stands for {name} in texts. It can't bring marks into them.</summary>
    public void Set(string name, string text) => parameters[name] = Label.Literal(text);

    protected override void OnCreated()
    {
        foreach (var one in Windows)
            one.OnClick = Touch;
    }

    /// <summary>Turns the page for a player who has seen it.</summary>
    public void Touch()
    {
        if (Clock.RealTime - begun > Surprise)
            TurnPage();
    }

    protected override void OnMotion()
    {
        if (!IsPlaying)
            return;
        if (next != null && Clock.Frame > askedIn)
            Begin(next);
        if (hold != Hold.Page || !IsCovered)
            left -= Clock.RealStep;
        for (var playing = story; playing != null && playing == story && !Stands();)
            if (at < playing.Length)
                Do(playing[at++]);
            else
                End();
        ShowWindows();
    }

    protected override void OnRemoved()
    {
        Drop();
        StopSounds();
    }

    void Begin(string label)
    {
        if (Stories.Find(label) is { } found)
            (story, next, isTurned) = (found, null, false);
        else if (!isLoading)
        {
            Log.Error($"There is no story \"{label}\"");
            End();
        }
    }

    void Drop()
    {
        (story, next, at, hold, window) = (null, null, 0, Hold.None, "");
        Say("", "");
        ShowWindows();
    }

    bool Stands()
    {
        var stands = hold switch
        {
            Hold.Time => left > Wait.Tolerance && !IsSkipping,
            Hold.Page => !released && !IsSkipping && !(TurnsPages && left <= 0 && !IsSpeaking),
            Hold.Game => !released,
            Hold.Bridge => command is { Waits: true } && Asks(command),
            _ => false,
        };
        if (stands || hold == Hold.None)
            return stands;
        if (hold == Hold.Page)
        {
            Say("", "");
            StopVoice();
        }
        isTurned = hold == Hold.Page && released;
        hold = Hold.None;
        return false;
    }

    /// <summary>Waits at a page. Only one that came by itself ignores touches at first, see <see cref="Surprise"/>.</summary>
    void StandAt(string text)
    {
        if (!isTurned)
            begun = Clock.RealTime;
        Stand(Hold.Page, PageTime + LetterTime * text.Sum(Letters));
    }

    /// <summary>How many Latin ones say as much: a page takes its time in every language.</summary>
    static int Letters(char letter) => letter switch { >= '\u4E00' and <= '\u9FFF' => 3, >= '\u3000' => 2, _ => 1 };

    void Stand(Hold why, float seconds = float.PositiveInfinity) => (hold, released, left) = (why, false, seconds);

    void Do(StoryLine line)
    {
        switch (line.Name)
        {
            case "":
                var text = Localize(line.Text);
                Say(Localize(line.Cell(2)), text);
                StandAt(text);
                break;
            case "wait": Stand(Hold.Time, line.CellFloat(2)); break;
            case "page": StandAt(command?.Text ?? ""); break;
            case "hold": Stand(Hold.Game); break;
            case "sound": PlaySound(line.Cell(2)); break;
            case "voice": PlayVoice(line.Cell(2)); break;
            case "window": window = line.Cell(2); break;
            case "jump": Jump(line.Cell(2)); break;
            case "end": End(); break;
            default:
                Stand(Hold.Bridge);
                command = line with { Text = Localize(line.Text), Waits = true };
                World.Guard(() => Bridge.OnDoCommand(command));
                break;
        }
    }

    /// <summary>Whether the game wants the story to stand still at a command.</summary>
    bool Asks(StoryLine command)
    {
        try
        {
            Bridge.OnWait(command);
            return command.Waits;
        }
        catch (Exception error)
        {
            World.Failed(this, error);
            return false;
        }
    }

    /// <summary>With what is set for it.</summary>
    string Localize(string text)
    {
        text = Stories.Read(text);
        foreach (var (name, value) in parameters)
            text = text.Replace($"{{{name}}}", value);
        return text;
    }

    /// <summary>Shows a text in the chosen window, or in the first of those in use.</summary>
    void Say(string speaker, string text)
    {
        var chosen = Windows.FirstOrDefault(one => one.IsUsed && one.Name == window) ?? Windows.FirstOrDefault(one => one.IsUsed);
        foreach (var one in Windows)
            (one.Speaker, one.Text) = one == chosen ? (speaker, text) : ("", "");
    }

    /// <summary>Once for all that a step says, or a window would flicker between two pages.</summary>
    void ShowWindows()
    {
        foreach (var one in Windows)
            one.Active = one.Text != "";
    }
}
