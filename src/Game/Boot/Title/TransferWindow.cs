using Engine;

namespace Game;

/// <summary>Takes the code and the password under which another device left its game.</summary>
public sealed class TransferWindow : Window
{
    const int CodeLength = 16, PasswordLength = 4;

    readonly TextField inputDataCode = new() { Left = 40, Width = 380, Top = 236 }, inputDataPW = new() { Left = 40, Width = 380, Top = 348 };

    public TransferWindow(Action submit)
    {
        (Active, Width, Height, Key) = (false, 640, 580, "login_dataload");
        OnClose = () => Active = false;
        Children =
        [
            new Label { Left = 40, Right = 40, Top = 104, Height = 34, Align = Align.Centre, Style = TextStyle.Body, Key = "login_dataload_msg" },
            new Label { Left = 40, Right = 40, Top = 142, Height = 34, Align = Align.Centre, Style = TextStyle.Small, Color = Tone.Gold, Key = "login_dataload_msg2" },
            new Label { Left = 44, Top = 202, Height = 30, Style = TextStyle.Small, Color = Tone.Soft, Key = "trans_code" },
            inputDataCode,
            new Button { Right = 40, Top = 236, Width = 160, Height = 62, Hue = Hue.Slate, Key = "trans_paste", OnClick = PasteDataCode },
            new Label { Left = 44, Top = 314, Height = 30, Style = TextStyle.Small, Color = Tone.Soft, Key = "trans_pw" },
            inputDataPW,
            new Button { Bottom = 36, Width = 320, Height = 76, Hue = Hue.Gold, Key = "all_ok", OnClick = submit },
        ];
    }

    /// <summary>Without the dashes that make it readable.</summary>
    public string Code => inputDataCode.Text.Trim().Replace("-", "");

    public string Password => inputDataPW.Text.Trim();

    public bool HasCode => Code.Length == CodeLength;
    public bool HasPassword => Password.Length == PasswordLength;

    public void Open()
    {
        (inputDataCode.Text, inputDataPW.Text, Active) = ("", "", true);
        ActionDataCode();
    }

    void PasteDataCode() => inputDataCode.Text = Device.Clipboard;

    /// <summary>Something is wrong with the code.</summary>
    public void ActionDataCode() => inputDataCode.IsFocused = true;

    /// <summary>Something is wrong with the password.</summary>
    public void ActionDataPW() => (inputDataPW.Text, inputDataPW.IsFocused) = ("", true);
}
