using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>The entry into a room: the server is told the party, and then the fight begins, on the game screen or in a scene of its own.</summary>
public partial class SpDgMgr
{
    public void BtnPartyBattlePressed() => Confirm(OpenSpDungeonPlay);

    public void BtnPartyScenePressed() => Confirm(GoToScene);

    /// <summary>The difficulty can't be changed once a run has begun. If the player has a choice, he is asked first.</summary>
    /// <param name="showFight">Shows the fight on the game screen or in its own scene. That is all in which the two buttons differ.</param>
    void Confirm(Action showFight) => IfOpen(() =>
    {
        var hasRunBegun = Own.CurDiff >= 0;
        var hasChoice = !hasRunBegun && Own.BestDiff >= 1;
        if (hasChoice)
            Screen.OpenPopup2Button(LocalizationText.GetText("spdg_joinconfirm"), onYes: () => IfOpen(() => ActionPartyBattle(showFight)));
        else
            ActionPartyBattle(showFight);
    });

    void ActionPartyBattle(Action showFight)
    {
        BGMMgr.ChangeSceneBGM(); // otherwise the old track would still fade out when the fight begins
        Run(SvPostPartySetJoin(iSpDgDiff, iSpDgStage, [.. board.arIPartyID], showFight));
    }

    /// <param name="showFight">Also has to take away the cover over the screen when the field is ready.</param>
    IEnumerator SvPostPartySetJoin(int dgdiff, int dgstage, int[] chars, Action showFight)
    {
        CoverSceneMgr.Instance.CoverOn();
        var request = SpDgReports.RequestOf<ErrorCodeMsg>(
            Global.URL_SpDgJoin, new jDgPartyBody { DgType = DataMgr.spDungeon.ID, DgDiff = dgdiff, DgStage = dgstage, CharIDs = chars },
            isComplete: reply => reply.code == 0,
            done: _ => (Own.CurDiff, Own.CurStage, Own.arICharIndex) = (dgdiff, dgstage, chars));
        request.ErrorTexts[ERROR_503_INVALID_REQUEST] = "msg_notspdg";
        request.ErrorTexts[ERROR_503_NOT_ENOUGH_CURRENCY] = "msg_nojoin";
        yield return request.Send();
        var isAllowed = request.Reply != null;
        if (isAllowed && SpDgUnits.IsOpen)
        {
            Begin(showFight);
            yield break;
        }
        CoverSceneMgr.Instance.CoverOff();
        if (isAllowed)
            CloseSpDg(bmsgpopup: true); // its time has run out during the request
    }

    static void Begin(Action showFight)
    {
        SpDgReports.RememberState();
        ConnectDBMgr.UpdateDataAndTime(); // the dungeon's own scene doesn't save regularly
        AchieveStarterMgr.SAddOneProgress(Global.COND_SpDgCnt);
        showFight();
    }

    void GoToScene()
    {
        iReturnMenu = Screen.GetCurMenu();
        Screen.GoToSpGameScene();
    }
}
