using Engine;

namespace Game;

/// <summary>Windows for the hero's story, movements and voice, and the button that shows him at home.</summary>
public partial class CharMgr
{
    public void OpenCharInfoAni()
    {
        if (iCurChar < 0)
            return;
        Screen.OpenPopupAniInfo();
        Screen.goPopupAniInfo.Window.Show(CurChar);
    }

    public void OpenCharIllust() => OpenStory(CurChar.CurStar);

    /// <summary>Opens the story from the book, which shows all heroes with the stars of their grade. Nothing calls it at the moment.</summary>
    public void OpenCharIllustBook() => OpenStory(CurChar.BaseStar);

    void OpenStory(int stars)
    {
        Screen.goPopupIllust.Window.Show(CurChar, stars);
        Screen.OpenPopupIllust();
    }

    /// <summary>Plays a line of the hero's voice, and stops the one before it.</summary>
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
            DataMgr.Instance.UnloadAssetVoice(CurChar.Path);
    }

    /// <summary>Explains the icon of the hero's party type.</summary>
    public void OpenTooltipPType()
        => Page.RoleTip.OpenTooltip(LocalizationText.GetText(Global.arStr_PType[CurChar.PType]), Global.arStr_IconPType[CurChar.PType]);

    /// <summary>Makes the shown hero the one who stands at home.</summary>
    public void SetCharIndex()
    {
        if (iCurChar >= 0)
            IndexMgr.SIndexCharApply(iCurChar);
    }
}
