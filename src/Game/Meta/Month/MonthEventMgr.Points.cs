using System.Collections;
using Engine;
using static Game.eErrorCode;

namespace Game;

/// <summary>The requests of the monthly event: free goods of the day, exchange for points, and rewards.</summary>
public partial class MonthEventMgr
{
    /// <summary>Number of goods chosen for the exchange.</summary>
    int iItemConvert;

    static ExchangeWindow Exchange => Screen.goPopupEventItemConvert.Window;

    public void GetDailyEventItem() => Run(SendRequest<JsonEventItemFreeGetData>(
        Global.URL_EventItemGetDaily,
        body: new() { ID = DataMgr.payEvent.ID },
        isComplete: reply => reply.goods != null,
        done: reply =>
        {
            GameMgr.SetGoods(reply.goods);
            DataMgr.playPayEventData!.GetDailyGoods = true;
        }));

    public void GetPayEventReward(int id) => Run(SendRequest<JsonEventItemConvertData>(
        Global.URL_PayEventGetReward,
        body: new() { ID = id },
        isComplete: reply => reply.playPayEventRewData != null,
        done: reply =>
        {
            DataMgr.playPayEventRewData = reply.playPayEventRewData;
            var gifts = DataMgr.payEventRewData!.items!.Where(gift => gift.ID == id);
            GameUIMgr.SOpenPopupGoodsGet([.. gifts.Select(gift => new GoodsGet(gift.ItemType, gift.SubType, gift.ItemCount))], Global.MOVE_EVENT_MAYDAY);
        }));

    // The exchange

    public void OpenEventChangePopup()
    {
        iItemConvert = 0;
        Exchange.SetPictures(Sprite.DefaultAtlas?["icon_event"], DataMgr.Instance.GetAtlasShopIcon()?[DataMgr.payEvent.PointImage]);
        Screen.OpenPopupEventItemConvert();
        SetEventItemCnt(0);
    }

    public void AddEventItem(int change) => SetEventItemCnt(iItemConvert + change);
    public void ChooseNone() => SetEventItemCnt(0);

    public void ChooseAll() => SetEventItemCnt(UsefulGoods);

    /// <summary>The number of goods that still give points before the maximum is reached, rounded up.</summary>
    static int UsefulGoods
    {
        get
        {
            var pointsLeft = DataMgr.payEvent.MaxPoint - DataMgr.playPayEventData!.Point;
            var rate = DataMgr.payEvent.ConvertRate;
            return (pointsLeft + rate - 1) / Math.Max(1, rate); // a rate of 0 in the table must not cause a division by 0
        }
    }

    /// <summary>Chooses this number of goods, as far as the player has so many.</summary>
    void SetEventItemCnt(int count)
    {
        var held = DataMgr.playData.PayEventGoods;
        iItemConvert = Math.Clamp(count, 0, Math.Max(0, held));
        Exchange.Show(iItemConvert, held, DataMgr.payEvent.ConvertRate);
    }

    public void ConvertEventItem()
    {
        if (iItemConvert == 0)
            return;
        Run(SendRequest<JsonEventItemConvertData>(
            Global.URL_EventItemToPointConvert,
            body: new() { ID = DataMgr.payEvent.ID, Goods = iItemConvert },
            isComplete: reply => reply is { goods: not null, playPayEventRewData: not null },
            done: reply =>
            {
                GameMgr.SetGoods(reply.goods);
                DataMgr.playPayEventData!.Point = reply.point;
                DataMgr.playPayEventRewData = reply.playPayEventRewData;
                curMgr?.AddEventItem(0); // clamps the choice, as a late reply can leave fewer goods than were chosen
            }));
        Screen.ClosePopupEventItemConvert();
    }

    IEnumerator SendRequest<T>(string path, jIdEvBody body, Func<T, bool> isComplete, Action<T> done) where T : class => new Request<T>(path)
    {
        Body = body,
        Covers = true,
        FailureTexts = FailureTexts.NoneForBadReplies,
        Fatal = [], // no error of these requests ends the game
        ErrorTexts = { [ERROR_503_INVALID_REQUEST] = "error_invalidrequest", [ERROR_503_INVALID_DATA] = "error_invalidrequest", [ERROR_503_DISCREPANT_DETAIL] = "error_invalidrequest" },
        IsComplete = isComplete,
        Done = reply =>
        {
            done(reply);
            SSetEventPointItem(); // through the static method, as another screen may be open by now
        },
    }.Send();
}
