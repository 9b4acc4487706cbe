using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>
/// The requests that open a place for partners, and let a partner stay or leave. The server sends all places with each reply, and the game takes them
/// over. A late reply may find another screen open than the one that sent the request, or none, so results are shown by <see cref="curMgr"/>.
/// </summary>
public partial class KanoMgr
{
    static sConstData Rules => DataMgr.constData;

    void OpenKanoLock() => AskForDiamonds(LocalizationText.GetText("msg_usedia_partnerslot"), Rules.PRICE_KanoSlot, SvGetBuySlot);

    public static void SBtnSayoPressed() => curMgr?.BtnSayoPressed();

    void BtnSayoPressed()
    {
        var icharindex = iCurKanoChar;
        if (icharindex < 0)
            return;
        var areVoicesMissing = Screen.CheckDataDown(Global.DOWN_VOICE); // if so, the player is told
        if (areVoicesMissing)
            return;
        var name = LocalizationText.GetText(Hero(icharindex).Name);
        AskForDiamonds(LocalizationText.GetText("msg_usedia_farewell", name), Rules.PRICE_Sayo, () => SvPostSayo(icharindex));
    }

    void AskForDiamonds(string question, long price, Func<IEnumerator> buy)
    {
        if (!bLoading && PurchaseChecks.RequirePayable(price))
            Screen.OpenPopupUseDia(question, price, () =>
            {
                if (PurchaseChecks.RequireOnline())
                    Run(buy());
            });
    }

    IEnumerator SvGetBuySlot() => new Request<JsonKanoGoodsData>(Global.URL_KanoSlot)
    {
        Covers = true,
        Busy = on => bLoading = on,
        ErrorTexts = { [ERROR_503_INVALID_DATA] = "error_invaliddata" },
        ErrorActions = { [ERROR_503_NOT_ENOUGH_CURRENCY] = PurchaseChecks.OfferDiamonds },
        IsComplete = IsWhole,
        Done = reply =>
        {
            AnalyticsMgr.EventUseDia("KanoSlot", Rules.PRICE_KanoSlot);
            TakeOver(reply.kanoData!, reply.goods);
            SetKanoBonus(); // the reply has all places, so it can also change the partners
            curMgr?.ReInitKano();
        },
    }.Send();

    public static void SBtnKanoPressed() => curMgr?.BtnKanoPressed();

    void BtnKanoPressed()
    {
        var areAllPlacesTaken = DataMgr.iKanoSetChar >= sKanoData.SlotCount; // the button is disabled then
        if (bLoading || iCurKanoChar < 0 || areAllPlacesTaken)
            return;
        var areVoicesMissing = Screen.CheckDataDown(Global.DOWN_VOICE); // if so, the player is told
        if (areVoicesMissing || !PurchaseChecks.RequireOnline())
            return;
        if (Hero(iCurKanoChar).ReinStep < 0) // never the case, as heroes begin with 0 steps
            Dialogs.ShowText("msg_noreinlv");
        else if (DataMgr.IsNowKano(iCurKanoChar))
            Dialogs.ShowText("msg_kanoalready");
        else if (!DataMgr.kanoData.arSlot.Contains(sKanoData.Open))
            Screen.OpenToast(LocalizationText.GetText("kano_full"), ftime: 2);
        else
            Run(SvPostKano(iCurKanoChar));
    }

    IEnumerator SvPostKano(int icharindex) => new Request<dKanoData>(Global.URL_KanoKano)
    {
        Body = new jIdLvBody(Hero(icharindex).ID),
        Covers = true,
        Busy = on => bLoading = on,
        ErrorTexts = { [ERROR_503_INVALID_REQUEST] = "error_invalidrequest", [ERROR_503_INVALID_DATA] = "msg_kanoalready" },
        IsComplete = reply => reply.arSlot is { Length: > 0 },
        Done = reply =>
        {
            var character = Hero(icharindex);
            character.KanoPlay = true;
            ConnectDBMgr.UpdateCharDataKanoP(character.ID, bvalue: true);
            DataMgr.kanoCharDic[character.ID] = character.KanoLevel;
            TakeOver(reply, goods: null);
            SetKanoBonus();
            BattleMgr.curMgr?.AddKano(character.ID);
            curMgr?.ShowResult(icharindex, isVow: true);
        },
    }.Send();

    IEnumerator SvPostSayo(int icharindex)
    {
        var character = Hero(icharindex);
        return new Request<JsonKanoGoodsData>(Global.URL_KanoSayo)
        {
            // The body is the place of the partner. It is looked up when the request is sent, as an earlier farewell moves the partners behind it up. So only the
            // hero, not the place, tells whether two requests are for the same farewell.
            CreateBody = () => new jIdLvBody(Array.IndexOf(DataMgr.kanoData.arSlot, character.ID)),
            DuplicateKey = $"{Global.URL_KanoSayo} {character.ID}",
            Covers = true,
            Busy = on => bLoading = on,
            ErrorTexts = { [ERROR_503_INVALID_REQUEST] = "error_invalidrequest", [ERROR_503_INVALID_DATA] = "error_invaliddata" },
            ErrorActions = { [ERROR_503_NOT_ENOUGH_CURRENCY] = PurchaseChecks.OfferDiamonds },
            IsComplete = IsWhole,
            Done = reply =>
            {
                AnalyticsMgr.EventUseDia("Sayonara", Rules.PRICE_Sayo);
                character.SayoPlay = true;
                ConnectDBMgr.UpdateCharDataSayoP(character.ID, bvalue: true);
                DataMgr.kanoCharDic.Remove(character.ID);
                TakeOver(reply.kanoData!, reply.goods);
                // Not SetKanoBonus() yet: a partner who has left still gives bonuses until the profile or the list of partners opens next.
                curMgr?.bReInitKano = true;
                BattleMgr.curMgr?.RemoveKano(character.ID);
                curMgr?.ShowResult(icharindex, isVow: false);
            },
        }.Send();
    }

    /// <summary>Plays the ceremony. If the player has left this partner's popup before a late reply, it only updates what is open.</summary>
    void ShowResult(int icharindex, bool isVow)
    {
        if (iCurKanoChar == icharindex)
        {
            if (isVow)
                ShowKano(icharindex);
            else
                ShowSayo(icharindex);
        }
        else if (iCurKanoChar >= 0 || Screen.goPopupKanoSet.Active) // another partner's popup, or the list
        {
            CheckKano();
            ReInitKano();
        }
    }

    static bool IsWhole(JsonKanoGoodsData reply) => reply is { kanoData.arSlot.Length: > 0, goods.HasDiamonds: true };

    static void TakeOver(dKanoData places, jGoodsData? goods)
    {
        DataMgr.kanoData = places.ToSKanoData();
        GameMgr.SetGoods(goods);
        ConnectDBMgr.UpdateKanoData(DataMgr.kanoData);
        curMgr?.ReInitKanoIndex();
    }
}
