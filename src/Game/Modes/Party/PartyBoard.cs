using System.Collections;

namespace Game;

/// <summary>
/// A party that is being put together: its places, and the list of all heroes that the player has, those of the party first. Methods take either a hero's row
/// in this list (<c>index</c>) or his index in the table of characters (<c>icharindex</c>).
/// </summary>
/// <param name="makeRow">Makes the row of a hero for the list, as one who isn't in the party.</param>
sealed partial class PartyBoard(Func<PartyScreen> view, Func<int, PartyRow> makeRow, Action<int> openPage)
{
    readonly List<PartyRow> partyCharList = [];

    /// <summary><c>ID</c> of the hero in each place, -1 for an empty one.</summary>
    public int[] arIPartyID { get; private set; } = new PartyChar().chars;

    /// <summary>Called with a place and the <c>ID</c> that stands there now.</summary>
    public Action<int, int>? PlaceChanged { get; init; }

    /// <summary>Runs when the player has changed the party.</summary>
    public Action? Changed { get; init; }

    public PlaceActions PlaceActions => field ??= new(PartyCharAniPressed, PartyCharDrag);
    public HeroActions HeroActions => field ??= new(OpenCharMenu, BtnCharInfoPressed, BtnPartyCharPressed);

    /// <summary>Shows a party. It may have been saved long ago, so heroes who can't fight are left out.</summary>
    public void SetParty(int[] party)
    {
        // The page of a hero may be open while the list is made anew. Its arrows then have to go on from his new row.
        var heroOfPage = partyCharList.ElementAtOrDefault(iSaveCharMenu)?.CharIndex ?? -1;
        iCurCharMenu = -1;
        partyCharList.Clear();
        for (var index = 0; index < DataMgr.charDataList.Length; index++)
            if (DataMgr.charDataList[index].Level > 0)
                partyCharList.Add(makeRow(index));
        int[] standing = [.. party.Select((id, place) => CanStand(id, place) ? id : -1)];
        arIPartyID = new PartyChar(standing).chars; // adds empty places to a shorter party
        foreach (var id in arIPartyID)
            FindRow(id)?.ChangeInfoBattle(bbattle: true);
        partyCharList.Sort((one, other) => one.SortOrder.CompareTo(other.SortOrder));
        iSaveCharMenu = GetPartyCharListIndex(heroOfPage);
        view().Heroes.Show(partyCharList);
        SetPartyCount();

        bool CanStand(int id, int place)
        {
            var isFirst = Array.IndexOf(party, id) == place; // a hero who is listed twice stands only once
            return isFirst && FindRow(id) is { CanFight: true };
        }
    }

    /// <summary>Shows the heroes of the party in their places, one a frame: a figure that isn't preloaded yet holds up its frame while it is read.</summary>
    public IEnumerator ShowFigures()
    {
        Preload(arIPartyID);
        for (var place = 0; place < arIPartyID.Length; place++)
        {
            var isNew = view().Places.Show(place, DataMgr.CharOf(arIPartyID[place]));
            if (isNew)
                yield return null;
        }
    }

    /// <summary>Preloads the figures of a party. PERF: called on the screen before, so that they are loaded when the party opens.</summary>
    public static void Preload(int[] party)
    {
        foreach (var id in party)
            DataMgr.Instance.PreloadCharAnim(DataMgr.CharOf(id)?.Path, blarge: false);
    }

    PartyRow? FindRow(int id) => partyCharList.ElementAtOrDefault(GetPartyCharListIndex(DataMgr.CharIDToIndex(id)));

    /// <summary>A hero of the list joins the party, or leaves it.</summary>
    public void BtnPartyCharPressed(int index)
    {
        var row = partyCharList.ElementAtOrDefault(index);
        if (row == null)
            return;
        var joins = !row.bBattle;
        if (joins && !row.CanFight)
            return;
        var id = DataMgr.charDataList[row.CharIndex].ID;
        const int Empty = -1;
        var place = joins ? Array.IndexOf(arIPartyID, Empty) : Array.IndexOf(arIPartyID, id);
        if (place < 0) // the party is full
        {
            GameUIMgr.SOpenPopup1Button(LocalizationText.GetText("msg_maxbattle", PartyChar.Size));
            return;
        }
        row.ChangeInfoBattle(bbattle: joins);
        SetPlace(place, joins ? id : Empty);
        CloseCharMenu(index);
        view().Heroes.Renew(index);
        SetPartyCount();
        Changed?.Invoke();
    }

    /// <summary>Removes the hero of a place from the party. For an empty place all indexes are -1, and nothing happens.</summary>
    public void PartyCharAniPressed(int islotindex)
    {
        var heroIndex = DataMgr.CharIDToIndex(arIPartyID[islotindex]);
        BtnPartyCharPressed(GetPartyCharListIndex(heroIndex));
    }

    public void PartyCharDrag(int islotfrom, int islotto)
    {
        var (mover, other) = (arIPartyID[islotfrom], arIPartyID[islotto]);
        if (mover < 0)
            return;
        SetPlace(islotfrom, other);
        SetPlace(islotto, mover);
        Changed?.Invoke();
    }

    void SetPlace(int place, int id)
    {
        arIPartyID[place] = id;
        view().Places.Show(place, DataMgr.CharOf(id));
        PlaceChanged?.Invoke(place, id);
    }

    /// <summary>Shows the size of the party. If it is too small, it can neither fight nor be saved.</summary>
    void SetPartyCount()
    {
        var count = arIPartyID.Count(id => id >= 0);
        view().ShowCount(count, count >= Global.CNT_BattleMin);
        view().Places.CanBeFilled = partyCharList.Exists(row => row is { bBattle: false, CanFight: true });
    }
}
