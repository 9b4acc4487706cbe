using Engine;

namespace Game;

/// <summary>The question before copies become souls, or souls are spent.</summary>
public sealed class SoulQuestion : QuestionWindow
{
    readonly Portrait face = new() { Width = 150, Height = 194 };
    readonly Label change, about;
    readonly Label souls = new() { Style = TextStyle.Heading };
    readonly Row soulsRow;

    /// <param name="title">Text key of the title.</param>
    public SoulQuestion(string title, Action ok, Action cancel) : base(title, ("all_ok", ok), ("all_cancel", cancel))
    {
        AddPart(face);
        change = AddText(TextStyle.Title);
        about = AddText(QuestionStyle);
        soulsRow = AddPart(new Row { Gap = 10, Height = 44, Children = [new Sprite { Width = 44, Height = 44, Picture = "icon_so5" }, souls] });
    }

    /// <param name="change">The result, in words.</param>
    /// <param name="held">Souls that the player has.</param>
    /// <param name="price">Souls that it costs; 0 if it brings souls.</param>
    public void Show(sCharData character, string change, string about, int held = 0, int price = 0)
    {
        var canPay = held >= price;
        face.Show(character.Path, character.CurStar);
        this.change.Text = change;
        this.about.Text = about;
        souls.Text = Numbers.Text($"{held:#,0} / {price:#,0}");
        souls.Color = canPay ? Palette.Gain : Palette.Alarm.Lighter(0.25f);
        soulsRow.Active = price > 0;
        btnYes.IsEnabled = canPay;
    }
}
