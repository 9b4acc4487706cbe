using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// A button over the battle for something that an advertisement pays. It pulses while that is available,
/// otherwise it shows the time until then.
/// </summary>
public sealed class BattleOffer : HexButton
{
    readonly TweenScale pulse = new() { To = new(1.1f), Duration = 0.7f };
    readonly Label power = new() { Top = -14, Style = TextStyle.HudSmall };
    bool wasShown; // Show has set the colour and the pulse already

    public BattleOffer(string picture, Action pressed)
    {
        (Width, Height, Icon.Picture) = (54, 54, picture);
        OnClick = pressed;
        Add(power);
        Attach(pulse);
        pulse.OnEnd = () =>
        {
            var isLarge = Scale.X > 1.05f; // between the two ends of the pulse
            if (isLarge)
                pulse.PlayBack();
            else
                pulse.Play();
        };
    }

    public bool IsAvailable { get; private set; }

    /// <summary>Shows how strong the boost is.</summary>
    public void ShowPower(string text, SKColor color) => (power.Text, power.Color) = (text, color);

    /// <param name="time">Time until it is available, empty when it is now.</param>
    public void Show(string time)
    {
        Text = time;
        var isAvailable = time == "";
        if (isAvailable == IsAvailable && wasShown)
            return;
        wasShown = true;
        IsAvailable = isAvailable;
        Hue = isAvailable ? Hue.Violet : Hue.Night;
        pulse.Reset();
        if (isAvailable)
            pulse.Play();
    }
}
