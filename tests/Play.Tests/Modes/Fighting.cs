using Engine;
using Game;

namespace Play.Tests.Modes;

/// <summary>Base of tests with a player who has access to the dungeons.</summary>
abstract class Fighting : Playing
{
    [SetUp]
    public void OpenDungeons()
    {
        SetDungeonsOpen(true);
        Screen.GoToDungeon();
    }

    /// <summary>Loses the first reply from a path. The game retries, and nothing may happen twice.</summary>
    /// <param name="path">"" to lose none.</param>
    protected static LossyConnection? LoseFirstReply(string path) => path == "" ? null : new(path) { RepliesToLose = 1 };

    /// <summary>Closes the result of a fight: the first press jumps to the end of its animation, the next closes it.</summary>
    /// <returns>The requests sent until then. One that was repeated after a lost reply is listed once.</returns>
    protected string CloseResult(Popup result)
    {
        Until(() => result.Active);
        Until(() => !CoverMgr.IsCoverOn());
        var requests = string.Join(", ", TakeRequests().Split(", ").Distinct());
        Finger.Press(result);
        Finger.Press(result);
        World.RunFrames(10);
        Assert.That(ShownPopups, Is.Empty);
        return requests;
    }
}
