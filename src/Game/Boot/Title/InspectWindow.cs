using Engine;

namespace Game;

/// <summary>Shows the period and the message of the server's maintenance.</summary>
public sealed class InspectWindow : Window
{
    readonly Label period, message;
    readonly Button ok;

    public InspectWindow()
    {
        Active = false;
        (Width, Height) = (640, 470);
        Key = "exc_inspecttitle";
        Children =
        [
            period = new Label { Left = 40, Right = 40, Top = 108, Height = 70, Lines = 2, Align = Align.Centre, Style = TextStyle.Strong, Color = Palette.Cyan },
            message = new Label { Left = 40, Right = 40, Top = 190, Bottom = 130, Lines = 4, Align = Align.Centre, Style = TextStyle.Body },
            ExternalLinks.HideWithoutAddress(Global.MURL_TWPage, new Button { Left = 40, Bottom = 36, Width = 290, Height = 76, Key = "all_gotw", OnClick = () => ExternalLinks.OpenPage(Global.MURL_TWPage) }),
            ok = new Button { Bottom = 36, Width = 240, Height = 76, Hue = Hue.Gold, Key = "all_ok" },
        ];
        if (Global.MURL_TWPage != "")
            ok.Right = 40;
    }

    public void Open(JsonGameData server, Action finish)
    {
        // An end equal to the start means that it isn't known yet.
        object end = server.inspectStartAt == server.inspectEndAt ? LocalizationText.GetText("all_undefine") : server.inspectEndAt;
        period.Text = LocalizationText.GetText("exc_inspect", server.inspectStartAt, end);
        message.Key = server.inspectMsg; // a text, or the key of one
        ok.OnClick = finish;
        Active = true;
    }
}
