namespace Game;

sealed partial class Mine
{
    public bool OPEN_SPDG;
    public jPlaySpDgData? spDgPlayData;
    public jSpCharData[]? spCharList;
    public JsonPlaySpRewData? spDgRewData;

    /// <summary>The run as the server last accepted it.</summary>
    public jPlaySpDgData? acceptedRun;
    public jSpCharData[] acceptedHeroes = [];
}
