using System.Collections;
using Engine;

namespace Game;

/// <summary>Runs the ceremony in which a partner stays or leaves.</summary>
public partial class KanoMgr
{
    /// <summary>The places of the home screen in which the two ceremonies are held.</summary>
    internal const string VowPlace = "bg_kano", FarewellPlace = "bg_sayo";

    /// <summary>Seconds between two checks whether a beat is over.</summary>
    const float CheckInterval = 0.1f;
    const float NightfallTime = 0.8f;
    /// <summary>Seconds in which the written name flies into the lantern.</summary>
    const float FlightTime = 0.5f;
    /// <summary>Seconds in which the petals rise.</summary>
    const float PetalTime = 2.3f;

    /// <summary>Seconds for words of the partner that have no voice.</summary>
    const float GreetingTime = 3, LastWordsTime = 2;

    static readonly Wait Tick = new WaitForRealSeconds(CheckInterval);

    /// <summary>Whether the player still has to write and lift the pen.</summary>
    bool bKanoPenWait;
    /// <summary>Whether the player has skipped the rest of the ceremony.</summary>
    bool bStopKanoSayo;

    /// <summary>The partner whose voice is held; "" for none.</summary>
    string strKanoChar = "";

    Routine? ceremony;

    static CeremonyWindow CeremonyWindow => Screen.goPopupKanoSayo.Window;

    /// <summary>
    /// How long the ceremony waits before its next step. Methods that return beats run the ceremony: the steps between two <c>yield return</c> happen
    /// when the beat before them is over.
    /// </summary>
    readonly record struct Beat(float Seconds, bool CanSkip = true)
    {
        /// <summary>Lasts until the player has written and lifts the pen. The skip button is hidden meanwhile, but the back key can skip it.</summary>
        public static readonly Beat Writing = new(float.PositiveInfinity);

        public bool AwaitsPen => float.IsInfinity(Seconds);
    }

    void ShowKano(int icharindex) => ceremony = Run(PlayCeremony(Hero(icharindex), isVow: true));
    void ShowSayo(int icharindex) => ceremony = Run(PlayCeremony(Hero(icharindex), isVow: false));

    IEnumerator PlayCeremony(sCharData character, bool isVow)
    {
        bShowing = bKanoPenWait = true;
        bStopKanoSayo = false;
        // Loads the figure before the partner's popup releases it, so that its file isn't read again.
        Ceremony picture = isVow ? new Vow(character.Path) : new Farewell(character.Path);
        if (isVow)
            BGMMgr.Instance.PlayKanoBGM(fadetime: 0);
        else
            BGMMgr.Instance.PlaySayoBGM(fadetime: 0);
        Screen.OpenPopupKanoSayo();
        strKanoChar = character.Path;
        DataMgr.Instance.PreloadAssetVoice(strKanoChar);
        var name = LocalizationText.GetText(character.Name);
        CeremonyWindow.Begin(picture, name, LocalizationText.GetText($"char_kn_{character.Path}"));
        Screen.goPopupKanoEnd.Window.Say(name, LocalizationText.GetText(isVow ? "kano_kano" : "kano_sayo", name));
        while (!CeremonyWindow.IsReady)
            yield return null;
        picture.Begin();
        var beats = isVow ? VowBeats(character.Path) : FarewellBeats(character.Path);
        foreach (var beat in beats)
            for (var played = 0f; !IsOver(beat, played); played += CheckInterval)
            {
                yield return Tick;
                if (bStopKanoSayo && beat.CanSkip)
                {
                    StopShowKanoSayo();
                    yield break;
                }
            }
        CloseCeremony();
    }

    /// <param name="played">Seconds since the beat began.</param>
    bool IsOver(Beat beat, float played) => beat.AwaitsPen ? !bKanoPenWait : played >= beat.Seconds;

    /// <summary>Closes the popup and releases what the ceremony holds, in whatever way it has ended.</summary>
    void CloseCeremony()
    {
        Screen.ClosePopupKanoSayo();
        UnloadAssetKano();
        bShowing = false;
    }

    IEnumerable<Beat> VowBeats(string path)
    {
        var cover = CoverSceneMgr.Instance; // also has the pen and its sheet
        foreach (var beat in GreetingBeats(path))
            yield return beat;
        cover.ResetDraw(benable: true); // shows an empty sheet over the picture
        yield return new(CeremonyWindow.FadeSeconds, CanSkip: false);
        cover.SetKano(true); // shows the pen
        yield return Beat.Writing;
        cover.SetKano(false);
        cover.DrawTween(); // the written name flies into the lantern
        CeremonyWindow.Sign();
        yield return new(FlightTime, CanSkip: false);
        cover.ResetDraw(benable: false); // hides it
        yield return new(PetalTime, CanSkip: false);
        foreach (var beat in LastBeats(DataMgr.Instance.GetVoiceKano(path)))
            yield return beat;
    }

    IEnumerable<Beat> FarewellBeats(string path)
    {
        foreach (var beat in GreetingBeats(path))
            yield return beat;
        yield return new(CeremonyWindow.FadeSeconds, CanSkip: false);
        yield return Beat.Writing;
        CeremonyWindow.Sign();
        yield return new(CeremonyWindow.FadeSeconds, CanSkip: false);
        foreach (var beat in LastBeats(DataMgr.Instance.GetVoiceSayo(path)))
            yield return beat;
    }

    /// <summary>The first part of both ceremonies: the evening falls, the partner greets, and the pen is offered.</summary>
    IEnumerable<Beat> GreetingBeats(string path)
    {
        yield return new(NightfallTime);
        CeremonyWindow.Speaks = true;
        Say(DataMgr.Instance.GetVoiceAppear(path));
        yield return new(asKanoSayo.Track?.Seconds ?? GreetingTime);
        CeremonyWindow.ShowsSkip = CeremonyWindow.Speaks = false;
        CeremonyWindow.Offer();
    }

    /// <summary>The last part of both ceremonies. A skip that was asked for while the name flew is ignored.</summary>
    IEnumerable<Beat> LastBeats(Track? words)
    {
        bStopKanoSayo = false;
        CeremonyWindow.ShowsSkip = true;
        Say(words);
        yield return new(words?.Seconds ?? LastWordsTime);
        Screen.OpenPopupKanoEnd();
        yield return new(CeremonyEnd.FadeSeconds);
    }

    /// <summary>To be called when the player has lifted the pen, in spite of its name.</summary>
    public static void SKanoPenPressed() => curMgr?.bKanoPenWait = false;

    /// <summary>Asks for a skip, which <see cref="PlayCeremony"/> carries out as soon as the ceremony allows it.</summary>
    public static void SAskForSkip() => curMgr?.bStopKanoSayo = true;

    /// <summary>Carries out a skip: shows the last words at once.</summary>
    void StopShowKanoSayo()
    {
        asKanoSayo.Stop();
        PutPenAway();
        Screen.OpenPopupKanoEnd();
        Screen.goPopupKanoEnd.Window.ShowAtOnce();
        Run(PostStopShowKanoSayo());
    }

    /// <summary>Closes the ceremony a frame later, when the last words cover it.</summary>
    IEnumerator PostStopShowKanoSayo()
    {
        yield return null;
        CloseCeremony();
    }

    /// <summary>Ends the ceremony at once, as something else needs the screen.</summary>
    void StopShowKanoSayoForce()
    {
        ceremony?.Stop();
        CloseCeremony();
    }

    /// <summary>Releases what a ceremony holds, and also what the popup of a partner does: callers close either of them.</summary>
    void UnloadAssetKano()
    {
        CloseKanoCur();
        if (strKanoChar == "")
            return;
        asKanoSayo.Stop();
        asKanoSayo.Track = null;
        DataMgr.Instance.UnloadAssetVoice(strKanoChar);
        strKanoChar = "";
        PutPenAway();
    }

    static void PutPenAway()
    {
        CoverSceneMgr.Instance.SetKano(false);
        CoverSceneMgr.Instance.ResetDraw(benable: false);
    }
}
