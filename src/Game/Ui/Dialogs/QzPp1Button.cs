using Engine;

namespace Game;

/// <summary>A message, beside it perhaps the goods that it is about, and a button. As high as its text needs.</summary>
public class QzPp1Button : Window
{
    const float Edge = 40, Foot = 150;

    /// <summary>Sprites by the goods' type.</summary>
    static readonly Dictionary<int, string> Icons = new()
    {
        [Global.TYPE_GOLD] = Global.SICON_GOLD,
        [Global.TYPE_DIA] = "dia",
        [Global.TYPE_ADS] = "icon_ads",
        [Global.TYPE_REIN] = Global.SICON_REIN,
        [Global.TYPE_PROM] = "icon_prom",
        [Global.TYPE_NSUMMON] = Global.SICON_NSUMMON,
        [Global.TYPE_SSUMMON] = Global.SICON_SSUMMON,
    };

    readonly Sprite goods;
    readonly Label lblMsg;
    protected readonly Button btnYes;
    Action? actionBtnYes;

    public QzPp1Button()
    {
        (Active, Width) = (false, 600);
        goods = Add(new Sprite { Top = Edge, Width = 84, Height = 84, Active = false });
        lblMsg = Add(new Label { Width = 600 - 2 * Edge, Lines = 0, Align = Align.Centre, Style = TextStyle.Body });
        btnYes = Add(new Button { Bottom = 36, Width = 240, Height = 76, OnClick = BtnYesPressed });
    }

    public bool IsOpen() => Active;

    /// <param name="icon">The type of the goods to show, below 0 for none.</param>
    /// <param name="actionyes">Runs when the window has closed, so it may open the next one.</param>
    public void Open(string strmsg, int icon, string? stryes, Action? actionyes)
    {
        (lblMsg.Text, btnYes.Text, actionBtnYes) = (strmsg, stryes ?? "", actionyes);
        (goods.Picture, goods.Active) = (Icons.GetValueOrDefault(icon, ""), icon >= 0);
        Active = true;
        Relayout();
    }

    public void BtnYesPressed() => Answer(actionBtnYes);

    protected void Answer(Action? action)
    {
        Active = false;
        action?.Invoke();
    }

    protected override void Arrange()
    {
        var top = Edge + (goods.Active ? 84 + 16 : 0);
        Measure(Width, top + lblMsg.Height + Foot);
        Put(lblMsg, 0, Height / 2 - top - lblMsg.Height / 2);
    }
}
