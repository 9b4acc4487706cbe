using System.Collections;
using Engine;

namespace Game;

/// <summary>The party screen of the battle modes: eight places, and everybody who can stand there. Each mode keeps a party of its own.</summary>
public partial class PartyMgr : Node, IScreenMgr
{
    public const int MODE_BOSS = 5, MODE_PVP = 6;

    /// <summary>As they are being put together, by <c>ID</c>, -1 for an empty place.</summary>
    int[] arIPartyID = new PartyChar().chars;

    public static PartyMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SCheckPartyRefresh() => curMgr?.CheckPartyRefresh();
    public static void SCloseParty() => curMgr?.CloseParty();
    public static void SOpenPartySettings(int imode) => curMgr?.OpenPartySettings(imode);

    /// <summary>A hero is new, has risen by a star, or by a step of rebirth. All are told by their place in the table.</summary>
    public static void SAddPartyChar(int icharindex) => curMgr?.AddPartyChar(icharindex);
    public static void SChangePartyStar(int icharindex) => curMgr?.ChangePartyStar(icharindex);
    public static void SChangePartyRein(int icharindex) => curMgr?.ChangePartyRein(icharindex);

    /// <summary>The mode that the open screen serves; -1 while it is closed.</summary>
    public static int SGetMode() => curMgr?.iMode ?? -1;

    /// <summary>The party that the open mode keeps.</summary>
    public static int[] SGetParty() => curMgr is { iMode: >= 0 } manager ? manager.Kept.chars : [];

    int iMode { get; set; } = -1;

    static GameUIMgr Screen => GameUIMgr.curMgr!;

    PartyMoves Moves => field ??= new(PartyCharAniPressed, PartyCharDrag);

    BossParty BossView => field ??= Screen.goPanelParty.Add(new BossParty(Screen.ClosePanelParty, Moves, RowMoves, BtnPartyBattlePressed));

    ArenaParty ArenaView => field ??= Screen.goPanelParty.Add(
        new ArenaParty(Screen.ClosePanelParty, Moves, RowMoves, preset => SelectPreset(preset, true), BtnPartySavePressed, BtnPartyBattlePressed));

    PartyScreen View => iMode == MODE_PVP ? ArenaView : BossView;

    protected override void OnCreated() => curMgr = this;

    public void OpenPartySettings(int imode)
    {
        iMode = imode;
        if (imode == MODE_PVP)
            OpenPresets();
        else
            partyBoss ??= ReadBossParty();
        foreach (var view in Screen.goPanelParty.Children)
            view.Active = view == View;
        View.Place.ShowField(imode == MODE_PVP ? DataMgr.pvpData.BgName : BossChallengeMgr.SGetBgName(), 1.1f, 120);
        Screen.OpenPanelParty();
        Run(SetPartyInfo(Kept.chars));
    }

    /// <summary>The screen is closed, by whoever closes it. What was neither kept nor led into battle is forgotten.</summary>
    public void CloseParty()
    {
        StopRoutines();
        if (iMode == MODE_PVP)
            ForgetPresets();
        iMode = -1;
    }

    /// <summary>Shows a party, a hero in each frame: one that isn't here yet is read first.</summary>
    IEnumerator SetPartyInfo(int[] party)
    {
        arIPartyID = Owned(party);
        Kept.chars = [.. arIPartyID];
        ShowRoster();
        SetPartyCount();
        SetPartyBattlePow();
        foreach (var hero in arIPartyID.Select(HeroOf))
            DataMgr.Instance.ExpectCharAnim(hero?.Path ?? "", blarge: false);
        for (var place = 0; place < arIPartyID.Length; place++)
            if (View.Places.Show(place, HeroOf(arIPartyID[place])))
                yield return null;
    }

    /// <summary>A party may be older than what the player owns.</summary>
    static int[] Owned(int[] party) => new PartyChar([.. party.Select((id, place) => HeroOf(id) is { Level: > 0 } && Array.IndexOf(party, id) == place ? id : -1)]).chars;

    static sCharData? HeroOf(int id) => DataMgr.CharIDToIndex(id) is >= 0 and var index ? DataMgr.charDataList![index] : null;

    /// <summary>What has changed about the heroes meanwhile is shown when their page closes.</summary>
    public void CheckPartyRefresh()
    {
        if (bRefreshParty && Screen.IsOpenParty())
            Run(SetPartyInfo(arIPartyID));
    }

    /// <summary>Into battle; or the shown preset becomes the party of the arena.</summary>
    void BtnPartyBattlePressed()
    {
        if (iMode == MODE_BOSS)
            StartBoss();
        else
            Ask("msg_presetsave", PvpMgr.SSelectPreset);
    }

    static PartyChar ReadBossParty()
    {
        try
        {
            return new(Json.Read<PartyChar>(Preferences.GetText(Global.PREFS_PartyBoss, "{}")).chars);
        }
        catch (Exception unreadable)
        {
            Log.Warning($"{Global.PREFS_PartyBoss}: {unreadable.Message}");
            return new();
        }
    }

    void StartBoss()
    {
        // Gaps close: a run takes its party up to the first empty place.
        partyBoss = new([.. arIPartyID.OrderBy(id => id < 0)]);
        Preferences.SetText(Global.PREFS_PartyBoss, Json.Write(partyBoss));
        Preferences.Save();
        BossChallengeMgr.SStartChallenge(partyBoss.chars);
        Screen.ClosePanelParty();
    }
}
