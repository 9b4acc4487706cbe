using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>The tab of copies. Up to six stars they buy the next star, then they can be changed into souls.</summary>
public partial class CharMgr
{
    /// <summary>Copies that are to become souls.</summary>
    int iSoulConvert;

    /// <summary>Souls for each copy of the hero shown.</summary>
    int SoulWorth => DataMgr.constData.CopyWorth(Who.BaseStar);

    public bool IsAvailSoul() => view.Soul && iCurChar >= 0 && Who is { Level: >= 1, CurStar: >= Global.STAR_Max, CharCount: > 0 };

    public void OpenCharSoul()
    {
        if (!bLoading && iCurChar >= 0)
            OpenTab(HeroPage.StarsTab);
    }

    void SetCharStars()
    {
        iSoulConvert = Math.Clamp(iSoulConvert, 0, Who.CharCount);
        Page.Stars.Show(Who, view.Evo, iSoulConvert, SoulWorth);
    }

    /// <summary>Sets how many copies are to become souls.</summary>
    public void SetSoulBtnCnt(int copies)
    {
        if (bLoading)
            return;
        iSoulConvert = copies;
        SetCharStars();
    }

    public void ConvertCharSoul()
    {
        if (bLoading || !IsAvailSoul() || iSoulConvert < 1)
            return;
        var souls = iSoulConvert * SoulWorth;
        Screen.goPopupSoulConfirm.Window.Show(Who, Numbers.Text($"+{souls:#,0}"), LocalizationText.GetText("soul_convmsg", souls));
        Screen.OpenPopupSoulConfirm();
    }

    void ConvertCharSoulOK()
    {
        if (!bLoading && iCurChar >= 0 && iSoulConvert >= 1)
            Run(SvPostSoulConvert(Who, iSoulConvert));
    }

    IEnumerator SvPostSoulConvert(sCharData who, int copies) => new Request<jIdLvBody>(Global.URL_CharSoulConvert)
    {
        Body = new jIdLvBody(who.ID, copies),
        Covers = true,
        Busy = on => bLoading = on,
        ErrorTexts =
        {
            [ERROR_503_INVALID_REQUEST] = "error_invalidrequest",
            [ERROR_503_NOT_ENOUGH_CURRENCY] = "msg_noprom",
            [ERROR_503_INVALID_DATA] = "error_invalidrequest",
            [ERROR_503_DISCREPANT_DETAIL] = "error_invalidrequest",
        },
        IsComplete = reply => reply.dataId >= 0,
        Done = reply =>
        {
            var won = reply.dataLv2 - who.SoulCount;
            (who.CharCount, who.SoulCount, iSoulConvert) = (reply.dataLv, reply.dataLv2, 0);
            ConnectDBMgr.UpdateCharDataCount(who.ID, who.CharCount, false);
            Screen.ClosePopupSoulConfirm();
            Shown.ShowChar();
            GameUIMgr.SOpenPopup1Button(LocalizationText.GetText("msg_get", LocalizationText.GetText("goods_soul"), won));
        },
    }.Send();
}
