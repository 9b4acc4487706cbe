namespace Game;

/// <summary>
/// A kind of flying reward. Amounts of boosts are in seconds. For gold, 50 stands for the gold of 50 strong monsters and 50 % of the errands' rewards
/// (<see cref="DataMgr.GetShopGold"/>).
/// </summary>
public class sCurioData
{
    public int RewType, RewCnt;
    /// <summary>The amount after an advertisement, below 1 for none.</summary>
    public int AdsRewCnt;
    /// <summary>Weight in the draw.</summary>
    public int RewRate;

    /// <summary>Built-in rows, used when the server sends none.</summary>
    public static sCurioData[] LocalCurioDatas() =>
    [
        new() { RewType = Global.TYPE_GOLD, RewCnt = 50, AdsRewCnt = -1, RewRate = 40 },
        new() { RewType = Global.TYPE_DIA, RewCnt = 10, AdsRewCnt = -1, RewRate = 30 },
        new() { RewType = Global.TYPE_BOOST, RewCnt = 60, AdsRewCnt = 2, RewRate = 20 }, // only 2 seconds, but the server's table, which replaces it, has 300
        new() { RewType = Global.TYPE_EBOX, RewCnt = 2, AdsRewCnt = 2, RewRate = 10 },
    ];
}

/// <summary>A flying reward as the server sends it.</summary>
public class JsonCurioData : sCurioData
{
    public static sCurioData[] ToSCurioDatas(JsonCurioData[] rows) => RecordMapper.ToArray<sCurioData>(rows);
}
