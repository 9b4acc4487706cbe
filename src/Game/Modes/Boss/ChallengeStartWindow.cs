using Engine;

namespace Game;

/// <summary>The window before a run: the best score so far, the bonus for an advertisement, and buttons that skip the fight or lead to the party.</summary>
public sealed class ChallengeStartWindow : Window
{
    readonly Label lblStartRec = new() { Style = new(54, Bold: true, Outline: 10), Gradient = (Palette.Lemon, Palette.Amber) };
    readonly Label highest = new() { Top = 204, Height = 30, Key = "all_max", Style = TextStyle.Strong, Color = Palette.Gold };
    readonly Label lblBtnStartAdsAtk = new() { Left = 24, Width = 330, Height = 60, Lines = 2, Align = Align.Left, Style = TextStyle.Strong };
    readonly Button btnStartSkip;

    /// <param name="skip">Gets the rewards of the best score without a fight.</param>
    /// <param name="boost">Gets the bonus for an advertisement.</param>
    public ChallengeStartWindow(Action close, Action skip, Action boost, Action party)
    {
        (Width, Height, Key, OnClose) = (640, 540, "all_bsch", close);
        btnStartAdsAtk = new() { Right = 18, Width = 176, Height = 72, Hue = Hue.Violet, Key = "all_ads", Icon = { Picture = "icon_ad" }, OnClick = boost };
        Children =
        [
            new Label { Top = 106, Key = "all_bestrecord", Style = TextStyle.Hud, Color = Palette.Soft }, new Node { Top = 136, Width = 500, Height = 70, Children = [lblStartRec] }, highest,
            new Panel { Left = 28, Right = 28, Top = 240, Height = 112, Surface = Surface.Card, Children = [lblBtnStartAdsAtk, btnStartAdsAtk] },
            btnStartSkip = new() { Left = 28, Bottom = 32, Width = 282, Height = 88, Hue = Hue.Slate, Key = "all_bestrecordskip", OnClick = skip },
            new Button { Right = 28, Bottom = 32, Width = 282, Height = 88, Hue = Hue.Gold, Key = "all_partysetting", OnClick = party },
        ];
    }

    public Button btnStartAdsAtk { get; }

    /// <param name="isHighest">Whether no fight can bring a better score.</param>
    public void Show(string best, bool isHighest, bool canSkip) => (lblStartRec.Text, highest.Active, btnStartSkip.IsEnabled) = (best, isHighest, canSkip);

    public void ShowBoost(string text, bool canTry) => (lblBtnStartAdsAtk.Text, btnStartAdsAtk.IsEnabled) = (text, canTry);
}
