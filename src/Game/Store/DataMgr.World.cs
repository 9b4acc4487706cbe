using Engine;

namespace Game;

/// <summary>World maps and stories, rebirth points, the home screen and partners.</summary>
public partial class DataMgr
{
    public const int NoScene = -1, StoryOver = -2;

    static IdIndex backgrounds = IdIndex.Empty;

    /// <summary>Index of the next scene of the present world map, or <see cref="NoScene"/> or <see cref="StoryOver"/>.</summary>
    public static ref int iScenarioIndex => ref PlayerState.iScenarioIndex;

    public static void LoadBaseReinData(JsonReinData[] rows) => reinDataList = rows;

    public static void LoadBaseWorldmapData(JsonWorldmapData[] rows)
    {
        worldDataList = rows;
        if (rows.TakeWhile(map => map.MaxStage >= 0).Count() is > 0 and var playable)
            MaxWorld = playable;
        if (!bLoad)
            return;
        CheckStageDataCount();
        LimitWorldmaps();
    }

    // Stories

    public static void LoadBaseScenarioData(List<List<JsonScenarioData>> scenes)
    {
        GroupOf(scenes, MaxWorld - 1);
        scenarioDataWList = scenes;
        iScenarioIndex = FindScene(); // CalcScenarioIndex would also save the result, but the player may not be loaded yet
    }

    public static void CalcScenarioIndex()
    {
        iScenarioIndex = FindScene();
        SaveNextScene();
    }

    /// <summary>
    /// Finds the next scene. A scene that the player hasn't seen yet stays next even if the best stage has passed it: the player may have been on
    /// the home screen or have closed the game. Without one, it is the first scene that the best stage hasn't passed.
    /// </summary>
    static int FindScene()
    {
        var waiting = Preferences.GetText(Global.PREFS_Scene);
        if (ScenesHere.FindIndex(scene => scene.ScenarioName == waiting) is >= 0 and var index)
            return index;
        var here = stageDatas.ElementAtOrDefault(playData.CurWorldmap - 1);
        return here is { AllClear: true } ? AfterLastScene : ScenesHere.FindIndex(scene => scene.PostStage >= here?.StageBest);
    }

    /// <summary>Stores the next scene for the next start, so that an interrupted one is shown again.</summary>
    public static void SaveNextScene()
    {
        if (!IsStoryHere)
            return;
        Preferences.SetText(Global.PREFS_Scene, NextScene?.ScenarioName ?? "");
        Preferences.Save();
    }

    /// <summary>True on the furthest world map. Stories play only there.</summary>
    static bool IsStoryHere => playData.CurWorldmap >= playData.MaxWorldmap;

    static List<JsonScenarioData> ScenesHere => IsStoryHere ? scenarioDataWList?.ElementAtOrDefault(playData.CurWorldmap - 1) ?? [] : [];

    public static JsonScenarioData? NextScene => ScenesHere.ElementAtOrDefault(iScenarioIndex);

    /// <summary>Moves on to the next scene after one was played.</summary>
    public static void CalcScenarioIndexNext()
        => iScenarioIndex = iScenarioIndex + 1 < ScenesHere.Count ? iScenarioIndex + 1 : AfterLastScene;

    static int AfterLastScene => playData.CurWorldmap == stageDatas.Count ? StoryOver : NoScene;

    /// <summary>The highest stage that battles reach while the player is away.</summary>
    public static long CalcLimitOffStage(int iworldmap) => playData.StageBest;

    // Rebirth

    /// <summary>The points for a rebirth at this stage.</summary>
    /// <param name="ireintype">A kind of <see cref="ReinPlan"/>.</param>
    public static BigInteger GetAvailReinPoint(int iworldmap, long istage, int ireintype)
    {
        if (istage < constData.ReinResetAbail)
            return ireintype == ReinPlan.Tutorial ? ReinPlan.TutorialPoints + 5 : 5;
        long stage = Math.Min(istage, worldDataList[iworldmap - 1].MaxStage);
        var points = JsonReinData.PointsAt(reinDataList!, stage);
        float bonus = ReinPointMgr.Instance.fTotalPercent;
        return ireintype switch
        {
            ReinPlan.Normal => BigInteger.MultiplyFloat(points, bonus),
            ReinPlan.OnlyBonus => BigInteger.MultiplyFloat(points, bonus - 1),
            ReinPlan.ForDiamonds => BigInteger.MultiplyFloat(points, bonus * (constData.F_ReinDia + 1)),
            ReinPlan.ForAds => BigInteger.MultiplyFloat(points, bonus * (constData.F_ReinAds + 1)),
            ReinPlan.Tutorial => BigInteger.MultiplyFloat(points + ReinPlan.TutorialPoints, bonus),
            _ => points,
        };
    }

    // Home screen

    public static void LoadBaseCurioData(JsonCurioData[] rows) => curioDataList = JsonCurioData.ToSCurioDatas(rows);
    public static void LoadBaseIndexData(JsonIndexData[] rows) => indexDataDic = sIndexData.ToIndexDic(rows);
    public static int IndexBgIDToIndex(int idx) => backgrounds[idx];

    public static void LoadBaseIndexBgData(dIndexBgData[] rows) => SetBackgrounds(dIndexBgData.ToSIndexBgDatas(rows));

    static void SetBackgrounds(sIndexBgData[] rows) => (indexBgDataList, backgrounds) = (rows, IdIndex.Of(rows, row => row.ID));

    public static void LoadIndexBgData(jIndexBgData[]? rows)
    {
        if (indexBgDataList == null)
            SetBackgrounds(sIndexBgData.LocalDatas());
        PlayerRows.Merge(indexBgDataList!, background => background.ID, (background, have) => background.IHave = have, (rows ?? []).Select(row => (row.ID, row.IHave)));
    }

    /// <summary>Unlocks backgrounds by the stage of the last rebirth, for a start without a server.</summary>
    public static void LoadIndexBgDataTemp(long ireinstage)
    {
        foreach (var background in indexBgDataList.Where(background => background.CondType == 0))
            background.IHave = ireinstage < background.TargetCond ? 1 : 2;
    }

    public static void LoadBasePlayerIconData(dPlayerIconData[] rows) => opIconDataList = rows;

    /// <summary>Marks the icons that the player owns. Returns the index of the last new picture, -1 for none.</summary>
    public static int LoadPlayerIconData(dPlayerIconData[]? rows)
    {
        opIconDataList ??= dPlayerIconData.LocalIconDatas();
        var won = -1;
        foreach (var row in rows ?? [])
            if (Array.FindIndex(opIconDataList, icon => icon.ID == row.ID) is >= 0 and var index)
            {
                if (opIconDataList[index] is { SubCondType: 1, IHave: 0 } && row.IHave != 0)
                    won = index;
                opIconDataList[index].IHave = row.IHave;
            }
        return won;
    }

    /// <summary>Number of unopened equipment boxes.</summary>
    public static int GetHaveEBox() => equipData.Boxes.Sum();

    // Partners

    /// <summary>Number of partners, and of unlocked partner slots.</summary>
    public static int iKanoSetChar => kanoData.arSlot.Count(id => CharIDToIndex(id) >= 0);
    public static int iKanoSlotOpen => Array.FindLastIndex(kanoData.arSlot, id => id >= -1) + 1;

    public static bool IsNowKano(int index) => CharAt(index) is { } character && kanoData.arSlot.Contains(character.ID);

    /// <summary>The bonus of all partners together.</summary>
    public static float CalcKanoEfc(int iefc)
    {
        if (PartnerBonus(iefc, iKanoSetChar) is not var (amount, unit))
            return 0;
        return iefc == Global.EFC_IndexStage2 ? amount : amount * unit;
    }

    /// <summary>The bonus of all partners with one more, if a character is given.</summary>
    public static float CalcKanoEfcSet(int iefc, int icharindex)
    {
        var partners = icharindex >= 0 ? iKanoSetChar + 1 : iKanoSetChar;
        return PartnerBonus(iefc, partners) is var (amount, unit) ? amount * unit : 0;
    }

    public static float CalcKanoEfcCur(int iefc, int icharindex)
        => icharindex >= 0 && PartnerBonus(iefc, 1) is var (amount, unit) ? amount * unit : 0;

    static (float Amount, float Unit)? PartnerBonus(int effect, int partners) => effect switch
    {
        Global.EFC_IndexIncQGold => (constData.EFC_KanoBonus1 * partners, 0.01f),
        Global.EFC_IndexIncReinPoint => (constData.EFC_KanoBonus2 * partners, 0.01f),
        Global.EFC_IndexDecMonLevel => (constData.EFC_KanoBonus3 * partners, 1),
        Global.EFC_IndexStage2 => (constData.EFC_KanoBonus4 * partners, 0.001f),
        Global.EFC_IndexReinStage => (constData.EFC_KanoBonus5 * partners, 0.01f),
        _ => null,
    };
}
