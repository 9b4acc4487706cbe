using Game;

namespace Play.Tests.Modes;

/// <summary>Base of tests of the special dungeon.</summary>
abstract class ArchivePlaying : Playing
{
    /// <summary>The state of the run, which the server keeps, too.</summary>
    protected static jPlaySpDgData Run => DataMgr.spDgPlayData!;

    /// <summary>Room in which the next fight takes place, enemies beaten in it, and unopened chests.</summary>
    protected static string Progress => $"floor {Run.CurDiff}, room {Run.CurStage}, {Run.CurEnemyCnt} beaten, {Run.PandoraBox} chests";
}
