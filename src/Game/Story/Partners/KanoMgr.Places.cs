namespace Game;

/// <summary>The list of the ten places for partners, and of the heroes who can become one.</summary>
public partial class KanoMgr
{
    /// <summary>The stars that a hero needs to become a partner.</summary>
    public const int MinStars = 6;

    /// <summary>Whether a request of this manager is under way.</summary>
    bool bLoading;

    /// <summary>
    /// Whether the bonuses are out of date: after a partner has left, and once after the start. <see cref="CheckKano"/> counts them again when the player's
    /// profile or the list of partners opens. <see cref="ReInitKano"/> ignores this flag, despite its name.
    /// </summary>
    bool bReInitKano = true;

    static GameUIMgr Screen => GameUIMgr.curMgr!;
    static PartnersWindow PartnersWindow => Screen.goPopupKanoSet.Window;
    static sCharData Hero(int icharindex) => DataMgr.charDataList[icharindex];

    public static void SOpenKanoSet() => curMgr?.OpenKanoSet();
    public static void SKanoItemPressed(int place) => curMgr?.KanoItemPressed(place);
    public static void SCharSelected(int icharindex) => curMgr?.OpenKanoCur(icharindex, bkano: true);

    protected override void OnCreated()
    {
        curMgr = this;
        Attach(asKanoSayo);
    }

    protected override void OnStarted()
    {
        SetKanoBonus();
        ReInitKanoIndex();
    }

    void CheckKano()
    {
        if (bReInitKano)
            SetKanoBonus();
        bReInitKano = false;
    }

    void OpenKanoSet()
    {
        CheckKano();
        ReInitKano();
        Screen.OpenPopupKanoSet();
    }

    /// <summary>Updates the window: its places, the texts of the bonuses, and the heroes. It doesn't count the bonuses again.</summary>
    void ReInitKano()
    {
        PartnersWindow.Show([.. DataMgr.kanoData.arSlot.Select(PlaceOf)]);
        PartnersWindow.Bonuses.Show(TotalTexts);
        PartnersWindow.ShowHeroes(Candidates);
    }

    /// <param name="slot">The <c>ID</c> of the partner, or <see cref="sKanoData.Open"/> or <see cref="sKanoData.Locked"/>.</param>
    static (PlaceState State, string Path, int Stars) PlaceOf(int slot)
    {
        if (slot <= sKanoData.Locked)
            return (PlaceState.Locked, "", 0);
        return DataMgr.CharOf(slot) is { } character ? (PlaceState.Taken, character.Path, character.CurStar) : (PlaceState.Open, "", 0);
    }

    /// <summary>The heroes who can become partners, those with the most rebirth steps first.</summary>
    static IEnumerable<rKanoCharData> Candidates
    {
        get
        {
            List<rKanoCharData> rows = [];
            foreach (var (index, hero) in DataMgr.charDataList.Index())
                if (hero is { CurStar: >= MinStars, ReinStep: >= 0, Level: >= 1 })
                    rows.Add(new(index, hero.CurStar, hero.Path, hero.ReinStep, kano: DataMgr.IsNowKano(index), selected: false));
            return rows.OrderByDescending(row => row.ReinStep);
        }
    }

    void KanoItemPressed(int place)
    {
        var state = PlaceOf(DataMgr.kanoData.arSlot[place]).State;
        if (state == PlaceState.Locked)
            OpenKanoLock();
        else if (state == PlaceState.Open)
        {
            var hint = Candidates.Any(hero => !hero.bKano) ? "kano_choose" : "kano_nochar";
            Screen.OpenToast(LocalizationText.GetText(hint), ftime: 2);
        }
        else
            OpenKanoCur(DataMgr.CharIDToIndex(DataMgr.kanoData.arSlot[place]), bkano: false);
    }

    /// <summary>Updates the heroes if the list is open. It is made anew whenever it opens.</summary>
    void ReInitKanoChar()
    {
        if (Screen.goPopupKanoSet.Active)
            PartnersWindow.ShowHeroes(Candidates);
    }

    void AddKanoChar() => ReInitKanoChar();

    void SetReInitKano() => ReInitKanoIndex();
}
