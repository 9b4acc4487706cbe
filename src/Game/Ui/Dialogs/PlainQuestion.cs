using Engine;

namespace Game;

public sealed class PlainQuestion : QuestionWindow
{
    readonly Label question;

    /// <param name="text">The key of the question, unless <see cref="Show"/> sets it later.</param>
    public PlainQuestion(string title, (string Key, Action Do) yes, (string Key, Action Do) no, string? text = null) : base(title, yes, no)
    {
        question = AddText(QuestionStyle);
        question.Key = text;
    }

    public void Show(string question, string yes) => (this.question.Text, btnYes.Text) = (question, yes);
}
