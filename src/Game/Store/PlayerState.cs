namespace Game;

/// <summary>
/// The data of the signed-in player. A sign-out replaces this object. Only heroes, gear, relics and the like keep the player's values in the rows
/// of their tables, which are removed with it (<see cref="DataMgr.ForgetPlayer"/>).
/// Each area adds its fields in a part of this class in its own folder. <see cref="DataMgr"/> has properties for them.
/// </summary>
sealed partial class PlayerState
{
    public sPlayData playData = new();
    public DailyData dailyData = new();

    /// <summary>The player's code, which the settings show and by which other players know him in the chat.</summary>
    public string? diubf;

    public bool bLoad, IsComeback, SignInGoogle, SignInFacebook, SignInTwitter, SignInApple;
    public DateTime SignInTime, PackageTime;
    public Dictionary<(int Type, int Num), sLimitTimeData> dicLimitTimeList = [];

    // Stages, battle, and daily counters
    public List<StageData> stageDatas = [];
    public int iScenarioIndex, AdsDiaCnt, CurioDiaCnt;
    public BigInteger biCurGoldNormal = 0;
    public sPlayerSKillSlot? playerskillslotData;
}
