using Engine;

namespace Game;

/// <summary>An entry in a list of relics, with the effects and a button that takes shards: for the next level, or for the relic itself.</summary>
public sealed class RelicRow : Panel
{
    const float RowWidth = 688, TextLeft = 100, EffectsWidth = 400;

    readonly ItemIcon icon = new() { Fill = 0 };
    readonly Label name = new() { MaxWidth = 300 }, level = new() { Style = TextStyle.SmallStrong, Color = Palette.Gold };
    readonly RelicEffects effects = new(EffectsWidth) { Left = TextLeft, Top = 44 };
    readonly Button payButton;
    readonly Label highestLevel = new() { Right = 14, Width = 166, Key = "all_max", Style = TextStyle.Heading, Color = Palette.Gold, Align = Align.Centre };
    readonly Flash flash = new() { Fill = 0 };

    /// <param name="caption">Text key of the button.</param>
    /// <param name="showInfo">Runs when the picture is pressed.</param>
    public RelicRow(string caption, string sound, Action showInfo, Action pay)
    {
        (Width, Height) = (RowWidth, 88);
        Surface = Surface.Card;
        Active = false;
        Children =
        [
            new Button { Left = 12, Width = 76, Height = 76, Hue = null, OnClick = showInfo, Children = [icon] },
            new Row { Left = TextLeft, Top = 10, Height = 32, Gap = 10, Children = [name, level] },
            effects, highestLevel,
            payButton = new() { Right = 12, Width = 170, Height = 70, Hue = Hue.Gold, Key = caption, Icon = { Picture = "icon_artf" }, Sound = DataMgr.GetSound(sound), OnClick = pay },
            flash,
        ];
    }

    public void Show(RelicView relic)
    {
        Active = true;
        icon.ShowRelic(relic.Path, relic.Stars);
        name.Key = relic.Name;
        level.Text = Numbers.Text($"Lv.{relic.Level:#,0}");
        effects.Show(relic.Effects);
        Height = 60 + RelicEffects.LineHeight * Math.Max(1, relic.Effects.Length);
        var hasHighestLevel = relic.Price == "";
        payButton.Price.Text = relic.Price;
        payButton.Active = !hasHighestLevel;
        highestLevel.Active = hasHighestLevel;
        payButton.Hue = relic.CanPay ? Hue.Gold : Hue.Slate; // it can still be pressed and then says how much is missing
    }

    public void ShowFlash() => flash.Play();
}
