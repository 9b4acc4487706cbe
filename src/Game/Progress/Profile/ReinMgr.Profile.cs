namespace Game;

/// <summary>Updates the profile and the summary of the relics' bonuses.</summary>
public partial class ReinMgr
{
    RelicBanner? banner;

    static void ReInitOpInfo()
    {
        // A loaded player can have an icon or a class that only the server's table contains.
        Player.PlayerIcon = KnownRow(Player.PlayerIcon);
        Player.PlayerClass = KnownRow(Player.PlayerClass);
        GameUIMgr.curMgr?.RenewPlayer();
    }

    void BtnTabDetailBootyPressed() => GameUIMgr.curMgr?.goPopupOpInfoSub.Window.Show(BonusWindow.RelicTab);

    /// <summary>
    /// Despite its name it only updates the banner over the list of relics, while that is visible. The window <c>OpInfoSub</c> updates itself.
    /// </summary>
    void ReInitOpInfoSub()
    {
        if (GameUIMgr.curMgr is not { goBootyBanner: { Active: true } bannerPlace })
            return;
        banner ??= bannerPlace.Add(new RelicBanner());
        banner.Show();
    }
}
