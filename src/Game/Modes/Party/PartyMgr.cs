using System.Collections;
using Engine;

namespace Game;

/// <summary>The party screen of the battle modes: eight places, and all heroes who can stand there. Each mode has its own party.</summary>
public partial class PartyMgr : Node, IScreenMgr
{
    /// <summary>
    /// Modes with a party. This screen is only used by the last two; the dungeons take the party of the campaign, and the special dungeon has its own screen.
    /// </summary>
    public const int MODE_DG = 1, MODE_EVDG = 2, MODE_SPDG = 3, MODE_BOSS = 5, MODE_PVP = 6;

    readonly PartyBoard board;

    /// <summary>The list is out of date: a hero is new, or has another star or kindling step.</summary>
    bool bRefreshParty;

    public PartyMgr() => board = new(() => View, RowOf, ShowHero) { PlaceChanged = UpdateArena, Changed = SetPartyBattlePow };

    public static PartyMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SCheckPartyRefresh() => curMgr?.CheckPartyRefresh();
    public static void SCloseParty() => curMgr?.CloseParty();
    public static void SOpenPartySettings(int imode) => curMgr?.OpenPartySettings(imode);

    /// <summary>Preloads the party of the boss challenge, as its screen may be opened next.</summary>
    public static void SPreloadBossParty() => curMgr?.PreloadBossParty();

    /// <summary>To be called when a hero is new, or has another star or kindling step. Takes his index in the table.</summary>
    public static void SAddPartyChar(int icharindex) => curMgr?.AddPartyChar(icharindex);
    public static void SChangePartyStar(int icharindex) => curMgr?.ChangePartyStar(icharindex);
    public static void SChangePartyRein(int icharindex) => curMgr?.ChangePartyRein(icharindex);

    /// <summary>The mode for which the screen is open; -1 while it is closed.</summary>
    public static int SGetMode() => curMgr?.iMode ?? -1;

    /// <summary>The party that fights in the open mode.</summary>
    public static int[] SGetParty() => curMgr switch
    {
        { iMode: MODE_PVP } manager => manager.presets[FightingPreset].chars,
        { iMode: >= 0 } manager => manager.KeptParty.chars,
        _ => [],
    };

    int iMode = -1;

    // Called by the page of a hero if it was opened from this screen.

    public static void SBtnPartyCharPressed(int index) => curMgr?.board.BtnPartyCharPressed(index);
    public static int SGetPartyCharListIndex(int icharindex) => curMgr?.board.GetPartyCharListIndex(icharindex) ?? -1;

    /// <inheritdoc cref="PartyBoard.GetCharBattleInfo"/>
    public static int SGetCharBattleInfo(int icharindex) => curMgr?.board.GetCharBattleInfo(icharindex) ?? -1;

    /// <summary>Goes on to the hero before or after the one whose page is open, and returns his index (not his <c>ID</c>).</summary>
    public static int SGetPrevCharID() => curMgr?.board.NextHero(-1) ?? -1;
    public static int SGetNextCharID() => curMgr?.board.NextHero(1) ?? -1;

    static GameUIMgr Screen => GameUIMgr.curMgr!;

    int[] arIPartyID => board.arIPartyID;

    BossParty BossView
        => field ??= Screen.goPanelParty.Add(new BossParty(Screen.ClosePanelParty, board.PlaceActions, board.HeroActions, BtnPartyBattlePressed));

    ArenaParty ArenaView => field ??= Screen.goPanelParty.Add(
        new ArenaParty(Screen.ClosePanelParty, board.PlaceActions, board.HeroActions, preset => SelectPreset(preset, bupdate: true), BtnPartySavePressed, BtnPartyBattlePressed));

    PartyScreen View => iMode == MODE_PVP ? ArenaView : BossView;

    protected override void OnCreated() => curMgr = this;

    public void OpenPartySettings(int imode)
    {
        iMode = imode;
        if (imode == MODE_PVP)
            OpenPresets();
        else
            partyBoss ??= ReadBossParty();
        var shown = View; // created here if need be, as it becomes one of the children that the loop goes through
        foreach (var view in Screen.goPanelParty.Children)
            view.Active = view == shown;
        var field = imode == MODE_PVP ? DataMgr.pvpData.BgName : BossChallengeMgr.SGetBgName();
        shown.Field.ShowField(field, zoom: 1.1f, shift: 120);
        shown.Heroes.ToStart(); // the party stands first in the list
        Screen.OpenPanelParty();
        var hasParty = KeptParty.chars.Any(id => id >= 0);
        Run(SetPartyInfo(hasParty ? KeptParty.chars : StageParty));
    }

    /// <summary>The party of the campaign. A mode that has no party yet begins with it.</summary>
    internal static int[] StageParty => [.. DataMgr.Deployed.Select(character => character.ID)];

    /// <summary>To be called when the screen closes. Drops changes to a party that was neither saved nor taken into a battle.</summary>
    public void CloseParty()
    {
        StopRoutines();
        var wasArena = iMode == MODE_PVP;
        iMode = -1;
        if (wasArena) // SelectPreset has kept changes to the presets; those to the party of the boss challenge are only on the board
            ReloadPresets();
    }

    /// <summary>Shows a party, which replaces the saved one in memory.</summary>
    IEnumerator SetPartyInfo(int[] party)
    {
        bRefreshParty = false;
        board.SetParty(party);
        KeptParty.chars = [.. arIPartyID];
        SetPartyBattlePow();
        yield return board.ShowFigures();
    }

    /// <summary>Tells the arena at once who stands in a changed place. <see cref="SetPartyBattlePow"/> shows the new power afterwards.</summary>
    void UpdateArena(int place, int id)
    {
        if (iMode == MODE_PVP)
            PvpMgr.SChangeParty(place, id);
    }

    static rCharPartyData RowOf(int index)
    {
        var hero = DataMgr.charDataList[index];
        return new(index, hero.Name, hero.AType, hero.PType, hero.Path, hero.CurStar, hero.BaseStar, hero.ReinStep, battle: false);
    }

    void ShowHero(int icharindex)
        => CharMgr.SBtnCharInfoPressedTypeG(icharindex, CharMgr.InfoParty, iMode == MODE_PVP ? CharMgr.StatPvp : CharMgr.StatBsCh);

    public void AddPartyChar(int icharindex) => bRefreshParty = true;
    public void ChangePartyStar(int icharindex) => bRefreshParty = true;
    public void ChangePartyRein(int icharindex) => bRefreshParty = true;

    /// <summary>Called when the page of a hero or a summon closes. Updates the list if it is out of date, otherwise the power: abilities count in it.</summary>
    public void CheckPartyRefresh()
    {
        if (!Screen.IsOpenParty())
            return;
        if (bRefreshParty)
            Run(SetPartyInfo(arIPartyID));
        else
            SetPartyBattlePow();
    }

    /// <summary>Starts the boss challenge, or makes the shown preset the one that fights in the arena.</summary>
    void BtnPartyBattlePressed()
    {
        if (iMode == MODE_BOSS)
            StartBoss();
        else
            AskAndSave("msg_presetsave", PvpMgr.SSelectPreset);
    }

    void PreloadBossParty()
    {
        partyBoss ??= ReadBossParty();
        PartyBoard.Preload(partyBoss.chars);
    }

    static PartyChar ReadBossParty()
    {
        try
        {
            var saved = Json.Read<PartyChar>(Preferences.GetText(Global.PREFS_PartyBoss, "{}"));
            return new(saved.chars); // adds empty places to a shorter party
        }
        catch (Exception unreadable)
        {
            Log.Warning($"{Global.PREFS_PartyBoss}: {unreadable.Message}");
            return new();
        }
    }

    void StartBoss()
    {
        // Closes gaps, as a run takes its party only up to the first empty place.
        partyBoss = new([.. arIPartyID.OrderBy(id => id < 0)]);
        Preferences.SetText(Global.PREFS_PartyBoss, Json.Write(partyBoss));
        Preferences.Save();
        BossChallengeMgr.SStartChallenge(partyBoss.chars);
        Screen.ClosePanelParty();
    }
}
