using Engine;

namespace Game;

/// <summary>The scene in which the game is played: the game screen with all its managers.</summary>
public static class GameScene
{
    public const string Name = "GameScene";

    /// <summary>Sorted by name, so that they are always created in the same order.</summary>
    static readonly Type[] AreaManagers = [.. typeof(GameScene).Assembly.GetTypes()
        .Where(type => type.IsClass && type.IsAssignableTo(typeof(IScreenMgr))).OrderBy(type => type.Name, StringComparer.Ordinal)];

    public static void Register() => Scenes.Register(Name, Make);

    public static GameUIMgr Make()
    {
        BattleMgr battle = new() { Art = new BattleAssets() };
        GameMgr stage = new(battle);
        FlyRewMgr gifts = new();
        stage.Hud.goGroupTopBtn.Add(gifts.goBtnCurio);
        stage.Hud.goGroupSkill.Add(new UseTimeMgr { Left = 8, Bottom = 34 });
        PlayerSkillMgr skills = new(battle);
        stage.Hud.goGroupSkill.Add(skills.skillMgr.Buttons);
        GameUIMgr screen = new()
        {
            Managers = { new ConnectDBMgr(), battle, stage, skills, new SettingsMgr(), gifts },
            Battle = { new BattleView(battle) { Fill = 0 }, stage.Hud },
            InputCover = { new CoverMgr() },
        };
        foreach (var manager in AreaManagers)
            screen.Managers.Add((Node)Activator.CreateInstance(manager)!);
        return screen;
    }
}
