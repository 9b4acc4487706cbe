using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>The tab of copies. Up to six stars they buy the next star, then they can be changed into souls.</summary>
public partial class CharMgr
{
    /// <summary>Copies that are to become souls.</summary>
    int iSoulConvert;

    int SoulsPerCopy => DataMgr.constData.CopyWorth(CurChar.BaseStar);

    public bool IsAvailSoul() => view.ShowsSoul && IsOwned(iCurChar) && CurChar is { CurStar: >= Global.STAR_Max, CharCount: > 0 };

    /// <summary>Opens the tab of stars and copies, unless a request is running. Nothing calls it at the moment.</summary>
    public void OpenCharSoul()
    {
        if (!bLoading && iCurChar >= 0)
            OpenTab(HeroPage.StarsTab);
    }

    void SetCharStars()
    {
        iSoulConvert = Math.Clamp(iSoulConvert, 0, CurChar.CharCount);
        Page.Stars.Show(CurChar, view.ShowsEvo, iSoulConvert, SoulsPerCopy);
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
        var souls = iSoulConvert * SoulsPerCopy;
        Screen.goPopupSoulConfirm.Window.Show(CurChar, Numbers.Text($"+{souls:#,0}"), LocalizationText.GetText("soul_convmsg", souls));
        Screen.OpenPopupSoulConfirm();
    }

    void ConvertCharSoulOK()
    {
        if (!bLoading && iCurChar >= 0 && iSoulConvert >= 1)
            Run(SvPostSoulConvert(CurChar, iSoulConvert));
    }

    IEnumerator SvPostSoulConvert(sCharData character, int copies) => new Request<jIdLvBody>(Global.URL_CharSoulConvert)
    {
        Body = new jIdLvBody(character.ID, copies),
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
            var gained = reply.dataLv2 - character.SoulCount;
            character.CharCount = reply.dataLv;
            character.SoulCount = reply.dataLv2;
            iSoulConvert = 0;
            ConnectDBMgr.UpdateCharDataCount(character.ID, character.CharCount); // only the server keeps the souls
            GameUIMgr.curMgr?.ClosePopupSoulConfirm();
            CurrentMgr.ShowChar();
            GameUIMgr.SOpenPopup1Button(LocalizationText.GetText("msg_get", LocalizationText.GetText("goods_soul"), gained));
        },
    }.Send();
}
