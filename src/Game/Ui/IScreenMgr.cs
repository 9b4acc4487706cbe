namespace Game;

/// <summary>A manager that lives as long as the game screen. It is found by this: an area adds one without touching another's files.</summary>
public interface IScreenMgr;
