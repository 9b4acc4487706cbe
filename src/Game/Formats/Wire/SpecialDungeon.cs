namespace Game;

/// <summary>The running special dungeon; <c>ID</c> -1 when none runs.</summary>
public class jSpDgData : IWireText
{
    public int ID = -1;
    public string DgName = "", DgBanner = "";
    public DateTime StartAt, EndAt;
    public long ResetPrice;
    /// <summary>Resets allowed each day: free ones, and ones for diamonds.</summary>
    public int ResetCntFree, ResetCntDia;
    /// <summary>The story scene shown at the first visit.</summary>
    public string OpenScenario = "";
    public string MainBGM = "";
    public string _StartAt = "", _EndAt = "";
}

public class jSpDgStageData
{
    public int Type, DgDiff, DgStage;
    /// <summary>The scenarios are the story scenes before and after the fight.</summary>
    public string StageName = "", BGName = "", BGMName = "", PrevScenario = "", PostScenario = "";
    /// <summary>Number of enemies to defeat.</summary>
    public int MaxEnemy;
    /// <summary>Factor of the enemies' stats.</summary>
    public float DiffConst;
    /// <summary>Reward boxes for a win.</summary>
    public int RewConst;
    /// <summary>Indices in <see cref="DataMgr.spDgEnemyList"/>.</summary>
    public int[] arEnemy = [];
    public int LastBossIndex;

    /// <summary>Returns a copy.</summary>
    public static jSpDgStageData ToSpdgStageData(jSpDgStageData stage) => RecordMapper.To<jSpDgStageData>(stage);
}

/// <summary>The player's run. When one of its three arrays is missing, the game treats it as missing. Health is a fraction of the full health.</summary>
public class jPlaySpDgData
{
    /// <summary>Reward boxes: received and opened.</summary>
    public int PandoraBox, OpenBox;
    /// <summary>
    /// <c>BestDiff</c> is the highest difficulty that is open. <c>CurDiff</c> is below 0 when no run goes on. <c>CurEnemyCnt</c> is the number of enemies
    /// defeated in the stage, and <c>CurReset</c> that of the resets today.
    /// </summary>
    public int BestDiff, CurDiff, CurStage, CurEnemyCnt, CurReset, DgCount, DgWinCount;
    /// <summary>The party, as <c>ID</c>s of characters.</summary>
    public int[]? arICharIndex;
    /// <summary>State of the enemies: health, and seconds left of their skills' cooldowns, -1 if none are saved.</summary>
    public float[]? arFEnemyHp;
    public int[]? arIEnemySTime;
    public float fBossHp;
    public int iBossSTime;
}

/// <summary>A character's state after the last stage. Without health it can't be deployed again.</summary>
public class jSpCharData
{
    public int ID;
    public float fHp;
    /// <summary>Seconds left of the cooldowns of the active skill and the partner skill, -1 if none are saved.</summary>
    public int iReuseActive, iReuseKano;
}

/// <summary>A reward in a set of boxes, and how many of it are left.</summary>
public class jPlaySpRewData
{
    public int ItemType, SubType, ItemCount, CurCount, MaxCount;
}
