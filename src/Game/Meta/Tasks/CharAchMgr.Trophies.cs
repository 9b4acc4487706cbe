using System.Collections;

namespace Game;

/// <summary>The list of all characters with their trophies.</summary>
public partial class CharAchMgr
{
    void OpenPopupTrophy()
    {
        ShowTrophies();
        Screen.goPopupTrophy.Window.ToStart();
    }

    /// <summary>Updates the open list, strongest characters first. Existing cells keep their places.</summary>
    void ShowTrophies()
    {
        var heroes = DataMgr.charDataList;
        if (!Screen.IsOpenPopupTrophy() || heroes == null) // null after a sign-out
            return;
        var strongestFirst = heroes.Index()
            .Where(hero => DataMgr.IsVisibleChar(hero.Index))
            .OrderByDescending(hero => (hero.Item.CurStar, hero.Item.ReinStep))
            .ThenBy(hero => (hero.Item.PType, hero.Item.ID));
        var views = strongestFirst.Select(hero => new TrophyView(
            hero.Index, hero.Item, Possible: DataMgr.arITrophyMaxGrade[hero.Item.BaseStar], IsClaimable: IsAchGetAvail(hero.Index)));
        Screen.goPopupTrophy.Window.Show(DataMgr.playData.GameTrophy, DataMgr.arITrophyCnt, [.. views]);
    }

    /// <summary>Claims the trophies of all characters one after the other, and shows the rewards together at the end.</summary>
    public void TakeAll()
    {
        if (!bLoading && PurchaseChecks.RequireOnline())
            Run(ClaimForAllHeroes());
    }

    IEnumerator ClaimForAllHeroes()
    {
        collected = [];
        var hold = CoverMgr.TakeHold(); // covers the screen also between the requests
        foreach (var (index, character) in DataMgr.charDataList.Index())
        {
            if (!IsAchGetAvail(index))
                continue;
            // UpdateLv says that the server doesn't know the best level and rebirth step yet, which decide what can be claimed. A successful report clears it.
            if (character.UpdateLv)
                yield return SvPostUpdateBestLvRein(character);
            if (!character.UpdateLv && IsAchGetAvail(index)) // a repeated earlier claim may have paid them meanwhile
                yield return ClaimAllOf(index);
            ShowTrophies();
            if (IsAchGetAvail(index))
                break; // the request has failed and has shown an error
        }
        hold.Release();
        if (collected.Count > 0)
            ShowRewards(collected);
        collected = null;
    }

    /// <summary>Opens the character's page. The list returns when it closes.</summary>
    public void OpenCharInfoTrophy(int charindex)
    {
        if (DataMgr.CharAt(charindex) == null)
            return;
        if (IsOwned(charindex))
            CharMgr.SBtnCharInfoPressedTypeA(charindex, CharMgr.InfoTrophy, CharMgr.StatStage); // the page with all its buttons
        else
            CharMgr.SBtnCharInfoLv1PpPressedTypeB(charindex, CharMgr.InfoTrophy); // the page only for viewing
    }
}
