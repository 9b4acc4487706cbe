using System.Collections;
using Engine;
using Game;
using SkiaSharp;

namespace Desktop;

/// <summary>Plays a new player's first minute in the real window without anyone at the mouse, for tests and reviews.</summary>
sealed class Tour(GameWindow window, string folder) : Node
{
    /// <summary>Seconds that the tour waits for each step. They begin anew with each file that the very first start makes, which takes long.</summary>
    const float Timeout = 300;

    /// <summary>Seconds from the start of a fight to its picture, on which both sides should be fighting.</summary>
    const float FightSeconds = 8;

    /// <summary>Clicks on a button until the tour gives up. A question that has just opened ignores them, and so does a request until its reply.</summary>
    const int MaxClicks = 10;

    /// <summary>Whether the tour reached the battle.</summary>
    public bool IsDone { get; private set; }

    protected override void OnStarted() => Run(Go());

    IEnumerator Go()
    {
        yield return Click("login_guest", picture: "title");
        yield return Click("down_ok", unless: "char_summon"); // the very first start doesn't ask this, but goes on to the game, which has a button for summons
        yield return Learn();
        yield return Click("all_ok", picture: "lesson");
        yield return SaveFight("battle");
        IsDone = true;
        window.Close();
    }

    /// <summary>Watches the first fights, then plays the first lessons, which lead to the quests (errands) and the heroes.</summary>
    IEnumerator Learn()
    {
        yield return Until(() => AdvConnectMgr.SIsWatching, "The first fights never began.");
        yield return SaveFight("first fight");
        yield return Until(() => AdvConnectMgr.SIsPlaying, "The first lesson never began.");
        yield return new WaitForRealSeconds(1);
        yield return SavePicture("first lesson");
        yield return Until(() => !AdvConnectMgr.SIsPlaying, "The first lessons never ended.", meanwhile: ContinueLesson);
    }

    static void ContinueLesson()
    {
        if (Input.Touch == null) // on a slow machine the last touch isn't over yet, and waiting ones would later press other buttons
            UiDriver.Continue();
    }

    /// <param name="picture">Name of a picture to take before the click.</param>
    /// <param name="unless">Text of a button that ends the wait without a click if it comes first.</param>
    IEnumerator Click(string key, string? picture = null, string unless = "")
    {
        var text = LocalizationText.GetText(key);
        bool IsUnneeded() => unless != "" && UiDriver.Find(unless) != null;
        yield return Until(() => IsUnneeded() || UiDriver.Find(key) != null, $"\"{text}\" never came.");
        if (IsUnneeded())
            yield break;
        var button = UiDriver.Find(key)!;
        if (picture != null)
        {
            yield return new WaitForRealSeconds(1); // until the screen stands still
            yield return SavePicture(picture);
        }
        for (var clicks = 0; Input.Pressed != button; clicks++)
        {
            if (clicks == MaxClicks)
                yield return Fail($"A click on \"{text}\" at {Input.MiddleOf(button)} arrived at {Input.Position} and didn't press it.");
            yield return new WaitForRealSeconds(1);
            window.Click(button);
            yield return null; // the press arrives in the next frame
        }
        yield return new WaitForRealSeconds(0.2f);
    }

    /// <summary>Saves a picture of a fight as soon as both sides can be seen. Closes the windows that have opened over it by themselves.</summary>
    IEnumerator SaveFight(string name)
    {
        yield return new WaitForRealSeconds(FightSeconds);
        yield return Until(() => !IsPopupOpen && ShowsBothSides(), "No heroes or no monsters can be seen in the battle.", meanwhile: ClosePopup);
        yield return SavePicture(name);
    }

    static bool IsPopupOpen => GameUIMgr.curMgr is { IsPopupOpen: true };

    static void ClosePopup()
    {
        if (!IsPopupOpen)
            return;
        Input.Key(Keys.Escape);
        Input.Key(Keys.Escape, down: false);
    }

    /// <summary>Whether heroes and monsters can be seen: without them, the screen would look different.</summary>
    static bool ShowsBothSides()
    {
        using var screen = World.Root.TakePhoto(World.Detail);
        return IsSeen(BattleMgr.TEAM_FRIENDLY) && IsSeen(BattleMgr.TEAM_ENEMY);

        bool IsSeen(int team)
        {
            var units = BattleMgr.curMgr!.SideOf(team).Slots.Where(unit => !unit.bSpawnObject).ToArray(); // without the base
            Array.ForEach(units, unit => unit.Alpha = 0);
            using var screenWithout = World.Root.TakePhoto(World.Detail);
            Array.ForEach(units, unit => unit.Alpha = 1);
            return !screenWithout.PeekPixels().GetPixelSpan().SequenceEqual(screen.PeekPixels().GetPixelSpan());
        }
    }

    /// <summary>Waits until a condition holds. The program ends if it never does.</summary>
    /// <param name="meanwhile">What the tour does after each look until then.</param>
    IEnumerator Until(Func<bool> condition, string complaint, Action? meanwhile = null)
    {
        double deadline = 0; // in Clock.RealTime, which gives a busy machine more time
        var made = -1f;
        while (!condition())
        {
            if (made != Downloads.MadeShare)
                (deadline, made) = (Clock.RealTime + Timeout, Downloads.MadeShare);
            if (Clock.RealTime > deadline)
                yield return Fail(complaint);
            meanwhile?.Invoke();
            yield return new WaitForRealSeconds(0.3f);
        }
    }

    /// <summary>Ends the program with an error.</summary>
    IEnumerator Fail(string complaint)
    {
        Log.Error($"{complaint} There is: {string.Join(" | ", UiDriver.Texts)}");
        yield return SavePicture("stuck");
        window.Close(); // ends the program after this frame, and the wait that follows with it
    }

    IEnumerator SavePicture(string name)
    {
        var isSaved = false;
        window.Drawn = () =>
        {
            window.Drawn = null;
            using var photo = window.TakePhoto();
            using var file = photo.Encode(SKEncodedImageFormat.Png, 100);
            AtomicFile.Write(Path.Combine(folder, name + ".png"), file.ToArray());
            Console.WriteLine($"{name}.png: {photo.Width} x {photo.Height}");
            isSaved = true;
        };
        while (!isSaved)
            yield return null;
    }
}
