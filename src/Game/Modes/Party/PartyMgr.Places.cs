namespace Game;

/// <summary>Heroes join, leave and change places.</summary>
public partial class PartyMgr
{
    /// <summary>A hero of the list joins the party, or leaves it.</summary>
    public void BtnPartyCharPressed(int index)
    {
        if (partyCharList.ElementAtOrDefault(index) is not { } row)
            return;
        var id = DataMgr.charDataList![row.CharIndex].ID;
        var place = Array.IndexOf(arIPartyID, row.bBattle ? id : -1);
        if (place < 0)
        {
            Screen.OpenPopup1Button(LocalizationText.GetText("msg_maxbattle", PartyChar.Size));
            return;
        }
        row.ChangeInfoBattle(!row.bBattle);
        Put(place, row.bBattle ? id : -1);
        CloseCharMenu(index);
        View.Heroes.Renew(index);
        SetPartyCount();
        SetPartyBattlePow();
    }

    /// <summary>The hero of a place leaves.</summary>
    public void PartyCharAniPressed(int islotindex) => BtnPartyCharPressed(GetPartyCharListIndex(DataMgr.CharIDToIndex(arIPartyID[islotindex])));

    public void PartyCharDrag(int islotfrom, int islotto)
    {
        var (mover, other) = (arIPartyID[islotfrom], arIPartyID[islotto]);
        if (mover < 0)
            return;
        Put(islotfrom, other);
        Put(islotto, mover);
        SetPartyBattlePow();
    }

    void Put(int place, int id)
    {
        arIPartyID[place] = id;
        View.Places.Show(place, HeroOf(id));
        if (iMode == MODE_PVP)
            PvpMgr.SChangeParty(place, id);
    }

    /// <summary>A party that is too small can neither fight nor be kept.</summary>
    void SetPartyCount()
    {
        var count = arIPartyID.Count(id => id >= 0);
        View.ShowCount(count, count >= Global.CNT_BattleMin);
    }
}
