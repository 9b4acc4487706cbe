using Engine;
using Game;

namespace Players;

/// <summary>An aim that the simulated player follows for a while. Each step depends on the screen that is open.</summary>
/// <param name="PressesPerStep">Average number of random presses between two steps.</param>
/// <param name="EntryPath">Path of the request that begins the fight, by which entries are counted.</param>
readonly record struct Aim(string Name, int PressesPerStep, Action<GameUIMgr, Random> Step, string EntryPath = "");

/// <summary>
/// Aims of the simulated player. The fights beside the campaign lie several screens deep: random presses reach them once in hundreds of tries,
/// so there are steps for them. All other places are opened through the game's own links, and random presses do the rest there.
/// </summary>
static class Aims
{
    public static readonly Aim[] Fights =
    [
        new("arena", PressesPerStep: 3, FightInArena, Global.URL_PvpBattleStart),
        new("Archive", PressesPerStep: 3, FightInArchive, Global.URL_SpDgJoin),
        new("event dungeon", PressesPerStep: 3, FightInEventDungeon, Global.URL_EvDgJoin),
        new("Long Night", PressesPerStep: 3, FightBosses, Global.URL_BsChJoin),
        new("dungeon", PressesPerStep: 3, FightInDungeon, Global.URL_DgJoin),
    ];

    static readonly Aim[] Places = [new("events' summons", PressesPerStep: 3, OpenEventSummons), .. Links()];

    /// <summary>The game screen's methods that open a place. All are called GoTo...; those that open another scene are left out.</summary>
    static IEnumerable<Aim> Links() =>
        from method in typeof(GameUIMgr).GetMethods()
        where method.Name.StartsWith("GoTo", StringComparison.Ordinal) && !method.Name.Contains("Scene") && method.GetParameters().Length == 0
        orderby method.Name
        select new Aim(method.Name, PressesPerStep: 24, (screen, _) => method.Invoke(screen, null));

    /// <summary>
    /// The aims of a day: all fights, the mailbox, and a few of the other places. Successive seeds take successive places, so together they visit all.
    /// </summary>
    public static Aim[] OfDay(int seed)
    {
        const int PlacesPerDay = 5;
        var places = Enumerable.Range(seed * PlacesPerDay, PlacesPerDay).Select(number => Places[number % Places.Length]);
        var mailbox = Array.Find(Places, place => place.Name == nameof(GameUIMgr.GoToMail));
        return [.. Fights, .. places, mailbox];
    }

    /// <summary>Number of rivals among whom the player can choose in the arena.</summary>
    const int RivalCount = 5;

    /// <summary>The party that is sent into each fight; all its places are filled.</summary>
    static int[] Party => [.. DataMgr.charDataList.Where(hero => hero.Level > 0).Take(PartyChar.Size).Select(hero => hero.ID)];

    static void FightInArena(GameUIMgr screen, Random random)
    {
        if (screen.goPopupEnemyParty.Active)
            PvpMgr.curMgr!.BtnPvpBattle();
        else if (screen.IsOpenPvpMatch() && random.Next(9) == 0)
            PvpMgr.curMgr!.BtnPvpRefresh();
        else if (screen.IsOpenPvpMatch())
            screen.goPanelPvp.Tree().OfType<ArenaRivals>().First().OnRival?.Invoke(random.Next(RivalCount));
        else if (screen.IsOpenPvpMain())
        {
            DataMgr.pvpPlayData.BattleChar0 = Party;
            PvpMgr.curMgr!.BtnPvpMatch();
        }
        else
            screen.GoToArena();
    }

    static void FightInArchive(GameUIMgr screen, Random random)
    {
        var archive = SpDgMgr.curMgr!;
        if (screen.IsOpenSpDgParty())
        {
            var canFight = screen.goPanelSpDgParty.Tree().OfType<Button>()
                .Any(button => button is { Key: "all_enter", IsLive: true, IsEnabled: true });
            if (!canFight)
                screen.ClosePanelSpDgParty(); // all heroes are dead
            else if (random.Next(3) == 0)
                archive.BtnPartyScenePressed();
            else
                archive.BtnPartyBattlePressed();
        }
        else if (screen.IsOpenSpDg())
            archive.BtnSpDgStagePressed(Math.Max(0, DataMgr.spDgPlayData?.CurStage ?? 0));
        else
            screen.OpenPanelSpDg();
    }

    static void FightInEventDungeon(GameUIMgr screen, Random random)
    {
        var best = DataMgr.playEvDgData?.BestDiff ?? 0;
        var difficultyCount = Math.Clamp(best + 2, 1, DataMgr.evDgStageList.Length); // all that were won, and the next
        DungeonMgr.curMgr!.BtnEvDgDiffPressed(random.Next(difficultyCount));
    }

    static void FightInDungeon(GameUIMgr screen, Random random)
    {
        var dungeons = DungeonMgr.curMgr!;
        if (screen.IsOpenDgDiff())
            dungeons.BtnDgDiffPressed(0);
        else
            dungeons.BtnJoinPressed(dungeons.GetEnableDg());
    }

    /// <summary>Opens the event summons. If they are open, presses one of their buttons: next event, rates, one summon or eleven.</summary>
    static void OpenEventSummons(GameUIMgr screen, Random random)
    {
        var summons = screen.goPanelCharBuy.Tree().OfType<SummonPanel>().First();
        if (!summons.IsLive || !summons.Tabs[SummonPanel.EventTab].IsChosen)
            screen.GoToGachaEvent();
        else if (screen.IsUncovered)
        {
            Button[] buttons = [summons.Banner.NextEvent, summons.Banner.Rates, summons.One, summons.Eleven];
            buttons[random.Next(buttons.Length)].OnClick!();
        }
    }

    static void FightBosses(GameUIMgr screen, Random random)
    {
        if (screen.IsOpenBossMain())
            BossChallengeMgr.SStartChallenge(Party);
        else
            BossChallengeMgr.SBtnBossOpen();
    }
}
