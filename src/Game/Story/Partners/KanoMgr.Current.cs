using System.Collections;
using Engine;

namespace Game;

/// <summary>The popup of a hero who is a partner or can become one.</summary>
public partial class KanoMgr
{
    /// <summary>The voice of partners, in their popup and in the ceremonies.</summary>
    readonly SoundPlayer asKanoSayo = new() { Volume = "voicespvolume" };

    /// <summary>The hero whose figure and voice are held; -1 for none.</summary>
    int iCurKanoChar = -1;

    static PartnerWindow PartnerWindow => Screen.goPopupKanoCur.Window;

    /// <param name="bkano">Whether the popup offers to make the hero a partner. Otherwise it shows a partner, who can be heard or leave.</param>
    void OpenKanoCur(int icharindex, bool bkano)
    {
        if (bLoading)
            return;
        CloseKanoCur();
        var character = Hero(icharindex);
        var store = DataMgr.Instance;
        iCurKanoChar = icharindex;
        store.PreloadAssetVoice(character.Path);
        PartnerWindow.Show(LocalizationText.GetText(character.Name), character.CurStar, store.GetCharImg(character.Path), isPartner: !bkano);
        PartnerWindow.Bonuses.Show(BonusTextsOf(icharindex));
        if (DataMgr.skillDataList.ElementAtOrDefault(character.KanoSkill) is { } skill)
        {
            var isPassive = skill.Type == Global.SKILL_PASV;
            var kind = LocalizationText.GetText(isPassive ? "all_passive" : "all_active");
            var power = AcPowMgr.Instance.GetTotalPercent(icharindex, bpvp: false);
            var text = StringMgr.GetSkillText(character.KanoSkill, iskilllevel: 1, power) ?? "";
            PartnerWindow.ShowSkill(skill.Path, LocalizationText.GetText(skill.Name), "Lv.1", kind, text);
        }
        else
        {
            PartnerWindow.ShowNoSkill();
        }
        Screen.OpenPopupKanoCur();
        Run(ShowFigure(icharindex));
    }

    /// <summary>Waits until the large figure was read on another thread, then shows it.</summary>
    IEnumerator ShowFigure(int icharindex)
    {
        var path = Hero(icharindex).Path;
        DataMgr.Instance.PreloadIndex(path);
        while (DataMgr.Instance.IsIndexPreloading(path))
            yield return null;
        if (iCurKanoChar == icharindex && PartnerWindow.Hero == null)
            PartnerWindow.Hero = DataMgr.Instance.GetSkDataIndex(path);
    }

    void CloseKanoCur()
    {
        if (iCurKanoChar < 0)
            return;
        var path = Hero(iCurKanoChar).Path;
        iCurKanoChar = -1;
        asKanoSayo.Stop();
        asKanoSayo.Track = null;
        DataMgr.Instance.UnloadAssetVoice(path);
        if (PartnerWindow.Hero != null)
            DataMgr.Instance.UnloadAssetIndex(path);
        PartnerWindow.Hero = null;
    }

    public static void SBtnKanoVoicePressed() => curMgr?.BtnKanoVoicePressed();

    void BtnKanoVoicePressed()
    {
        if (iCurKanoChar >= 0)
            Say(DataMgr.Instance.GetRandVoiceKano(Hero(iCurKanoChar).Path));
    }

    void Say(Track? line)
    {
        asKanoSayo.Stop();
        asKanoSayo.Track = line;
        asKanoSayo.Play();
    }
}
