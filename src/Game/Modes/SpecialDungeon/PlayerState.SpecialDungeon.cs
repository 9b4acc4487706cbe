namespace Game;

sealed partial class PlayerState
{
    public bool OPEN_SPDG;
    public jPlaySpDgData? spDgPlayData;
    public jSpCharData[]? spCharList;
    public JsonPlaySpRewData? spDgRewData;

    /// <summary>The state of the run that the server has accepted last.</summary>
    public jPlaySpDgData? acceptedRun;
    public jSpCharData[] acceptedHeroes = [];
}
