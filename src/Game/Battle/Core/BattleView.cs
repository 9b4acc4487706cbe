using Engine;

namespace Game;

/// <summary>The part of the screen that shows the battle. The battle goes on while this view is hidden.</summary>
public sealed class BattleView : Node
{
    /// <summary>Screen units for one field unit. Fewer in the arena, because both parties have to fit into the view.</summary>
    public const float StageZoom = 0.96f * EffectData.FieldUnit, ArenaZoom = 0.8f * EffectData.FieldUnit;

    readonly BattleMgr battle;
    readonly UnitSpacing[] spacings;
    readonly VictoryCheer victoryCheer;
    readonly SharedMarks sharedMarks;

    /// <summary>Shows health bars and rising texts in screen units, so it never zooms.</summary>
    readonly Camera overlayCamera;

    public QzCameraController Camera { get; }

    public BattleView(BattleMgr battle)
    {
        this.battle = battle;
        victoryCheer = new(battle.SideOf(BattleMgr.TEAM_FRIENDLY), battle.SideOf(BattleMgr.TEAM_ENEMY));
        sharedMarks = new(battle.SideOf(BattleMgr.TEAM_FRIENDLY));
        spacings = [new(battle.SideOf(BattleMgr.TEAM_FRIENDLY)), new(battle.SideOf(BattleMgr.TEAM_ENEMY))];
        (Width, Height) = (Theme.Width, StageHud.HudHeight);
        Camera = Add(new QzCameraController { Fill = 0, Subject = battle.Field });
        battle.camController = Camera;
        overlayCamera = Add(new Camera { Fill = 0, Subject = battle.Overlay });
        battle.uiCamera = overlayCamera;
        Clips = true;
    }

    protected override void OnAfterFrame()
    {
        foreach (var spacing in spacings)
            spacing.Spread();
        victoryCheer.Cheer(battle.HasBases);
        sharedMarks.HideRepeated();
        UpdateCamera();
    }

    /// <summary>Zoom of a view that is taller than usual. Half of the additional height enlarges the battle, the other half shows more of the field.</summary>
    float TallZoom => MathF.Max(1, (1 + Height / StageHud.HudHeight) / 2);

    protected override void Arrange()
    {
        overlayCamera.Size = Height / 2;
        battle.Texts.Ceiling = Height / 2 - StageHud.LabelsBottom;
        UpdateCamera();
    }

    void UpdateCamera()
    {
        var isInOwnScene = Width < World.Width; // the scene of the special dungeon scales this view up, so its own width is smaller than the screen's
        var isFar = battle.bPvp || isInOwnScene;
        var zoom = (isFar ? ArenaZoom : StageZoom) * TallZoom;
        Camera.Size = Height / 2 / zoom;
        var widthAtStageZoom = Width / TallZoom; // of the visible part of the field, without TallZoom
        var extraWidth = widthAtStageZoom - Theme.Width; // more than on a screen of the usual shape
        Camera.ExtraView = isFar ? 0 : extraWidth / 2 / StageZoom; // on each side, in field units
        Camera.Eye = Camera.Eye with { Y = isFar ? QzCameraController.ArenaEyeY : QzCameraController.EyeY };
    }
}
