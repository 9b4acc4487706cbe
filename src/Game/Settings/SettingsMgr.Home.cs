using Engine;

namespace Game;

/// <summary>The home screen's own switch: its buttons, or nothing but the picture. And the buttons that come and go.</summary>
public partial class SettingsMgr
{
    /// <summary>Parts of the home screen: shown with its buttons, or only without them. The home screen fills and places them.</summary>
    public readonly Node groupIndexVisible = new() { Fill = 0 }, groupIndexBottom = new() { Fill = 0 }, groupBackVisible = new() { Fill = 0 }, groupIndexInvisible = new() { Fill = 0 };

    /// <summary>They come and go; the home screen's columns close the gap that one leaves.</summary>
    public readonly HexButton goBtnAcStarter = new(), trfBtn24Pack = new() { Active = false }, trfBtn7Days = new() { Active = false };

    bool bOnlyPicture;

    public void BtnViewModePressed()
    {
        bOnlyPicture = !bOnlyPicture;
        ShowViewMode();
    }

    void ShowViewMode()
    {
        groupIndexVisible.Active = groupIndexBottom.Active = groupBackVisible.Active = !bOnlyPicture;
        groupIndexInvisible.Active = bOnlyPicture;
    }

    public bool IsIndexModeNormal() => !bOnlyPicture || GameUIMgr.curMgr is not { } screen || screen.IsNotIndex() || screen.IsOpenCharInfo();

    /// <summary>The beginner chain goes for good when all its rewards were taken.</summary>
    public void SetAchStBtn()
    {
        if (DataMgr.achieveStarterDataList?.All(row => row.IHave == Global.IHAVE_HAVE) == true)
            goBtnAcStarter.Active = false;
    }

    /// <summary>Stands on the way to what can be had only for a short time.</summary>
    public readonly Label lblPacksLeft = new() { Bottom = 10, Style = new(15, true, 4.5f), Color = Tone.Gold };

    /// <param name="strleft">How long still; empty when there is nothing.</param>
    public void ShowTimePacks(string strleft) => (lblPacksLeft.Text, trfBtn24Pack.Active) = (strleft, strleft != "");

    /// <summary>As long as the first days have gifts of their own.</summary>
    void ShowLoginBonus(bool on) => trfBtn7Days.Active = on;
}
