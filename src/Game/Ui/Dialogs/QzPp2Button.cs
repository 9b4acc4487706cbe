using Engine;

namespace Game;

/// <summary>A question with two answers. The one that acts is on the right.</summary>
public sealed class QzPp2Button : QzPp1Button
{
    readonly Button btnNo;
    Action? actionBtnNo;

    public QzPp2Button()
    {
        IsQuestion = true;
        btnYes.Hue = Hue.Gold;
        (btnYes.Right, btnYes.Width) = (40, 250);
        btnNo = Add(new Button { Left = 40, Bottom = 36, Width = 250, Height = 76, Hue = Hue.Slate, OnClick = BtnNoPressed });
    }

    protected override bool IsInfoOnly => false;

    /// <param name="isLoss">"Yes" loses something for good, so the golden button is the one that keeps it.</param>
    public void Open(string strmsg, int icon, string? stryes, string? strno, Action? actionyes, Action? actionno, bool isLoss = false)
    {
        (btnNo.Text, actionBtnNo) = (strno ?? "", actionno);
        (btnYes.Hue, btnNo.Hue) = isLoss ? (Hue.Slate, Hue.Gold) : (Hue.Gold, Hue.Slate);
        Open(strmsg, icon, stryes, actionyes);
    }

    public void BtnNoPressed() => Answer(actionBtnNo);
}
