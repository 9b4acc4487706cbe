using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>The five abilities of a hero. Levels of four of them cost embers, and souls raise their level caps. The fifth costs diamonds.</summary>
public partial class CharMgr
{
    /// <summary>The ability that costs diamonds. Its level cap is fixed.</summary>
    const int Special = sConstData.SpecialAbility;

    static readonly string[] AbilityIcons = ["icon_atk", "icon_def", "icon_hp", "menu_star", "task_bond"];

    static sConstData Rules => DataMgr.constData;

    BigInteger AbilPrice(int ability) => DataMgr.CalcCharAbilPrice(ability, CurChar.arAbilLevel[ability]);

    void SetCharAbil() => Page.Abilities.Show([.. Enumerable.Range(0, AbilityIcons.Length).Select(AbilityOf)]);

    AbilityView AbilityOf(int ability)
    {
        var (character, highestCap) = (CurChar, Rules.arI_AbilMaxLevel[ability]);
        var (level, cap) = view.Abil ? (character.arAbilLevel[ability], character.arAbilMaxLevel[ability]) : (0, highestCap);
        var effect = character.arAbilType[ability];
        float Value(int level) => DataMgr.CalcCharAbilValue(ability, level, effect, character.BaseStar);
        var lines = (StringMgr.GetAbilText(effect, Value(level), Value(level + 1), view.Abil && level >= cap) ?? "").Split(StringMgr.BREAKLINE);
        var price = DataMgr.CalcCharAbilPrice(ability, level);
        var isSpecial = ability == Special;
        var priceText = isSpecial ? price.ToStringFormatComma() : price.ToStringFormat(0);
        var isEnabled = view.Abil && (isSpecial || DataMgr.playData.GameReinPoint >= price);
        return new(AbilityIcons[ability], Global.arStrAbilName[ability], level, cap, highestCap, Effect: lines[0], Next: lines.ElementAtOrDefault(1) ?? "",
            priceText, isEnabled, CostsDiamonds: isSpecial);
    }

    /// <summary>Whether there are enough embers for the next level of any ability.</summary>
    bool IsAvailAbil() => view.Abil && Enumerable.Range(0, Special).Any(ability
        => CurChar.arAbilLevel[ability] < CurChar.arAbilMaxLevel[ability] && DataMgr.playData.GameReinPoint >= AbilPrice(ability));

    public void BtnAbilUpPressed(int ability)
    {
        if (bLoading || iCurChar < 0 || !view.Abil || !PurchaseChecks.RequireOnline())
            return;
        var price = AbilPrice(ability);
        if (ability == Special)
        {
            var name = LocalizationText.GetText(Global.arStrAbilName[Special]);
            if (PurchaseChecks.CanPay(price))
                Screen.OpenPopupUseDia(LocalizationText.GetText("msg_usedia_ability", name, CurChar.arAbilLevel[Special] + 1), price, ActionAbilUp);
        }
        else if (price <= 0)
            GameUIMgr.SOpenPopup1Button(LocalizationText.GetText("msg_invaliddata"));
        else if (DataMgr.playData.GameReinPoint < price)
            GameUIMgr.SOpenPopup1Button(LocalizationText.GetText("msg_nocube"));
        else
            Run(SvPostAbilUp(iCurChar, ability, price));
    }

    /// <summary>Checks the diamonds once more, as time has passed since the question.</summary>
    void ActionAbilUp()
    {
        if (!bLoading && iCurChar >= 0 && PurchaseChecks.CanPay(AbilPrice(Special)))
            Run(SvPostAbil5Up(iCurChar));
    }

    /// <summary>
    /// The embers are taken only when the server has confirmed the level, so a failure leaves nothing to give back. If the program ends before
    /// the reply arrives, the next start takes them, see <see cref="DataMgr.PayPendingAbilities"/>.
    /// </summary>
    IEnumerator SvPostAbilUp(int index, int ability, BigInteger price)
    {
        var character = DataMgr.charDataList[index];
        return new Request<ErrorCodeMsg>(Global.URL_CharAbilUp)
        {
            Body = new jLogReinBody
            {
                prevReinPoint = DataMgr.playData.GameReinPoint.ToSentFormat(),
                reinPointDelta = (-price).ToSentFormat(),
                schId = character.ID,
                prevLevel = character.arAbilLevel[ability],
                levelDelta = 1,
                subtype = ability,
            },
            DuplicateKey = $"{character.ID} ability {ability} {character.arAbilLevel[ability]}",
            Covers = true,
            Busy = on => bLoading = on,
            ErrorTexts =
            {
                [ERROR_503_INVALID_REQUEST] = "error_invalidrequest",
                [ERROR_503_NOT_ENOUGH_CURRENCY] = "msg_nocube",
                [ERROR_503_INVALID_DATA] = "error_invalidrequest",
                [ERROR_503_DISCREPANT_DETAIL] = "error_detaildata",
            },
            Done = _ =>
            {
                GameMgr.SubReinPoint(price);
                Shown.AbilUp(index, ability);
            },
        }.Send();
    }

    IEnumerator SvPostAbil5Up(int index) => new Request<jGoodsData>(Global.URL_CharAbil5Up)
    {
        Body = new jIdLvBody(DataMgr.charDataList[index].ID),
        Covers = true,
        Busy = on => bLoading = on,
        ErrorTexts =
        {
            [ERROR_503_INVALID_REQUEST] = "error_invaliddata",
            [ERROR_503_INVALID_DATA] = "error_invaliddata",
            [ERROR_503_DISCREPANT_DETAIL] = "error_detaildata",
        },
        ErrorActions = { [ERROR_503_NOT_ENOUGH_CURRENCY] = PurchaseChecks.OfferDiamonds },
        IsComplete = goods => goods.GameDia != null,
        Done = goods =>
        {
            AnalyticsMgr.EventUseDia("CharAbil5", DataMgr.CalcCharAbilPrice(Special, 0));
            GameMgr.SetGoods(goods);
            Shown.AbilUp(index, Special);
        },
    }.Send();

    /// <summary>Adds a level that is paid, and updates the save file, the battle and the page.</summary>
    void AbilUp(int index, int ability)
    {
        var character = DataMgr.charDataList[index];
        character.arAbilLevel[ability]++;
        ConnectDBMgr.UpdateCharDataAbil(character, ability);
        DataMgr.SetEfcCharAbil(index, ability);
        foreach (var stat in BattleUpdates.Keys) // an ability may raise any stat, and not every bonus updates the battle by itself
            ReInitChar(stat, index);
        ShowChar();
        if (IsPageOpen && index == iCurChar)
            Page.Abilities.ShowLvUpEfc(ability);
    }

    // Level caps

    public void BtnAbilReleasePressed(int ability)
    {
        if (bLoading || iCurChar < 0 || !view.Abil || ability == Special)
            return;
        var (character, cap) = (CurChar, CurChar.arAbilMaxLevel[ability]);
        if (cap >= Rules.arI_AbilMaxLevel[ability])
            return;
        var (held, need) = (character.SoulCount, Rules.AbilityCapPrice(ability, cap));
        Screen.goPopupSoulUse.Window.Show(character, $"{LocalizationText.GetText(Global.arStrAbilName[ability])}  Lv.{cap} › Lv.{cap + 1}",
            LocalizationText.GetText("soul_usecntmsg", need), held, need);
        Screen.OpenPopupSoulUse(() => ActionAbilRelease(ability));
    }

    void ActionAbilRelease(int ability)
    {
        if (!bLoading && iCurChar >= 0)
            Run(SvPostAbilRelease(iCurChar, ability));
    }

    IEnumerator SvPostAbilRelease(int index, int ability)
    {
        var character = DataMgr.charDataList[index];
        return new Request<jIdLvBody>(Global.URL_CharAbilRelease)
        {
            Body = new jIdLvBody(character.ID, ability),
            Covers = true,
            Busy = on => bLoading = on,
            ErrorTexts =
            {
                [ERROR_503_INVALID_REQUEST] = "error_invalidrequest",
                [ERROR_503_NOT_ENOUGH_CURRENCY] = "msg_nosoul",
                [ERROR_503_INVALID_DATA] = "error_invalidrequest",
                [ERROR_503_DISCREPANT_DETAIL] = "error_invalidrequest",
            },
            IsComplete = reply => reply.dataId >= 0,
            Done = reply =>
            {
                (character.arAbilMaxLevel[ability], character.SoulCount) = (reply.dataLv, reply.dataLv2);
                Shown.ShowChar();
                GameUIMgr.SOpenPopup1Button(LocalizationText.GetText("all_lvreleasemsg", reply.dataLv));
            },
        }.Send();
    }

    /// <summary>Opens the tab of abilities on the hero's page.</summary>
    public void OpenCharInfoAbil() => OpenTab(HeroPage.AbilitiesTab);
}
