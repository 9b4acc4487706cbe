using Engine;

namespace Game;

/// <summary>The texts about a summoned hero: whether he is new or another copy, his kind, and his origin.</summary>
public sealed class ArrivalPage : Node
{
    readonly Label newNote = new() { Key = "char_summonnew", Style = new(24, Bold: true, Outline: 6), Color = Palette.Gain, Top = 836 };
    readonly Bar copies = new() { Width = 190, Height = 28, Color = Palette.Cyan };
    readonly Sprite starReady = new() { Width = 34, Height = 34, Picture = "icon_star2" };
    readonly Row copyNote;
    readonly Sprite role = new() { Width = 30, Height = 30 };
    readonly Label name = new() { Top = 880, Style = TextStyle.Display }, kind = new() { Style = TextStyle.Hud, MaxWidth = 560 };
    readonly Label origin = new() { Top = 1086, Style = TextStyle.HudSmall, Color = Palette.Soft, MaxWidth = 640 };

    public ArrivalPage()
    {
        (Width, Height) = (Theme.Width, Theme.Height); // like the film behind it
        copyNote = new()
        {
            Top = 832,
            Gap = 12,
            Children = [new Label { Key = "char_summondup", Style = new(22, Bold: true, Outline: 5), Color = Palette.Cyan, MaxWidth = 300 }, copies, starReady],
        };
        Children = [newNote, copyNote, name, new Row { Top = 1048, Gap = 8, Children = [role, kind] }, origin];
        Attach(new TweenAlpha { From = 0, PlaysWhenShown = true });
    }

    /// <summary>Whether the name is shown. The film shows it, too, so it is only needed if there are no pictures.</summary>
    public bool IsNamed { set => name.Active = value; }

    public void Show(sCharData character, bool isNew)
    {
        var held = Copies.Of(character);
        newNote.Active = isNew;
        copyNote.Active = !isNew;
        starReady.Active = held.AreEnough;
        copies.Value = held.Share;
        copies.Text = held.Text;
        copies.Color = held.AreEnough ? Palette.Gold : Palette.Cyan;
        name.Key = character.Name;
        role.Picture = Global.arStr_IconPType[character.PType];
        kind.Key = HeroWords.ClassKeyOf(character);
        origin.Text = HeroWords.HomeAndVoice(character);
    }
}
