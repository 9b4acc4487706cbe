namespace Game;

/// <summary>A fight for a room on the game screen (<see cref="RoomRun"/>), and the panel below it.</summary>
public partial class SpDgMgr
{
    internal SpDgPanel fight => field ??= new(Screen.goPanelSpDgPlay, Screen.AskToLeave);

    internal void OpenSpDungeonPlay()
    {
        bRefreshParty = true;
        new RoomRun().StartSpDungeon();
    }

    static RoomRun? CurrentRun => GameMgr.curMgr?.CurrentRun as RoomRun;
    static bool IsFighting => CurrentRun is { bPlay: true };

    /// <summary>Leaves the field. The state of a fight in progress is saved, and the next fight continues from there.</summary>
    public void FinishSpDungeon() => CurrentRun?.Leave();
}
