using Engine;

namespace Game;

/// <summary>
/// Lends figures, voices and effects to the battle, from the store, which frees what no battle has used in a while. Who takes
/// something gives it back once.
/// </summary>
public sealed class StoreArt
{
    static DataMgr Store => DataMgr.Instance;

    /// <param name="path">Name of the art.</param>
    /// <param name="wtype">The weapon, for a stand-in when there is no such art.</param>
    /// <param name="large">The form for bosses.</param>
    public UnitArt Take(string path, int wtype, bool large)
    {
        var look = Store.GetSkDataCharAnim(path, wtype, large);
        return new(look, look == null ? null : Controller.OfUnit(look), Store.GetAtkSoundCharAnim(path, wtype));
    }

    /// <summary>It will be taken within the next frames.</summary>
    public void Expect(string path, bool large) => Store.ExpectCharAnim(path, large);

    public void Return(string path, bool large) => Store.UnloadAssetCharAnim(path, large);

    /// <summary>A random cry for the entrance, and the one for the skill.</summary>
    public (Track? Battle, Track? Skill) TakeVoice(string path)
    {
        Store.PreloadAssetVoice(path);
        return (Store.GetRandVoiceBattle(path), Store.GetVoiceSkill(path));
    }

    public void ReturnVoice(string path) => Store.UnloadAssetVoice(path);

    public UnitArt Base(int iteam) => new(Store.GetSkDataSpawnAnim(), iteam == BattleMgr.TEAM_FRIENDLY ? Store.GetControllerSpawnFriendly() : Store.GetControllerSpawnEnemy());

    /// <summary>Pictures of bullets, by the number that the tables give them.</summary>
    public Atlas? Bullets => DataMgr.BuiltIn("Atlas/battle_atlas")?.Atlas("battle_atlas");

    /// <summary>A new object of an effect, to be given back.</summary>
    /// <param name="set">As in <see cref="EffectBook"/>.</param>
    public Effect? Effect(string set, string name)
        => EffectBook.Of(set, name) is { } data && Store.GetEffect(set, name) is { } look ? new(data, look) : null;

    /// <summary>It may be needed in the coming battle.</summary>
    public void ExpectEffect(string set, string name) => Store.ExpectEffect(set, name);

    public void ReturnEffect(string set, string name) => Store.UnloadEffect(set, name);

    /// <summary>What an effect sounds like.</summary>
    public Track? Sound(string name) => DataMgr.GetSound(name);

    /// <summary>Frees what nobody has asked for in a while.</summary>
    public void Sweep()
    {
        Store.CheckAssetCharAnim();
        Store.CheckAssetVoice();
    }
}
