using Engine;

namespace Game;

/// <summary>The scene in which the game is played, as one tree: the managers, and over them the game screen.</summary>
public static class GameScene
{
    public const string Name = "GameScene";

    public static void Register() => Scenes.Register(Name, Make);

    public static GameUIMgr Make()
    {
        BattleMgr battle = new() { Art = new StoreArt() };
        GameMgr stage = new(battle);
        FlyRewMgr gifts = new();
        stage.Hud.goGroupTopBtn.Add(gifts.goBtnCurio);
        stage.Hud.goGroupSkill.Add(new UseTimeMgr(null) { Left = 8, Top = 446 });
        PlayerSkillMgr skills = new(battle);
        stage.Hud.goGroupSkill.Add(skills.skillMgr.Buttons);
        return new()
        {
            Managers =
            {
                new ConnectDBMgr(), battle, stage, skills, new SettingsMgr(), gifts,
                new CharMgr(), new FilterMgr(), new QuestMgr(), new ReinMgr(), new BootyMgr(), new StorageMgr(), new BookMgr(),
                new DungeonMgr(), new BossChallengeMgr(), new PartyMgr(), new PvpMgr(), new SpDgMgr(), new ShopMgr(), new TimeDealMgr(),
                new MailMgr(), new AttendMgr(), new EventMgr(), new MonthEventMgr(), new DreamSlotMgr(), new MissionMgr(),
                new AchieveMgr(), new AchieveStarterMgr(), new CharAchMgr(), new DailyQuestMgr(), new GoalStageMgr(),
                new IndexMgr(), new KanoMgr(), new ReplayScenarioMgr(), new ReplayVoiceMgr(), new AdvConnectMgr(), new ChatMgr(), new NotifyMgr(),
            },
            Battle = { new BattleView(battle) { Top = 0 }, stage.Hud },
            InputCover = { new CoverMgr() },
        };
    }
}
