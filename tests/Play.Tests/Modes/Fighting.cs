using Engine;
using Game;

namespace Play.Tests.Modes;

/// <summary>A player before the doors of the dungeons.</summary>
abstract class Fighting : Playing
{
    [SetUp]
    public void OpenDungeons()
    {
        Preferences.SetInt(Global.PREFS_Tutorial5, 1);
        Screen.CheckBotMenu();
        Screen.GoToDungeon();
    }

    /// <summary>The first answer from there gets lost; the game asks again, and nothing may happen twice.</summary>
    protected static LossyLine? Lose(string path) => path == "" ? null : new(path) { Loses = 1 };

    /// <summary>Waits for the great moment at the end of a fight: a press jumps to its end, the next one closes it.</summary>
    /// <returns>What the server was asked until then.</returns>
    protected string CloseResult(Popup result)
    {
        Until(() => result.Active);
        Until(() => !CoverMgr.IsCoverOn());
        var asked = string.Join(", ", Asked.Split(", ").Distinct());
        Finger.Press(result);
        Finger.Press(result);
        World.RunFrames(10);
        Assert.That(Opened, Is.Empty);
        return asked;
    }
}
