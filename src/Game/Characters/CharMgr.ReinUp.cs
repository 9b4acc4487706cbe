using System.Collections;

namespace Game;

/// <summary>Kindling (<c>ReinStep</c>): steps that cost embers. They are counted here at once, and the server is told afterwards.</summary>
public partial class CharMgr
{
    int MaxRein => DataMgr.constData.ar_CharMaxRein[CurChar.CurStar];

    /// <summary>Price of several steps, at most up to the limit of the hero's stars. For a hero who is only shown, that of his first steps.</summary>
    BigInteger ReinPrice(int steps) => DataMgr.CalcCharReinPrice(EffectiveStars, EffectiveRein, steps);

    bool IsEnableRein(int steps) => view.ShowsRein && CurChar.ReinStep < MaxRein && DataMgr.playData.GameReinPoint >= ReinPrice(steps);

    /// <summary>Whether there are enough embers for a step of the shown hero.</summary>
    public bool IsAvailReinUp() => iCurChar >= 0 && IsEnableRein(steps: 1);

    void SetCharRein()
    {
        var character = CurChar;
        // Shows the values of the mode from which the page was opened. Bonuses for dungeons never count on this tab.
        var mode = bInfoShowOnly ? StatView.All[StatBase] : StatView.All[iCurStat] with { CountsDungeonBonuses = false };
        HeroValues values = new(iCurChar, mode);
        (Fact Now, string Next)[] gains =
        [
            (new("all_atk", values.Atk(), Global.arStr_IconCTypeAtk[character.CType]), values.Atk(steps: 1)),
            (new("all_def", values.Def(), Global.arStr_IconCTypeDef[character.CType]), values.Def(steps: 1)),
            (new("all_hp", values.Hp(), "icon_hp"), values.Hp(steps: 1)),
        ];
        var hasAllSteps = view.ShowsRein && character.ReinStep >= MaxRein;
        (string Price, bool CanPay)[] offers = hasAllSteps ? [] : [.. LevelSteps.Select(steps => (ReinPrice(steps).ToStringFormat(0), IsEnableRein(steps)))];
        Page.Kindling.Show(EffectiveRein, held: DataMgr.playData.GameReinPoint.ToStringFormat(0), gains, offers);
    }

    public void ReinUp(int steps)
    {
        if (!bLoading && PurchaseChecks.RequireOnline())
            ReinUpChar(steps);
    }

    /// <summary>
    /// Called when the player presses a price that he can't pay. A hero who is only shown can't be kindled at all, so no embers are missing.
    /// </summary>
    public void TellTooFewEmbers()
    {
        if (view.ShowsRein)
            GameUIMgr.SShowText("msg_nocube");
    }

    /// <summary>For the tutorial: kindles the hero by one step, even while the screen is busy or without a network.</summary>
    public void ReinUpForce() => ReinUpChar(steps: 1);

    /// <summary>For the tutorial: opens the tab where embers are spent.</summary>
    public void OpenCharInfoRein() => OpenTab(HeroPage.KindlingTab);

    void OpenTab(int tab)
    {
        Page.Choose(tab);
        ShowTab();
    }

    void ReinUpChar(int steps)
    {
        if (iCurChar < 0 || !view.ShowsRein)
            return;
        if (CurChar.ReinStep >= MaxRein)
        {
            GameUIMgr.SShowText("msg_invaliddata");
            return;
        }
        if (!IsEnableRein(steps))
            return;
        var character = CurChar;
        var price = ReinPrice(steps);
        var before = character.ReinStep;
        GameMgr.SubReinPoint(price);
        character.ReinStep = Math.Min(before + steps, MaxRein);
        if (character.BestRein < character.ReinStep)
        {
            character.BestRein = character.ReinStep;
            character.UpdateLv = true; // the server is told with the next upload
        }
        UpdateGrownHero(character);
        ConnectDBMgr.UpdateCharDataReinStep(character);
        Run(SvPostReinUp(character, price, before));
        AchieveStarterMgr.SAddOneProgress(Global.COND_CharRein);
        PartyMgr.SChangePartyRein(iCurChar);
        SetReInitCharWait();
        ShowGrowthInBattle(iCurChar);
        ShowChar();
        Page.Kindling.ShowCharInfoReinUp(character.ReinStep - before);
    }

    /// <summary>Updates the hero's unit in battle, and the list of the party, whose order may change.</summary>
    void ShowGrowthInBattle(int index)
    {
        var character = DataMgr.charDataList[index];
        if (character.CharState != Global.CSTATE_Battle)
            return;
        BattleMgr.curMgr?.UpdateCharStat(character.IndexAtState);
        ReInitBattleItem(index);
    }

    /// <summary>Tells the server of the steps. If that fails, nothing is taken back: the next upload of the player's state has them, too.</summary>
    static IEnumerator SvPostReinUp(sCharData character, BigInteger price, int stepsBefore) => new Request<ErrorCodeMsg>(Global.URL_CharReinUp)
    {
        Body = new jLogReinBody
        {
            prevReinPoint = DataMgr.playData.GameReinPoint.ToSentFormat(), // in this request the embers that are left after the purchase
            reinPointDelta = (-price).ToSentFormat(),
            schId = character.ID,
            prevLevel = stepsBefore,
            levelDelta = character.ReinStep - stepsBefore,
        },
        AsksForNetwork = false,
        FailureTexts = FailureTexts.None,
        Done = _ =>
        {
            // The daily task counts only purchases that the server has accepted.
            DataMgr.dailyData.ReinCnt++;
            DailyQuestMgr.SReInitItem(Global.COND_CharRein);
        },
    }.Send();
}
