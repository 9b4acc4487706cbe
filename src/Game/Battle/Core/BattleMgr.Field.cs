using Engine;

namespace Game;

/// <summary>What the battle consists of in the scene. All of it is made once and used again from fight to fight.</summary>
public partial class BattleMgr
{
    const int I_BULLET_CREATE = 58, I_DROP_CREATE = 20;

    /// <summary>The land with all that fights on it, in units of the field; a <see cref="BattleView"/> shows it.</summary>
    public BattleField Field { get; } = new();

    /// <summary>Health bars and rising texts, in units of the screen.</summary>
    public Node Marks { get; } = new() { Name = "Marks", OnlyByCamera = true };

    /// <summary>The cameras of the view, if there is one.</summary>
    public QzCameraController? camController { get => field.Alive(); set; }
    public Camera? uiCamera { get => field.Alive(); set; }

    /// <summary>Lends figures, voices and effects. Without it the battle is the same, but nothing of it is seen.</summary>
    public StoreArt? Art { get; set; }

    /// <summary>What has to be given back.</summary>
    readonly List<(string Path, bool IsLarge, bool HasVoice)> taken = [];

    readonly Node trfHpBarVisible = new() { Name = "HpBars" };
    readonly BulletController[] arBulletCtrl = new BulletController[I_BULLET_CREATE];
    readonly DropItem[] arDropGold = new DropItem[I_DROP_CREATE], arDropCoin = new DropItem[I_DROP_CREATE];
    readonly Speaker asBattle = new() { Volume = "voicevolume" };

    internal RisingTexts Texts { get; } = new();

    /// <summary>How clearly those who fight are seen, between two stages; a bar must not hang where nobody stands.</summary>
    internal float Presence { set => Field.Units.Alpha = trfHpBarVisible.Alpha = value; }

    /// <summary>The fight can begin: the scene has started.</summary>
    protected bool bInit;

    protected override void OnStarted() => bInit = true;

    void MakeField()
    {
        Add(Field);
        Add(Marks);
        Add(trfSkills);
        Marks.Add(trfHpBarVisible);
        Marks.Add(Texts);
        for (var i = 0; i < arBulletCtrl.Length; i++)
            arBulletCtrl[i] = Field.Over.Add(new BulletController(this) { Name = $"Bullet_{i:000}", Active = false });
        for (var i = 0; i < arDropGold.Length; i++)
        {
            arDropGold[i] = Field.Over.Add(new DropItem { Active = false });
            arDropCoin[i] = Field.Under.Add(new DropItem { Active = false, bGetManual = true });
        }
        Field.Under.Add(new Lurker(enemy));
        Attach(asBattle);
    }

    void MakeUnits(Team team, string name)
    {
        for (var slot = 0; slot < team.arChar.Length; slot++)
        {
            var isBase = slot == team.Base;
            var unit = team.arChar[slot] = new(this, team.Number, slot)
            {
                Name = $"{name}_{slot:00}",
                Active = false,
                bCanMove = !isBase,
                bCanAttack = !isBase,
                bSubInc = !isBase,
            };
            var bar = unit.hpBar;
            (bar.Node.Name, bar.Node.Active, bar.Target) = ($"{name}Hp_{slot:00}", false, unit.GetHpTrf());
            Field.Units.Add(unit);
            trfHpBarVisible.Add(bar.Node);
        }
    }
}
