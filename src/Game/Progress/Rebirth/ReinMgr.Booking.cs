using System.Globalization;
using Engine;

namespace Game;

/// <summary>
/// All that a rebirth changes of the player. The server has booked it by now. It happens within one frame and one transaction of the save
/// file: whoever is cut off stands before it or after it, and never between.
/// </summary>
public partial class ReinMgr
{
    /// <summary>An icon that this rebirth has won, by its place in the table; -1 for none.</summary>
    static int newIcon = -1;

    /// <summary>What else it has brought, for the player to read.</summary>
    static string[] news = [];

    static void Book(ReinPlan plan, JsonReinResultData reply)
    {
        var isFirst = Player.ReinCount == 0;
        var gift = plan.Type == ReinPlan.Lesson ? plan.Points - DataMgr.GetAvailReinPoint(Player.CurWorldmap, Player.Stage, ReinPlan.Normal) : 0;
        var places = PlacesAtHome();
        var (player, day, levelBefore) = (Player, DataMgr.dailyData, Player.OperatorLevel);
        var (isFurther, bestBefore) = (player.StageRein < player.Stage, player.StageBest);
        newIcon = DataMgr.LoadPlayerIconData(reply.operatorDatas!.items);
        (player.PlayerIcon, player.PlayerClass) = (KnownIcon(reply.playData!.PlayerIcon), KnownIcon(reply.playData.PlayerClass));
        if (reply.playIndexBgDatas?.items is { } backgrounds)
            DataMgr.LoadIndexBgData(backgrounds);

        player.StageRein = Math.Max(player.StageRein, player.Stage);
        player.StageBest = Math.Max(player.StageBest, player.StageRein);
        player.OperatorLevel = plan.OperatorLevel;
        player.ReinCount++;
        day.ReinCnt++;
        LeaveWorld(plan.World);
        player.Stage = plan.Stage;
        GameMgr.AddReinPoint(plan.Points);
        GameMgr.SetGoods(reply.goods);
        GameMgr.ResetGold();

        ConnectDBMgr.SaveRebirth();
        DataMgr.ReloadQuestData();
        DataMgr.ReloadCharData();
        DataMgr.CalcOpLevel();
        Preferences.SetText(Global.PREFS_ReturnTime, TimeUtils.DT_Now.Ticks.ToString(CultureInfo.InvariantCulture));
        Preferences.Save();
        news = [.. News(isFirst, gift, levelBefore, [.. PlacesAtHome().Except(places)])];
        World.Guard(() => TellOthers(plan, isFurther, bestBefore, levelBefore)); // what fails there undoes nothing here
    }

    static string[] PlacesAtHome() => [.. DataMgr.indexBgDataList!.Where(place => place.IHave != Global.IHAVE_LOCK).Select(place => LocalizationText.GetText(place.Name))];

    /// <param name="gift">Embers that come only once. Without being told, the player would think that his next evening was worse.</param>
    static IEnumerable<string> News(bool isFirst, BigInteger gift, int levelBefore, string[] places)
    {
        if (gift > 0)
            yield return LocalizationText.GetText("returnr_gift", gift.ToStringFormat(0));
        if (isFirst)
            yield return LocalizationText.GetText("returnr_first");
        if (Player.OperatorLevel > levelBefore)
            yield return LocalizationText.GetText("returnr_lantern", Player.OperatorLevel);
        if (places.Length > 0)
            yield return LocalizationText.GetText("returnr_home", string.Join(", ", places));
    }

    /// <summary>The table may be shorter than the server's.</summary>
    static int KnownIcon(int icon) => DataMgr.opIconDataList?.ElementAtOrDefault(icon) == null ? 0 : icon;

    /// <summary>A land that is left for a new one counts as won to its end.</summary>
    static void LeaveWorld(int next)
    {
        var left = DataMgr.stageDatas[Player.CurWorldmap - 1];
        left.StageBest = Math.Max(left.StageBest, next > Player.MaxWorldmap ? DataMgr.worldDataList![Player.CurWorldmap - 1].MaxStage : Player.Stage);
        Player.CurWorldmap = next;
        Player.MaxWorldmap = Math.Max(Player.MaxWorldmap, next);
    }

    static void TellOthers(ReinPlan plan, bool isFurther, long bestBefore, int levelBefore)
    {
        if (isFurther)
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
        ShopMgr.SCheckLevelParts(levelBefore);
    }
}
