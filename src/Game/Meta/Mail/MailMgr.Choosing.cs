using static Game.Global;

namespace Game;

/// <summary>Mails that offer a choice of characters or relics. The window of the choice replaces the mailbox, which returns when it closes.</summary>
public partial class MailMgr
{
    (sMailData Mail, Opening Opening) openChoice;

    /// <summary>Number of copies that the player gets of the character he chooses.</summary>
    internal int CopiesOfChoice => openChoice.Opening.IsFourfold ? 4 : 1;

    void OpenCharSel(sMailData mail, Opening opening)
    {
        DataPassManager.Instance.RenewCharShopImg(); // loads new heroes, if they are due
        BeginChoice(mail, opening);
        var characters = DataMgr.charDataList;
        var choices = ChoicesOf(mail, opening, characters, character => character.ID, IsOffered)
            .Where(index => characters[index].ReleaseDate <= TimeUtils.DT_Now)
            .Select(index => new rItemSelData(index, characters[index]));
        Screen.goPopupCharSel.Window.Show(opening.IsFourfold ? "msg_selectcharx4" : "msg_selectchar", choices);
        Screen.OpenPopupCharSel();

        bool IsOffered(sCharData character)
        {
            var isExcluded = (character.LimitGetType & (int)LimitGetType.CHAR_C_SUMMONS) != 0;
            return character.BaseStar == mail.SubType1 && !isExcluded;
        }
    }

    void OpenBootySel(sMailData mail, Opening opening)
    {
        BeginChoice(mail, opening);
        var relics = DataMgr.bootyDataList;
        var choices = ChoicesOf(mail, opening, relics, relic => relic.ID, isOffered: relic => relic.BaseStar == mail.SubType1)
            .Select(index => new rBootySelData(index, relics[index]));
        Screen.goPopupBootySel.Window.Show("msg_selectbooty", choices);
        Screen.OpenPopupBootySel();
    }

    void BeginChoice(sMailData mail, Opening opening)
    {
        openChoice = (mail, opening);
        Screen.ClosePopupMailOnly();
        Screen.SetReturnMail(true); // says that the mailbox is in use; the end of the choice clears it
    }

    /// <summary>
    /// Indices of the items to choose from: those that the mail lists, or else all that <paramref name="isOffered"/> accepts.
    /// Empty when the list can't be parsed.
    /// </summary>
    static IEnumerable<int> ChoicesOf<T>(sMailData mail, Opening opening, T[] table, Func<T, int> idOf, Func<T, bool> isOffered)
    {
        if (!opening.HasList)
            return table.Index().Where(row => isOffered(row.Item)).Select(row => row.Index);
        var ids = Array.ConvertAll(mail.ItemSrc1.Split(','), text => int.TryParse(text, out var id) ? id : -1);
        if (ids.Contains(-1))
            return [];
        return ids.Select(id => Array.FindIndex(table, row => idOf(row) == id)).Where(index => index >= 0);
    }

    /// <summary>Opens the character's page. The choice returns when it closes.</summary>
    internal void ShowChar(int index)
    {
        Screen.SetReturnCharSel(true);
        CharMgr.SBtnCharInfoLv1PpPressedTypeB(index, CharMgr.InfoMail);
        Screen.ClosePopupCharSelOnly();
    }

    /// <summary>Opens the relic's page. The choice returns when it closes.</summary>
    internal void ShowBooty(int index)
    {
        Screen.SetReturnBootySel(true);
        BootyMgr.SShowBootyInfoLv1(index);
        Screen.ClosePopupBootySelOnly();
    }

    /// <param name="index">The character's index in the table.</param>
    public void BtnCharSelOKPressed(int index)
    {
        if (bMailLoading || !PurchaseChecks.RequireOnline())
            return;
        Run(SvPostRecvMailChar(openChoice.Mail, openChoice.Opening, index));
        Screen.ClosePopupCharSel();
    }

    /// <param name="index">The relic's index in the table.</param>
    public void BtnBootySelOKPressed(int index)
    {
        if (bMailLoading || !PurchaseChecks.RequireOnline())
            return;
        var relic = DataMgr.bootyDataList[index];
        var isOwned = relic.Level >= 1;
        if (!isOwned && DataMgr.iHaveBootyList.Count < DataMgr.playData.BootySlot)
        {
            ActionBootySelOK(index);
            return;
        }
        // The player would get shards instead of the relic, so a dialog asks first.
        var shards = DataMgr.CalcBootyPrice(relic.BaseStar, ilevel: 0).ToStringFormat(0);
        GameUIMgr.SOpenPopup2ButtonSp(
            LocalizationText.GetText(isOwned ? "msg_mailbootyhave" : "msg_mailbootyslot", shards), onYes: () => ActionBootySelOK(index));
    }

    /// <summary>Takes the relic, or its shards.</summary>
    void ActionBootySelOK(int index)
    {
        if (bMailLoading || !PurchaseChecks.RequireOnline())
            return;
        Run(SvPostRecvMailBooty(openChoice.Mail, openChoice.Opening, index));
        Screen.ClosePopupBootySel();
    }

    void OnCloseCharSel() => Screen.OpenPopupMailOnly();
    void OnCloseBootySel() => Screen.OpenPopupMailOnly();
}
