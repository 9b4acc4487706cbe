using System.Collections;
using Engine;

namespace Game;

/// <summary>Runs of the daily dungeons and of the event's dungeon: one battle against a wave and its base.</summary>
public partial class GameMgr
{
    /// <summary>Seconds until a won dungeon is left.</summary>
    const float ClearTime = 2;

    /// <summary>Index of the running daily dungeon, or <c>ID</c> of the event dungeon.</summary>
    int iDgTypeIndex;

    /// <summary>Index of the difficulty.</summary>
    int iDgDiff;

    readonly List<sEnemyData> sEnemyDgList = [];

    public void StartDungeon(int idgtypeindex, int idgdiff)
    {
        TakeField(BattleMode.Dungeon);
        iDgTypeIndex = idgtypeindex;
        iDgDiff = idgdiff;
        Run(EnterBehind(Curtains.goGroupDoor,
            join: SvPostDgJoin, refused: DungeonMgr.SDgJoinFail, prepare: FirstDungeonStage(), begun: DungeonMgr.SCheckDgPlayTime));
    }

    /// <param name="idgjoin">Entries that the player has left. Like <paramref name="ilefttime"/> it is only sent to the server.</param>
    public void StartEvDungeon(int ievdgtype, int idgdiff, int idgjoin, int ilefttime)
    {
        TakeField(BattleMode.Dungeon, isEvent: true);
        iDgTypeIndex = ievdgtype;
        iDgDiff = idgdiff;
        Run(EnterBehind(Curtains.goGroupDoorViolet,
            join: ended => SvPostEvDgJoin(idgjoin, ilefttime, ended), refused: DungeonMgr.SEvDgJoinFail, prepare: FirstEvDungeonStage()));
    }

    public void FinishDungeon() => ReturnToCampaign();
    public void FinishEvDungeon() => ReturnToCampaign();

    ModeEnds DungeonEnds => new(
        WinDungeon,
        OnLost: () =>
        {
            TellIfOffline();
            DungeonMgr.SFinishDungeon();
        },
        OnLeft: DungeonMgr.SFinishDungeon);

    ModeEnds EvDungeonEnds => new(WinEvDungeon, OnLost: DungeonMgr.SFinishEvDungeon, OnLeft: DungeonMgr.SFinishEvDungeon);

    void WinEvDungeon()
    {
        DungeonMgr.SAddClearEvDg();
        StopFight();
        AnalyticsMgr.EventEvDungeonClear(iDgTypeIndex, iDgDiff);
        if (DataMgr.playEvDgData is { } play
            && iDgDiff > play.BestDiff
            && iDgDiff < DataMgr.evDgStageList.Length) // the table is emptied when the event ends
        {
            play.BestDiff = iDgDiff;
        }
        LeaveWonDungeon();
    }

    void WinDungeon()
    {
        TellIfOffline();
        DungeonMgr.SAddClear();
        StopFight();
        AnalyticsMgr.EventDungeonClear(iDgTypeIndex, iDgDiff);
        var clear = DataMgr.dgClearList[iDgTypeIndex];
        var difficultyCount = DataMgr.constData.arF_DgConstDiff.Length; // the table of dungeons may have more
        // The record of a dungeon that was never won also has difficulty 0, but no date. So a win at the same difficulty has to set the date, too.
        if (iDgDiff >= clear.DgDiff && iDgDiff < difficultyCount)
        {
            clear.DgDiff = iDgDiff;
            clear.UpdatedAt = TimeUtils.DT_Now;
            if (DataMgr.iHighestDgDiff < iDgDiff)
            {
                DataMgr.iHighestDgDiff = iDgDiff;
                AchieveMgr.SReInitItem(Global.COND_DungeonDiff);
                AnalyticsMgr.EventDungeonHighest(iDgDiff);
            }
            ConnectDBMgr.UpdateDgClearData(clear.ID, clear.DgDiff, clear.UpdatedAt);
            DungeonMgr.SReInitDgDiff();
        }
        LeaveWonDungeon();
    }

    /// <summary>Tells the player of a daily dungeon if the network is missing. The outcome counts all the same, and is sent to the server later.</summary>
    static void TellIfOffline()
    {
        if (!Network.IsReachable)
            Dialogs.ShowText("msg_checknetwork");
    }

    void LeaveWonDungeon()
    {
        EventSounds.Play("victory", volume: EventSounds.BattleVolume);
        Later(ClearDungeon, ClearTime);
    }

    /// <summary>Called <see cref="ClearTime"/> after a win, so that the stages go on even if the player doesn't close the result.</summary>
    void ClearDungeon() => LeaveRun();

    IEnumerator FirstDungeonStage()
    {
        DungeonMgr.SDgJoinSuccess();
        var row = DataMgr.dungeonDataWList[iDgTypeIndex][iDgDiff];
        ShowModePlace(DataMgr.dgTypeList[iDgTypeIndex].BgName);
        ShowDungeonLabels($"dgname{iDgTypeIndex:000}");
        var commonSkill = row.SubType; // replaces the enemies' own passive skills
        yield return LoadEnemies(DataMgr.dgEnemyList, row.arEnemyIndex, row.arEnemyCnt,
            passive: _ => commonSkill, strength: value => DataMgr.CalcDgMonStat(iDgDiff, value));
        yield return SetUpDungeon();
    }

    IEnumerator FirstEvDungeonStage()
    {
        DungeonMgr.SEvDgJoinSuccess();
        var row = DataMgr.evDgStageList[iDgDiff];
        ShowModePlace(row.BGName);
        ShowDungeonLabels(DataMgr.eventDungeon.DgName);
        var commonSkill = row.SubType; // for enemies without a passive skill of their own
        yield return LoadEnemies(DataMgr.evDgEnemyList, row.arEnemyIndex, row.arEnemyCnt,
            passive: ownSkill => ownSkill >= 0 ? ownSkill : commonSkill, strength: value => DataMgr.CalcEvDgMonStat(iDgTypeIndex, iDgDiff, value));
        yield return SetUpDungeon();
    }

    void ShowDungeonLabels(string title)
        => Hud.ShowMode(LocalizationText.GetText(title), LocalizationText.GetText("all_diff", iDgDiff + 1));

    IEnumerator SetUpDungeon()
    {
        BGMMgr.Instance.SetBattleBGM(Global.NAME_BGMPvp, fadetime: 0.5f); // the music of dungeons, in spite of its name
        yield return battleMgr.SetBattleDg(DungeonMgr.SGetDgCharList(), sEnemyDgList, spawnFriendly, spawnEnemy, bEvDungeon, bresetstate: true);
    }

    /// <summary>Makes the enemies of each group. The health of both bases is that of the weakest enemy times a factor.</summary>
    /// <param name="templates">The table of enemies. A group whose number isn't in it is left out.</param>
    /// <param name="passive">Returns the passive skill of an enemy. Its argument is the one that the template has, -1 for none.</param>
    /// <param name="strength">Returns the enemy's attack, defence or health for the base value of the template.</param>
    IEnumerator LoadEnemies(sEnemyData[] templates, int[] indexes, int[] counts, Func<int, int> passive, Func<BigInteger, BigInteger> strength)
    {
        sEnemyDgList.Clear();
        for (var group = 0; group < Math.Min(indexes.Length, counts.Length); group++)
        {
            var template = templates.ElementAtOrDefault(indexes[group]);
            if (template == null)
                continue;
            for (var left = counts[group]; left > 0; left--)
            {
                var enemy = RecordMapper.To<sEnemyData>(template);
                enemy.PassiveSkill = passive(template.PassiveSkill);
                enemy.CurAtk = strength(enemy.BaseAtk);
                enemy.CurDef = strength(enemy.BaseDef);
                enemy.CurHp = strength(enemy.BaseHp);
                sEnemyDgList.Add(enemy);
                if (sEnemyDgList.Count % I_YieldCnt == 0)
                    yield return null;
            }
        }
        var weakest = sEnemyDgList.Count > 0 ? sEnemyDgList.Min(enemy => enemy.CurHp)! : 0;
        spawnFriendly.CurHp = spawnEnemy.CurHp = BigInteger.MultiplyFloat(weakest, DataMgr.constData.AddHpSpawnDg);
    }
}
