using Engine;

namespace Game;

/// <summary>A question with two answers. The one that acts is on the right.</summary>
public sealed class QzPp2Button : QzPp1Button
{
    readonly Button btnNo;
    Action? actionBtnNo;

    public QzPp2Button()
    {
        btnYes.Hue = Hue.Gold;
        (btnYes.Right, btnYes.Width) = (40, 250);
        btnNo = Add(new Button { Left = 40, Bottom = 36, Width = 250, Height = 76, Hue = Hue.Slate, OnClick = BtnNoPressed });
    }

    public void Open(string strmsg, int icon, string? stryes, string? strno, Action? actionyes, Action? actionno)
    {
        (btnNo.Text, actionBtnNo) = (strno ?? "", actionno);
        Open(strmsg, icon, stryes, actionyes);
    }

    public void BtnNoPressed() => Answer(actionBtnNo);
}
