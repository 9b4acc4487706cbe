using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>Moving heroes into battle and out of it, and buying places in battle.</summary>
public partial class CharMgr
{
    /// <summary>Seconds after a change of the party until the stage starts again with it. The player can go on changing it meanwhile.</summary>
    const float RestartDelay = 0.8f;

    /// <summary>Sends a hero into battle. If no place is free, the player is told so, and can buy one.</summary>
    public void BtnSetBattlePressedAt(int icharindex)
    {
        var partySize = DataMgr.iCharBattleList.Count;
        var slots = DataMgr.playData.BattleSlot;
        if (!IsOwned(icharindex) || DataMgr.charDataList[icharindex].CharState == Global.CSTATE_Battle)
            return;
        if (partySize >= Global.CNT_BattleMax)
            GameUIMgr.SOpenPopup1Button(LocalizationText.GetText("msg_maxbattle", Global.CNT_BattleMax));
        else if (partySize >= slots)
            GameUIMgr.SOpenPopup2Button(LocalizationText.GetText("msg_nocharslot"), yes: LocalizationText.GetText("all_addslot"), no: LocalizationText.GetText("all_ok"),
                onYes: () => OfferSlot(icharindex));
        else
            SetCharState(icharindex, Global.CSTATE_Battle);
    }

    /// <summary>Takes a hero out of battle. At least three must stay.</summary>
    public void BtnSetNonePressedAt(int icharindex)
    {
        if (!IsOwned(icharindex) || DataMgr.charDataList[icharindex].CharState != Global.CSTATE_Battle)
            return;
        if (DataMgr.iCharBattleList.Count <= Global.CNT_BattleMin)
            GameUIMgr.SOpenPopup1Button(LocalizationText.GetText("msg_minbattle", Global.CNT_BattleMin));
        else
            SetCharState(icharindex, Global.CSTATE_NONE);
    }

    static bool IsOwned(int icharindex) => icharindex >= 0 && DataMgr.charDataList[icharindex].Level >= 1;

    void SetCharState(int icharindex, int charstate)
    {
        RemoveCharState(icharindex);
        AddCharState(icharindex, charstate);
        ReInitBattleItems();
        isWaitUnsorted = true;
        ReInitSimpleCharWait();
        CancelLater(RestartStage);
        Later(RestartStage, RestartDelay);
    }

    /// <summary>
    /// Starts the stage again with the new party, but not while the player is still choosing in the waiting room. If a stage is being prepared, perhaps with
    /// the old party, tries again later.
    /// </summary>
    void RestartStage()
    {
        if (!waitingRoom.IsLive)
        {
            var isDone = GameMgr.curMgr?.TryRestartForParty() ?? true;
            if (isDone)
                return;
        }
        Later(RestartStage, RestartDelay);
    }

    static List<int>? ListOf(int charstate) => charstate switch
    {
        Global.CSTATE_Battle => DataMgr.iCharBattleList,
        Global.CSTATE_NONE => DataMgr.iCharNoneList,
        _ => null,
    };

    static void RemoveCharState(int icharindex)
    {
        var character = DataMgr.charDataList[icharindex];
        var list = ListOf(character.CharState);
        if (list == null)
            return;
        list.Remove(icharindex);
        Renumber(list);
        character.CharState = Global.CSTATE_Invalid;
        character.IndexAtState = 0;
    }

    /// <summary>
    /// Adds a hero to the list of his new state, before those who come after him in the table. The lists aren't always in this order: heroes whom the player
    /// has just got are at the end.
    /// </summary>
    static void AddCharState(int icharindex, int charstate)
    {
        var list = ListOf(charstate)!;
        var place = list.FindIndex(other => other > icharindex);
        list.Insert(place < 0 ? list.Count : place, icharindex);
        Renumber(list);
        var character = DataMgr.charDataList[icharindex];
        character.CharState = charstate;
        ConnectDBMgr.UpdateCharDataState(character.ID, charstate);
    }

    static void Renumber(List<int> list)
    {
        for (var place = 0; place < list.Count; place++)
            DataMgr.charDataList[list[place]].IndexAtState = place;
    }

    public void BtnBattleSlotPressed() => OfferSlot();

    /// <param name="newcomer">The hero who goes into battle when the place is bought; below 0 for none.</param>
    void OfferSlot(int newcomer = -1)
    {
        var price = DataMgr.CalcCharSlotPrice(DataMgr.playData.BattleSlot);
        // The button for a place shows the price. A player who sends a hero into a full party hasn't seen it, so he is asked even if he can't pay.
        var isPriceKnown = newcomer < 0;
        if (bLoading)
            return;
        var canAsk = isPriceKnown ? PurchaseChecks.RequirePayable(price) : PurchaseChecks.RequireOnline();
        if (canAsk)
            GameUIMgr.curMgr?.OpenPopupUseDia(LocalizationText.GetText("msg_usedia_battleslot"), price, () => ActionAddBattleSlotDia(newcomer));
    }

    void ActionAddBattleSlotDia(int newcomer)
    {
        if (!bLoading && PurchaseChecks.RequirePayable(DataMgr.CalcCharSlotPrice(DataMgr.playData.BattleSlot)))
            Run(SvGetBuySlot(newcomer));
    }

    IEnumerator SvGetBuySlot(int newcomer) => new Request<JsonCharGoodsData>(Global.URL_CharSlot)
    {
        Covers = true,
        Busy = on => bLoading = on,
        ErrorTexts = { [ERROR_503_INVALID_DATA] = "error_invaliddata" },
        ErrorActions = { [ERROR_503_NOT_ENOUGH_CURRENCY] = PurchaseChecks.OfferDiamonds },
        IsComplete = reply => reply is { goods.HasDiamonds: true, charData: not null },
        Done = reply =>
        {
            var slots = reply.charData!.ID; // the reply has the number of places in this field
            DataMgr.playData.BattleSlot = slots;
            var paid = DataMgr.CalcCharSlotPrice(slots - 1); // the price follows from the number of places before the purchase
            AnalyticsMgr.EventUseDia("CharSlot", paid);
            GameMgr.SetGoods(reply.goods);
            AchieveStarterMgr.SAddOneProgress(Global.COND_CharSlot);
            CurrentMgr.UseNewSlot(newcomer);
        },
    }.Send();

    void UseNewSlot(int newcomer)
    {
        SetBtnBattleSlot();
        partyList.ToEnd();
        if (newcomer >= 0)
            BtnSetBattlePressedAt(newcomer);
        ShowChar(); // the place may have been bought for the hero of the open page
    }
}
