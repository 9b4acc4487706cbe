using System.Collections;
using Engine;

namespace Game;

/// <summary>Shows hero and place on the home screen, and lets the hero answer touches.</summary>
public partial class IndexMgr
{
    /// <summary>The place as long as the player has chosen none.</summary>
    const string IndexBgBase = "bg0";

    /// <summary>Seconds of an answer for which the hero has neither a voice nor a clip.</summary>
    const float AnswerTime = 2;

    /// <summary>The clips that answer a touch, by the number that a line gives.</summary>
    static readonly string[] Moods = ["idle", "angry", "shy", "smile", "special"];

    readonly SoundPlayer asIndex = new() { Volume = "voicespvolume" };

    /// <summary>The path of the hero who is shown; "" for none. His bundles are held.</summary>
    string strIndexChar = "";
    /// <summary>The path of the place that is shown; "" for none. Its bundle is held.</summary>
    string strIndexBg = "";

    /// <summary>The index of the last answer among the lines or the clips from which it was chosen, -1 for none.</summary>
    int iCurAnim = -1;
    /// <summary>The number of answers that aren't over.</summary>
    int iAniStopCnt;

    static HomeView View => Screen.homeView;

    /// <summary>Shows the hero and the place that the player has chosen. If one isn't downloaded, the old one stays, and the next call tries again.</summary>
    void SetIndexImage()
    {
        var store = DataMgr.Instance;
        var chosen = DataMgr.CharOf(Player.IndexChar);
        var heroPath = chosen?.Path ?? IndexCharBase;
        var placePath = Array.Find(DataMgr.indexBgDataList ?? [], row => row.ID == Player.IndexBg)?.Path ?? IndexBgBase;
        if (placePath != strIndexBg && store.GetIndexBG(placePath) is { } picture)
        {
            store.UnloadAssetIndexBG(strIndexBg);
            strIndexBg = placePath;
            View.ShowPlace(picture, store.GetWeatherIndexBG(placePath));
        }
        if (heroPath != strIndexChar && store.GetSkDataIndex(heroPath) is { } figure)
        {
            asIndex.Stop();
            ReleaseHero();
            strIndexChar = heroPath;
            iCurAnim = -1;
            store.PreloadAssetVoice(heroPath);
            View.ShowHero(figure);
            Screen.homeMenu.HeroName.Key = chosen?.Name ?? IndexCharBaseName;
        }
        var shown = Array.Find(DataMgr.charDataList ?? [], hero => hero.Path == strIndexChar);
        Screen.homeMenu.HeroStars = shown is { Level: > 0 } ? shown.CurStar : 0; // the hero who is there from the beginning may not belong to the player yet
    }

    void ReleaseHero()
    {
        if (strIndexChar == "")
            return;
        DataMgr.Instance.UnloadAssetIndex(strIndexChar);
        DataMgr.Instance.UnloadAssetVoice(strIndexChar);
    }

    /// <summary>Returns all bundles. To be called when the screen is left.</summary>
    void UnloadSpine()
    {
        asIndex.Stop();
        View.ShowHero(null);
        View.ShowPlace(null, weatherPicture: null);
        ReleaseHero();
        DataMgr.Instance.UnloadAssetIndexBG(strIndexBg);
        strIndexChar = strIndexBg = "";
    }

    /// <summary>Answers a touch: the hero says a line and plays the clip that fits it.</summary>
    void ShowIndexPattern()
    {
        if (strIndexChar == "")
            return;
        asIndex.Stop();
        var mood = PrepareAnswer();
        if (mood < 0)
            return;
        asIndex.Play();
        View.Play(Moods[mood]);
        Run(ResetIndexPattern(SecondsOf(mood)));
    }

    /// <summary>The length of an answer: that of its voice, or else of its clip.</summary>
    float SecondsOf(int mood)
    {
        if (asIndex.Track is { } voice)
            return voice.Seconds;
        var clip = mood > 0 ? View.LengthOf(Moods[mood]) : 0;
        return clip > 0 ? clip : AnswerTime;
    }

    /// <summary>
    /// Chooses a line of the world where the player is, or else one of the clips that the hero has, and gives its voice to <see cref="asIndex"/>.
    /// </summary>
    /// <returns>The index in <see cref="Moods"/>; -1 if there is nothing to answer with.</returns>
    int PrepareAnswer()
    {
        var worlds = DataMgr.indexDataDic?.GetValueOrDefault(strIndexChar) ?? [];
        var lines = worlds.Count > 0 ? worlds[Math.Clamp(Player.CurWorldmap - 1, 0, worlds.Count - 1)] : [];
        return lines.Count > 0 ? PrepareLine(lines) : PrepareClip();
    }

    int PrepareLine(List<sIndexData> lines)
    {
        var index = GameRandom.Range(0, lines.Count);
        var line = lines[index];
        var isRepeated = index == iCurAnim;
        if (!isRepeated) // a repeated line keeps its voice, which may be a random one
        {
            var ownVoice = DataMgr.Instance.GetVoiceIndex(strIndexChar, strsubname: line.Voice);
            asIndex.Track = ownVoice ?? VoiceFor(mood: line.Pattern);
        }
        iCurAnim = index;
        var isKnownMood = line.Pattern > 0 && line.Pattern < Moods.Length;
        return isKnownMood ? line.Pattern : 0;
    }

    int PrepareClip()
    {
        int[] moods = [.. Enumerable.Range(1, Moods.Length - 1).Where(mood => View.LengthOf(Moods[mood]) > 0)];
        if (moods.Length == 0)
            return -1;
        iCurAnim = GameRandom.Range(0, moods.Length);
        var chosenMood = moods[iCurAnim];
        asIndex.Track = VoiceFor(chosenMood);
        return chosenMood;
    }

    /// <summary>Any voice of the hero that fits a mood.</summary>
    Track? VoiceFor(int mood) => DataMgr.Instance.GetVoiceIndex(strIndexChar, itype: mood);

    /// <summary>Lets the hero calm down when the last of several answers is over.</summary>
    IEnumerator ResetIndexPattern(float ftime)
    {
        iAniStopCnt++;
        yield return new WaitForRealSeconds(ftime);
        iAniStopCnt--;
        if (iAniStopCnt == 0)
            View.Play("idle");
    }
}
