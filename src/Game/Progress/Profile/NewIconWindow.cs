using Engine;

namespace Game;

/// <summary>Shows the icon that the player has got with a new level of the operator (lantern).</summary>
public sealed class NewIconWindow : Window
{
    readonly Sprite icon = new() { Top = Head + 54, Width = 144, Height = 160, Atlas = DataMgr.Instance.GetAtlasPlayerIcon() };
    readonly Label name = new() { Style = TextStyle.Title, Color = Palette.Gold, MaxWidth = 500 },
        level = new() { Style = TextStyle.Strong, MaxWidth = 500 };
    readonly Label next = new() { Width = 500, Lines = 2, Align = Align.Centre, Style = TextStyle.Small, Color = Palette.Soft };

    public NewIconWindow(Action close)
    {
        (Width, Height, Key) = (600, 680, "opicon_newtitle");
        Children =
        [
            new LightRays(360) { Top = Head - 46 }, icon,
            new Column { Top = Head + 236, Gap = 8, Children = [name, level, new Label { Key = "opicon_con", Style = TextStyle.Body, MaxWidth = 500 }, next] },
            new Button { Bottom = 30, Width = 260, Height = 78, Hue = Hue.Gold, Key = "all_ok", OnClick = close },
        ];
    }

    /// <param name="title">Text key of the player's class.</param>
    /// <param name="following">The next icon; null when there is none.</param>
    public void Show(dPlayerIconData won, string title, int oplevel, dPlayerIconData? following)
    {
        (icon.Picture, name.Text) = (won.Path, LocalizationText.GetText(won.Name));
        level.Text = Numbers.Text($"{LocalizationText.GetText("opicon_curlv")} {oplevel:#,0} · {LocalizationText.GetText(title)}");
        next.Text = following == null
            ? ""
            : LocalizationText.GetText("opicon_next", following.BaseCond, LocalizationText.GetText(following.Name));
    }
}
