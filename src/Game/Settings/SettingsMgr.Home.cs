using Engine;

namespace Game;

/// <summary>Switches the home screen between its normal view and the picture alone, and shows the buttons that it has only at times.</summary>
public partial class SettingsMgr
{
    /// <summary>The widgets of the home screen's normal view.</summary>
    public readonly Node groupIndexVisible = new() { Fill = 0 };

    /// <summary>Further groups for the normal view, empty at present.</summary>
    public readonly Node groupIndexBottom = new() { Fill = 0 }, groupBackVisible = new() { Fill = 0 };

    /// <summary>What is shown with the picture alone.</summary>
    public readonly Node groupIndexInvisible = new() { Fill = 0 };

    /// <summary>Opens the missions for beginners. The columns of the home screen close the gap when this button or one of the next two is hidden.</summary>
    public readonly HexButton goBtnAcStarter = new();

    /// <summary>Opens the limited offers.</summary>
    public readonly HexButton trfBtn24Pack = new() { Active = false };

    /// <summary>Opens the login bonus.</summary>
    public readonly HexButton trfBtn7Days = new() { Active = false };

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

    /// <summary>Hides the button of the missions for beginners for good, once all rewards were taken.</summary>
    public void SetAchStBtn()
    {
        if (DataMgr.achieveStarterDataList?.All(row => row.IHave == Global.IHAVE_HAVE) == true)
            goBtnAcStarter.Active = false;
    }

    public readonly Label lblPackTimeLeft = new() { Bottom = 10, Style = new(15, Outline: 4.5f), Color = Palette.Gold };

    /// <param name="strleft">The time that is left; empty if there are no offers.</param>
    public void ShowTimePacks(string strleft)
    {
        lblPackTimeLeft.Text = strleft;
        trfBtn24Pack.Active = strleft != "";
    }

    void ShowLoginBonus(bool on) => trfBtn7Days.Active = on;
}
