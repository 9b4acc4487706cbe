using Engine;

namespace Game;

/// <summary>Shows the boss of the current battle on the HUD.</summary>
public partial class GameMgr
{
    /// <summary>
    /// Whether the boss is announced when he comes onto the field, after his monsters. That of a room in the special dungeon has a battle of his own, and is
    /// announced at its beginning.
    /// </summary>
    bool isBossExpected;

    /// <summary>The animation with which the boss enters, if <see cref="HasEntrance"/>.</summary>
    BossEntrance? entrance;

    /// <summary>Whether the battle has a boss: in the campaign those of every tenth stage, in the special dungeon the last one of a room.</summary>
    bool HasBoss => bStageBoss || bStageMiddle;

    /// <summary>Whether the boss of the stage enters with an animation: a large one, when the party comes to his stage for the first time.</summary>
    bool HasEntrance => bStageBoss && bStageNew && Mode == BattleMode.Stage;

    void AnnounceBoss() => Hud.ShowBoss(BossNameKey);

    /// <summary>Paints the entrance while the monsters before the boss fight. Releases the one before, which wasn't played if the base fell early.</summary>
    void PrepareEntrance()
    {
        if (Mode != BattleMode.Stage || GameUIMgr.curMgr is not { } screen)
            return;
        if (entrance != null)
            screen.goPopupBossEntrance.Window.Stop();
        entrance = null;
        if (!HasEntrance)
            return;
        var title = LocalizationText.GetText("stage_number", Player.Stage);
        entrance = new(new(sEnemyCurList[^1].Path), eyeColor: Palette.Orchid, title, LocalizationText.GetText(BossNameKey));
        screen.goPopupBossEntrance.Window.Preload(entrance);
    }

    void ShowBossState()
    {
        var hasEntered = battleMgr.SideOf(BattleMgr.TEAM_ENEMY).WaitingBoss == null;
        Hud.BossHealth = battleMgr.GetBossHp();
        Hud.HasBossEntered = hasEntered;
        if (!isBossExpected || !hasEntered)
            return;
        isBossExpected = false;
        var isWatching = Hud.IsLive && AutoPopupMgr.IsPlayerFree;
        if (entrance == null || !isWatching)
        {
            AnnounceBoss();
            return;
        }
        Hud.NameBoss(BossNameKey);
        var screen = GameUIMgr.curMgr!;
        screen.OpenPopupBossEntrance();
        screen.goPopupBossEntrance.Window.Play(entrance);
    }

    string BossNameKey
    {
        get
        {
            if (CurrentRun?.BossNameKey is { } name)
                return name;
            return battleMgr.SideOf(BattleMgr.TEAM_ENEMY).Boss is { } boss ? $"boss_{boss.charPath}" : "all_boss";
        }
    }
}
