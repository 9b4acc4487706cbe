using System.Collections;

namespace Game;

/// <summary>The party for a room. Damage stays, and a fallen hero can't fight until the player restarts the dungeon.</summary>
public partial class SpDgMgr
{
    readonly PartyBoard board;

    /// <summary>Set by a fight and a restart: the screen then opens with the party of the run, not with the one that the player was choosing.</summary>
    bool bRefreshParty = true;

    /// <summary>The list is out of date: since it was shown, a hero has been summoned or got a star.</summary>
    bool isListOld;

    public SpDgMgr() => board = new(() => partyScreen, RowOf, BtnCharInfoPressed);

    SpDgParty partyScreen
        => field ??= Screen.goPanelSpDgParty.Add(new SpDgParty(BtnPartyExitPressed, board.PlaceActions, board.HeroActions, BtnPartyBattlePressed, BtnPartyScenePressed));

    void OpenParty(jSpDgStageData stage)
    {
        partyScreen.Show(stage.StageName, SpDgUnits.BossOf(stage));
        partyScreen.Heroes.ToStart(); // the party stands first in the list
        Screen.OpenPanelSpDgParty();
        Run(SetPartyInfo());
    }

    IEnumerator SetPartyInfo()
    {
        board.SetParty(bRefreshParty ? RunParty : board.arIPartyID);
        bRefreshParty = isListOld = false;
        yield return board.ShowFigures();
    }

    /// <summary>The party of the run. Before its first fight it is that of the campaign.</summary>
    static int[] RunParty => Own.arICharIndex!.Any(id => id >= 0) ? Own.arICharIndex! : PartyMgr.StageParty; // arICharIndex has IDs

    public void AddPartyChar(int icharindex) => isListOld = true;
    public void ChangePartyStar(int icharindex) => isListOld = true;

    void CheckPartyRefresh()
    {
        if (isListOld && Screen.IsOpenSpDgParty())
            Run(SetPartyInfo());
    }

    static rSpCharData RowOf(int index)
    {
        var hero = DataMgr.charDataList[index];
        var health = SpDgUnits.GetOrAddState(hero.ID).fHp;
        return new(index, hero.Name, hero.AType, hero.PType, hero.Path, hero.CurStar, hero.BaseStar, hero.ReinStep, health, battle: false, retire: health <= 0);
    }

    void BtnCharInfoPressed(int icharindex) => CharMgr.SBtnCharInfoPressedTypeD(icharindex, CharMgr.InfoSpDg, CharMgr.StatSpDg);

    public void BtnPartyExitPressed() => Screen.ClosePanelSpDgParty();
}
