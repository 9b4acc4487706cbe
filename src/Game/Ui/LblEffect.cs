using System.Numerics;
using Engine;

namespace Game;

/// <summary>A gain, such as "+3", that rises and fades.</summary>
public sealed class LblEffect : Label
{
    /// <summary>How far it rises, in units of the screen.</summary>
    const int I_ADD_POS = 40;

    readonly TweenPosition twpSelf = new() { Duration = 0.8f, Curve = Ease.Out };
    readonly TweenAlpha twaSelf = new() { From = 1, To = 0, Duration = 0.8f };

    public LblEffect()
    {
        Active = false;
        Style = TextStyle.Hud;
        Color = Palette.Gain;
        Attach(twpSelf);
        Attach(twaSelf);
        twaSelf.OnEnd = () => Active = false;
    }

    public void SetAddValue(int add) => Text = Numbers.Text($"+{add:#,0}");

    /// <summary>Starts at this position, also while the last gain still rises.</summary>
    public void PlayEfc(Vector3 position)
    {
        Active = true;
        (twpSelf.From, twpSelf.To) = (position, position with { Y = position.Y + I_ADD_POS });
        twpSelf.Replay();
        twaSelf.Replay();
    }
}
