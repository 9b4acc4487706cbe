namespace Game;

/// <summary>Updates the profile and the summary of the relics' bonuses.</summary>
public partial class ReinMgr
{
    RelicBanner? banner;

    static void ReInitOpInfo()
    {
        (Player.PlayerIcon, Player.PlayerClass) = (KnownIcon(Player.PlayerIcon), KnownIcon(Player.PlayerClass));
        GameUIMgr.curMgr?.RenewPlayer();
    }

    void BtnTabDetailBootyPressed() => GameUIMgr.curMgr?.goPopupOpInfoSub.Window.Show(0);

    void ReInitOpInfoSub()
    {
        if (GameUIMgr.curMgr is not { goBootyBanner: { Active: true } place })
            return;
        banner ??= place.Add(new RelicBanner());
        banner.Show();
    }
}
