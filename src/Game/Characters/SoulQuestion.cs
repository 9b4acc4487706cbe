using Engine;

namespace Game;

/// <summary>The question before copies become souls, or souls are spent.</summary>
public sealed class SoulQuestion : QuestionWindow
{
    readonly Portrait face = new() { Width = 150, Height = 194 };
    readonly Label change, about;
    readonly Label souls = new() { Style = TextStyle.Heading };
    readonly Row held;

    /// <param name="title">The key of the title.</param>
    public SoulQuestion(string title, Action ok, Action cancel) : base(title, ("all_ok", ok), ("all_cancel", cancel))
    {
        AddPart(face);
        change = AddPart(TextStyle.Title);
        about = AddPart(Question);
        held = AddPart(new Row { Gap = 10, Height = 44, Children = [new Sprite { Width = 44, Height = 44, Picture = "icon_so5" }, souls] });
    }

    /// <param name="change">The result, in words.</param>
    /// <param name="need">Souls that it costs; 0 if it brings souls.</param>
    public void Show(sCharData character, string change, string about, int held = 0, int need = 0)
    {
        face.Show(character.Path, character.CurStar);
        (this.change.Text, this.about.Text, souls.Text) = (change, about, Numbers.Text($"{held:#,0} / {need:#,0}"));
        (this.held.Active, souls.Color, btnYes.IsEnabled) = (need > 0, held < need ? Palette.Alarm.Lighter(0.25f) : Palette.Gain, held >= need);
    }
}
