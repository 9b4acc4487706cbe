namespace Game;

/// <summary>
/// How a popup behaves when the screen closes several at once. By default it closes with all others, stays open below a story, and delays a rebirth
/// that would begin by itself.
/// </summary>
[Flags]
public enum Closing
{
    Usual = 0,

    /// <summary>Closes before a story, which can't play over it.</summary>
    BeforeStory = 1,

    /// <summary>Stays open when all others close, as the player still has to read it: a result, a question or an explanation.</summary>
    NotWithOthers = 2,

    /// <summary>A rebirth may begin by itself while it is open.</summary>
    AllowsRebirth = 4,
}
