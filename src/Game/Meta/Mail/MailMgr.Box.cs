using System.Collections;
using static Game.eErrorCode;
using static Game.Global;

namespace Game;

/// <summary>What lies in the box, and taking all of it that needs no choice.</summary>
public partial class MailMgr
{
    /// <summary>Stands for a reward that has just gone into the box, until the server tells which mails there are.</summary>
    const int Announced = -1;

    /// <summary>What can be taken with all others at once.</summary>
    static readonly int[] Plain =
    [
        TYPE_GOLD, TYPE_DIA, TYPE_REIN, TYPE_EBOX, TYPE_ARTF, TYPE_NSUMMON, TYPE_SSUMMON, TYPE_MSTONE, TYPE_MEYE, TYPE_SEEKTICKET,
        TYPE_CHALLENGE_COIN, TYPE_DREAM_COIN, TYPE_PVP_JOIN, TYPE_ARENA_COIN, TYPE_PAYEVENT_ITEM,
    ];

    static readonly RequestWords Words = new() { Parse = "error_invalidrequest", Data = "error_invaliddata" };

    void LoadMailSet()
    {
        if (!bMailLoading && Purse.IsOnline())
            Run(SvGetMailAll());
    }

    /// <summary>Who looks into the box at midnight finds what the new day has sent.</summary>
    internal static void OnNewDay(JsonAttendData reply)
    {
        if (reply.isNewAttend && GameUIMgr.curMgr is { goPopupMail.Active: true })
            SLoadMailSet();
    }

    /// <summary>Seconds: what most mails come from has a sound of its own.</summary>
    const float AfterPrize = 1.5f;

    static void Ring() => Chimes.Ring("mail");

    /// <summary>Who delivers something into the box says so: its mark lights up.</summary>
    void LoadMailFake()
    {
        if (bMailLoading || DataMgr.mailDataList.Count > 0)
            return;
        Later(Ring, AfterPrize);
        DataMgr.LoadMailData([new() { ItemType1 = Announced }]);
        SetBadge();
    }

    public void GetMailItemAll()
    {
        if (bMailLoading || !Purse.IsOnline())
            return;
        if (DataMgr.mailDataList.Exists(mail => Plain.Contains(mail.ItemType1)))
            Run(SvGetRecvMailAll());
        else
            Dialogs.Tell("msg_norecvmail");
    }

    /// <summary>A receipt whose answer got lost is heard first: its mail is gone by now.</summary>
    IEnumerator SvGetMailAll() => new Request<JsonMailData>(URL_MailGetAll)
    {
        Covers = true,
        Busy = on => bMailLoading = on,
        Words = Words,
        IsComplete = reply => reply is { items.Length: > 0 },
        Done = Store,
    }.Send();

    IEnumerator SvGetRecvMailAll() => new Request<JsonMailGoodsData>(URL_MailRecvAll)
    {
        Covers = true,
        Busy = on => bMailLoading = on,
        Words = Words,
        Says = { [ERROR_503_DISCREPANT_DETAIL] = "error_readmail" },
        IsComplete = IsWhole,
        Steps = reply => Take(reply, null),
    }.Send();

    static bool IsWhole(JsonMailGoodsData reply) => reply is { mailDatas.items.Length: > 0, recvGoods: not null, goods.GameDia: not null };

    /// <summary>Books what was in the mails, and shows it.</summary>
    /// <param name="single">The mail, if it was one.</param>
    IEnumerator Take(JsonMailGoodsData reply, sMailData? single)
    {
        yield return ReinMgr.SWait();
        GameMgr.SetGoods(reply.goods);
        GameMgr.SetEquipBox(reply.equipData);
        if (single is { ItemType1: TYPE_TROPHY })
            DataMgr.playData.GameTrophy += single.ItemCount1;
        var goods = GoodsGet.RecvGoods(reply.recvGoods!, [.. GameMgr.AddOwnGoods(reply.ownGoods)]);
        if (goods.Count == 0 && single != null)
            goods.Add(new(single.ItemType1, single.SubType1, single.ItemCount1)); // what no total counts
        Store(reply.mailDatas!);
        if (goods.Count > 0)
            GameUIMgr.SOpenPopupGoodsGet(goods, MOVE_MAIL);
    }

    /// <summary>An empty box comes as one mail without a number.</summary>
    static void Store(JsonMailData box)
    {
        DataMgr.LoadMailData(box.items![0].ID < 0 ? null : box.items);
        ReInitMail();
    }

    /// <summary>The screen may be gone by now, or another one open than the one that asked.</summary>
    static void ReInitMail()
    {
        if (curMgr == null)
            return;
        Mails.Show(DataMgr.mailDataList);
        SetBadge();
    }

    static void SetBadge() => GameUIMgr.curMgr?.MarkMail(DataMgr.mailDataList.Count > 0);

    void UTCTimeSet()
    {
        if (GameUIMgr.curMgr is { goPopupMail: { Active: true, Window: var box } })
            box.ShowTime();
    }
}
