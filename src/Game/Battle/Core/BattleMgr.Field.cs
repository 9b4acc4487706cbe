using Engine;

namespace Game;

/// <summary>The objects of the battle in the scene. They are created once and used in every battle.</summary>
public partial class BattleMgr
{
    /// <summary>Number of bullets, two for each unit, and of drops of each kind. Without a free one an attack hits at once, and a drop isn't shown.</summary>
    const int BulletPoolSize = 58, DropPoolSize = 20;

    /// <summary>The battlefield with its units, in field units. A <see cref="BattleView"/> shows it.</summary>
    public BattleField Field { get; } = new();

    /// <summary>Health bars and rising texts over the field, in screen units.</summary>
    public Node Overlay { get; } = new() { Name = "Overlay", OnlyByCamera = true };

    public QzCameraController? camController { get => field.Alive(); set; }
    public Camera? uiCamera { get => field.Alive(); set; }

    /// <summary>Provides figures, voices and effects. Without it the battle also runs, but nothing of it is seen or heard.</summary>
    public BattleAssets? Art { get; set; }

    /// <summary>Art that was taken from <see cref="Art"/> for this battle and has to be returned.</summary>
    readonly List<(string Path, bool IsLarge, bool HasVoice)> usedArt = [];

    readonly Node trfHpBarVisible = new() { Name = "HpBars" };
    readonly BulletController[] arBulletCtrl = new BulletController[BulletPoolSize];
    readonly DropItem[] arDropGold = new DropItem[DropPoolSize], arDropCoin = new DropItem[DropPoolSize];
    readonly SoundPlayer voicePlayer = new() { Volume = "voicevolume" };

    internal RisingTexts Texts { get; } = new();

    /// <summary>Opacity of the units and their health bars. They fade out and in between two stages.</summary>
    internal float UnitAlpha { set => Field.Units.Alpha = trfHpBarVisible.Alpha = value; }

    /// <summary>The scene has started, so a battle can be set up.</summary>
    protected bool bInit;

    protected override void OnStarted() => bInit = true;

    void MakeField()
    {
        Add(Field);
        Add(Overlay);
        Add(skillEffects);
        Overlay.Add(trfHpBarVisible);
        Overlay.Add(Texts);
        for (var i = 0; i < arBulletCtrl.Length; i++)
            arBulletCtrl[i] = Field.Over.Add(new BulletController(this) { Name = $"Bullet_{i:000}", Active = false });
        for (var i = 0; i < arDropGold.Length; i++)
        {
            arDropGold[i] = Field.Over.Add(new DropItem { Active = false });
            arDropCoin[i] = Field.Under.Add(new DropItem { Active = false, bGetManual = true });
        }
        Field.Under.Add(new BossSilhouette(this, enemy));
        Attach(voicePlayer);
    }

    void MakeUnits(Team team, string name)
    {
        for (var slot = 0; slot < team.Slots.Length; slot++)
        {
            var isBase = slot == team.BaseSlot;
            CharFSM unit = new(this, team.Number, slot)
            {
                Name = $"{name}_{slot:00}",
                Active = false,
                bCanMove = !isBase,
                bCanAttack = !isBase,
                bSubInc = !isBase, // bonuses don't change the stats of a base
            };
            team.Slots[slot] = unit;
            var bar = unit.hpBar;
            bar.Node.Name = $"{name}Hp_{slot:00}";
            bar.Node.Active = false;
            bar.Target = unit.GetHpTrf();
            Field.Units.Add(unit);
            trfHpBarVisible.Add(bar.Node);
        }
    }
}
