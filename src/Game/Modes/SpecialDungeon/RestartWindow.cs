/*
 * Asks whether to restart the special dungeon, and passes the answer to the two actions given to
 * the constructor. The constructor builds the fixed layout, while Show fills in what depends on
 * the moment: picture, price and whether the player may agree.
 */
using Engine;

namespace Game;

/// <summary>The window that explains what a restart of the special dungeon does and costs.</summary>
public sealed class RestartWindow : Window
{
    readonly Sprite water = new() { Fill = 0 };
    readonly Label price = new() { Top = Head + 280, Left = 40, Right = 40, Height = 34, Align = Align.Centre, Style = TextStyle.Strong, Color = Palette.Gold };
    readonly Button yes;

    public RestartWindow(Action close, Action restart)
    {
        (Width, Height, Key, OnClose) = (600, 530, "spdg_reset", close);
        Children =
        [
            new Panel { Top = Head + 6, Width = 190, Height = 190, Rim = Palette.Edge, Children = [water] },
            new Label { Top = Head + 200, Left = 40, Right = 40, Height = 76, Lines = 2, Align = Align.Centre, Key = "spdg_resetcon", Style = TextStyle.Body }, price,
            new Row
            {
                Bottom = 26, Gap = 16,
                Children =
                [
                    new Button { Width = 240, Height = 84, Hue = Hue.Slate, Key = "all_no", OnClick = close },
                    yes = new() { Width = 280, Height = 84, Hue = Hue.Gold, Key = "all_ok", OnClick = restart },
                ],
            },
        ];
    }

    /// <summary>
    /// The price comes as finished text and isn't checked here, so the caller decides with
    /// mayRestart whether it can be paid. If not, only the OK button is disabled, and the player
    /// can still answer no.
    /// </summary>
    public void Show(string price, bool mayRestart)
    {
        (water.Atlas, water.Picture) = (SpDgUnits.CommonPictures, "spdg2"); // the room with the sign of water
        (this.price.Text, yes.IsEnabled) = (price, mayRestart);
    }
}
