namespace Game;

/// <summary>Which music plays.</summary>
public partial class BGMMgr : LastingMgr<BGMMgr>
{
    /// <param name="bingame">The game asks; false for a story, which hands the music back.</param>
    public void PlayIndexBGM(float fadetime, bool bingame) => PlayIndex(fadetime, bingame);

    /// <inheritdoc cref="PlayIndexBGM"/>
    public void PlayBattleBGM(float fadetime, bool bingame) => PlayBattle(fadetime, bingame);

    /// <inheritdoc cref="PlayIndexBGM"/>
    public void PlayEVHomeBGM(string bgmname, float fadetime, bool bingame) => PlayEVHome(bgmname, fadetime, bingame);

    /// <inheritdoc cref="PlayIndexBGM"/>
    public void StopBGM(float fadetime, bool bingame) => Stop(fadetime, bingame);

    partial void PlayIndex(float fadetime, bool bingame);
    partial void PlayBattle(float fadetime, bool bingame);
    partial void PlayEVHome(string bgmname, float fadetime, bool bingame);
    partial void Stop(float fadetime, bool bingame);
}
