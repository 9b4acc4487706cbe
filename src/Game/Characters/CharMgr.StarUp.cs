/*
 * Raises the current hero's star in exchange for copies, with the server deciding the result.
 * BtnStarUpOKPressed checks locally and starts SvPostStarUp, whose request keeps bLoading set
 * while it runs. The reply's star and copies go into the hero's data first, then StarUp of the
 * current screen's manager saves them, reports progress and refreshes the display. StarUp
 * therefore relies on data that is already updated.
 */
using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>A new star for copies of the hero.</summary>
public partial class CharMgr
{
    /// <summary>
    /// False at the last star too, as the price is then 0 and AreEnough needs one above 0. With a
    /// price of 10, 9 copies fail and 10 pass.
    /// </summary>
    public bool IsAvailEvo() => view.ShowsEvo && iCurChar >= 0 && Copies.Of(CurChar).AreEnough;

    /// <summary>Opens the tab of stars and copies on the hero's page. Nothing calls it at the moment.</summary>
    public void OpenCharInfoEvo() => OpenTab(HeroPage.StarsTab);

    public void BtnStarUpOKPressed()
    {
        if (bLoading || iCurChar < 0 || !view.ShowsEvo || !PurchaseChecks.RequireOnline())
            return;
        // The limit comes first: a hero with all stars also fails IsAvailEvo, and would otherwise
        // be told that copies are lacking.
        if (CurChar.CurStar >= Global.STAR_Max)
            GameUIMgr.SShowText("msg_maxstar");
        else if (!IsAvailEvo())
            TellTooFewCopies();
        else
            Run(SvPostStarUp(iCurChar));
    }

    static void TellTooFewCopies() => GameUIMgr.SOpenPopup1Button(LocalizationText.GetText("msg_noprom"), icon: Global.TYPE_PROM);

    /// <summary>
    /// Takes the index from the press, because iCurChar can be another hero's when the reply
    /// arrives.
    /// </summary>
    IEnumerator SvPostStarUp(int index)
    {
        var character = DataMgr.charDataList[index];
        return new Request<JsonCharGoodsData>(Global.URL_CharProm)
        {
            Body = new jIdLvBody(character.ID),
            Covers = true,
            Busy = on => bLoading = on,
            ErrorTexts = FailureText.NoHero,
            ErrorActions = { [ERROR_503_NOT_ENOUGH_CURRENCY] = TellTooFewCopies },
            IsComplete = reply => reply.charData != null,
            Done = reply =>
            {
                character.CurStar = reply.charData!.CurStar;
                character.CharCount = reply.charData.CharCount;
                // Max keeps a level that is already higher: 0 becomes 1, 4 stays 4.
                character.PasvLevel = Math.Max(1, character.PasvLevel); // the passive skill opens with the first additional star
                CurrentMgr.StarUp(index);
            },
        }.Send();
    }

    void StarUp(int index)
    {
        var character = DataMgr.charDataList[index];
        UpdateGrownHero(character);
        ConnectDBMgr.UpdateCharDataStar(character.ID, character.CurStar, character.CharCount, character.PasvLevel, character.ActvLevel);
        TellOfStar(index);
        AchieveStarterMgr.SAddOneProgress(Global.COND_CharEvoCnt);
        MissionMgr.SReInitItems();
        AnalyticsMgr.EventCharPromote(character.ID, character.Path, character.CurStar);
        CharAchMgr.SReInitBadge(index);
        SetReInitCharWait();
        ShowGrowthInBattle(index);
        ShowChar();
        if (IsPageOpen) // after a late reply the player may be in a fight
            ShowStarUp(index);
        else
        {
            var text = LocalizationText.GetText("char_starup", character.CurStar);
            GameUIMgr.SOpenToast(LocalizationText.GetText("all_named", LocalizationText.GetText(character.Name), text), ftime: 3);
        }
    }
}
