namespace Game;

/// <summary>Number of stages by which monsters are weaker than those of the current stage.</summary>
public sealed class MStageMgr : Singleton<MStageMgr>
{
    readonly Bonuses abil = new(), booty = new();

    /// <summary>The part that partners give.</summary>
    public int iSubKanoAll { get; private set; }

    public int iTotalCountAbil => (int)abil.Total;
    public int iTotalCountBooty => (int)booty.Total;
    public int iTotalCount => iTotalCountAbil + iSubKanoAll + iTotalCountBooty;

    public int InsertAbilSub(float fpercent) => abil.Insert(Bonuses.TimesHundred(fpercent));
    public void AlterAbilSub(int index, float fpercent) => abil.Alter(index, Bonuses.TimesHundred(fpercent));

    public int InsertBootySub(float fcount) => booty.Insert(WholeStages(fcount));
    public void AlterBootySub(int index, float fcount) => booty.Alter(index, WholeStages(fcount));

    /// <summary>The number of stages that a relic gives, which can have a small rounding error.</summary>
    static int WholeStages(float count) => (int)(count + 0.1f);

    public void AlterKanoSub(int ivalue) => iSubKanoAll = ivalue;

    /// <summary>The stage whose monsters appear in stage <paramref name="istage"/>, at least 1.</summary>
    public long GetRealStage(long istage) => Math.Max(istage - iTotalCount, 1);
}
