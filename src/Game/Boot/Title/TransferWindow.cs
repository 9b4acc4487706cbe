using Engine;
using static Game.eErrorCode;

namespace Game;

/// <summary>The window for the code and the password of a game that is transferred from another device.</summary>
public sealed class TransferWindow : Window
{
    public const int PasswordLength = 4;
    const int CodeLength = 16;

    readonly TextField inputDataCode = new() { Left = 40, Width = 380, Top = 262 },
        inputDataPW = new() { Left = 40, Width = 380, Top = 374 };
    readonly Action load;

    /// <param name="load">Called when code and password have the right length.</param>
    public TransferWindow(Action load)
    {
        this.load = load;
        Active = false;
        (Width, Height) = (640, 606);
        Key = "login_dataload";
        OnClose = () => Active = false;
        inputDataCode.OnSubmit = () => inputDataPW.IsFocused = true;
        inputDataPW.OnSubmit = SubmitDataCode;
        Children =
        [
            new Label { Left = 40, Right = 40, Top = 100, Height = 64, Lines = 2, Align = Align.Centre, Style = TextStyle.Body, Key = Global.TextKeyForServer("login_dataload_msg") },
            new Label { Left = 40, Right = 40, Top = 168, Height = 34, Align = Align.Centre, Style = TextStyle.Small, Color = Palette.Gold, Key = "login_dataload_msg2" },
            new Label { Left = 44, Top = 228, Height = 30, Style = TextStyle.Small, Color = Palette.Soft, Key = "trans_code" },
            inputDataCode,
            new Button { Right = 40, Top = 262, Width = 160, Height = 62, Hue = Hue.Slate, Key = "trans_paste", OnClick = PasteDataCode },
            new Label { Left = 44, Top = 340, Height = 30, Style = TextStyle.Small, Color = Palette.Soft, Key = "trans_pw" },
            inputDataPW,
            new Button { Bottom = 36, Width = 320, Height = 76, Hue = Hue.Gold, Key = "all_ok", OnClick = SubmitDataCode },
        ];
    }

    /// <summary>The code without its dashes, which only make it readable.</summary>
    string Code => inputDataCode.Text.Trim().Replace("-", "");

    string Password => inputDataPW.Text.Trim();

    public void Open()
    {
        inputDataCode.Text = "";
        inputDataPW.Text = "";
        Active = true;
        ActionDataCode();
    }

    void PasteDataCode() => inputDataCode.Text = Device.Clipboard;

    void SubmitDataCode()
    {
        inputDataPW.IsFocused = false;
        (inputDataCode.Text, inputDataPW.Text) = (inputDataCode.Text.Trim(), Password); // copied texts often contain spaces
        if (Code.Length != CodeLength)
            Dialogs.ShowText("login_dataload_code", ActionDataCode);
        else if (Password.Length != PasswordLength)
            Dialogs.ShowText("trans_passwordcor2", ActionDataPW);
        else
            load();
    }

    /// <summary>Lets the player enter the code.</summary>
    void ActionDataCode() => inputDataCode.IsFocused = true;

    /// <summary>Lets the player enter the password anew.</summary>
    void ActionDataPW()
    {
        inputDataPW.Text = "";
        inputDataPW.IsFocused = true;
    }

    /// <summary>The request to move the other device's game to the user who is signed in here.</summary>
    /// <param name="quits">Actions of the dialogs for fatal errors. Without them no error is fatal.</param>
    public Request<ErrorCodeMsg> TransferRequest(Dictionary<eErrorCode, Action>? quits = null)
    {
        Request<ErrorCodeMsg> request = new(Global.URL_SetTransferKey)
        {
            Body = new jIdDescBody { strDesc = Code, strDesc2 = Password },
            Tries = 3,
            FailureTexts = new() { Code = "msg_network", Parse = "msg_networkrestart", Data = "msg_networkrestart" },
            Fatal = quits == null ? [] : [.. quits.Keys],
            QuitActions = quits ?? [],
            IsComplete = reply => reply.code == 0,
        };
        return AddCodeErrors(request);
    }

    /// <summary>Adds the messages for a wrong or used code. They lead back to the input.</summary>
    public Request<T> AddCodeErrors<T>(Request<T> request) where T : class
    {
        request.ErrorTexts[ERROR_503_GENERAL] = "error_invaliddata";
        request.ErrorActions[ERROR_503_INVALID_REQUEST] = () => Dialogs.ShowText("trans_codepwcor", ActionDataPW);
        request.ErrorActions[ERROR_503_INVALID_DATA] = () => Dialogs.ShowText("trans_used", ActionDataCode);
        return request;
    }
}
