using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// Which music plays. The screens say what they want to hear, and may do so at any time; while a story has the music, their wish only
/// counts when it gives it back.
/// </summary>
public sealed class BGMMgr : LastingMgr<BGMMgr>
{
    const string Theme = Global.NAME_BGMMain;

    enum Kind { None, Battle, Home, Vow, Farewell, EventHome, Theme }

    sealed class Wish
    {
        public Kind Kind;

        /// <summary>These wait while another kind plays.</summary>
        public string Battle = "", EventHome = "";

        public string Track => Kind switch
        {
            Kind.Battle => Battle,
            Kind.Home => Global.NAME_BGMIndex,
            Kind.Vow => Global.NAME_BGMKano,
            Kind.Farewell => Global.NAME_BGMSayo,
            Kind.EventHome => EventHome,
            Kind.Theme => Theme,
            _ => "",
        };
    }

    Wish game = new(), story = new();

    /// <summary>A story has the music.</summary>
    bool bBgmScenario;

    /// <summary>The name of what plays, "" for nothing. It is taken from the store.</summary>
    internal string Playing { get; private set; } = "";

    /// <summary>Several names may have the same stand-in.</summary>
    Track? playingAudio;

    protected override void OnCreated() => CheckBGM3Sec();

    /// <param name="bingame">The game asks; false for a story.</param>
    public void PlayBattleBGM(float fadetime, bool bingame) => Play(Kind.Battle, fadetime, bingame);

    /// <inheritdoc cref="PlayBattleBGM"/>
    public void PlayIndexBGM(float fadetime, bool bingame) => Play(Kind.Home, fadetime, bingame);

    /// <inheritdoc cref="PlayBattleBGM"/>
    public void PlayKanoBGM(float fadetime, bool bingame) => Play(Kind.Vow, fadetime, bingame);

    /// <inheritdoc cref="PlayBattleBGM"/>
    public void PlaySayoBGM(float fadetime, bool bingame) => Play(Kind.Farewell, fadetime, bingame);

    /// <inheritdoc cref="PlayBattleBGM"/>
    public void PlayMainBGM(float fadetime, bool bingame) => Play(Kind.Theme, fadetime, bingame);

    /// <inheritdoc cref="PlayBattleBGM"/>
    public void StopBGM(float fadetime, bool bingame) => Play(Kind.None, fadetime, bingame);

    /// <inheritdoc cref="PlayBattleBGM"/>
    public void PlayEVHomeBGM(string bgmname, float fadetime, bool bingame)
    {
        if (bgmname == "")
            return;
        WishOf(bingame).EventHome = bgmname;
        Play(Kind.EventHome, fadetime, bingame);
    }

    /// <summary>The next battle's music; heard at once when a battle's music plays.</summary>
    public void SetBattleBGM(string strname, float fadetime, bool bingame)
    {
        WishOf(bingame).Battle = strname;
        Sound(fadetime);
    }

    Wish WishOf(bool ingame) => ingame ? game : story;

    void Play(Kind kind, float fade, bool ingame)
    {
        WishOf(ingame).Kind = kind;
        Sound(fade);
    }

    void Sound(float fade)
    {
        var name = WishOf(!bBgmScenario).Track;
        if (name == Playing)
            return;
        var (last, track) = (Playing, name == "" ? null : TrackOf(name));
        Playing = name;
        if (track == null)
        {
            Music.Stop(fade);
            if (name != "")
                Later(() => SoundAgain(name), 1);
        }
        else if (!ReferenceEquals(track, playingAudio))
            Music.Play(track, fade);
        playingAudio = track;
        if (last != "")
            Run(GiveBack(last, fade));
    }

    /// <summary>At the very first start the title is faster than its music.</summary>
    void SoundAgain(string name)
    {
        if (name != Playing || playingAudio != null)
            return;
        Playing = "";
        Sound(1);
    }

    /// <summary>The theme also lies in the program: the title is never without music.</summary>
    static Track? TrackOf(string name)
    {
        var store = DataMgr.Instance;
        return name == Theme && !store.HaveAssetBGM(name) && DataMgr.BuiltIn(Theme)?.Track(Theme) is { } own ? own : store.GetLoopBGM(name);
    }

    /// <summary>Not before it has faded out.</summary>
    static IEnumerator GiveBack(string name, float fade)
    {
        if (fade > 0)
            yield return new WaitForRealSeconds(fade + 0.05f);
        DataMgr.Instance.UnloadAssetBGM(name);
    }

    /// <summary>Silence, and no wishes: a scene begins, and with it every story has ended.</summary>
    public void ResetBGM()
    {
        (game, story, bBgmScenario) = (new(), new(), false);
        Sound(0);
    }

    /// <summary>Ends what still fades out.</summary>
    public static void ChangeSceneBGM() => Music.StopSecond();

    /// <summary>One of the kinds by its name, a track of the story's own, or silence.</summary>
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
            Theme => Kind.Theme,
            _ => Kind.Battle,
        };
        story.Battle = strname;
        Sound(fadetime);
    }

    void BeginStory()
    {
        bBgmScenario = true;
        if (game.Kind == Kind.Theme)
            game.Kind = Kind.None; // the title's theme has done its part
    }

    /// <summary>Silence of the story's own: the music of the game waits too.</summary>
    public void StopScenarioBGM(float fadetime) => PlayScenarioBGM("", fadetime);

    /// <summary>The game hears again what it wanted last.</summary>
    public void EndScenarioBGM(float fadetime)
    {
        bBgmScenario = false;
        Sound(fadetime);
    }

    /// <summary>A moment later, when the screens have settled: does the music suit what is open?</summary>
    public void CheckBGM3Sec() => Later(CheckBGM, 3);

    void CheckBGM()
    {
        if (GameUIMgr.curMgr == null || Music.IsPlaying)
            return;
        var isHome = GameUIMgr.SIsIndex;
        if (game.Kind == Kind.Home && !isHome)
            PlayBattleBGM(0, true);
        else if (game.Kind == Kind.Battle && isHome)
            PlayIndexBGM(0, true);
    }
}
