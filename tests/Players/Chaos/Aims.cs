using Engine;
using Game;

namespace Players;

/// <summary>What a player has in mind for a while; each step leads on from where he stands.</summary>
readonly record struct Aim(string Name, Action<GameUIMgr, Random> Step);

/// <summary>
/// The fights beside the campaign lie several screens deep: who only presses whatever there is gets through once in hundreds of tries. To all other
/// places links and signs lead, and what can be done there he finds by himself.
/// </summary>
static class Aims
{
    static readonly Aim[] Fights = [new("arena", Arena), new("Archive", Archive), new("event dungeon", EventDungeon), new("Long Night", Night), new("dungeon", Dungeon)];

    static readonly Aim[] Places = [.. typeof(GameUIMgr).GetMethods()
        .Where(method => method.GetParameters().Length == 0 && method.Name.StartsWith("GoTo", StringComparison.Ordinal) && !method.Name.Contains("Scene"))
        .OrderBy(method => method.Name, StringComparer.Ordinal)
        .Select(method => new Aim(method.Name, (screen, random) =>
        {
            if (random.Next(4) == 0) // then he looks around
                method.Invoke(screen, null);
        }))];

    public static Aim Any(Random random) => random.GetItems(random.Next(2) == 0 ? Fights : Places, 1)[0];

    /// <summary>What the server hears at the end of each way into a fight.</summary>
    public static readonly (string Name, string Path)[] Ends =
        [("arena", Global.URL_PvpBattleStart), ("Archive", Global.URL_SpDgJoin), ("event dungeon", Global.URL_EvDgJoin), ("Long Night", Global.URL_BsChJoin), ("dungeon", Global.URL_DgJoin)];

    const int Rivals = 5;

    /// <summary>All places are taken: what a veteran sends into each fight.</summary>
    static int[] Party => [.. DataMgr.charDataList!.Where(hero => hero.Level > 0).Take(PartyChar.Size).Select(hero => hero.ID)];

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
        if (screen.IsOpenSpDgParty() && !screen.goPanelSpDgParty.Tree().OfType<Button>().Any(button => button is { Key: "all_enter", IsLive: true, IsEnabled: true }))
            screen.ClosePanelSpDgParty(); // all have fallen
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

    static void Night(GameUIMgr screen, Random random)
    {
        if (screen.IsOpenBossMain())
            BossChallengeMgr.SStartChallenge(Party);
        else
            BossChallengeMgr.SBtnBossOpen();
    }
}
