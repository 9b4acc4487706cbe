namespace Game;

/// <summary>
/// A manager of the game screen. <see cref="GameScene"/> finds all classes with this interface, creates them without arguments, and lets them live as
/// long as the screen. So an area can add a manager without changing files of other areas. Only one that is called each second also needs a line in
/// <see cref="SingleMgr.EachSecond"/>.
/// </summary>
public interface IScreenMgr;
