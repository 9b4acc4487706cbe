namespace Game;

/// <summary>All bonuses in the profile. They are read anew whenever a page of them is shown.</summary>
public partial class ReinMgr
{
    partial void BtnTabDetailBootyPressed() => GameUIMgr.curMgr?.goPopupOpInfoSub.Window.Show(0);
}
