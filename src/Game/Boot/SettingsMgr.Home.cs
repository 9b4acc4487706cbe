using System.Numerics;
using Engine;

namespace Game;

/// <summary>The home screen's own switch: its buttons, or nothing but the picture. And the column of buttons that come and go.</summary>
public partial class SettingsMgr
{
    /// <summary>Places in the column below the two that are always taken.</summary>
    static readonly Vector3 V3_Sp_3rd = new(-152, -388, 0), V3_Sp_4th = new(-152, -492, 0), V3_Sp_5th = new(-152, -596, 0);

    /// <summary>Parts of the home screen: shown with its buttons, or only without them. The home screen fills and places them.</summary>
    public readonly Node groupIndexVisible = new() { Fill = 0 }, groupIndexBottom = new() { Fill = 0 }, groupBackVisible = new() { Fill = 0 }, groupIndexInvisible = new() { Fill = 0 };

    public readonly HexButton goBtnAcStarter = new() { Position = V3_Sp_3rd }, trfBtn24Pack = new() { Active = false }, trfBtn7Days = new() { Active = false };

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
        if (DataMgr.achieveStarterDataList?.All(row => row.IHave == Global.IHAVE_HAVE) != true)
            return;
        goBtnAcStarter.Active = false;
        SetIndexBtn();
    }

    /// <summary>The way to what can be had only for a short time.</summary>
    /// <param name="strleft">How long still; empty when there is nothing.</param>
    public void ShowTimePacks(string strleft)
    {
        trfBtn24Pack.Text = strleft;
        if (trfBtn24Pack.Active == (strleft != ""))
            return;
        trfBtn24Pack.Active = strleft != "";
        SetIndexBtn();
    }

    /// <summary>As long as the first days have gifts of their own.</summary>
    void ShowLoginBonus(bool on)
    {
        trfBtn7Days.Active = on;
        SetIndexBtn();
    }

    /// <summary>Those that are shown stand below each other without a gap.</summary>
    public void SetIndexBtn()
    {
        var next = goBtnAcStarter.Active ? V3_Sp_4th : V3_Sp_3rd;
        if (trfBtn24Pack.Active)
            (trfBtn24Pack.Position, next) = (next, next == V3_Sp_3rd ? V3_Sp_4th : V3_Sp_5th);
        if (trfBtn7Days.Active)
            trfBtn7Days.Position = next;
    }
}
