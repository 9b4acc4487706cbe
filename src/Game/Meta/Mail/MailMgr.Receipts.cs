using System.Collections;
using static Game.eErrorCode;
using static Game.Global;

namespace Game;

/// <summary>Opening a single mail. Some kinds offer a choice, for others the server draws a character.</summary>
public partial class MailMgr
{
    /// <summary>How to open a kind of mail that doesn't simply give goods.</summary>
    /// <param name="Path">The request that opens the mail.</param>
    /// <param name="IsDrawn">The server draws the character; the player doesn't choose.</param>
    /// <param name="HasList">The mail lists what can be chosen; otherwise the grade decides.</param>
    /// <param name="IsFourfold">The player gets four copies of the character.</param>
    /// <param name="IsRelic">The player chooses a relic instead of a character.</param>
    readonly record struct Opening(string Path, bool IsDrawn = false, bool HasList = false, bool IsFourfold = false, bool IsRelic = false);

    static readonly Dictionary<int, Opening> Openings = new()
    {
        [TYPE_CSUMMON] = new(URL_MailRecvChar),
        [TYPE_CSUMMON_SET] = new(URL_MailRecvCharSet, HasList: true),
        [TYPE_CSUMMON_NEW] = new(URL_MailRecvCharSet, HasList: true),
        [TYPE_CSUMMON_X4] = new(URL_MailRecvCharX4, IsFourfold: true),
        [TYPE_CSUMMON_SET_X4] = new(URL_MailRecvCharX4Set, HasList: true, IsFourfold: true),
        [TYPE_GRADE_RANDOM_SUMMONS] = new(URL_MailRecvGRSChar, IsDrawn: true),
        [TYPE_RSUMMON_COLLABO_SET] = new(URL_MailRecvCharRSet, IsDrawn: true),
        [TYPE_RSUMMON_SET] = new(URL_MailRecvCharRSet, IsDrawn: true),
        [TYPE_CBOOTY] = new(URL_MailRecvBooty, IsRelic: true),
        [TYPE_CBOOTY_SET] = new(URL_MailRecvBootySet, HasList: true, IsRelic: true),
    };

    internal static bool IsChoice(int kind) => Openings.TryGetValue(kind, out var opening) && !opening.IsDrawn;

    public void GetMailItem(int position)
    {
        var mail = DataMgr.mailDataList.ElementAtOrDefault(position);
        if (bMailLoading || mail == null || !PurchaseChecks.RequireOnline())
            return;
        if (!Openings.TryGetValue(mail.ItemType1, out var opening))
            Run(SvPostRecvMail(mail));
        else if (opening.IsDrawn)
            Run(SvPostRecvMailChar(mail, opening, charindex: -1));
        else if (opening.IsRelic)
            OpenBootySel(mail, opening);
        else
            OpenCharSel(mail, opening);
    }

    IEnumerator SvPostRecvMail(sMailData mail)
        => Post<JsonMailGoodsData>(URL_MailRecv, mail, choice: 0, IsCompleteReceipt, reply => TakeGoods(reply, mail));

    /// <param name="charindex">The chosen character, -1 when the server draws.</param>
    IEnumerator SvPostRecvMailChar(sMailData mail, Opening opening, int charindex) => Post<JsonCharMailGoodsData>(
        opening.Path, mail,
        choice: DataMgr.charDataList.ElementAtOrDefault(charindex)?.ID ?? 0,
        isComplete: reply => reply is { charData: not null, mailDatas.items.Length: > 0, recvGoods: not null, goods: not null }
            && DataMgr.CharIDToIndex(reply.charData.ID) >= 0, // the game knows the character
        steps: reply => TakeCharacter(reply, opening.IsFourfold));

    IEnumerator SvPostRecvMailBooty(sMailData mail, Opening opening, int ibootyindex) => Post<JsonBootyMailGoodsData>(
        opening.Path, mail,
        choice: DataMgr.bootyDataList[ibootyindex].ID,
        isComplete: reply => reply is { bootyData: not null, mailDatas.items.Length: > 0, recvGoods: not null, goods: not null },
        steps: TakeRelic);

    IEnumerator Post<T>(string path, sMailData mail, int choice, Func<T, bool> isComplete, Func<T, IEnumerator> steps) where T : class => new Request<T>(path)
    {
        Body = new jIdLvBody(mail.ID, choice),
        Covers = true,
        Busy = on => bMailLoading = on,
        FailureTexts = FailureTexts.WithAdvice,
        ErrorTexts = { [ERROR_503_INVALID_DATA] = "error_nomail", [ERROR_503_DISCREPANT_DETAIL] = "error_readmail" },
        IsComplete = isComplete,
        Steps = steps,
    }.Send();

    /// <summary>Adds the received character and shows it. The mailbox returns after that.</summary>
    IEnumerator TakeCharacter(JsonCharMailGoodsData reply, bool isFourfold)
    {
        yield return ReinMgr.SWaitForEnd();
        var row = reply.charData!;
        var isNew = CharMgr.IsNew(row);
        CharMgr.TakeState(row, isNew);
        GameMgr.SetGoods(reply.goods);
        DataMgr.dailyData.CharGacha++; // a character from a mail counts as a summon
        DailyQuestMgr.SReInitItem(Global.COND_CharGacha);
        Store(reply.mailDatas!);
        if (curMgr == null)
            yield break;
        // Of four copies at least three are duplicates.
        CharMgr.curMgr?.PostCharGet(bdupchar: !isNew || isFourfold, DataMgr.CharIDToIndex(row.ID), row.CharCount, bKanoNewChar: isNew && isFourfold);
        Screen.ClosePopupMailOnly(); // only now: the character's reveal returns to the mailbox if that was open when it began
    }

    /// <summary>Shows the received relic, or the shards that the player gets when he owns it already or has no free slot.</summary>
    IEnumerator TakeRelic(JsonBootyMailGoodsData reply)
    {
        yield return ReinMgr.SWaitForEnd();
        GameMgr.SetGoods(reply.goods);
        Store(reply.mailDatas!);
        var relic = DataMgr.BootyIDToIndex(reply.bootyData!.dataId);
        if (relic >= 0)
            BootyMgr.GetNewBooty(relic);
        else
            GameUIMgr.SOpenPopupGoodsGet(GoodsGet.RecvGoods(reply.recvGoods!), MOVE_MAIL);
    }
}
