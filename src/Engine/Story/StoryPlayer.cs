namespace Engine;

/// <summary>
/// Plays scenarios on real time. It advances only in <see cref="OnMotion"/>, never inside a call from outside, so a caller can still set its own state after it
/// has started a story.
/// </summary>
public sealed partial class StoryPlayer : Component
{
    /// <summary>
    /// What the story waits for: some seconds, a page that is turned, <see cref="GoOn"/>, or the <see cref="Bridge"/>, which ends the wait of its own commands.
    /// </summary>
    enum WaitKind { None, Time, Page, Game, Bridge }

    /// <summary>Seconds until a page without letters turns by itself: a slow reader needs them to find it.</summary>
    const float PageTime = 2.5f;

    /// <summary>Further seconds for each letter of the page.</summary>
    const float LetterTime = 0.12f;

    /// <summary>Seconds in which a page that appears by itself ignores touches, as they were meant for what it has covered.</summary>
    const float TouchDelay = 0.7f;

    readonly Dictionary<string, string> parameters = [];
    StoryLine[]? story;
    string? nextScenario;

    StoryLine? lastGameCommand;

    string windowName = "";
    long jumpedInFrame;
    int nextLine;
    WaitKind waitsFor;

    /// <summary>Whether a call has ended the present wait.</summary>
    bool isReleased;

    /// <summary>Whether the last wait was a page that a call has turned.</summary>
    bool hasPlayerTurnedPage;

    float secondsLeft;

    /// <summary>From when on a touch turns the page. A player who has turned the page before expects this one, so his touches count at once.</summary>
    double touchesCountFrom;

    public required IStoryBridge Bridge { get; init; }

    public IReadOnlyList<StoryWindow> Windows { get; init; } = [];

    /// <summary>Whether a scenario plays or is about to begin.</summary>
    public bool IsPlaying => story != null || nextScenario != null;

    /// <summary>Label of the scenario that plays or is about to begin; afterwards of the last one.</summary>
    public string Scenario { get; private set; } = "";

    /// <summary>Whether the story waits for <see cref="GoOn"/>.</summary>
    public bool AwaitsGame => story != null && waitsFor == WaitKind.Game && !isReleased;

    /// <summary>Whether all pages turn at once.</summary>
    public bool IsSkipping { get; set; }

    /// <summary>Whether pages turn by themselves after the time that is needed to read them.</summary>
    public bool TurnsPages { get; set; }

    /// <summary>Whether something else covers the page. Its reading time then stands still.</summary>
    public bool IsCovered { get; set; }

    /// <summary>The name of the language of the texts, by which the game chooses the form of its own pages. This class doesn't use it.</summary>
    public string Language { get; set; } = "English";

    /// <summary>Begins a scenario in the next frame. One that is playing is dropped without <see cref="IStoryBridge.OnEndScenario"/>.</summary>
    public void Jump(string label)
    {
        Drop();
        nextScenario = label;
        Scenario = label;
        jumpedInFrame = Clock.Frame;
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
    public void TurnPage() => Release(WaitKind.Page);

    /// <summary>Continues a story that waits for the game. Has no effect on later waits.</summary>
    public void GoOn() => Release(WaitKind.Game);

    void Release(WaitKind kind)
    {
        if (waitsFor == kind)
            isReleased = true;
    }

    public void UseWindows(params IReadOnlyList<string> names)
    {
        foreach (var window in Windows)
            window.IsUsable = names.Contains(window.Name);
    }

    /// <summary>Sets the text that replaces {name} in other texts. Markup in it is shown literally.</summary>
    public void Set(string name, string text) => parameters[name] = Label.Literal(text);

    protected override void OnCreated()
    {
        foreach (var window in Windows)
            window.OnClick = Touch;
    }

    /// <summary>Turns the page, unless it has only just appeared by itself.</summary>
    public void Touch()
    {
        if (Clock.RealTime > touchesCountFrom)
            TurnPage();
    }

    protected override void OnMotion()
    {
        if (!IsPlaying)
            return;
        if (nextScenario != null && Clock.Frame > jumpedInFrame)
            Begin(nextScenario);
        if (waitsFor != WaitKind.Page || !IsCovered)
            secondsLeft -= Clock.RealStep;
        PlayUntilWait();
        ShowWindows();
    }

    /// <summary>Runs lines until one of them waits. Any of them may also end this scenario or begin another one.</summary>
    void PlayUntilWait()
    {
        var playing = story;
        while (playing != null && playing == story)
        {
            if (!TryEndWait())
                return;
            if (nextLine == playing.Length)
            {
                End();
                return;
            }
            var line = playing[nextLine];
            nextLine++; // before the line runs, because it may begin another scenario
            Do(line);
        }
    }

    protected override void OnRemoved()
    {
        Drop();
        StopSounds();
    }

    void Begin(string label)
    {
        if (Stories.Find(label) is { } found)
        {
            story = found;
            nextScenario = null;
            hasPlayerTurnedPage = false;
        }
        else if (!isLoading) // until the scripts are loaded, each frame looks again
        {
            Log.Error($"There is no story \"{label}\"");
            End();
        }
    }

    void Drop()
    {
        story = null;
        nextScenario = null;
        nextLine = 0;
        waitsFor = WaitKind.None;
        windowName = "";
        Say(speaker: "", text: "");
        ShowWindows();
    }

    /// <summary>Ends the present wait, if there is one. Returns false while it isn't over.</summary>
    bool TryEndWait()
    {
        if (waitsFor == WaitKind.None)
            return true;
        var isPageRead = secondsLeft <= 0 && !IsSpeaking;
        var isOver = waitsFor switch
        {
            WaitKind.Time => secondsLeft <= Wait.Tolerance || IsSkipping,
            WaitKind.Page => isReleased || IsSkipping || (TurnsPages && isPageRead),
            WaitKind.Game => isReleased,
            WaitKind.Bridge => TryFinishCommand(lastGameCommand),
            _ => throw new InvalidOperationException($"{waitsFor} is no wait"),
        };
        if (!isOver)
            return false;
        if (waitsFor == WaitKind.Page)
        {
            Say(speaker: "", text: "");
            StopVoice();
        }
        hasPlayerTurnedPage = waitsFor == WaitKind.Page && isReleased;
        waitsFor = WaitKind.None;
        return true;
    }

    /// <param name="text">The text of the page, whose length decides when it turns by itself.</param>
    void WaitAtPage(string text)
    {
        if (!hasPlayerTurnedPage)
            touchesCountFrom = Clock.RealTime + TouchDelay;
        WaitFor(WaitKind.Page, PageTime + LetterTime * text.Sum(LettersOf));
    }

    /// <summary>How many Latin letters a character counts for, so that the reading time fits every language.</summary>
    static int LettersOf(char letter) => letter switch
    {
        >= '\u4E00' and <= '\u9FFF' => 3, // Chinese characters, also in Japanese texts
        >= '\u3000' => 2, // syllables of Japanese and Korean
        _ => 1,
    };

    void WaitFor(WaitKind kind, float seconds = float.PositiveInfinity)
    {
        waitsFor = kind;
        isReleased = false;
        secondsLeft = seconds;
    }

    void Do(StoryLine line)
    {
        const int argument = 2; // the first cell is the name of the command
        switch (line.Name)
        {
            case "":
                var text = Localize(line.Text);
                Say(Localize(line.Speaker), text);
                WaitAtPage(text);
                break;
            case "wait": WaitFor(WaitKind.Time, line.CellFloat(argument)); break;
            case "page": WaitAtPage(lastGameCommand?.Text ?? ""); break; // a page that the game shows by its last command
            case "hold": WaitFor(WaitKind.Game); break;
            case "sound": PlaySound(line.Cell(argument)); break;
            case "voice": PlayVoice(line.Cell(argument)); break;
            case "window": windowName = line.Cell(argument); break;
            case "jump": Jump(line.Cell(argument)); break;
            case "end": End(); break;
            default:
                WaitFor(WaitKind.Bridge);
                lastGameCommand = line with { Text = Localize(line.Text), Waits = true };
                World.Guard(() => Bridge.OnDoCommand(lastGameCommand));
                break;
        }
    }

    /// <summary>Lets the game continue a command. Returns whether the command is over.</summary>
    bool TryFinishCommand(StoryLine? command)
    {
        if (command is not { Waits: true })
            return true;
        try
        {
            Bridge.OnWait(command);
            return !command.Waits;
        }
        catch (Exception error)
        {
            World.LogFailure(this, error);
            return true;
        }
    }

    string Localize(string text)
    {
        text = Stories.Translate(text);
        foreach (var (name, value) in parameters)
            text = text.Replace($"{{{name}}}", value);
        return text;
    }

    /// <summary>Shows a text in the chosen window, or in the first that may be used.</summary>
    void Say(string speaker, string text)
    {
        var usable = Windows.Where(window => window.IsUsable);
        var chosen = usable.FirstOrDefault(window => window.Name == windowName) ?? usable.FirstOrDefault();
        foreach (var window in Windows)
        {
            var isChosen = window == chosen;
            window.Speaker = isChosen ? speaker : "";
            window.Text = isChosen ? text : "";
        }
    }

    /// <summary>Shows and hides the windows once per step, otherwise they would flicker between two pages.</summary>
    void ShowWindows()
    {
        foreach (var window in Windows)
            window.Active = window.Text != "";
    }
}
