namespace Game;

/// <summary>
/// What belongs to the player who is signed in, in one object: a sign-out puts a new one in its place. Only heroes, gear, relics and the like
/// are rows of tables with his own values in them; those tables go with him (<see cref="DataMgr.ForgetPlayer"/>).
/// An area adds what is its own as a part of this class in its own folder. <see cref="DataMgr"/> gives the agreed names.
/// </summary>
sealed partial class Mine
{
    public sPlayData playData = new();
    public DailyData dailyData = new();
    public string? diubf;
    public bool bLoad, IsComeback, SignInGoogle, SignInFacebook, SignInTwitter, SignInApple;
    public DateTime SignInTime, PackageTime;
    public Dictionary<(int Type, int Num), sLimitTimeData> dicLimitTimeList = [];

    // Stages, battle, and what each day counts anew.
    public List<StageData> stageDatas = [];
    public int iScenarioIndex, AdsDiaCnt, CurioDiaCnt;
    public BigInteger biCurGoldNormal = 0;
    public sPlayerSKillSlot? playerskillslotData;
}
