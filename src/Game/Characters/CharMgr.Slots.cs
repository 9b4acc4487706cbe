using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>Who fights and who waits, and the places for those who fight.</summary>
public partial class CharMgr
{
    /// <summary>Seconds in which the player may change more of the party before the field follows.</summary>
    const float FollowTime = 0.8f;

    /// <summary>Sends a hero to battle; without a place the player hears why, and can buy one.</summary>
    public void BtnSetBattlePressedAt(int icharindex)
    {
        var (party, slots) = (DataMgr.iCharBattleList!.Count, DataMgr.playData.BattleSlot);
        if (!IsOwned(icharindex) || DataMgr.charDataList![icharindex].CharState == Global.CSTATE_Battle)
            return;
        if (party >= Global.CNT_BattleMax)
            GameUIMgr.SOpenPopup1Button(LocalizationText.GetText("msg_maxbattle", Global.CNT_BattleMax));
        else if (party >= slots)
            GameUIMgr.SOpenPopup2Button(LocalizationText.GetText("msg_nocharslot"), -1, LocalizationText.GetText("all_addslot"), LocalizationText.GetText("all_ok"), () => OfferSlot(icharindex));
        else
            SetCharState(icharindex, Global.CSTATE_Battle);
    }

    /// <summary>Sends a hero to rest. Three always stay.</summary>
    public void BtnSetNonePressedAt(int icharindex)
    {
        if (!IsOwned(icharindex) || DataMgr.charDataList![icharindex].CharState != Global.CSTATE_Battle)
            return;
        if (DataMgr.iCharBattleList!.Count <= Global.CNT_BattleMin)
            GameUIMgr.SOpenPopup1Button(LocalizationText.GetText("msg_minbattle", Global.CNT_BattleMin));
        else
            SetCharState(icharindex, Global.CSTATE_NONE);
    }

    static bool IsOwned(int icharindex) => icharindex >= 0 && DataMgr.charDataList![icharindex].Level >= 1;

    void SetCharState(int icharindex, int charstate)
    {
        RemoveCharState(icharindex);
        AddCharState(icharindex, charstate);
        ReInitBattleItems();
        isWaitUnsorted = true;
        ReInitSimpleCharWait();
        CancelLater(Follow);
        Later(Follow, FollowTime);
    }

    /// <summary>The stage doesn't begin anew with each hero that is sent: the player may go on choosing. One that was being prepared may have the old party.</summary>
    void Follow()
    {
        if (waitingRoom.IsLive || GameMgr.curMgr is { } stage && !stage.FollowParty())
            Later(Follow, FollowTime);
    }

    static List<int>? ListOf(int charstate) => charstate switch
    {
        Global.CSTATE_Battle => DataMgr.iCharBattleList,
        Global.CSTATE_NONE => DataMgr.iCharNoneList,
        _ => null,
    };

    static void RemoveCharState(int icharindex)
    {
        var who = DataMgr.charDataList![icharindex];
        if (ListOf(who.CharState) is not { } list)
            return;
        list.Remove(icharindex);
        Renumber(list);
        (who.CharState, who.IndexAtState) = (Global.CSTATE_Invalid, 0);
    }

    /// <summary>The lists stand in the order of the table; newcomers of a summon may stand behind.</summary>
    static void AddCharState(int icharindex, int charstate)
    {
        var list = ListOf(charstate)!;
        var place = list.FindIndex(other => other > icharindex);
        list.Insert(place < 0 ? list.Count : place, icharindex);
        Renumber(list);
        var who = DataMgr.charDataList![icharindex];
        who.CharState = charstate;
        ConnectDBMgr.UpdateCharDataState(who.ID, charstate, false);
    }

    static void Renumber(List<int> list)
    {
        for (var place = 0; place < list.Count; place++)
            DataMgr.charDataList![list[place]].IndexAtState = place;
    }

    public void BtnBattleSlotPressed() => OfferSlot();

    /// <param name="newcomer">Who goes to battle when there is a place; none when it is below 0.</param>
    void OfferSlot(int newcomer = -1)
    {
        var price = DataMgr.CalcCharSlotPrice(DataMgr.playData.BattleSlot);
        if (!bLoading && Purse.CanPay(price))
            GameUIMgr.curMgr?.OpenPopupUseDia(LocalizationText.GetText("msg_usedia_battleslot"), price, () => ActionAddBattleSlotDia(newcomer));
    }

    void ActionAddBattleSlotDia(int newcomer)
    {
        if (!bLoading && Purse.CanPay(DataMgr.CalcCharSlotPrice(DataMgr.playData.BattleSlot)))
            Run(SvGetBuySlot(newcomer));
    }

    IEnumerator SvGetBuySlot(int newcomer) => new Request<JsonCharGoodsData>(Global.URL_CharSlot)
    {
        Covers = true,
        Busy = on => bLoading = on,
        Says = { [ERROR_503_INVALID_DATA] = "error_invaliddata" },
        Reacts = { [ERROR_503_NOT_ENOUGH_CURRENCY] = Purse.OfferDiamonds },
        IsComplete = reply => reply is { goods.GameDia: not null, charData: not null },
        Done = reply =>
        {
            DataMgr.playData.BattleSlot = reply.charData!.ID; // which tells the number of places here
            AnalyticsMgr.EventUseDia("CharSlot", DataMgr.CalcCharSlotPrice(DataMgr.playData.BattleSlot - 1));
            GameMgr.SSetGoods(reply.goods);
            AchieveStarterMgr.SAddOneProgress(Global.COND_CharSlot);
            Shown.TakePlace(newcomer);
        },
    }.Send();

    void TakePlace(int newcomer)
    {
        SetBtnBattleSlot();
        partyList.ToEnd();
        BtnSetBattlePressedAt(newcomer);
        ShowChar(); // the hero's page may have asked for the place
    }
}
