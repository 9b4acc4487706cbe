using Engine;

namespace Game;

/// <summary>
/// Gives battles the figures, voices and effects of <see cref="DataMgr"/>. What is taken has to be returned once; what no battle has used for a while
/// is closed.
/// </summary>
public sealed class BattleAssets
{
    static DataMgr Store => DataMgr.Instance;

    /// <param name="path">Name of the art.</param>
    /// <param name="wtype">The weapon, for a stand-in when there is no such art.</param>
    /// <param name="large">Takes the large form, for bosses.</param>
    public UnitArt Take(string path, int wtype, bool large)
    {
        var figure = Store.GetSkDataCharAnim(path, wtype, large);
        return new(figure, figure == null ? null : UnitClips.Of(figure), Store.GetAtkSoundCharAnim(path, wtype));
    }

    public void Preload(string path, bool large) => Store.PreloadCharAnim(path, large);

    public void Return(string path, bool large) => Store.UnloadAssetCharAnim(path, large);

    /// <summary>A random battle cry for the entrance, and the cry of the skill.</summary>
    public (Track? Battle, Track? Skill) TakeVoice(string path)
    {
        Store.PreloadAssetVoice(path);
        return (Store.GetRandVoiceBattle(path), Store.GetVoiceSkill(path));
    }

    public void ReturnVoice(string path) => Store.UnloadAssetVoice(path);

    /// <summary>The base of a side: the gate through which its units enter.</summary>
    public UnitArt BaseOf(int iteam)
        => new(Store.GetSkDataSpawnAnim(), iteam == BattleMgr.TEAM_FRIENDLY ? Store.GetControllerSpawnFriendly() : Store.GetControllerSpawnEnemy());

    /// <summary>Pictures of bullets, by the number that the tables give them.</summary>
    public Atlas? Bullets => DataMgr.BuiltIn("Atlas/battle_atlas")?.Atlas("battle_atlas");

    /// <param name="set"><see cref="EffectBook.Skills"/>, <see cref="EffectBook.Marks"/> or <see cref="EffectBook.Moments"/>.</param>
    public Effect? TakeEffect(string set, string name)
    {
        var data = EffectBook.DataOf(set, name);
        if (data == null)
            return null;
        var figure = Store.GetEffect(set, name);
        return figure == null ? null : new(data, figure);
    }

    public void PreloadEffect(string set, string name) => Store.PreloadEffect(set, name);

    public void ReturnEffect(string set, string name) => Store.UnloadEffect(set, name);

    public Track? Sound(string name) => DataMgr.GetSound(name);

    public void CloseUnused()
    {
        Store.CheckAssetCharAnim();
        Store.CheckAssetVoice();
    }
}
