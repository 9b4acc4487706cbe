using System.Collections;
using static Game.eErrorCode;
using static Game.Global;

namespace Game;

/// <summary>The contents of the mailbox, and the receipt of all mails that need no choice.</summary>
public partial class MailMgr
{
    /// <summary>Kind of a placeholder mail: a reward has just gone into the box, but the game doesn't have the real list yet.</summary>
    const int PlaceholderKind = -1;

    /// <summary>Kinds of goods that "receive all" can take.</summary>
    static readonly int[] ReceivableKinds =
    [
        TYPE_GOLD, TYPE_DIA, TYPE_REIN, TYPE_EBOX, TYPE_ARTF, TYPE_NSUMMON, TYPE_SSUMMON, TYPE_MSTONE, TYPE_MEYE, TYPE_SEEKTICKET,
        TYPE_CHALLENGE_COIN, TYPE_DREAM_COIN, TYPE_PVP_JOIN, TYPE_ARENA_COIN, TYPE_PAYEVENT_ITEM,
    ];

    void LoadMailSet()
    {
        if (!bMailLoading && PurchaseChecks.RequireOnline())
            Run(SvGetMailAll());
    }

    internal static void OnNewDay(JsonAttendData reply)
    {
        if (reply.isNewAttend && GameUIMgr.curMgr is { goPopupMail.Active: true })
            SLoadMailSet();
    }

    /// <summary>Delay of the mail sound in seconds, as most rewards have a sound of their own, which is played first.</summary>
    const float SoundDelay = 1.5f;

    static void PlayMailSound() => EventSounds.Play("mail");

    /// <inheritdoc cref="SLoadMailFake"/>
    void LoadMailFake()
    {
        if (bMailLoading || DataMgr.mailDataList.Count > 0)
            return;
        Later(PlayMailSound, SoundDelay);
        DataMgr.LoadMailData([new() { ItemType1 = PlaceholderKind }]);
        SetBadge();
    }

    public void GetMailItemAll()
    {
        if (bMailLoading || !PurchaseChecks.RequireOnline())
            return;
        if (DataMgr.mailDataList.Exists(mail => ReceivableKinds.Contains(mail.ItemType1)))
            Run(SvGetRecvMailAll());
        else
            Dialogs.ShowText("msg_norecvmail");
    }

    IEnumerator SvGetMailAll() => new Request<JsonMailData>(URL_MailGetAll)
    {
        Covers = true,
        IsQueued = true, // receipts without a reply are sent again first, otherwise the list would still have their mails
        Busy = on => bMailLoading = on,
        FailureTexts = FailureTexts.WithAdvice,
        IsComplete = reply => reply is { items.Length: > 0 },
        Done = Store,
    }.Send();

    IEnumerator SvGetRecvMailAll() => new Request<JsonMailGoodsData>(URL_MailRecvAll)
    {
        Covers = true,
        Busy = on => bMailLoading = on,
        FailureTexts = FailureTexts.WithAdvice,
        ErrorTexts = { [ERROR_503_DISCREPANT_DETAIL] = "error_readmail" },
        IsComplete = IsCompleteReceipt,
        Steps = reply => TakeGoods(reply, singleMail: null),
    }.Send();

    static bool IsCompleteReceipt(JsonMailGoodsData reply) => reply is { mailDatas.items.Length: > 0, recvGoods: not null, goods.HasDiamonds: true };

    IEnumerator TakeGoods(JsonMailGoodsData reply, sMailData? singleMail)
    {
        yield return ReinMgr.SWaitForEnd();
        GameMgr.SetGoods(reply.goods);
        GameMgr.SetEquipBox(reply.equipData);
        if (singleMail is { ItemType1: TYPE_TROPHY })
            DataMgr.playData.GameTrophy += singleMail.ItemCount1; // the reply doesn't contain trophies
        var goldAndReinPoints = GameMgr.AddOwnGoods(reply.ownGoods);
        var goods = GoodsGet.RecvGoods(reply.recvGoods!, [.. goldAndReinPoints]);
        if (goods.Count == 0 && singleMail != null)
            goods.Add(new(singleMail.ItemType1, singleMail.SubType1, singleMail.ItemCount1)); // goods that recvGoods has no field for
        Store(reply.mailDatas!);
        if (goods.Count > 0)
            GameUIMgr.SOpenPopupGoodsGet(goods, MOVE_MAIL);
    }

    /// <summary>Stores the list. An empty box comes as a single mail with a negative <c>ID</c>.</summary>
    static void Store(JsonMailData box)
    {
        DataMgr.LoadMailData(box.items![0].ID < 0 ? null : box.items);
        ReInitMail();
    }

    /// <summary>Shows the new list if there is a screen: it may have closed since the request, or another one may be open.</summary>
    static void ReInitMail()
    {
        if (curMgr == null)
            return;
        Mails.Show(DataMgr.mailDataList);
        SetBadge();
    }

    static void SetBadge() => GameUIMgr.curMgr?.MarkMail(DataMgr.mailDataList.Count > 0);

    /// <summary>Updates the clock of the open mailbox. Called each second.</summary>
    void UTCTimeSet()
    {
        if (GameUIMgr.curMgr is { goPopupMail.Active: true })
            Mails.ShowTime();
    }
}
