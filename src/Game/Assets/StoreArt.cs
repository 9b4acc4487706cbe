using Engine;

namespace Game;

/// <summary>Battles of the running game take their art from the store, which frees what no battle has used in a while.</summary>
public sealed class StoreArt : IBattleArt
{
    static DataMgr Store => DataMgr.Instance;

    public UnitArt Take(string path, int wtype, bool large)
    {
        var look = Store.GetSkDataCharAnim(path, wtype, large);
        return new(look, look == null ? null : Controller.OfUnit(look), Store.GetAtkSoundCharAnim(path, wtype));
    }

    public void Return(string path, bool large) => Store.UnloadAssetCharAnim(path, large);

    public (Track? Battle, Track? Skill) TakeVoice(string path)
    {
        Store.PreloadAssetVoice(path);
        return (Store.GetRandVoiceBattle(path), Store.GetVoiceSkill(path));
    }

    public void ReturnVoice(string path) => Store.UnloadAssetVoice(path);

    public UnitArt Base(int iteam) => new(Store.GetSkDataSpawnAnim(), iteam == BattleMgr.TEAM_FRIENDLY ? Store.GetControllerSpawnFriendly() : Store.GetControllerSpawnEnemy());

    public Atlas? Bullets => DataMgr.BuiltIn("Atlas/battle_atlas")?.Atlas("battle_atlas");

    public Effect? Effect(string set, string name)
        => EffectBook.Of(set, name) is { } data && DataMgr.BuiltIn($"Battle/{set}/{name}")?.Figure(name) is { } look ? new(data, look) : null;

    public Track? Sound(string name) => DataMgr.BuiltIn("Battle/sounds")?.Track(name);

    public void Sweep()
    {
        Store.CheckAssetCharAnim();
        Store.CheckAssetVoice();
    }
}
