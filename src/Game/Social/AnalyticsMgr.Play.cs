using System.Runtime.CompilerServices;
using Engine;

namespace Game;

/// <summary>Events about what players do in the game. Unless another name is given, an event has the name of its method.</summary>
public static partial class AnalyticsMgr
{
    public static void EventDungeonClear(int idgtype, int idgdiff) => SendToAll([("dungeon_type", idgtype), ("dungeon_diff", idgdiff + 1)]);
    public static void EventEvDungeonClear(int idgtype, int idgdiff)
        => SendToAll([("dungeon_type", idgtype), ("dungeon_diff", idgdiff + 1)]);
    /// <param name="charname">Isn't sent.</param>
    public static void EventCharGet(int charidx, string charname, int icharcnt)
        => SendToAll([("char_idx", charidx), ("char_count", icharcnt)], attribution: "qorin_char_get", [("char_id", charidx)]);
    /// <param name="charname">Isn't sent.</param>
    public static void EventCharPromote(int charidx, string charname, int istar)
        => SendToAll([("char_idx", charidx), ("promote_star", istar)], attribution: "qorin_char_promote", [("char_id", charidx), ("char_star", istar)]);
    public static void EventBootyHave(int bootyindex, int bhave) => SendToAll([("booty_name", bootyindex), ("booty_have", bhave)]);
    public static void EventBuyShop(int index) => SendToAll([("use_name", index)], attribution: "qorin_buy_shop", [("shop_id", index)]);
    public static void EventBgBuy(string itemname) => SendToAll([("item_name", itemname)], attribution: "qorin_bg_buy", [("bg_name", itemname)]);
    // Nothing calls these two.
    public static void EventSoulGet(string getzone, int igetcnt) => SendToAll([("get_zone", getzone), ("get_count", igetcnt)]);
    public static void EventSoulUse(string itemname, int iusecnt) => SendToAll([("item_name", itemname), ("use_count", iusecnt)]);

    /// <param name="idgdiff">The highest difficulty cleared over all dungeons, from 0.</param>
    public static void EventDungeonHighest(int idgdiff)
    {
        SendToAll([("dungeon", idgdiff + 1)], attribution: "qorin_highest_dungeon", [("dungeon_stage", idgdiff + 1)], name: "EventHighestDungeon");
        SendAttribution($"qorin_dungeon_{idgdiff + 1}", PlayTime);
    }

    public static void EventShowAds(string adszone)
    {
        Services.Analytics.Send("EventShowAds", ("ads_zone", adszone));
        Services.MobileAnalytics.Send($"ShowAds_{adszone}");
    }

    public static void EventCompAds()
    {
        Services.MobileAnalytics.Send("RVComplete");
        SendAttribution("af_ad_view", Rewarded);
        SendAttribution("af_rv_complete", Rewarded);
    }

    /// <summary>Nothing calls it: the advertising network reports no clicks.</summary>
    public static void EventClickAds()
    {
        Services.MobileAnalytics.Send("RVClick");
        SendAttribution("af_ad_click", Rewarded);
    }

    /// <param name="itemname">The purchase for which the diamonds were spent. A price that is too large for an int is reported as 0.</param>
    public static void EventUseDia(string itemname, BigInteger biprice)
    {
        _ = int.TryParse($"{biprice}", out var price);
        Services.MobileAnalytics.Send($"UseDia_{itemname}");
        // For the attribution service "use_dia" is the name of the purchase, for the others the price.
        SendToAll([("use_name", itemname), ("use_dia", price)], attribution: "qorin_use_dia", [("use_dia", itemname)]);
    }

    public static void EventNewDay()
    {
        Services.Analytics.Send("EventNewDay", ("stage", DataMgr.playData.StageBest), ("cnt_rein", DataMgr.playData.ReinCount));
        var isFirstAttendanceBoard = DataMgr.playData.AttendGrade == 0;
        var day = DataMgr.playData.AttendCount;
        if (isFirstAttendanceBoard && day is (3 or 7))
            Services.MobileAnalytics.Send($"PlayGameDay{day}");
    }

    public static void EventRein()
    {
        var rebirths = DataMgr.playData.ReinCount;
        SendToAll([("cnt_rein", rebirths)]);
        if (rebirths is 1 or 5 or 10 or 20 or 35 or 50 or 70 or 100 or 150 or 200 or 300 or 500)
            SendAttribution($"qorin_return_{rebirths}", PlayTime);
    }

    /// <summary>
    /// Events for rises of the player's level. Each is sent for the rises that begin below one level and end below another. So they overlap, and don't tell
    /// how high the player's level is: the rise from level 1 to 2 sends all four.
    /// </summary>
    static readonly (string Name, int BeginsBelow, int EndsBelow)[] LevelEvents =
        [("PlayerLevelA", 2, 51), ("PlayerLevelB", 51, 101), ("PlayerLevelC", 101, 151), ("PlayerLevelD", 151, 201)];

    public static void EventOpLevel(int ibeflevel, int ilevel)
    {
        if (ilevel <= ibeflevel)
            return;
        foreach (var rise in LevelEvents)
            if (ibeflevel < rise.BeginsBelow && ilevel < rise.EndsBelow)
                Services.MobileAnalytics.Send(rise.Name);
        if (ibeflevel < 201 && ilevel >= 201)
            Services.MobileAnalytics.Send("PlayerLevelE"); // unlike the others, it is only sent once
        foreach (var mark in new[] { 20, 30, 50, 100, 150 }.Where(mark => ibeflevel < mark && mark <= ilevel))
        {
            Services.MobileAnalytics.Send($"Level{mark}");
            SendAttribution($"af_level_achieved_{mark}", ("af_level", mark));
            SendAttribution("af_level_achieved", ("af_level", mark), PlayTime);
        }
    }

    const long LastAttributedStage = 2000;

    /// <summary>Reports that the player's best stage has risen.</summary>
    public static void EventStage(long ibefstage, long istage)
    {
        if (IsStageMark(istage))
        {
            Services.Analytics.Send("EventHighestStage", ("stage", istage), ("cnt_rein", DataMgr.playData.ReinCount));
            Services.MobileAnalytics.Send("EventHighestStage", ("stage", istage));
        }
        if (ibefstage >= LastAttributedStage)
            return;
        if (ibefstage < 50 && istage >= 50)
            SendAttribution("qorin_stage_50", PlayTime);
        // By definition, a rise reports the hundreds that it passes only if it ends on a hundred or up to 2 stages above it. Normal play misses none: a win can
        // skip stages, but never a boss, and each hundred has one.
        var stagesBeyondHundred = istage % 100;
        if (stagesBeyondHundred > 2)
            return;
        for (var mark = (ibefstage / 100 + 1) * 100; mark <= Math.Min(istage, LastAttributedStage); mark += 100)
            SendAttribution($"qorin_stage_{mark}", PlayTime);
    }

    /// <summary>Whether a best stage is reported. The higher the stages are, the fewer of them.</summary>
    static bool IsStageMark(long stage)
    {
        var interval = stage switch
        {
            <= 10 => 1,
            <= 100 => 10,
            <= 250 => 50,
            <= 14000 => 100,
            <= 20000 => 500,
            _ => 1000,
        };
        return stage <= 50000 && stage % interval == 0;
    }

    static (string, object) PlayTime => ("playtime", DataMgr.playData.PlayTime);
    static readonly (string, object) Rewarded = ("af_adrev_ad_type", "Reward");

    /// <summary>Sends an event to both analytics services, and under another name to the attribution service.</summary>
    /// <param name="attribution">The event's name for the attribution service; empty to send it nothing.</param>
    /// <param name="name">The event's name for the other two, by default that of the calling method.</param>
    static void SendToAll((string, object)[] values, string attribution = "", (string, object)[]? attributionValues = null, [CallerMemberName] string name = "")
    {
        Services.Analytics.Send(name, values);
        Services.MobileAnalytics.Send(name, values);
        if (attribution != "")
            SendAttribution(attribution, attributionValues ?? []);
    }

    /// <summary>
    /// Sends an event to the attribution service, which takes all values as text. There the names of events begin with <c>af_</c> if they are about
    /// advertisements or the player's level, otherwise with <c>qorin_</c>.
    /// </summary>
    static void SendAttribution(string name, params (string Name, object Value)[] values)
        => Services.Attribution.Send(name, values.Select(value => (value.Name, (object)$"{value.Value}")));
}
