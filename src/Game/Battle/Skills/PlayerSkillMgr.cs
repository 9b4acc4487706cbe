using System.Collections;
using Engine;
using static Game.eErrorCode;

namespace Game;

/// <summary>Buys the operator's skills with diamonds, equips them in three slots, and removes them again. The storage shows its <see cref="Panel"/>.</summary>
public sealed class PlayerSkillMgr : Node
{
    public static PlayerSkillMgr? curMgr { get => field.Alive(); private set; }

    /// <summary>The buttons over the battle.</summary>
    public SkillMgr skillMgr { get; }

    public PlayerSkillPanel Panel => field ??= new(this);

    bool bLoading;

    public PlayerSkillMgr(BattleMgr battle)
    {
        Name = nameof(PlayerSkillMgr);
        skillMgr = Add(new SkillMgr(battle));
    }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();

    /// <param name="bdetail">Not used.</param>
    public static void SLocalization(bool bdetail) => curMgr?.Panel.Show();

    protected override void OnCreated() => curMgr = this;

    static sPlayerSkillData[] Rows => DataMgr.playerskillDataList;
    static sPlayerSKillSlot Slots => DataMgr.playerskillslotData!;

    /// <summary>Asks whether a skill shall be bought.</summary>
    public void BtnGetBuyPSPressed(int skill)
    {
        var price = DataMgr.CalcPlayerSkillBuyPrice(skill);
        if (bLoading || !PurchaseChecks.RequirePayable(price))
            return;
        var question = LocalizationText.GetText("msg_usedia_skill", LocalizationText.GetText(Rows[skill].Name));
        GameUIMgr.curMgr?.OpenPopupUseDia(question, price, () => SendIfAffordable(price, SvGetPlayerSkill(skill)));
    }

    /// <summary>Equips a skill in the first free slot, if there is one.</summary>
    public void BtnSlotPressed(int skill)
    {
        if (bLoading || !PurchaseChecks.RequireOnline())
            return;
        if (FreeSlot < 0)
            Log.Message("NO EMPTY SLOT");
        else
            Run(SvSetPlayerSkill(skill));
    }

    internal static int FreeSlot
    {
        get
        {
            for (var slot = 0; slot < sPlayerSKillSlot.Count; slot++)
                if (Slots[slot] < 0)
                    return slot;
            return -1;
        }
    }

    /// <summary>Asks whether the skill of a slot shall be removed for diamonds.</summary>
    public void BtnRLPressed(int slot)
    {
        var price = DataMgr.CalcPlayerSkillReleasePrice(Slots[slot]);
        if (bLoading || !PurchaseChecks.RequirePayable(price))
            return;
        var question = LocalizationText.GetText("msg_usedia_playerskill");
        GameUIMgr.curMgr?.OpenPopupUseDia(question, price, () => SendIfAffordable(price, SvReleasePlayerSkill(slot)));
    }

    /// <summary>Sends the request if the player can still pay: the diamonds may have been spent while the question was open.</summary>
    void SendIfAffordable(BigInteger price, IEnumerator request)
    {
        if (PurchaseChecks.RequirePayable(price))
            Run(request);
    }

    IEnumerator SvGetPlayerSkill(int skill)
    {
        var price = DataMgr.CalcPlayerSkillBuyPrice(skill);
        return PaidRequest(Global.URL_BuyPlayerSkill, Rows[skill].ID, "BuyPlayerSkill", price, done: () => Rows[skill].SHave = 1).Send();
    }

    /// <param name="slot">From 0; the server counts from 1.</param>
    IEnumerator SvReleasePlayerSkill(int slot)
    {
        var price = DataMgr.CalcPlayerSkillReleasePrice(Slots[slot]);
        var request = PaidRequest(Global.URL_ReleasePlayerSkill, slot + 1, "ReleasePlayerSkill", price, done: () => Slots[slot] = -1);
        request.ErrorTexts[ERROR_503_INVALID_REQUEST] = "error_invalidrequest";
        return request.Send();
    }

    /// <param name="id">ID of the skill that is bought, or number of the slot that is emptied.</param>
    /// <param name="item">Name of the purchase in the analytics.</param>
    /// <param name="done">Changes the player's skills when the server has agreed.</param>
    Request<jGoodsData> PaidRequest(string path, int id, string item, BigInteger price, Action done) => new(path)
    {
        Body = new jIdLvBody { dataId = id },
        Covers = true,
        Busy = on => bLoading = on,
        ErrorTexts = FailureText.Mismatch,
        ErrorActions = { [ERROR_503_NOT_ENOUGH_CURRENCY] = PurchaseChecks.OfferDiamonds },
        IsComplete = goods => goods.HasDiamonds,
        Done = goods =>
        {
            AnalyticsMgr.EventUseDia(item, price);
            GameMgr.SetGoods(goods);
            done();
            curMgr?.Panel.Show(); // another screen may have replaced the one that asked
        },
    };

    IEnumerator SvSetPlayerSkill(int skill)
    {
        var slot = -1;
        return new Request<ErrorCodeMsg>(Global.URL_SetPlayerSkill)
        {
            CreateBody = () =>
            {
                slot = FreeSlot; // only now, because an earlier request may have filled the first one
                return new jIdLvBody { dataId = Rows[skill].ID, dataLv = slot + 1 }; // the server counts slots from 1
            },
            DuplicateKey = $"{Global.URL_SetPlayerSkill} {skill}",
            Covers = true,
            Busy = on => bLoading = on,
            ErrorTexts = { [ERROR_503_INVALID_REQUEST] = "error_invalidrequest" },
            // Equipping costs nothing, so the game's own server never sends this error. Another one may.
            ErrorActions = { [ERROR_503_NOT_ENOUGH_CURRENCY] = () => GameUIMgr.SOpenPopup2Button(LocalizationText.GetText("msg_nojoin")) },
            IsComplete = reply => reply.code == 0,
            Done = _ =>
            {
                Slots[slot] = skill;
                curMgr?.skillMgr.PreloadSkills();
                curMgr?.Panel.Show();
            },
        }.Send();
    }
}
