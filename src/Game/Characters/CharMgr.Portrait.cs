using Engine;

namespace Game;

/// <summary>The hero's story, movements, voice and place at home.</summary>
public partial class CharMgr
{
    public void OpenCharInfoAni()
    {
        if (iCurChar < 0)
            return;
        Screen.OpenPopupAniInfo();
        Screen.goPopupAniInfo.Window.Show(Who);
    }

    public void OpenCharIllust() => OpenStory(Who.CurStar);

    /// <summary>From the book, which shows everybody with the stars of the grade.</summary>
    public void OpenCharIllustBook() => OpenStory(Who.BaseStar);

    void OpenStory(int stars)
    {
        Screen.goPopupIllust.Window.Show(Who, stars);
        Screen.OpenPopupIllust();
    }

    /// <summary>Whoever is being announced doesn't speak at the same time.</summary>
    public void PlayIllustVoiceNew(Track? clip)
    {
        asIllustVoice.Stop();
        asIllustVoice.Track = clip;
        asIllustVoice.Play();
    }

    void CloseCharVoice()
    {
        asIllustVoice.Stop();
        if (iCurChar >= 0)
            DataMgr.Instance.UnloadAssetVoice(Who.Path);
    }

    /// <summary>What the sign of the party type means.</summary>
    public void OpenTooltipPType() => Page.Tip.OpenTooltip(LocalizationText.GetText(Global.arStr_PType[Who.PType]), Global.arStr_IconPType[Who.PType]);

    /// <summary>Makes the hero shown the one who waits at home.</summary>
    public void SetCharIndex()
    {
        if (iCurChar >= 0)
            IndexMgr.SIndexCharApply(iCurChar);
    }
}
