using Engine;

namespace Game;

/// <summary>Asks before all gear of a grade is forged, and then tells how many pieces were made.</summary>
public sealed class ForgeQuestion : QuestionWindow
{
    readonly Label text;
    readonly Sprite from = new() { Width = 170, Height = 44 }, to = new() { Width = 170, Height = 44 };
    int grade;

    public ForgeQuestion(Action forge, Action close) : base("all_gearcomposeall", ("all_yes", forge), ("all_no", close))
    {
        from.Art = (canvas, r) => canvas.Stars(r.MidX, r.MidY, grade, places: 1, size: 34); // grade 0 has an empty star
        to.Art = (canvas, r) => canvas.Stars(r.MidX, r.MidY, grade + 1, size: 34);
        AddPart(new Row { Gap = 18, Children = [from, ForgePage.Arrow(), to] });
        text = AddText(QuestionStyle);
    }

    /// <param name="grade">Grade of the pieces that are used up.</param>
    public void Ask(int grade)
    {
        this.grade = grade;
        from.RedrawArt();
        to.RedrawArt();
        text.Key = "msg_compose2";
        btnYes.Active = true;
        btnNo.Key = "all_no";
        btnNo.Left = 32; // beside "yes"
    }

    public void ShowMade(int pieces)
    {
        text.Text = LocalizationText.GetText("msg_compose3", Numbers.Text($"{pieces:#,0}"));
        btnYes.Active = false;
        btnNo.Key = "all_ok";
        btnNo.Left = (Width - btnNo.Width) / 2;
    }
}
