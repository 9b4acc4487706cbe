using System.Collections;

namespace Game;

/// <summary>Who goes into a room. Wounds stay, and who has fallen stays behind until the player starts over.</summary>
public partial class SpDgMgr
{
    readonly PartyBoard board;

    /// <summary>The run has another party than the screen.</summary>
    bool bRefreshParty = true;

    /// <summary>A hero came or rose while his page lay over the list.</summary>
    bool isListOld;

    public SpDgMgr() => board = new(() => party, RowOf, BtnCharInfoPressed);

    ArchiveParty party => field ??= Screen.goPanelSpDgParty.Add(new ArchiveParty(BtnPartyExitPressed, board.Moves, board.RowMoves, BtnPartyBattlePressed, BtnPartyScenePressed));

    void OpenParty(jSpDgStageData stage)
    {
        party.Show(stage.StageName, SpDgUnits.BossOf(stage));
        Screen.OpenPanelSpDgParty();
        Run(SetPartyInfo());
    }

    /// <summary>Who was chosen and didn't go yet is still there.</summary>
    IEnumerator SetPartyInfo()
    {
        board.Take(bRefreshParty ? Own.arICharIndex! : board.arIPartyID);
        bRefreshParty = isListOld = false;
        yield return board.Appear();
    }

    public void AddPartyChar(int icharindex) => isListOld = true;
    public void ChangePartyStar(int icharindex) => isListOld = true;

    void CheckPartyRefresh()
    {
        if (isListOld && Screen.IsOpenSpDgParty())
            Run(SetPartyInfo());
    }

    static rSpCharData RowOf(int index)
    {
        var hero = DataMgr.charDataList![index];
        var health = SpDgUnits.StateOf(hero.ID).fHp;
        return new(index, hero.Name, hero.AType, hero.PType, hero.Path, hero.CurStar, hero.BaseStar, hero.ReinStep, health, false, health <= 0);
    }

    void BtnCharInfoPressed(int icharindex) => CharMgr.SBtnCharInfoPressedTypeD(icharindex, CharMgr.InfoSpDg, CharMgr.StatSpDg);

    public void BtnPartyExitPressed() => Screen.ClosePanelSpDgParty();
}
