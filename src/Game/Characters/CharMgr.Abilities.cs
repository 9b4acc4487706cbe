using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>
/// The five abilities of a hero. Levels of the first four cost embers, and souls raise ("release") their level caps. The fifth costs diamonds.
/// </summary>
public partial class CharMgr
{
    /// <summary>The ability that costs diamonds. Its level cap is fixed.</summary>
    const int Special = sConstData.SpecialAbility;

    static readonly string[] AbilityIcons = ["icon_atk", "icon_def", "icon_hp", "menu_star", "task_bond"];

    static sConstData Rules => DataMgr.constData;

    BigInteger AbilPrice(int ability) => DataMgr.CalcCharAbilPrice(ability, CurChar.arAbilLevel[ability]);

    void SetCharAbil() => Page.Abilities.Show([.. Enumerable.Range(0, AbilityIcons.Length).Select(ViewOfAbility)]);

    AbilityView ViewOfAbility(int ability)
    {
        var character = CurChar;
        var highestCap = Rules.arI_AbilMaxLevel[ability];
        // A hero who is only shown has level 0 and the highest cap.
        var (level, cap) = view.ShowsAbil ? (character.arAbilLevel[ability], character.arAbilMaxLevel[ability]) : (0, highestCap);
        var effect = character.arAbilType[ability];
        var effectText = StringMgr.GetAbilText(effect, ValueAt(level), ValueAt(level + 1), bmaxlevel: level >= cap) ?? "";
        var lines = effectText.Split(StringMgr.BREAKLINE); // the effect now, and that of the next level if there is one
        var price = DataMgr.CalcCharAbilPrice(ability, level);
        var isSpecial = ability == Special;
        var priceText = isSpecial ? price.ToStringFormatComma() : price.ToStringFormat(0); // embers can be so many that a letter shortens their number
        // Without enough diamonds the button still works: it then leads to the shop.
        var isEnabled = view.ShowsAbil && (isSpecial || DataMgr.playData.GameReinPoint >= price);
        return new(AbilityIcons[ability], Global.arStrAbilName[ability], level, cap, highestCap, Effect: lines[0], Next: lines.ElementAtOrDefault(1) ?? "",
            priceText, isEnabled, CostsDiamonds: isSpecial);

        float ValueAt(int level) => DataMgr.CalcCharAbilValue(ability, level, effect, character.BaseStar);
    }

    /// <summary>Whether there are enough embers for the next level of any ability that costs them.</summary>
    bool IsAvailAbil()
    {
        if (!view.ShowsAbil)
            return false;
        for (var ability = 0; ability < Special; ability++)
            if (CurChar.arAbilLevel[ability] < CurChar.arAbilMaxLevel[ability] && DataMgr.playData.GameReinPoint >= AbilPrice(ability))
                return true;
        return false;
    }

    public void BtnAbilUpPressed(int ability)
    {
        if (bLoading || iCurChar < 0 || !view.ShowsAbil || !PurchaseChecks.RequireOnline())
            return;
        var price = AbilPrice(ability);
        if (ability == Special)
        {
            var name = LocalizationText.GetText(Global.arStrAbilName[Special]);
            if (PurchaseChecks.RequirePayable(price))
                Screen.OpenPopupUseDia(LocalizationText.GetText("msg_usedia_ability", name, CurChar.arAbilLevel[Special] + 1), price, ActionAbilUp);
        }
        else if (price <= 0) // at the last level of the table
            GameUIMgr.SShowText("msg_invaliddata");
        else if (DataMgr.playData.GameReinPoint < price)
            GameUIMgr.SShowText("msg_nocube");
        else
            Run(SvPostAbilUp(iCurChar, ability, price));
    }

    /// <summary>Checks the diamonds once more, as time has passed since the question.</summary>
    void ActionAbilUp()
    {
        if (!bLoading && iCurChar >= 0 && PurchaseChecks.RequirePayable(AbilPrice(Special)))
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
            // Recognises a second press for the same level, which must not pay again. The body can't tell: the number of embers in it may have changed.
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
                CurrentMgr.AbilUp(index, ability);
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
        IsComplete = goods => goods.HasDiamonds,
        Done = goods =>
        {
            AnalyticsMgr.EventUseDia("CharAbil5", DataMgr.CalcCharAbilPrice(Special, iabillevel: 0)); // each level costs the same
            GameMgr.SetGoods(goods);
            CurrentMgr.AbilUp(index, Special);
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
            RefreshStat(stat, index);
        ShowChar();
        if (IsPageOpen && index == iCurChar)
            Page.Abilities.ShowLvUpEfc(ability);
    }

    // Level caps

    public void BtnAbilReleasePressed(int ability)
    {
        if (bLoading || iCurChar < 0 || !view.ShowsAbil || ability == Special)
            return;
        var character = CurChar;
        var cap = character.arAbilMaxLevel[ability];
        if (cap >= Rules.arI_AbilMaxLevel[ability])
            return;
        var price = Rules.AbilityCapPrice(ability, cap);
        var change = $"{LocalizationText.GetText(Global.arStrAbilName[ability])}  Lv.{cap} › Lv.{cap + 1}";
        Screen.goPopupSoulUse.Window.Show(character, change, LocalizationText.GetText("soul_usecntmsg", price), held: character.SoulCount, price);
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
                // Only the server keeps these two.
                character.arAbilMaxLevel[ability] = reply.dataLv;
                character.SoulCount = reply.dataLv2;
                CurrentMgr.ShowChar();
                GameUIMgr.SOpenPopup1Button(LocalizationText.GetText("all_lvreleasemsg", reply.dataLv));
            },
        }.Send();
    }

    public void OpenCharInfoAbil() => OpenTab(HeroPage.AbilitiesTab);
}
