using Engine;

namespace Game;

/// <summary>The attack bonus for the next run that the player gets for an advertisement. Its size is random, and each one replaces the previous one.</summary>
public partial class BossChallengeMgr
{
    /// <summary>Seconds until the next advertisement can be asked for.</summary>
    const float AdsPause = 7;

    /// <summary>Advertisements that are left until the next run.</summary>
    static int iChallengeAds
    {
        get => Preferences.GetInt(Global.PREFS_BsChAds, DataMgr.bossChallenge.BsChAdsLimit);
        set
        {
            Preferences.SetInt(Global.PREFS_BsChAds, value);
            Preferences.Save();
        }
    }

    public void BtnBossChallengeAtk()
    {
        Screen.goPopupChallengeStart.Window.btnStartAdsAtk.IsEnabled = false;
        AdsMgr.SShowRewardAds(AdsMgr.AD_AdMob, AdsMgr.ADS_TYPE_BSCH_BUFF, AdsMgr.ZN_BSCH_BUFF, Global.TYPE_BOOST, strgetrewcnt: "1");
    }

    void SuccBossChallengeAtk()
    {
        if (iChallengeAds > 0 && Group is { } group)
        {
            iChallengeAds--;
            AAtkMgr.Instance.SetBsChPow(GameRandom.Range(group.AddAtkAds, group.AddAtkAdsMax));
            AAtkMgr.Instance.SetAddBsCh(boost: true);
        }
        PauseAds();
    }

    void FailBossChallengeAtk() => PauseAds();

    /// <summary>Disables the button for a while, and shows what the player has got.</summary>
    void PauseAds()
    {
        Later(SetBossChallengeAtkUI, AdsPause * Clock.Scale); // in game time, which may run faster
        SetBossChallengeAtkUI();
    }

    /// <summary>Shows the bonus that the player has got, or the range in which it will be.</summary>
    void SetBossChallengeAtkUI()
    {
        var group = Group;
        if (group == null)
            return;
        var hasBonus = AAtkMgr.Instance.GetAddBsCh();
        var bonus = AAtkMgr.Instance.GetBsChPow() - 1;
        var range = $"{(group.AddAtkAds - 1) * 100:0}–{group.AddAtkAdsMax - 1:0%}"; // such as "5–10%"
        object gain = hasBonus ? bonus : range; // the text writes a number as a percentage
        var text = LocalizationText.GetText("bsch_addatk", gain, iChallengeAds, DataMgr.bossChallenge.BsChAdsLimit);
        var isPaused = IsScheduled(SetBossChallengeAtkUI); // the call that ends the pause is still to come
        Screen.goPopupChallengeStart.Window.ShowBoost(text, canTry: iChallengeAds > 0 && !isPaused);
    }

    void ResetBossChallengeAds()
    {
        AAtkMgr.Instance.SetAddBsCh(boost: false);
        iChallengeAds = DataMgr.bossChallenge.BsChAdsLimit;
        if (Screen.IsOpenBoss())
            SetBossChallengeAtkUI();
    }
}
