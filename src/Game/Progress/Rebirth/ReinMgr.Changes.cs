using System.Globalization;
using Engine;

namespace Game;

/// <summary>
/// All changes of the player's state by a rebirth, made when the server has confirmed it. They happen within one frame and one transaction of
/// the save file, so that a crash leaves the state before or after it, never a mixture.
/// </summary>
public partial class ReinMgr
{
    /// <summary>Index of the icon that this rebirth has unlocked, -1 for none.</summary>
    static int newIcon = -1;

    /// <summary>Texts about everything else that it has unlocked.</summary>
    static string[] news = [];

    static void ApplyRebirth(ReinPlan plan, JsonReinResultData reply)
    {
        var isFirst = Player.ReinCount == 0;
        // The tutorial's rebirth pays more than a normal one.
        var gift = plan.Type == ReinPlan.Tutorial
            ? plan.Points - DataMgr.GetAvailReinPoint(Player.CurWorldmap, Player.Stage, ReinPlan.Normal)
            : 0;
        var placesBefore = PlacesAtHome();
        var (levelBefore, bestBefore) = (Player.OperatorLevel, Player.StageBest);
        var isHighestRebirth = Player.Stage > Player.StageRein;
        newIcon = DataMgr.LoadPlayerIconData(reply.operatorDatas!.items); // returns the icon that is new among them
        Player.PlayerIcon = KnownRow(reply.playData!.PlayerIcon);
        Player.PlayerClass = KnownRow(reply.playData.PlayerClass);
        if (reply.playIndexBgDatas?.items is { } backgrounds)
            DataMgr.LoadIndexBgData(backgrounds);

        Player.StageRein = Math.Max(Player.StageRein, Player.Stage);
        Player.StageBest = Math.Max(Player.StageBest, Player.StageRein);
        Player.OperatorLevel = plan.OperatorLevel;
        Player.ReinCount++;
        DataMgr.dailyData.ReinCnt++;
        MoveToWorld(plan.World, stageBefore: Player.Stage);
        Player.Stage = plan.Stage;
        GameMgr.AddReinPoint(plan.Points);
        GameMgr.SetGoods(reply.goods);
        GameMgr.ResetGold();

        ConnectDBMgr.SaveRebirth(); // also resets errands and heroes in the save file, from which the next two lines load them
        DataMgr.ReloadQuestData();
        DataMgr.ReloadCharData();
        DataMgr.CalcOpLevel(); // updates the bonuses that depend on the level
        Preferences.SetText(Global.PREFS_ReturnTime, TimeUtils.DT_Now.Ticks.ToString(CultureInfo.InvariantCulture));
        Preferences.Save();
        string[] newPlaces = [.. PlacesAtHome().Except(placesBefore)];
        news = [.. News(isFirst, gift, levelBefore, newPlaces)];
        World.Guard(() => ReportRebirth(plan, isHighestRebirth, bestBefore, levelBefore)); // an exception there must not undo the rebirth
    }

    static string[] PlacesAtHome()
        => [.. DataMgr.indexBgDataList.Where(place => place.IHave != Global.IHAVE_LOCK).Select(place => LocalizationText.GetText(place.Name))];

    /// <param name="gift">Rebirth points that are given only once. The text says so, otherwise the next rebirth would seem to pay less.</param>
    static IEnumerable<string> News(bool isFirst, BigInteger gift, int levelBefore, string[] newPlaces)
    {
        if (gift > 0)
            yield return LocalizationText.GetText("returnr_gift", gift.ToStringFormat(0));
        if (isFirst)
            yield return LocalizationText.GetText("returnr_first");
        if (Player.OperatorLevel > levelBefore)
            yield return LocalizationText.GetText("returnr_lantern", Player.OperatorLevel);
        if (newPlaces.Length > 0)
            yield return LocalizationText.GetText("returnr_home", string.Join(", ", newPlaces));
    }

    /// <summary>
    /// Returns the ID of an icon or a class, which is its index in the table that both share. Returns 0 if the game's table doesn't have this row, as the
    /// server's can be longer.
    /// </summary>
    static int KnownRow(int id) => DataMgr.opIconDataList?.ElementAtOrDefault(id) == null ? 0 : id;

    /// <summary>Moves the player to a world map. When he enters a new one, the last stage of the old one counts as reached.</summary>
    static void MoveToWorld(int next, long stageBefore)
    {
        var oldMap = DataMgr.stageDatas[Player.CurWorldmap - 1];
        var reachedStage = next > Player.MaxWorldmap ? DataMgr.worldDataList[Player.CurWorldmap - 1].MaxStage : stageBefore;
        oldMap.StageBest = Math.Max(oldMap.StageBest, reachedStage);
        Player.CurWorldmap = next;
        Player.MaxWorldmap = Math.Max(Player.MaxWorldmap, next);
    }

    /// <summary>Reports the rebirth to trophies, daily tasks, statistics, the home screen and the shop.</summary>
    static void ReportRebirth(ReinPlan plan, bool isHighestRebirth, long bestBefore, int levelBefore)
    {
        if (isHighestRebirth)
            AchieveMgr.SReInitItem(Global.COND_ReinStage);
        if (bestBefore < Player.StageBest)
        {
            AnalyticsMgr.EventStage(bestBefore, Player.StageBest);
            GPGCMgr.SReportLBStage(Player.StageBest);
        }
        AchieveMgr.SReInitItem(Global.COND_ReinCnt);
        AchieveMgr.SReInitItem(Global.COND_OpLevel);
        DailyQuestMgr.SReInitItem(Global.COND_ReinCntDay);
        AchieveStarterMgr.SAddOneProgress(Global.COND_ReinCnt);
        if (plan.Type == ReinPlan.ForDiamonds)
            AnalyticsMgr.EventUseDia("ReinDia", DataMgr.constData.PRICE_ReinDia);
        AnalyticsMgr.EventRein();
        AnalyticsMgr.EventOpLevel(levelBefore, Player.OperatorLevel);
        IndexMgr.SSetReInitBg();
        ShopMgr.SCheckLevelPacks(levelBefore);
    }
}
