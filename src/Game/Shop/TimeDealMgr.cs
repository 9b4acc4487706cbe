using System.Collections;
using Engine;
using static Game.eErrorCode;
using static Game.Global;

namespace Game;

/// <summary>Opens deals for a limited time when the player has reached something: a difficulty in the dungeons, or an amount of diamonds spent.</summary>
public partial class TimeDealMgr : Node, IScreenMgr, IDungeonLevelSubscribe, IGoodsDataSubscribe
{
    /// <summary>Set when another menu was opened. Deals wait for this moment.</summary>
    public static bool bChangeBotMenu;

    /// <summary><c>ID</c>s of the deals that are being opened.</summary>
    readonly HashSet<int> usedIdSet = [];

    protected override void OnStarted()
    {
        DungeonMgr.SubscribeIDungeonLevel(this);
        GameMgr.SubscribeIGoodsData(this);
    }

    /// <param name="dunLv">The difficulty, counted from 0. Deals count from 1.</param>
    void IDungeonLevelSubscribe.Receive(int dunLv) => Open(COND_DungeonDiff, reached: dunLv + 1);

    void IGoodsDataSubscribe.Receive(jGoodsData data) => Open(COND_UseDia, reached: data.UseDia ?? 0);

    /// <summary>Opens the first deal with this condition that was never open. Does nothing while that deal is still being opened.</summary>
    void Open(int condition, BigInteger reached)
    {
        var deal = Array.Find(DataMgr.timeDealDataList, deal => deal.CondType == condition
            && deal.CondValue <= reached
            && DataMgr.GetSTimeDealPlayDataToID(deal.ID) == null);
        if (deal != null && usedIdSet.Add(deal.ID))
            Run(ConnectServer(deal.ID));
    }

    /// <summary>
    /// Waits until the player opens another menu, then opens the deal. Its time starts at once, so this
    /// must not happen in the middle of a fight.
    /// </summary>
    IEnumerator ConnectServer(int id)
    {
        bChangeBotMenu = false;
        while (!bChangeBotMenu)
            yield return null;
        yield return new Request<dTimeDealReturnData>(URL_TimeDeal)
        {
            Body = new jIdLvBody { dataId = id },
            IsQueued = true, // it changes something, although it doesn't cover the screen
            // The player has only opened a menu. So just the two errors below are shown, and none ends the game.
            FailureTexts = FailureTexts.None,
            Fatal = [],
            ErrorTexts = { [ERROR_503_INVALID_REQUEST] = "error_invalidrequest", [ERROR_503_GENERAL] = "error_invalidrequest" },
            IsComplete = reply => reply.timeDealDatas != null,
            Done = reply =>
            {
                DataMgr.LoadBaseTimeDealPlayData(reply.timeDealDatas!);
                ShopMgr.SOpenTimeDealPackPopup(id);
            },
            Ended = _ => usedIdSet.Remove(id),
        }.Send();
    }
}
