using System.Collections;

namespace Game;

/// <summary>
/// A party that is being put together: who stands in its places, and everybody who could, the party first. Heroes of the list go by their row,
/// else by their place in the table of characters.
/// </summary>
/// <param name="view">The screen that shows it.</param>
/// <param name="rowOf">Makes the row of somebody who isn't in the party.</param>
/// <param name="info">Opens the page of a hero.</param>
sealed partial class PartyBoard(Func<PartyScreen> view, Func<int, PartyRow> rowOf, Action<int> info)
{
    readonly List<PartyRow> partyCharList = [];

    /// <summary>By <c>ID</c>, -1 for an empty place.</summary>
    public int[] arIPartyID { get; private set; } = new PartyChar().chars;

    /// <summary>Hears who stands in a place now.</summary>
    public Action<int, int>? Put { get; init; }

    /// <summary>Runs when the player has changed the party.</summary>
    public Action? Changed { get; init; }

    public PartyMoves Moves => field ??= new(PartyCharAniPressed, PartyCharDrag);
    public RosterMoves RowMoves => field ??= new(OpenCharMenu, BtnCharInfoPressed, BtnPartyCharPressed);

    /// <summary>Begins with a party. It may be older than what the player owns: who can't fight leaves it.</summary>
    public void Take(int[] party)
    {
        var shown = partyCharList.ElementAtOrDefault(iSaveCharMenu)?.CharIndex ?? -1;
        iCurCharMenu = -1;
        partyCharList.Clear();
        for (var index = 0; index < DataMgr.charDataList!.Length; index++)
            if (DataMgr.charDataList[index].Level > 0)
                partyCharList.Add(rowOf(index));
        arIPartyID = new PartyChar([.. party.Select((id, place) => RowOf(id) is { CanFight: true } && Array.IndexOf(party, id) == place ? id : -1)]).chars;
        foreach (var id in arIPartyID)
            RowOf(id)?.ChangeInfoBattle(true);
        partyCharList.Sort((one, other) => one.SortOrder.CompareTo(other.SortOrder));
        iSaveCharMenu = GetPartyCharListIndex(shown); // a star moves a hero up while his page is open, and its arrows go on from there
        view().Heroes.Show(partyCharList);
        SetPartyCount();
    }

    /// <summary>Lets the party come, a hero in each frame: one that isn't here yet is read first.</summary>
    public IEnumerator Appear()
    {
        Expect(arIPartyID);
        for (var place = 0; place < arIPartyID.Length; place++)
            if (view().Places.Show(place, DataMgr.CharOf(arIPartyID[place])))
                yield return null;
    }

    /// <summary>PERF: a screen before this one calls it, so that the figures are here when the party is opened.</summary>
    public static void Expect(int[] party)
    {
        foreach (var id in party)
            DataMgr.Instance.ExpectCharAnim(DataMgr.CharOf(id)?.Path, blarge: false);
    }

    PartyRow? RowOf(int id) => partyCharList.ElementAtOrDefault(GetPartyCharListIndex(DataMgr.CharIDToIndex(id)));

    /// <summary>A hero of the list joins the party, or leaves it.</summary>
    public void BtnPartyCharPressed(int index)
    {
        if (partyCharList.ElementAtOrDefault(index) is not { } row || !row.bBattle && !row.CanFight)
            return;
        var id = DataMgr.charDataList![row.CharIndex].ID;
        var place = Array.IndexOf(arIPartyID, row.bBattle ? id : -1);
        if (place < 0)
        {
            GameUIMgr.SOpenPopup1Button(LocalizationText.GetText("msg_maxbattle", PartyChar.Size));
            return;
        }
        row.ChangeInfoBattle(!row.bBattle);
        Stand(place, row.bBattle ? id : -1);
        CloseCharMenu(index);
        view().Heroes.Renew(index);
        SetPartyCount();
        Changed?.Invoke();
    }

    /// <summary>The hero of a place leaves.</summary>
    public void PartyCharAniPressed(int islotindex) => BtnPartyCharPressed(GetPartyCharListIndex(DataMgr.CharIDToIndex(arIPartyID[islotindex])));

    public void PartyCharDrag(int islotfrom, int islotto)
    {
        var (mover, other) = (arIPartyID[islotfrom], arIPartyID[islotto]);
        if (mover < 0)
            return;
        Stand(islotfrom, other);
        Stand(islotto, mover);
        Changed?.Invoke();
    }

    void Stand(int place, int id)
    {
        arIPartyID[place] = id;
        view().Places.Show(place, DataMgr.CharOf(id));
        Put?.Invoke(place, id);
    }

    /// <summary>A party that is too small can neither fight nor be kept.</summary>
    void SetPartyCount()
    {
        var count = arIPartyID.Count(id => id >= 0);
        view().ShowCount(count, count >= Global.CNT_BattleMin);
    }
}
