using Engine;
using Game;

namespace Players;

/// <summary>A goal that the simulated player follows for a while. Each step depends on the screen that is open.</summary>
/// <param name="Patience">Average number of other presses between two steps.</param>
/// <param name="End">Path of the request that begins the fight, by which entries are counted.</param>
readonly record struct Aim(string Name, int Patience, Action<GameUIMgr, Random> Step, string End = "");

/// <summary>
/// Goals of the simulated player. The fights beside the campaign lie several screens deep: random presses reach them once in hundreds of tries,
/// so there are steps for them. All other places are opened through the game's own links, and random presses do the rest there.
/// </summary>
static class Aims
{
    /// <summary>Average number of presses in a place before its link is followed again.</summary>
    const int LookAround = 24;

    public static readonly Aim[] Fights =
    [
        new("arena", 3, Arena, Global.URL_PvpBattleStart),
        new("Archive", 3, Archive, Global.URL_SpDgJoin),
        new("event dungeon", 3, EventDungeon, Global.URL_EvDgJoin),
        new("Long Night", 3, Night, Global.URL_BsChJoin),
        new("dungeon", 3, Dungeon, Global.URL_DgJoin),
    ];

    static readonly Aim[] Places = [new("events' summons", 3, EventSummons), .. typeof(GameUIMgr).GetMethods()
        .Where(method => method.GetParameters().Length == 0 && method.Name.StartsWith("GoTo", StringComparison.Ordinal) && !method.Name.Contains("Scene"))
        .OrderBy(method => method.Name, StringComparer.Ordinal)
        .Select(method => new Aim(method.Name, LookAround, (screen, _) => method.Invoke(screen, null)))];

    /// <summary>The goals of a day: all fights, the mailbox, and a few of the other places. Days with successive seeds share these places among them.</summary>
    public static Aim[] OfDay(int seed) => [.. Fights, .. Enumerable.Range(seed * Fights.Length, Fights.Length).Select(number => Places[number % Places.Length]),
        Array.Find(Places, place => place.Name == nameof(GameUIMgr.GoToMail))];

    const int Rivals = 5;

    /// <summary>The party that is sent into each fight; all its places are filled.</summary>
    static int[] Party => [.. DataMgr.charDataList.Where(hero => hero.Level > 0).Take(PartyChar.Size).Select(hero => hero.ID)];

    static void Arena(GameUIMgr screen, Random random)
    {
        if (screen.goPopupEnemyParty.Active)
            PvpMgr.curMgr!.BtnPvpBattle();
        else if (screen.IsOpenPvpMatch() && random.Next(9) > 0)
            screen.goPanelPvp.Tree().OfType<ArenaMatches>().First().OnRival?.Invoke(random.Next(Rivals));
        else if (screen.IsOpenPvpMatch())
            PvpMgr.curMgr!.BtnPvpRefresh();
        else if (screen.IsOpenPvpMain())
        {
            DataMgr.pvpPlayData.BattleChar0 = Party;
            PvpMgr.curMgr!.BtnPvpMatch();
        }
        else
            screen.GoToArena();
    }

    static void Archive(GameUIMgr screen, Random random)
    {
        var archive = SpDgMgr.curMgr!;
        if (screen.IsOpenSpDgParty()
            && !screen.goPanelSpDgParty.Tree().OfType<Button>().Any(button => button is { Key: "all_enter", IsLive: true, IsEnabled: true }))
            screen.ClosePanelSpDgParty(); // all heroes are dead
        else if (screen.IsOpenSpDgParty())
            (random.Next(3) == 0 ? archive.BtnPartyScenePressed : (Action)archive.BtnPartyBattlePressed)();
        else if (screen.IsOpenSpDg())
            archive.BtnSpDgStagePressed(Math.Max(0, DataMgr.spDgPlayData?.CurStage ?? 0));
        else
            screen.OpenPanelSpDg();
    }

    static void EventDungeon(GameUIMgr screen, Random random)
        => DungeonMgr.curMgr!.BtnEvDgDiffPressed(random.Next(Math.Clamp((DataMgr.playEvDgData?.BestDiff ?? 0) + 2, 1, DataMgr.evDgStageList.Length)));

    static void Dungeon(GameUIMgr screen, Random random)
    {
        var dungeons = DungeonMgr.curMgr!;
        if (screen.IsOpenDgDiff())
            dungeons.BtnDgDiffPressed(0);
        else
            dungeons.BtnJoinPressed(dungeons.GetEnableDg());
    }

    /// <summary>Opens the event summons, or the next event's: each sends its own requests.</summary>
    static void EventSummons(GameUIMgr screen, Random random)
    {
        var summons = screen.goPanelCharBuy.Tree().OfType<SummonPanel>().First();
        if (!summons.IsLive || !summons.Tabs[SummonPanel.Event].IsChosen)
            screen.GoToGachaEvent();
        else if (screen.IsFree)
            random.GetItems([summons.Banner.After, summons.Banner.Rates, summons.One, summons.Eleven], 1)[0].OnClick!();
    }

    static void Night(GameUIMgr screen, Random random)
    {
        if (screen.IsOpenBossMain())
            BossChallengeMgr.SStartChallenge(Party);
        else
            BossChallengeMgr.SBtnBossOpen();
    }
}
