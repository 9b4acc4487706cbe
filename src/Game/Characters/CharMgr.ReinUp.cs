using System.Collections;

namespace Game;

/// <summary>Steps of rebirth, paid with embers. They are booked here at once; the server only hears of them.</summary>
public partial class CharMgr
{
    int MaxRein => DataMgr.constData.ar_CharMaxRein[Who.CurStar];

    /// <summary>As many steps as are left below the highest.</summary>
    BigInteger ReinPrice(int steps) => DataMgr.CalcCharReinPrice(view.Evo ? Who.CurStar : Who.BaseStar, view.Rein ? Who.ReinStep : 0, steps);

    bool IsEnableRein(int steps) => view.Rein && Who.ReinStep < MaxRein && DataMgr.playData.GameReinPoint >= ReinPrice(steps);

    /// <summary>Embers enough for a step of the hero shown.</summary>
    public bool IsAvailReinUp() => iCurChar >= 0 && IsEnableRein(1);

    void SetCharRein()
    {
        var who = Who;
        // What doesn't count where the page was opened isn't told here either; dungeons have no say in it.
        HeroValues values = new(iCurChar, bInfoShowOnly ? StatView.All[StatBase] : StatView.All[iCurStat] with { Dungeon = false });
        var isFull = view.Rein && who.ReinStep >= MaxRein;
        Page.Kindling.Show(
            view.Rein ? who.ReinStep : 0, DataMgr.playData.GameReinPoint.ToStringFormat(0),
            [
                (new("all_atk", values.Atk(), Global.arStr_IconCTypeAtk[who.CType]), values.Atk(1)),
                (new("all_def", values.Def(), Global.arStr_IconCTypeDef[who.CType]), values.Def(1)),
                (new("all_hp", values.Hp(), "icon_hp"), values.Hp(1)),
            ],
            isFull ? [] : [.. LevelSteps.Select(steps => (ReinPrice(steps).ToStringFormat(0), IsEnableRein(steps)))]);
    }

    public void ReinUp(int steps)
    {
        if (!bLoading && Purse.IsOnline())
            ReinUpChar(steps);
    }

    /// <summary>The lesson's own press: it counts also while the screen is busy, and without a network.</summary>
    public void ReinUpForce() => ReinUpChar(1);

    /// <summary>For the lesson: where embers are spent.</summary>
    public void OpenCharInfoRein() => OpenTab(HeroPage.KindlingTab);

    void OpenTab(int tab)
    {
        Page.Choose(tab);
        ShowTab();
    }

    void ReinUpChar(int steps)
    {
        if (iCurChar < 0 || !view.Rein)
            return;
        if (Who.ReinStep >= MaxRein)
            GameUIMgr.SOpenPopup1Button(LocalizationText.GetText("msg_invaliddata"));
        if (!IsEnableRein(steps))
            return;
        var who = Who;
        var (price, before) = (ReinPrice(steps), who.ReinStep);
        GameMgr.SSubReinPoint(price);
        who.ReinStep = Math.Min(before + steps, MaxRein);
        if (who.BestRein < who.ReinStep)
            (who.BestRein, who.UpdateLv) = (who.ReinStep, true);
        Grown(who);
        ConnectDBMgr.UpdateCharDataReinStep(who);
        Run(SvPostReinUp(who, DataMgr.playData.GameReinPoint, price, before));
        AchieveStarterMgr.SAddOneProgress(Global.COND_CharRein);
        PartyMgr.SChangePartyRein(iCurChar);
        SetReInitCharWait();
        FollowGrowth(iCurChar);
        ShowChar();
        Page.Kindling.ShowCharInfoReinUp(who.ReinStep - before);
    }

    /// <summary>Also the unit in battle is stronger now, and the party may stand in another order.</summary>
    void FollowGrowth(int index)
    {
        var who = DataMgr.charDataList![index];
        if (who.CharState != Global.CSTATE_Battle)
            return;
        BattleMgr.curMgr?.UpdateCharStat(who.IndexAtState);
        ReInitBattleItem(index);
    }

    /// <summary>Nothing waits for it, and nothing is taken back when it fails: the next upload tells the server all the same.</summary>
    static IEnumerator SvPostReinUp(sCharData who, BigInteger left, BigInteger price, int before) => new Request<ErrorCodeMsg>(Global.URL_CharReinUp)
    {
        Body = new jLogReinBody
        {
            prevReinPoint = left.ToSentFormat(),
            reinPointDelta = (-price).ToSentFormat(),
            schId = who.ID,
            prevLevel = before,
            levelDelta = who.ReinStep - before,
        },
        AsksForNetwork = false,
        Words = RequestWords.None,
        Done = _ =>
        {
            DataMgr.dailyData.ReinCnt++;
            DailyQuestMgr.SReInitItem(Global.COND_CharRein);
        },
    }.Send();
}
