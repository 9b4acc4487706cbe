/*
 * Describes a kind of gear by picture, name and effect in a pane that two windows share. GearInfo
 * shows only the pane, while GearQuestion puts a text or the wearer below it and adds a button to
 * act. Callers fill the pane through the Pane property and then open the window.
 */
using Engine;

namespace Game;

public sealed class GearPane : Node
{
    readonly ItemIcon icon = new() { Left = 0, Top = 8, Width = 132, Height = 132 };
    readonly Label name = new() { Left = 152, Top = 4, Width = 368, Height = 36, Style = TextStyle.Heading };
    readonly Label effect = new() { Left = 152, Top = 48, Width = 368, Height = 108, Lines = 4, Style = TextStyle.Body, Color = Palette.Gain };

    public GearPane()
    {
        (Width, Height) = (520, 160);
        Children = [icon, name, effect];
    }

    /// <summary>
    /// Both texts are shown as they come, so the caller translates them first and decides whether
    /// the name includes the grade.
    /// </summary>
    public void Show(sGearData gear, string name, string effect)
    {
        icon.ShowGear(gear.Path, gear.BaseStar);
        this.name.Text = name;
        this.effect.Text = effect;
    }
}

public sealed class GearInfo : Window
{
    public GearInfo(Action close)
    {
        (Width, Height) = (600, 300);
        Key = "char_equip";
        OnClose = close;
        Pane = Add(new GearPane { Top = Head + 16 });
    }

    public GearPane Pane { get; }
}

/// <summary>The window of a kind of gear, with a button for what can be done with a piece: forge it, or take it off its wearer.</summary>
public sealed class GearQuestion : QuestionWindow
{
    readonly Label about;
    readonly HeroFace wearer = new(size: 84) { Left = 0 };
    readonly Label wornBy = new() { Left = 104, Width = 410, Height = 60, Lines = 2 };
    readonly Node worn;

    public GearQuestion(string title, (string Key, Action Do) act, Action close) : base(title, act, ("all_close", close))
    {
        Pane = AddPart(new GearPane());
        about = AddText(TextStyle.Body);
        // Stays hidden until ShowWearer, so a window that never gets a wearer shows the text
        // instead.
        worn = AddPart(new Node { Width = 520, Height = 88, Active = false, Children = [wearer, wornBy] });
    }

    public GearPane Pane { get; }

    /// <summary>
    /// Affects only the button that acts; the one that closes the window stays as it is.
    /// </summary>
    public bool CanAct { set => btnYes.IsEnabled = value; }

    /// <summary>
    /// Takes a text key, not a finished text.
    /// </summary>
    public string About { set => about.Key = value; }

    /// <summary>
    /// Swaps the text for the wearer. Nothing in this class swaps them back, so a window that has
    /// shown a wearer keeps that layout.
    /// </summary>
    public void ShowWearer(sCharData character)
    {
        about.Active = false;
        worn.Active = true;
        wearer.Show(character.Path, character.CurStar);
        wornBy.Text = LocalizationText.GetText("msg_nowequip", LocalizationText.GetText(character.Name));
    }
}
