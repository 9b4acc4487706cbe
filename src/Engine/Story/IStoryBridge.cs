namespace Engine;

/// <summary>The game's side of a story. These methods may call the <see cref="StoryPlayer"/>.</summary>
public interface IStoryBridge
{
    /// <summary>Carries out a command that the <see cref="StoryPlayer"/> doesn't know.</summary>
    void OnDoCommand(StoryLine command);

    /// <summary>Called after each of these commands, and then in each frame until it clears <see cref="StoryLine.Waits"/>.</summary>
    void OnWait(StoryLine command);

    /// <summary>Called once for each scenario that ends, also if its label doesn't exist, but not for one that another scenario replaced.</summary>
    void OnEndScenario();
}
