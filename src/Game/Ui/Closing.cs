namespace Game;

/// <summary>
/// What is special about a popup when the screen closes several at once. One that says nothing is hidden when all are, stays where it is
/// below a story, and lets a rebirth that would begin by itself wait.
/// </summary>
[Flags]
public enum Closing
{
    Usual = 0,

    /// <summary>A story can't play over it.</summary>
    BeforeStory = 1,

    /// <summary>A result or a question that is still to be read when all others close.</summary>
    Stays = 2,

    /// <summary>A rebirth may begin by itself while it is open.</summary>
    LetsRebirth = 4,
}
