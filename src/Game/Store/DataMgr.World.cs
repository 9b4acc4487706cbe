using Engine;

namespace Game;

/// <summary>World maps and stories, rebirth points, the home screen and partners.</summary>
public partial class DataMgr
{
    /// <summary>In place of a scene's index: no scene follows on this world map, or none at all.</summary>
    public const int NoScene = -1, StoryOver = -2;

    static IdIndex indexOfBackground = IdIndex.Empty;

    /// <summary>Index of the next scene of the present world map, or <see cref="NoScene"/> or <see cref="StoryOver"/>.</summary>
    public static ref int iScenarioIndex => ref PlayerState.iScenarioIndex;

    public static void LoadBaseReinData(JsonReinData[] rows) => reinDataList = rows;

    public static void LoadBaseWorldmapData(JsonWorldmapData[] rows)
    {
        worldDataList = rows;
        var playable = rows.TakeWhile(map => map.MaxStage >= 0).Count();
        if (playable > 0)
            MaxWorld = playable;
        if (!bLoad)
            return; // the player is checked when he is loaded
        CheckStageDataCount(); // first: it marks all maps below MaxWorldmap as cleared, and LimitWorldmaps may lower that number
        LimitWorldmaps();
    }

    // Stories

    public static void LoadBaseScenarioData(List<List<JsonScenarioData>> scenes)
    {
        GetOrAddGroup(scenes, MaxWorld - 1); // adds empty lists for world maps without scenes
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
        var unseenScene = Preferences.GetText(Global.PREFS_Scene);
        var unseenIndex = ScenesHere.FindIndex(scene => scene.ScenarioName == unseenScene);
        if (unseenIndex >= 0)
            return unseenIndex;
        var map = stageDatas.ElementAtOrDefault(playData.CurWorldmap - 1);
        if (map is { AllClear: true })
            return AfterLastScene;
        return ScenesHere.FindIndex(scene => scene.PostStage >= map?.StageBest); // -1 is NoScene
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

    static List<JsonScenarioData> ScenesHere => IsStoryHere
        ? scenarioDataWList?.ElementAtOrDefault(playData.CurWorldmap - 1) ?? []
        : [];

    public static JsonScenarioData? NextScene => ScenesHere.ElementAtOrDefault(iScenarioIndex);

    /// <summary>Moves on to the next scene after one was played.</summary>
    public static void CalcScenarioIndexNext()
        => iScenarioIndex = iScenarioIndex + 1 < ScenesHere.Count ? iScenarioIndex + 1 : AfterLastScene;

    static int AfterLastScene => playData.CurWorldmap == stageDatas.Count ? StoryOver : NoScene;

    /// <summary>The highest stage that battles reach while the player is away. It is the same on all world maps.</summary>
    public static long CalcLimitOffStage(int iworldmap) => playData.StageBest;

    // Rebirth

    /// <summary>The points for a rebirth at this stage.</summary>
    /// <param name="ireintype">A kind of <see cref="ReinPlan"/>.</param>
    public static BigInteger GetAvailReinPoint(int iworldmap, long istage, int ireintype)
    {
        const int pointsOfEarlyRebirth = 5;
        var isTooEarly = istage < constData.ReinResetAbail;
        if (isTooEarly)
        {
            // Only the tutorial's rebirth is possible here. Its popup also shows the points of the other kinds.
            var extraPoints = ireintype == ReinPlan.Tutorial ? ReinPlan.TutorialPoints : 0;
            return pointsOfEarlyRebirth + extraPoints;
        }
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

    /// <summary>Index of the background with this <c>ID</c>, -1 for an unknown one.</summary>
    public static int IndexBgIDToIndex(int idx) => indexOfBackground[idx];

    public static void LoadBaseIndexBgData(dIndexBgData[] rows) => SetBackgrounds(dIndexBgData.ToSIndexBgDatas(rows));

    static void SetBackgrounds(sIndexBgData[] rows)
    {
        indexBgDataList = rows;
        indexOfBackground = IdIndex.Of(rows, row => row.ID);
    }

    public static void LoadIndexBgData(jIndexBgData[]? rows)
    {
        if (indexBgDataList == null)
            SetBackgrounds(sIndexBgData.LocalDatas());
        PlayerRows.Merge(indexBgDataList!, id: background => background.ID, apply: (background, have) => background.IHave = have,
            (rows ?? []).Select(row => (row.ID, row.IHave)));
    }

    /// <summary>Unlocks backgrounds by the stage of the last rebirth, for a start without a server.</summary>
    public static void LoadIndexBgDataTemp(long ireinstage)
    {
        const int notOwned = Global.IHAVE_GET; // the list of backgrounds only asks for IHAVE_HAVE
        foreach (var background in indexBgDataList.Where(background => background.CondType == sIndexBgData.ByStage))
            background.IHave = ireinstage >= background.TargetCond ? Global.IHAVE_HAVE : notOwned;
    }

    public static void LoadBasePlayerIconData(dPlayerIconData[] rows) => opIconDataList = rows;

    /// <summary>Marks the icons that the player owns. Returns the index of the last new picture, -1 for none.</summary>
    public static int LoadPlayerIconData(dPlayerIconData[]? rows)
    {
        opIconDataList ??= dPlayerIconData.LocalIconDatas();
        var newPicture = -1;
        foreach (var row in rows ?? [])
        {
            var index = Array.FindIndex(opIconDataList, icon => icon.ID == row.ID);
            if (index < 0)
                continue;
            var icon = opIconDataList[index];
            var isUnlocked = icon.IHave == Global.IHAVE_LOCK && row.IHave != Global.IHAVE_LOCK;
            if (isUnlocked && icon.SubCondType == dPlayerIconData.Picture)
                newPicture = index;
            icon.IHave = row.IHave;
        }
        return newPicture;
    }

    /// <summary>Number of unopened equipment boxes.</summary>
    public static int GetHaveEBox() => equipData.Boxes.Sum();

    // Partners

    /// <summary>Number of partners.</summary>
    public static int iKanoSetChar => kanoData.arSlot.Count(id => CharIDToIndex(id) >= 0);

    /// <summary>Number of unlocked partner slots. They are unlocked in their order.</summary>
    public static int iKanoSlotOpen => Array.FindLastIndex(kanoData.arSlot, id => id >= sKanoData.Open) + 1;

    /// <summary>True when the character is a partner.</summary>
    public static bool IsNowKano(int index) => CharAt(index) is { } character && kanoData.arSlot.Contains(character.ID);

    /// <summary>The bonus of all partners together, as the bonus managers take it.</summary>
    public static float CalcKanoEfc(int iefc)
    {
        var (amount, unit) = PartnerBonus(iefc, iKanoSetChar);
        var isChanceToSkip = iefc == Global.EFC_IndexStage2;
        return isChanceToSkip ? amount : amount * unit; // SRateMgr takes this chance in thousandths, as it is
    }

    /// <summary>The bonus that all partners give together when this character has joined them; without a character (-1) that of the present ones.</summary>
    public static float CalcKanoEfcSet(int iefc, int icharindex) => ShownBonus(iefc, icharindex >= 0 ? iKanoSetChar + 1 : iKanoSetChar);

    /// <summary>The bonus of one partner; 0 if no character is given.</summary>
    public static float CalcKanoEfcCur(int iefc, int icharindex) => ShownBonus(iefc, icharindex >= 0 ? 1 : 0);

    static float ShownBonus(int effect, int partners)
    {
        var (amount, unit) = PartnerBonus(effect, partners);
        return amount * unit;
    }

    /// <summary>The bonus for a number of partners, and its unit: 0.01 if the amount is in percent.</summary>
    static (float Amount, float Unit) PartnerBonus(int effect, int partners) => effect switch
    {
        Global.EFC_IndexIncQGold => (constData.EFC_KanoBonus1 * partners, 0.01f),
        Global.EFC_IndexIncReinPoint => (constData.EFC_KanoBonus2 * partners, 0.01f),
        Global.EFC_IndexDecMonLevel => (constData.EFC_KanoBonus3 * partners, 1),
        Global.EFC_IndexStage2 => (constData.EFC_KanoBonus4 * partners, 0.001f),
        Global.EFC_IndexReinStage => (constData.EFC_KanoBonus5 * partners, 0.01f),
        _ => (0, 0),
    };
}
