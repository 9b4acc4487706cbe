using Engine;

namespace Game;

/// <summary>The window of the screen through which the battle is seen. Hiding it ends only the drawing.</summary>
public sealed class BattleView : Node
{
    /// <summary>Units of the screen for one of the field: a fighter stands 74 high.</summary>
    public const float Zoom = 0.8f * EffectData.SceneUnit;

    readonly Crowd[] crowds;

    public QzCameraController Camera { get; }

    public BattleView(BattleMgr battle)
    {
        crowds = [new(battle.Own(BattleMgr.TEAM_FRIENDLY)), new(battle.Own(BattleMgr.TEAM_ENEMY))];
        (Width, Height) = (720, 548);
        battle.camController = Camera = Add(new QzCameraController { Fill = 0, Sees = battle.Field });
        battle.uiCamera = Add(new Camera { Fill = 0, Sees = battle.Marks });
        Clips = true;
    }

    protected override void OnAfterFrame()
    {
        foreach (var crowd in crowds)
            crowd.Spread();
    }

    protected override void Arrange()
    {
        foreach (var child in Children)
            if (child is Camera camera)
                camera.Size = Height / 2 / (camera is QzCameraController ? Zoom : 1);
    }
}
