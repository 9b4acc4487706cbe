using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// Plays the background music. The screens and the stories have a request each, and may change it at any time. While a story has the music, the request
/// of the screens is only remembered; it counts again when the story gives the music back.
/// </summary>
public sealed class BGMMgr : PersistentMgr<BGMMgr>
{
    const string ThemeName = Global.NAME_BGMMain;

    enum Kind { None, Battle, Home, Vow, Farewell, EventHome, Theme }

    sealed class MusicRequest
    {
        public Kind Kind;

        /// <summary>The name of the track for battles, kept while another kind plays. Tracks that only stories play are also stored here.</summary>
        public string BattleTrack = "";
        public string EventHomeTrack = "";

        public string TrackName => Kind switch
        {
            Kind.Battle => BattleTrack,
            Kind.Home => Global.NAME_BGMIndex,
            Kind.Vow => Global.NAME_BGMKano,
            Kind.Farewell => Global.NAME_BGMSayo,
            Kind.EventHome => EventHomeTrack,
            Kind.Theme => ThemeName,
            _ => "",
        };
    }

    MusicRequest game = new(), story = new();

    /// <summary>Whether a story has the music.</summary>
    bool bBgmScenario;

    /// <summary>The name of the current track, "" for none. Its bundle is held as long as it plays.</summary>
    internal string PlayingName { get; private set; } = "";

    /// <summary>The current track. Several names may have the same stand-in, which then plays on.</summary>
    Track? playingAudio;

    // Called at the title. After a fast start the game screen is open 3 seconds later, and must not stay silent.
    protected override void OnCreated() => CheckBGM3Sec();

    /// <param name="bingame">True if a screen of the game asks, false for a story.</param>
    public void PlayBattleBGM(float fadetime, bool bingame = true) => Play(Kind.Battle, fadetime, bingame);

    public void PlayIndexBGM(float fadetime, bool bingame = true) => Play(Kind.Home, fadetime, bingame);

    public void PlayKanoBGM(float fadetime, bool bingame = true) => Play(Kind.Vow, fadetime, bingame);

    public void PlaySayoBGM(float fadetime, bool bingame = true) => Play(Kind.Farewell, fadetime, bingame);

    public void PlayMainBGM(float fadetime, bool bingame = true) => Play(Kind.Theme, fadetime, bingame);

    public void StopBGM(float fadetime, bool bingame = true) => Play(Kind.None, fadetime, bingame);

    public void PlayEVHomeBGM(string bgmname, float fadetime, bool bingame = true)
    {
        if (bgmname == "")
            return;
        RequestOf(bingame).EventHomeTrack = bgmname;
        Play(Kind.EventHome, fadetime, bingame);
    }

    /// <summary>Sets the music of battles. It changes at once if that of a battle plays.</summary>
    public void SetBattleBGM(string strname, float fadetime, bool bingame = true)
    {
        RequestOf(bingame).BattleTrack = strname;
        UpdateMusic(fadetime);
    }

    MusicRequest RequestOf(bool ingame) => ingame ? game : story;

    void Play(Kind kind, float fade, bool ingame)
    {
        RequestOf(ingame).Kind = kind;
        UpdateMusic(fade);
    }

    void UpdateMusic(float fade)
    {
        var name = RequestOf(ingame: !bBgmScenario).TrackName;
        if (name == PlayingName)
            return;
        var lastName = PlayingName;
        var track = name == "" ? null : TrackOf(name);
        PlayingName = name;
        if (track == null)
        {
            Music.Stop(fade);
            if (name != "")
                Later(() => RetryMusic(name), delay: 1);
        }
        else if (!ReferenceEquals(track, playingAudio))
            Music.Play(track, fade);
        playingAudio = track;
        if (lastName != "")
            Run(ReleaseBundle(lastName, fade));
    }

    /// <summary>Tries a track again that wasn't found: at the very first start the title opens before its music is made.</summary>
    void RetryMusic(string name)
    {
        if (name != PlayingName || playingAudio != null)
            return;
        PlayingName = ""; // otherwise UpdateMusic does nothing, as the wanted track has not changed
        UpdateMusic(fade: 1);
    }

    /// <summary>
    /// Finds a track. The theme is also built in, and is the only track without a stand-in: at the very first start the stand-in may be made before the
    /// theme, and the title would play the music of a battle.
    /// </summary>
    static Track? TrackOf(string name)
    {
        var store = DataMgr.Instance;
        if (name == ThemeName && !store.HaveAssetBGM(name))
            return DataMgr.BuiltIn(ThemeName)?.Track(ThemeName);
        return store.GetLoopBGM(name);
    }

    static IEnumerator ReleaseBundle(string name, float fade)
    {
        if (fade > 0)
            yield return new WaitForRealSeconds(fade + 0.05f); // a little longer, so that the end of the fade isn't cut off
        DataMgr.Instance.UnloadAssetBGM(name);
    }

    /// <summary>Stops the music, and forgets all requests and the story that had it. To be called when a scene begins.</summary>
    public void ResetBGM()
    {
        game = new();
        story = new();
        bBgmScenario = false;
        UpdateMusic(fade: 0);
    }

    /// <summary>Stops a track that still fades out.</summary>
    public static void ChangeSceneBGM() => Music.EndFade();

    /// <summary>Plays music for a story: one of the game's kinds by its name, any other track, or silence ("").</summary>
    public void PlayScenarioBGM(string strname, float fadetime)
    {
        if (!bBgmScenario)
            BeginStory();
        story.Kind = strname switch
        {
            "" => Kind.None,
            Global.NAME_BGMIndex => Kind.Home,
            Global.NAME_BGMKano => Kind.Vow,
            Global.NAME_BGMSayo => Kind.Farewell,
            ThemeName => Kind.Theme,
            _ => Kind.Battle,
        };
        story.BattleTrack = strname; // the other kinds don't read it
        UpdateMusic(fadetime);
    }

    void BeginStory()
    {
        bBgmScenario = true;
        if (game.Kind == Kind.Theme)
            game.Kind = Kind.None; // the title's theme doesn't come back after the story
    }

    /// <summary>Silence in a story. The music of the game comes back only with <see cref="EndScenarioBGM"/>.</summary>
    public void StopScenarioBGM(float fadetime) => PlayScenarioBGM("", fadetime);

    /// <summary>Gives the music back to the screens, and plays what they have wanted last.</summary>
    public void EndScenarioBGM(float fadetime)
    {
        bBgmScenario = false;
        UpdateMusic(fadetime);
    }

    /// <summary>
    /// Ends a silence 3 seconds later, when the screens have settled: if no music plays, and the last request was for the home screen but another menu is open
    /// (or the other way round), it starts the music of the open menu.
    /// </summary>
    public void CheckBGM3Sec() => Later(CheckBGM, delay: 3);

    void CheckBGM()
    {
        if (GameUIMgr.curMgr == null || Music.IsPlaying)
            return;
        var isHome = GameUIMgr.SIsIndex;
        if (game.Kind == Kind.Home && !isHome)
            PlayBattleBGM(fadetime: 0);
        else if (game.Kind == Kind.Battle && isHome)
            PlayIndexBGM(fadetime: 0);
    }
}
