using Game;
using static Server.Operation;

namespace Server;

/// <summary>Rebirths, and the quests (errands) that begin anew with them.</summary>
static class Rebirth
{
    public static readonly Operation[] Operations =
    [
        Post<JsonReinMainData>(Global.URL_ReinReturn, Return),
        Post(Global.URL_QuestAutoDia, (request, id) =>
        {
            var quest = Array.Find(request.Player.Quests, row => row.ID == id) ?? throw new RefusedException(Unknown);
            Require(!quest.AutoReward, StateDiffers);
            request.Player.PayDiamonds(MasterData.Constants.PRICE_QuestAutoDia);
            quest.AutoReward = true;
            return request.Player.Goods();
        }),
    ];

    /// <summary>
    /// Carries out a rebirth. The game raises its <c>ReinCount</c> only when the reply arrives. So a request whose count equals the server's is a new rebirth. If
    /// its count is lower by 1, it repeats the last rebirth, even if the player has started it anew after the game gave up.
    /// </summary>
    static object Return(RequestContext request, JsonReinMainData rebirth)
    {
        var (player, play) = (request.Player, request.Player.Play);
        Require(rebirth.playData != null, InvalidRequest);
        var isNew = rebirth.playData.ReinCount == play.ReinCount;
        var isRepeated = rebirth.playData.ReinCount == play.ReinCount - 1;
        Require(isNew || isRepeated, StateDiffers);
        if (isNew)
        {
            play.ReinCount++;
            player.IsRebirthPaid = false;
        }

        // A repeated rebirth is carried out again, because the player may have played on since the first request. Only a late copy of a request is ignored: it
        // would charge again, and undo what the game has played and uploaded since.
        var requestTime = rebirth.playData.LatestConnect;
        var isBeforeLastUpload = requestTime < play.LatestConnect;
        var isBeforeLastRequest = requestTime < player.RebirthTold;
        var isLateCopy = isRepeated && (isBeforeLastUpload || isBeforeLastRequest);
        if (!isLateCopy)
        {
            player.RebirthTold = requestTime;
            // The first request has reset the server's count of gold, so the gold that the game still has would look impossible.
            if (isRepeated)
                rebirth.playData.GameGold = play.GameGold;
            Charge(player, isPaid: rebirth.ReturnType == ReinPlan.ForDiamonds);
            BeginAnew(request, rebirth);
        }
        return new JsonReinResultData
        {
            goods = player.Goods(),
            operatorDatas = UnlockedCosmetics.Icons(player),
            playIndexBgDatas = UnlockedCosmetics.Backgrounds(player),
            playData = player.CompletePlayData(),
        };
    }

    /// <summary>Charges each rebirth once. A player who has paid for one whose reply was lost may want the free one now, and gets his diamonds back.</summary>
    static void Charge(Player player, bool isPaid)
    {
        if (player.IsRebirthPaid == isPaid)
            return;
        var price = MasterData.Constants.PRICE_ReinDia;
        player.PayDiamonds(isPaid ? price : -price); // a negative price gives the diamonds back
        player.IsRebirthPaid = isPaid;
    }

    static void BeginAnew(RequestContext request, JsonReinMainData rebirth)
    {
        var (player, play, reported) = (request.Player, request.Player.Play, rebirth.playData!);
        Uploads.TakeProgress(request, rebirth);
        if (rebirth.dailyData != null)
            player.Day.ReinCnt++; // the count in dailyData lacks this rebirth, as the game adds it when the reply arrives
        // StageRein is the best stage at which a rebirth was made, so this one may raise it.
        var stage = Uploads.ExistingStage(Math.Max(reported.StageRein, reported.Stage));
        var reached = Math.Min(stage, play.StageBest);
        play.StageRein = Math.Max(play.StageRein, reached);
        play.OperatorLevel = sPlayData.OperatorLevelAt(play.StageBest);
        play.PlayerClass = UnlockedCosmetics.HighestClassOf(player);
        Shops.SendLevelParts(player, request.Now);

        // These values apply until the next upload.
        play.GameGold = GameMgr.StartGold;
        play.Stage = Uploads.ExistingStage(rebirth.ReturnStage);
        if (rebirth.ReturnWorldmap > 0)
            Uploads.MoveTo(play, rebirth.ReturnWorldmap);
        foreach (var character in player.Characters.Where(character => character.Level > 0))
            character.Level = 1;
        foreach (var quest in player.Quests)
        {
            var isFirst = quest == player.Quests[0];
            quest.Level = isFirst ? 1 : 0;
            quest.AutoReward = isFirst;
        }
    }
}
