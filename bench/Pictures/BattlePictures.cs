/*
 * Plays a fight from a fixed seed up to a chosen moment and hands its view to the gallery. A shot
 * only holds the recipe: the fight begins when the shot is made, gets the background of its land
 * and then runs frame by frame. Other pictures of battles reuse the size, the shared art and the
 * backgrounds.
 */
using Engine;
using Game;

namespace Bench;

abstract class BattlePictures : IShots
{
    /// <summary>Size of the battle on the game screen.</summary>
    public const int Width = 720, Height = 548;

    public static readonly BattleAssets Art = new();

    public static IEnumerable<Shot> All =>
    [
        Shot("stage-begins", seed: 20, BattleMode.Stage, "volcanic", second: 3.5f),
        Shot("stage", seed: 20, BattleMode.Stage, "volcanic", second: 14),
        Shot("dungeon", seed: 3, BattleMode.Dungeon, "temple", second: 9),
        Shot("special", seed: 4, BattleMode.SpDungeon, "snow_field", second: 9),
        Shot("bosses", seed: 4, BattleMode.Challange, "forest", second: 13.2f),
        Shot("arena", seed: 28, BattleMode.Pvp, "glow_desert", second: 10.5f),
        new("battle/crowd", () => View(Fight.Endless(seed: 7, Art), "glow_desert", second: 26), Width, Height),
    ];

    static Shot Shot(string name, int seed, BattleMode mode, string land, float second)
        => new("battle/" + name, () => View(seed, mode, land, second), Width, Height);

    public static BattleView View(int seed, BattleMode mode, string land, float second) => View(Fight.Begin(seed, mode, Art), land, second);

    static BattleView View(Fight fight, string land, float second)
    {
        SetBackground(fight.Battle.Field, land);
        // The second is a time on the clock, not a duration: with 14, frames run until the clock
        // shows 14, and none run if it is already later.
        while (Clock.Time < second)
            World.RunFrames(1);
        return fight.View;
    }

    public static void SetBackground(BattleField field, string land)
    {
        field.sprBG.Image = DataMgr.Instance.GetSpriteBG(land);
        field.sprBGBack.Image = DataMgr.Instance.GetSpriteBGBack(land);
        field.Weather.Picture = DataMgr.Instance.GetWeatherBG(land);
    }
}
