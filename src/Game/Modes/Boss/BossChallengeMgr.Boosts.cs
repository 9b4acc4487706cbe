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
        if (iChallengeAds > 0 && Difficulty is { } difficulty)
        {
            iChallengeAds--;
            AAtkMgr.Instance.SetBsChPow(GameRandom.Range(difficulty.AddAtkAds, difficulty.AddAtkAdsMax)); // a factor, such as 1.07
            AAtkMgr.Instance.SetAddBsCh(boost: true); // the factor counts from now on
        }
        PauseAds();
    }

    void FailBossChallengeAtk() => PauseAds();

    /// <summary>Disables the button for a while, and shows what the player has got.</summary>
    void PauseAds()
    {
        LaterInRealTime(SetBossChallengeAtkUI, AdsPause); // IsAdsPause is true until this call, so the next line disables the button
        SetBossChallengeAtkUI();
    }

    /// <summary>True during the <see cref="AdsPause"/> after an advertisement: the call that ends it is still to come.</summary>
    bool IsAdsPause => IsScheduled(SetBossChallengeAtkUI);

    /// <summary>Shows the bonus that the player has got, or the range in which it will be.</summary>
    void SetBossChallengeAtkUI()
    {
        var difficulty = Difficulty;
        if (difficulty == null)
            return;
        var hasBonus = AAtkMgr.Instance.GetAddBsCh();
        var bonus = AAtkMgr.Instance.GetBsChPow() - 1;
        var range = $"{(difficulty.AddAtkAds - 1) * 100:0}–{difficulty.AddAtkAdsMax - 1:0%}"; // such as "5–10%"
        object gain = hasBonus ? bonus : range; // the text writes a number as a percentage
        var text = LocalizationText.GetText("bsch_addatk", gain, iChallengeAds, DataMgr.bossChallenge.BsChAdsLimit);
        Screen.goPopupChallengeStart.Window.ShowBoost(text, canTry: iChallengeAds > 0 && !IsAdsPause);
    }

    internal void ResetBossChallengeAds()
    {
        AAtkMgr.Instance.SetAddBsCh(boost: false);
        iChallengeAds = DataMgr.bossChallenge.BsChAdsLimit;
        if (Screen.IsOpenBoss())
            SetBossChallengeAtkUI();
    }
}
