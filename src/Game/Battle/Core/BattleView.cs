using Engine;

namespace Game;

/// <summary>The part of the screen that shows the battle. The battle goes on while this view is hidden.</summary>
public sealed class BattleView : Node
{
    /// <summary>Screen units for one field unit. Fewer in the arena, because both parties have to fit into the view.</summary>
    public const float Zoom = 0.96f * EffectData.SceneUnit, ArenaZoom = 0.8f * EffectData.SceneUnit;

    readonly BattleMgr battle;
    readonly UnitSpacing[] crowds;
    readonly VictoryCheer triumph;
    readonly SharedMarks sharedMarks;

    public QzCameraController Camera { get; }

    public BattleView(BattleMgr battle)
    {
        this.battle = battle;
        triumph = new(battle.Own(BattleMgr.TEAM_FRIENDLY), battle.Own(BattleMgr.TEAM_ENEMY));
        sharedMarks = new(battle.Own(BattleMgr.TEAM_FRIENDLY));
        crowds = [new(battle.Own(BattleMgr.TEAM_FRIENDLY)), new(battle.Own(BattleMgr.TEAM_ENEMY))];
        (Width, Height) = (Theme.Width, StageHud.High);
        battle.camController = Camera = Add(new QzCameraController { Fill = 0, Sees = battle.Field });
        battle.uiCamera = Add(new Camera { Fill = 0, Sees = battle.Marks });
        Clips = true;
    }

    protected override void OnAfterFrame()
    {
        foreach (var crowd in crowds)
            crowd.Spread();
        triumph.Cheer(hasDoor: !battle.CountsDecide);
        sharedMarks.Share();
        Look();
    }

    /// <summary>Zoom of a view that is taller than usual. Half of the additional height enlarges the battle, the other half shows more of the field.</summary>
    float Near => MathF.Max(1, (1 + Height / StageHud.High) / 2);

    protected override void Arrange()
    {
        foreach (var child in Children)
            if (child is Camera camera)
                camera.Size = Height / 2;
        battle.Texts.Ceiling = Height / 2 - StageHud.Foot;
        Look();
    }

    void Look()
    {
        var isFar = battle.bPvp || Width < World.Width; // the scene around a narrow view enlarges it
        Camera.Size = Height / 2 / ((isFar ? ArenaZoom : Zoom) * Near);
        Camera.Further = isFar ? 0 : (Width / Near - Theme.Width) / 2 / Zoom;
        Camera.Eye = Camera.Eye with { Y = isFar ? QzCameraController.ArenaEyeY : QzCameraController.EyeY };
    }
}
