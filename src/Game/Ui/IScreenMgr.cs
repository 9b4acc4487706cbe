namespace Game;

/// <summary>
/// A manager that <see cref="GameScene"/> finds by this, makes without arguments and lets live as long as the game screen. So an area adds one
/// without touching another's files, unless it has a clock (<see cref="SingleMgr.EachSecond"/>).
/// </summary>
public interface IScreenMgr;
