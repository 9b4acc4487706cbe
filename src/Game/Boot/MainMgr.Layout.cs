/*
 * Builds the title screen once, in the constructor, and then switches between its groups of
 * buttons. ShowGroup lets at most one of the start group, the login group and the inherited
 * loading group be visible. The order of the constructor's steps matters: windows and buttons must
 * exist before later steps take them over, and the order of adding decides what covers what.
 */
using Engine;

namespace Game;

/// <summary>The layout of the title screen.</summary>
public sealed partial class MainMgr
{
    readonly Node goGroupStart, goGroupLogin;
    readonly Button btnTransfer;
    readonly ConsentWindow goPpGDPR = new(["all_gdprcon1", "all_gdprcon2"]) { OnMore = () => ExternalLinks.OpenPage(Global.MURL_Policy) };
    readonly ConsentWindow goPpAgreement = new(["all_policycon"], ["all_gdprcon1", "all_privacycon"]);
    readonly AccountWindow goPpAccount;
    readonly TransferWindow goPpDataLoad;
    readonly MainAdvConnectMgr advConnectMgr = new();

    /// <summary>The age rating, which Korean law requires on the first screen.</summary>
    readonly Panel goKoreanAge;
    /// <summary>
    /// Taken from the region set on the device, not from where the player is. As a field
    /// initializer it is ready before the constructor reads it for the age rating; OpenAgreement
    /// uses it too.
    /// </summary>
    readonly bool bKorean = Device.Locale.Region == "KR";

    public MainMgr()
    {
        content.Add(new TitlePicture(), index: 0); // below the tips
        goKoreanAge = content.Add(new Panel
        {
            Left = 28,
            Top = 28,
            Width = 84,
            Height = 84,
            Surface = Surface.Card,
            Active = bKorean,
            Children = [new Label { Fill = 0, Align = Align.Centre, Style = TextStyle.Title, Text = "12+" }],
        });
        goPpAccount = new(BtnGooglePressed, BtnFacebookPressed);
        goPpDataLoad = new(ConfirmTransfer);
        // Needs goPpDataLoad from the line before, because the reference to its Open method is
        // bound here, not at the click. The login group below then takes this button as a child.
        btnTransfer = new() { Width = 224, Height = 72, Hue = Hue.Slate, Key = "login_dataload", OnClick = goPpDataLoad.Open };
        goGroupStart = Group(new Button { Top = 940, Width = 460, Height = 96, Hue = Hue.Gold, Key = "login_start", OnClick = StartGame },
            new Button { Top = 1056, Width = 224, Height = 68, Hue = Hue.Slate, Key = "setting_logout", OnClick = ConfirmLogout });
        goGroupLogin = Group(
            new Button { Top = 906, Width = 460, Height = 88, Hue = Hue.Gold, Key = "login_guest", OnClick = AuthAnonymous },
            new Row
            {
                Top = 1008,
                Gap = 12,
                Children = [new Button { Width = 224, Height = 72, Key = "all_login", OnClick = () => Run(OpenAccount()) }, btnTransfer],
            });
        foreach (var popup in new Node[] { goPpGDPR, goPpAgreement, goPpAccount, goPpDataLoad })
            popups.Add(popup);
        content.Add(advConnectMgr); // below the popups, as they ask questions while the story plays
        ShowGroup(goGroupLoading);
    }

    /// <summary>Creates a group of buttons over the picture. If there are downloads, the group also has the button that deletes them.</summary>
    Node Group(params Node[] buttons)
    {
        // Both groups get the same full-height area, so their buttons overlap: the start button
        // covers 940 to 1036, the guest button 906 to 994. Only ShowGroup keeps them apart.
        var group = content.Add(new Node { Left = 0, Right = 0, Bottom = 0, Height = Theme.Height, Children = buttons });
        group.Add(new Button
        {
            Right = 28,
            Bottom = 20,
            Height = 56,
            Active = Downloads.HasAny,
            Hue = null,
            Caption = { Key = "all_cachedelete", Style = TextStyle.SmallStrong, Color = Palette.Soft },
            OnClick = RemoveAllAssets,
        });
        return group;
    }

    /// <summary>
    /// Null hides all three groups, as Ask does while a consent window is open.
    /// </summary>
    void ShowGroup(Node? group)
    {
        foreach (var other in new[] { goGroupStart, goGroupLogin, goGroupLoading })
            other.Active = other == group;
    }
}
