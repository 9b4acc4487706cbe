using Engine;

namespace Game;

/// <summary>World maps and their stories, rebirth points, the home screen.</summary>
public partial class DataMgr
{
    public const int NoScene = -1, StoryOver = -2;

    static IdIndex backgrounds = IdIndex.Empty;

    /// <summary>The next scene of the present world map, <see cref="NoScene"/> or <see cref="StoryOver"/>.</summary>
    public static ref int iScenarioIndex => ref mine.iScenarioIndex;

    public static void LoadBaseReinData(JsonReinData[] rows) => reinDataList = rows;

    public static void LoadBaseWorldmapData(JsonWorldmapData[] rows)
    {
        worldDataList = rows;
        if (rows.TakeWhile(map => map.MaxStage >= 0).Count() is > 0 and var playable)
            MaxWorld = playable;
        if (!bLoad)
            return;
        CheckStageDataCount();
        KeepInWorld();
    }

    // Stories.

    public static void LoadBaseScenarioData(List<List<JsonScenarioData>> scenes)
    {
        GroupOf(scenes, MaxWorld - 1);
        scenarioDataWList = scenes;
        iScenarioIndex = FindScene(); // the player may not be known yet
    }

    public static void CalcScenarioIndex()
    {
        iScenarioIndex = FindScene();
        KeepScene();
    }

    /// <summary>
    /// The scene that waits, also where the best stage has passed it: the player was at home, or closed the game before it was told. Without
    /// one, the first that the best stage hasn't passed.
    /// </summary>
    static int FindScene()
    {
        var waiting = Preferences.GetText(Global.PREFS_Scene);
        if (ScenesHere.FindIndex(scene => scene.ScenarioName == waiting) is >= 0 and var index)
            return index;
        var here = stageDatas.ElementAtOrDefault(playData.CurWorldmap - 1);
        return here is { AllClear: true } ? NoMore : ScenesHere.FindIndex(scene => scene.PostStage >= here?.StageBest);
    }

    /// <summary>For the next start. A scene that was cut off is told again.</summary>
    public static void KeepScene()
    {
        if (!IsStoryHere)
            return;
        Preferences.SetText(Global.PREFS_Scene, NextScene?.ScenarioName ?? "");
        Preferences.Save();
    }

    /// <summary>Stories play only on the furthest world map.</summary>
    static bool IsStoryHere => playData.CurWorldmap >= playData.MaxWorldmap;

    static List<JsonScenarioData> ScenesHere => IsStoryHere ? scenarioDataWList?.ElementAtOrDefault(playData.CurWorldmap - 1) ?? [] : [];

    public static JsonScenarioData? NextScene => ScenesHere.ElementAtOrDefault(iScenarioIndex);

    /// <summary>Moves on from the scene just played.</summary>
    public static void CalcScenarioIndexNext() => iScenarioIndex = iScenarioIndex + 1 < ScenesHere.Count ? iScenarioIndex + 1 : NoMore;

    static int NoMore => playData.CurWorldmap == stageDatas.Count ? StoryOver : NoScene;

    /// <summary>How far battles come without the player.</summary>
    public static long CalcLimitOffStage(int iworldmap) => playData.StageBest;

    // Rebirth.

    /// <summary>What a rebirth at this stage pays.</summary>
    /// <param name="ireintype">A kind of <see cref="ReinPlan"/>.</param>
    public static BigInteger GetAvailReinPoint(int iworldmap, long istage, int ireintype)
    {
        if (istage < constData.ReinResetAbail)
            return ireintype == ReinPlan.Lesson ? ReinPlan.LessonPoints + 5 : 5;
        long stage = Math.Min(istage, worldDataList![iworldmap - 1].MaxStage);
        var points = JsonReinData.PointsAt(reinDataList!, stage);
        float bonus = ReinPointMgr.Instance.fTotalPercent;
        return ireintype switch
        {
            ReinPlan.Normal => BigInteger.MultiplyFloat(points, bonus),
            ReinPlan.OnlyBonus => BigInteger.MultiplyFloat(points, bonus - 1),
            ReinPlan.ForDiamonds => BigInteger.MultiplyFloat(points, bonus * (constData.F_ReinDia + 1)),
            ReinPlan.ForFilm => BigInteger.MultiplyFloat(points, bonus * (constData.F_ReinAds + 1)),
            ReinPlan.Lesson => BigInteger.MultiplyFloat(points + ReinPlan.LessonPoints, bonus),
            _ => points,
        };
    }

    // Home.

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

    /// <summary>Without a server, backgrounds open by the stage of the last rebirth.</summary>
    public static void LoadIndexBgDataTemp(long ireinstage)
    {
        foreach (var background in indexBgDataList!.Where(background => background.CondType == 0))
            background.IHave = ireinstage < background.TargetCond ? 1 : 2;
    }

    public static void LoadBasePlayerIconData(dPlayerIconData[] rows) => opIconDataList = rows;

    /// <summary>Marks the player's icons; gives the last one that was won just now, -1 for none.</summary>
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

    /// <summary>Equipment boxes that wait to be opened.</summary>
    public static int GetHaveEBox() => equipData.Boxes.Sum();

    // Partners.

    /// <summary>Characters that keep watch at home, and the places that are open for them.</summary>
    public static int iKanoSetChar => kanoData.arSlot.Count(id => CharIDToIndex(id) >= 0);
    public static int iKanoSlotOpen => Array.FindLastIndex(kanoData.arSlot, id => id >= -1) + 1;

    public static bool IsNowKano(int index) => CharAt(index) is { } character && kanoData.arSlot.Contains(character.ID);

    /// <summary>What all partners give together.</summary>
    public static float CalcKanoEfc(int iefc) => PartnerBonus(iefc, iKanoSetChar) is var (full, unit) ? iefc == Global.EFC_IndexStage2 ? full : full * unit : 0;

    /// <summary>What they would give with one more.</summary>
    public static float CalcKanoEfcSet(int iefc, int icharindex) => PartnerBonus(iefc, iKanoSetChar + (icharindex >= 0 ? 1 : 0)) is var (full, unit) ? full * unit : 0;

    public static float CalcKanoEfcCur(int iefc, int icharindex) => icharindex >= 0 && PartnerBonus(iefc, 1) is var (full, unit) ? full * unit : 0;

    static (float Full, float Unit)? PartnerBonus(int effect, int partners) => effect switch
    {
        Global.EFC_IndexIncQGold => (constData.EFC_KanoBonus1 * partners, 0.01f),
        Global.EFC_IndexIncReinPoint => (constData.EFC_KanoBonus2 * partners, 0.01f),
        Global.EFC_IndexDecMonLevel => (constData.EFC_KanoBonus3 * partners, 1),
        Global.EFC_IndexStage2 => (constData.EFC_KanoBonus4 * partners, 0.001f),
        Global.EFC_IndexReinStage => (constData.EFC_KanoBonus5 * partners, 0.01f),
        _ => null,
    };
}
