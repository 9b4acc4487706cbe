namespace Game;

/// <summary>A world map with its last stage; a negative one ends the table.</summary>
public class JsonWorldmapData
{
    public string ScenarioName = "";
    public long MaxStage;
    public string BGMName = "";
    public string[] BGNames = [];
}

/// <summary>A story scene that follows a stage of a world map. World maps count from 1.</summary>
public class JsonScenarioData
{
    public int WorldMap;
    public long PostStage;
    public string ScenarioName = "";
}

/// <summary>The rebirth points from a stage on: so many there, and so many more for each stage after it.</summary>
public class JsonReinData
{
    public int ReinStage;
    public BigInteger BaseRein = 0, AddStageRein = 0;
    public string _BaseRein = "", _AddStageRein = "";
}

/// <summary>A world map in the list of episodes.</summary>
public class rWorldmapData(int episode) : ListRow
{
    public int EpisodeIndex = episode;
}
