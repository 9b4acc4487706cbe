namespace Game;

sealed partial class PlayerState
{
    /// <inheritdoc cref="SpDgMgr.OPEN_SPDG"/>
    public bool OPEN_SPDG;
    /// <summary>The state of the run.</summary>
    public jPlaySpDgData? spDgPlayData;
    /// <summary>Health and cooldowns of the heroes in the run.</summary>
    public jSpCharData[]? spCharList;
    /// <summary>What the sealed chests still contain.</summary>
    public JsonPlaySpRewData? spDgRewData;

    /// <summary>The state of the run that the server has accepted last.</summary>
    public jPlaySpDgData? acceptedRun;
    public jSpCharData[] acceptedHeroes = [];
}
