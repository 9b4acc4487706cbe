using System.Collections;
using Engine;

namespace Game;

/// <summary>Runs the ceremony in which a partner stays or leaves.</summary>
public partial class KanoMgr
{
    /// <summary>The place of the home screen in which a partner stays, and the one in which a partner leaves.</summary>
    internal const string Promise = "bg_kano", Parting = "bg_sayo";

    /// <summary>Seconds between two checks whether a beat is over; then the durations of nightfall, of the name's flight, and of the rising petals.</summary>
    const float Step = 0.1f, Fall = 0.8f, Flight = 0.5f, Roses = 2.3f;

    /// <summary>Seconds of a greeting, and of last words, that have no voice.</summary>
    const float Greeting = 3, Parted = 2;

    static readonly Wait Tick = new WaitForRealSeconds(Step);

    /// <summary>Whether the pen still has to be lifted, and whether the player has skipped the rest.</summary>
    bool bKanoPenWait, bStopKanoSayo;

    /// <summary>The partner whose voice is held; "" for none.</summary>
    string strKanoChar = "";

    Routine? evening;

    static CeremonyWindow Stage => Screen.goPopupKanoSayo.Window;

    /// <summary>A part of the ceremony. If its seconds are infinite, it lasts until the pen was lifted.</summary>
    readonly record struct Beat(float Seconds, bool CanStop = true);

    void ShowKano(int icharindex) => evening = Run(Show(Hero(icharindex), isVow: true));
    void ShowSayo(int icharindex) => evening = Run(Show(Hero(icharindex), isVow: false));

    IEnumerator Show(sCharData who, bool isVow)
    {
        (bShowing, bKanoPenWait, bStopKanoSayo) = (true, true, false);
        // Loads the figure before the partner's popup releases it, so that its file isn't read again.
        Ceremony picture = isVow ? new Vow(who.Path) : new Farewell(who.Path);
        if (isVow)
            BGMMgr.Instance.PlayKanoBGM(0, true);
        else
            BGMMgr.Instance.PlaySayoBGM(0, true);
        Screen.OpenPopupKanoSayo();
        DataMgr.Instance.PreloadAssetVoice(strKanoChar = who.Path);
        var name = LocalizationText.GetText(who.Name);
        Stage.Begin(picture, name, LocalizationText.GetText($"char_kn_{who.Path}"));
        Screen.goPopupKanoEnd.Window.Say(name, LocalizationText.GetText(isVow ? "kano_kano" : "kano_sayo", name));
        while (!Stage.IsReady)
            yield return null;
        picture.Begin();
        foreach (var beat in isVow ? Stays(who.Path) : Leaves(who.Path))
            for (var at = 0f; at < beat.Seconds && (bKanoPenWait || !float.IsInfinity(beat.Seconds)); at += Step)
            {
                yield return Tick;
                if (!bStopKanoSayo || !beat.CanStop)
                    continue;
                StopShowKanoSayo();
                yield break;
            }
        EndKanoSayo();
    }

    void EndKanoSayo()
    {
        Screen.ClosePopupKanoSayo();
        UnloadAssetKano();
        bShowing = false;
    }

    IEnumerable<Beat> Stays(string path)
    {
        var cover = CoverSceneMgr.Instance;
        foreach (var beat in Meet(path))
            yield return beat;
        cover.ResetDraw(true);
        yield return new(CeremonyWindow.Fade, false);
        cover.SetKano(true);
        yield return new(float.PositiveInfinity);
        cover.SetKano(false);
        cover.DrawTween();
        Stage.Sign();
        yield return new(Flight, false);
        cover.ResetDraw(false);
        yield return new(Roses, false);
        foreach (var beat in Part(DataMgr.Instance.GetVoiceKano(path)))
            yield return beat;
    }

    IEnumerable<Beat> Leaves(string path)
    {
        foreach (var beat in Meet(path))
            yield return beat;
        yield return new(CeremonyWindow.Fade, false);
        yield return new(float.PositiveInfinity);
        Stage.Sign();
        yield return new(CeremonyWindow.Fade, false);
        foreach (var beat in Part(DataMgr.Instance.GetVoiceSayo(path)))
            yield return beat;
    }

    /// <summary>The first part of both ceremonies: the evening falls, the partner greets, and the pen is offered.</summary>
    IEnumerable<Beat> Meet(string path)
    {
        yield return new(Fall);
        Stage.Speaks = true;
        Say(DataMgr.Instance.GetVoiceAppear(path));
        yield return new(asKanoSayo.Track?.Seconds ?? Greeting);
        Stage.CanSkip = Stage.Speaks = false;
        Stage.Offer();
    }

    /// <summary>The last part of both ceremonies. A skip that was asked for while the name flew is ignored.</summary>
    IEnumerable<Beat> Part(Track? words)
    {
        bStopKanoSayo = false;
        Stage.CanSkip = true;
        Say(words);
        yield return new(words?.Seconds ?? Parted);
        Screen.OpenPopupKanoEnd();
        yield return new(CeremonyEnd.Fade);
    }

    public static void SKanoPenPressed() => curMgr?.bKanoPenWait = false;
    public static void SStopKanoSayo() => curMgr?.bStopKanoSayo = true;

    /// <summary>Shows the end, as the player has skipped the rest.</summary>
    void StopShowKanoSayo()
    {
        asKanoSayo.Stop();
        PutPenAway();
        Screen.OpenPopupKanoEnd();
        Screen.goPopupKanoEnd.Window.SayAll();
        Run(PostStopShowKanoSayo());
    }

    IEnumerator PostStopShowKanoSayo()
    {
        yield return null;
        EndKanoSayo();
    }

    /// <summary>Ends the ceremony at once, as something else needs the screen.</summary>
    void StopShowKanoSayoForce()
    {
        evening?.Stop();
        EndKanoSayo();
    }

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
        CoverSceneMgr.Instance.ResetDraw(false);
    }
}
