/*
 * Shows the signs over a running battle, one shot for each state. Each shot brings an action that
 * puts a fresh StageHud into its state through the same calls for stage, story, boss, banner and
 * curtains. The helper places a battle from BattlePictures behind a Signs node, which keeps the
 * action until it has started and only then runs it.
 */
using Engine;
using Game;

namespace Bench;

/// <summary>Pictures of the signs above the battle in all their states.</summary>
abstract class StagePictures : IShots
{
    public static IEnumerable<Shot> All =>
    [
        Shot("new", BattleMode.Stage, "glow_desert", hud =>
        {
            hud.ShowStage(world: 1, stage: 128, best: 128, isNew: true, isBoss: false);
            hud.ShowStory(200);
        }),
        Shot("known", BattleMode.Stage, "snow_field", hud =>
        {
            hud.ShowStage(world: 7, stage: 4310, best: 12840, isNew: false, isBoss: false);
            hud.ShowStoryOver();
        }),
        Shot("boss", BattleMode.Stage, "forest", hud =>
        {
            hud.ShowStage(world: 3, stage: 1200, best: 1199, isNew: true, isBoss: true);
            (hud.BossHealth, hud.HasBossEntered) = (0.62f, true);
        }),
        Shot("banner", BattleMode.Stage, "forest", hud =>
        {
            hud.ShowStage(world: 3, stage: 1200, best: 1199, isNew: false, isBoss: true);
            hud.ShowBoss("boss_191002");
        }),
        Shot("dungeon", BattleMode.Dungeon, "temple", hud => hud.ShowMode(LocalizationText.GetText("dgname004"), LocalizationText.GetText("all_diff", 12))),
        Shot("begin", BattleMode.Pvp, "glow_desert", hud =>
        {
            hud.ShowNothing();
            hud.BeginBanner.Active = true;
            hud.BeginBanner.Growth.Replay();
        }),
        Shot("changing", BattleMode.Stage, "glow_desert", hud =>
        {
            // The example is a loss at stage 1234: the curtain and the sign both lead back to
            // 1233, while the best stage stays 1234.
            hud.Curtains.CoverAtOnce(1233, $"{LocalizationText.GetText("all_failstage", 1234)} · {LocalizationText.GetText("dayquest12")}", isLost: true);
            hud.ShowStage(world: 3, stage: 1233, best: 1234, isNew: false, isBoss: false);
        }),
        Shot("door", BattleMode.Stage, "glow_desert", hud => hud.Curtains.goGroupDoor.Close()),
        Shot("violetdoor", BattleMode.Stage, "glow_desert", hud => hud.Curtains.goGroupDoorViolet.Close()),
    ];

    /// <summary>
    /// The children are made in order, so the battle has already run up to second 12 before the
    /// signs exist. Their animations therefore begin fresh and aren't used up by those frames.
    /// </summary>
    static Shot Shot(string name, BattleMode mode, string land, Action<StageHud> show) => new(
        "stage/" + name,
        () => new Node { Fill = 0, Children = [BattlePictures.View(seed: 1, mode, land, second: 12), new Signs(show)] },
        BattlePictures.Width,
        BattlePictures.Height);

    /// <summary>The signs. They are set when the picture is in the scene, since animations only start there.</summary>
    sealed class Signs : Node
    {
        readonly StageHud hud = new();
        readonly Action<StageHud> show;

        public Signs(Action<StageHud> show)
        {
            (Left, Right, Top, Bottom) = (0, 0, 0, 0);
            this.show = show;
            Add(hud);
            Add(hud.Curtains);
        }

        protected override void OnStarted()
        {
            // Has to come before the action, because some actions cover the screen or close a
            // door, which uncovering afterwards would undo.
            hud.Curtains.Uncover();
            show(hud);
        }
    }
}
