namespace Game;

/// <summary>Shows the boss of the current battle on the HUD.</summary>
public partial class GameMgr
{
    /// <summary>
    /// Whether the boss is announced when he comes onto the field, after his monsters. That of a room in the special dungeon has a battle of his own, and is
    /// announced at its beginning.
    /// </summary>
    bool isBossExpected;

    /// <summary>Whether the battle has a boss: in the campaign those of every tenth stage, in the special dungeon the last one of a room.</summary>
    bool HasBoss => bStageBoss || bStageMiddle;

    void AnnounceBoss() => Hud.ShowBoss(BossName);

    void ShowBossState()
    {
        var hasEntered = battleMgr.SideOf(BattleMgr.TEAM_ENEMY).WaitingBoss == null;
        Hud.BossHealth = battleMgr.GetBossHp();
        Hud.HasBossEntered = hasEntered;
        if (!isBossExpected || !hasEntered)
            return;
        isBossExpected = false;
        AnnounceBoss();
    }

    string BossName
    {
        get
        {
            if (Mode == BattleMode.SpDungeon)
                return SpDgUnits.BossOf(SpDungeonStage).Name;
            return battleMgr.SideOf(BattleMgr.TEAM_ENEMY).Boss is { } boss ? $"boss_{boss.charPath}" : "all_boss";
        }
    }
}
