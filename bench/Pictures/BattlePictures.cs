using Engine;
using Game;

namespace Bench;

/// <summary>Pictures of battles for the gallery.</summary>
abstract class BattlePictures : IShots
{
    public static readonly BattleAssets Art = new();

    public static IEnumerable<Shot> All =>
    [
        Shot("stage-begins", 20, BattleMode.Stage, "volcanic", 3.5f),
        Shot("stage", 20, BattleMode.Stage, "volcanic", 14),
        Shot("dungeon", 3, BattleMode.Dungeon, "temple", 9),
        Shot("special", 4, BattleMode.SpDungeon, "snow_field", 9),
        Shot("bosses", 4, BattleMode.Challange, "forest", 13.2f),
        Shot("arena", 28, BattleMode.Pvp, "glow_desert", 10.5f),
        new("battle/crowd", () => View(Fight.Endless(7, Art), "glow_desert", 26), 720, 548),
    ];

    static Shot Shot(string name, int seed, BattleMode mode, string land, float second)
        => new("battle/" + name, () => View(seed, mode, land, second), 720, 548);

    /// <summary>A battle after the given number of seconds.</summary>
    public static BattleView View(int seed, BattleMode mode, string land, float second) => View(Fight.Begin(seed, mode, Art), land, second);

    static BattleView View(Fight fight, string land, float second)
    {
        Dress(fight.Battle.Field, land);
        while (Clock.Time < second)
            World.RunFrames(1);
        return fight.View;
    }

    /// <summary>Sets the background of a battle.</summary>
    public static void Dress(BattleField field, string land)
        => (field.sprBG.Image, field.sprBGBack.Image, field.Weather.Picture)
            = (DataMgr.Instance.GetSpriteBG(land), DataMgr.Instance.GetSpriteBGBack(land), DataMgr.Instance.GetWeatherBG(land));
}
