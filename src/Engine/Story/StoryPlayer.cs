namespace Engine;

/// <summary>
/// Plays scenarios on real time. It advances only in <see cref="OnMotion"/>, never inside a call from outside, so a caller can still set its own state after it
/// has started a story.
/// </summary>
public sealed partial class StoryPlayer : Component
{
    enum Hold { None, Time, Page, Game, Bridge }

    /// <summary>Seconds until a page turns by itself: those that a slow reader needs to find it, and those for each letter.</summary>
    const float PageTime = 2.5f, LetterTime = 0.12f;

    /// <summary>Seconds in which a new page ignores touches, as they were meant for what it has covered.</summary>
    const float TouchDelay = 0.7f;

    readonly Dictionary<string, string> parameters = [];
    StoryLine[]? story;
    StoryLine? command;
    string? next;
    string window = "";
    long jumpedIn;
    int nextLine;
    Hold hold;
    bool released, isTurned;
    float secondsLeft;
    double pageShownAt;

    public required IStoryBridge Bridge { get; init; }

    /// <summary>The windows that show texts.</summary>
    public IReadOnlyList<StoryWindow> Windows { get; init; } = [];

    /// <summary>Whether a scenario plays or is about to begin.</summary>
    public bool IsPlaying => story != null || next != null;

    /// <summary>Label of the scenario that plays or is about to begin; afterwards of the last one.</summary>
    public string Scenario { get; private set; } = "";

    /// <summary>Whether the story waits for <see cref="GoOn"/>.</summary>
    public bool AwaitsGame => story != null && hold == Hold.Game && !released;

    /// <summary>Whether all pages turn at once.</summary>
    public bool IsSkipping { get; set; }

    /// <summary>Whether pages turn by themselves after the time that is needed to read them.</summary>
    public bool TurnsPages { get; set; }

    /// <summary>Whether something else covers the page. Its reading time then stands still.</summary>
    public bool IsCovered { get; set; }

    /// <summary>The name of the language of the texts.</summary>
    public string Language { get; set; } = "English";

    /// <summary>Begins a scenario in the next frame. One that is playing is dropped without <see cref="IStoryBridge.OnEndScenario"/>.</summary>
    public void Jump(string label)
    {
        Drop();
        (next, Scenario, jumpedIn) = (label, label, Clock.Frame);
    }

    /// <summary>Ends the scenario and calls <see cref="IStoryBridge.OnEndScenario"/> before it returns.</summary>
    public void End()
    {
        if (!IsPlaying)
            return;
        Drop();
        World.Guard(Bridge.OnEndScenario);
    }

    /// <summary>Turns the page if one is shown. Has no effect on later pages.</summary>
    public void TurnPage() => released |= hold == Hold.Page;

    /// <summary>Continues a story that waits for the game. Has no effect on later waits.</summary>
    public void GoOn() => released |= hold == Hold.Game;

    /// <summary>Chooses by name which windows a story may use.</summary>
    public void UseWindows(params IReadOnlyList<string> names)
    {
        foreach (var one in Windows)
            one.IsUsed = names.Contains(one.Name);
    }

    /// <summary>Sets the text that replaces {name} in other texts. Markup in it is shown literally.</summary>
    public void Set(string name, string text) => parameters[name] = Label.Literal(text);

    protected override void OnCreated()
    {
        foreach (var one in Windows)
            one.OnClick = Touch;
    }

    /// <summary>Turns the page, unless it has only just appeared by itself.</summary>
    public void Touch()
    {
        if (Clock.RealTime - pageShownAt > TouchDelay)
            TurnPage();
    }

    protected override void OnMotion()
    {
        if (!IsPlaying)
            return;
        if (next != null && Clock.Frame > jumpedIn)
            Begin(next);
        if (hold != Hold.Page || !IsCovered)
            secondsLeft -= Clock.RealStep;
        var playing = story; // a line can end this scenario or begin another one
        while (playing != null && playing == story && TryEndWait())
            if (nextLine < playing.Length)
                Do(playing[nextLine++]);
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
        (story, next, nextLine, hold, window) = (null, null, 0, Hold.None, "");
        Say("", "");
        ShowWindows();
    }

    /// <summary>Ends the present wait, if there is one. Returns false while it isn't over.</summary>
    bool TryEndWait()
    {
        var isOver = hold switch
        {
            Hold.Time => secondsLeft <= Wait.Tolerance || IsSkipping,
            Hold.Page => released || IsSkipping || TurnsPages && secondsLeft <= 0 && !IsSpeaking,
            Hold.Game => released,
            Hold.Bridge => command is not { Waits: true } || !MustWait(command),
            _ => true,
        };
        if (!isOver || hold == Hold.None)
            return isOver;
        if (hold == Hold.Page)
        {
            Say("", "");
            StopVoice();
        }
        isTurned = hold == Hold.Page && released;
        hold = Hold.None;
        return true;
    }

    /// <summary>Waits at a page. Only a page that appeared by itself ignores touches at first, see <see cref="TouchDelay"/>.</summary>
    void WaitAtPage(string text)
    {
        if (!isTurned)
            pageShownAt = Clock.RealTime;
        WaitFor(Hold.Page, PageTime + LetterTime * text.Sum(Letters));
    }

    /// <summary>How many Latin letters a character counts for, so that the reading time fits every language.</summary>
    static int Letters(char letter) => letter switch { >= '\u4E00' and <= '\u9FFF' => 3, >= '\u3000' => 2, _ => 1 };

    void WaitFor(Hold why, float seconds = float.PositiveInfinity) => (hold, released, secondsLeft) = (why, false, seconds);

    void Do(StoryLine line)
    {
        switch (line.Name)
        {
            case "":
                var text = Localize(line.Text);
                Say(Localize(line.Cell(2)), text);
                WaitAtPage(text);
                break;
            case "wait": WaitFor(Hold.Time, line.CellFloat(2)); break;
            case "page": WaitAtPage(command?.Text ?? ""); break;
            case "hold": WaitFor(Hold.Game); break;
            case "sound": PlaySound(line.Cell(2)); break;
            case "voice": PlayVoice(line.Cell(2)); break;
            case "window": window = line.Cell(2); break;
            case "jump": Jump(line.Cell(2)); break;
            case "end": End(); break;
            default:
                WaitFor(Hold.Bridge);
                command = line with { Text = Localize(line.Text), Waits = true };
                World.Guard(() => Bridge.OnDoCommand(command));
                break;
        }
    }

    /// <summary>Asks the game whether the story should wait at a command.</summary>
    bool MustWait(StoryLine command)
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

    /// <summary>Translates a text and fills in its parameters.</summary>
    string Localize(string text)
    {
        text = Stories.Read(text);
        foreach (var (name, value) in parameters)
            text = text.Replace($"{{{name}}}", value);
        return text;
    }

    /// <summary>Shows a text in the chosen window, or in the first that may be used.</summary>
    void Say(string speaker, string text)
    {
        var usable = Windows.Where(one => one.IsUsed);
        var chosen = usable.FirstOrDefault(one => one.Name == window) ?? usable.FirstOrDefault();
        foreach (var one in Windows)
            (one.Speaker, one.Text) = one == chosen ? (speaker, text) : ("", "");
    }

    /// <summary>Shows and hides the windows once per step, otherwise they would flicker between two pages.</summary>
    void ShowWindows()
    {
        foreach (var one in Windows)
            one.Active = one.Text != "";
    }
}
