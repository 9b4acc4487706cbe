using Engine;

namespace Game;

/// <summary>Asks before diamonds are paid.</summary>
public sealed class UseDiaPopup : QuestionWindow
{
    readonly Label lblPopupUseDiaMsg, lblPopupUseDiaSub;
    readonly PriceTag price;

    public UseDiaPopup(Action yes, Action no) : base("all_confirm", ("all_usedia", yes), ("all_cancel", no))
    {
        lblPopupUseDiaMsg = AddText(QuestionStyle);
        price = AddPart(new PriceTag());
        lblPopupUseDiaSub = AddText(TextStyle.Body);
        lblPopupUseDiaSub.Color = Palette.Cyan;
    }

    /// <param name="condition">A line below the price, such as how often something can be bought; null for none.</param>
    public void Show(string question, string yes, BigInteger price, string? condition)
    {
        (lblPopupUseDiaMsg.Text, btnYes.Text, this.price.Price) = (question, yes, price);
        (lblPopupUseDiaSub.Text, lblPopupUseDiaSub.Active) = (condition ?? "", !string.IsNullOrEmpty(condition));
    }
}
