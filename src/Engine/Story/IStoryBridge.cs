namespace Engine;

/// <summary>What the game does for a story. The player may be called from inside these.</summary>
public interface IStoryBridge
{
    /// <summary>A command that the player doesn't know.</summary>
    void OnDoCommand(StoryLine command);

    /// <summary>Asked after each of these commands, and then each frame as long as <see cref="StoryLine.Waits"/> is left set.</summary>
    void OnWait(StoryLine command);

    /// <summary>Once for each scenario that ends, also when it never began for want of its label; not for one that another replaced.</summary>
    void OnEndScenario();
}
