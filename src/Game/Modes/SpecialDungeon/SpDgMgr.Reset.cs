using System.Collections;
using Engine;
using static Game.eErrorCode;

namespace Game;

/// <summary>Restarts of the special dungeon. All heroes are healthy again, and any open difficulty can be chosen. The first restarts of a day are free.</summary>
public partial class SpDgMgr
{
    /// <summary>The time that falling water needs to cover the screen.</summary>
    static readonly Wait WaterTime = new WaitForRealSeconds(CoverRein.Duration);

    void ShowReset()
    {
        var rules = DataMgr.spDungeon;
        var freeLeft = rules.ResetCntFree - Own.CurReset;
        var allLeft = rules.ResetCntFree + rules.ResetCntDia - Own.CurReset;
        var price = LocalizationText.GetText("spdg_maxreset");
        if (freeLeft > 0)
            price = LocalizationText.GetText("spdg_resetfree", freeLeft);
        else if (allLeft > 0)
            price = LocalizationText.GetText("spdg_resetpaid", rules.ResetPrice, allLeft);
        Screen.goPopupSpDgReset.Window.Show(price, mayRestart: allLeft > 0);
    }

    static bool IsResetFree => Own.CurReset < DataMgr.spDungeon.ResetCntFree;

    /// <summary>Whether a restart would change nothing: no run has begun, and all heroes are healthy and have no cooldowns saved.</summary>
    static bool IsRestartUseless
        => Own.CurDiff < 0 && DataMgr.spCharList!.All(state => state is { fHp: >= 1, iReuseActive: < 0, iReuseKano: < 0 });

    public void BtnResetOKPressed() => IfOpen(() =>
    {
        var rules = DataMgr.spDungeon;
        if (Own.CurReset >= rules.ResetCntFree + rules.ResetCntDia)
            GameUIMgr.SShowText("spdg_maxreset");
        else if (IsRestartUseless)
            GameUIMgr.SShowText("error_applied");
        else if (IsResetFree)
            Screen.OpenPopup2Button(LocalizationText.GetText("spdg_resetconfirm"), icon: -1, LocalizationText.GetText("all_try"), LocalizationText.GetText("all_cancel"), ActionReset);
        else if (DataMgr.playData.GameDia < rules.ResetPrice)
            PurchaseChecks.OfferDiamonds();
        else
            Screen.OpenPopupUseDiaMsg(LocalizationText.GetText("spdg_resetconfirm"), LocalizationText.GetText("all_try"), rules.ResetPrice, ActionReset);
    });

    public void ActionReset() => IfOpen(() =>
    {
        if (!PurchaseChecks.RequireOnline())
            return;
        Screen.ClosePopupSpDgReset();
        Run(SvGetReset(IsResetFree ? 0 : DataMgr.spDungeon.ResetPrice));
    });

    /// <summary>Covers the screen with falling water, and then asks the server for the restart.</summary>
    IEnumerator SvGetReset(long price)
    {
        var cover = Screen.coverRein;
        // No room may be entered until the request is sent, as its answer would close that room. So the hold blocks the player's input, and bLoading
        // whatever other code starts (IfOpen).
        var hold = CoverMgr.TakeHold();
        bLoading = true;
        GTimeMgr.Instance.PauseTime();
        cover.SetMainText(LocalizationText.GetText("spdg_resetmain"));
        cover.SetSubText(LocalizationText.GetText("spdg_resetsub"));
        cover.PlayCover();
        yield return WaterTime;
        SettingsMgr.SBgmSoundOff();
        var request = SpDgReports.RequestOf<JsonPlaySpGoodData>(
            Global.URL_SpDgReset, body: null,
            isComplete: reply => reply is { goods.HasDiamonds: true, playSpDgData: not null },
            done: reply => Restart(reply, price));
        request.ErrorTexts[ERROR_503_INVALID_REQUEST] = "msg_notspdg";
        request.ErrorTexts[ERROR_503_INVALID_DATA] = "spdg_maxreset";
        request.ErrorActions[ERROR_503_NOT_ENOUGH_CURRENCY] = PurchaseChecks.OfferDiamonds;
        // From here on the request itself keeps the player from other actions.
        bLoading = false;
        hold.Release();
        yield return request.Send();
        cover.PlayCoverReverse();
        if (Global.bForceQuit)
            yield break; // only the dialog that ends the program is left, and time stands still
        GTimeMgr.Instance.ResumeTime();
        SettingsMgr.SBgmSoundOn();
    }

    void Restart(JsonPlaySpGoodData reply, long price)
    {
        if (price > 0)
            AnalyticsMgr.EventUseDia("ResetEventDungeon", price);
        GameMgr.SetGoods(reply.goods);
        DataMgr.LoadPlaySpDgData(reply.playSpDgData);
        foreach (var state in DataMgr.spCharList!)
            (state.fHp, state.iReuseActive, state.iReuseKano) = (1, SpDgUnits.NoCooldownSaved, SpDgUnits.NoCooldownSaved);
        bRefreshParty = true;
    }
}
