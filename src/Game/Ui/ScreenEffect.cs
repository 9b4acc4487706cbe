using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Plays an effect of light and sparks on a screen, by its name in the art. It runs on real time.</summary>
public sealed class ScreenEffect(string name) : Node
{
    static readonly BattleAssets Art = new();

    Effect? effect;

    /// <summary>Plays the effect from the beginning, also while it still runs.</summary>
    public void Play()
    {
        Release();
        effect = Art.TakeEffect(EffectBook.Moments, name);
        effect?.Scale = Size;
    }

    public void Stop()
    {
        Release();
        Redraw();
    }

    void Release()
    {
        if (effect != null)
            Art.ReturnEffect(EffectBook.Moments, name);
        effect = null;
    }

    /// <summary>The size, compared with that of the same effect in a battle.</summary>
    public float Size { get; init; } = 2;

    protected override void OnMotion()
    {
        if (effect == null)
            return;
        effect.Time += Clock.RealStep;
        if (effect.Time >= effect.Data.Seconds)
            Release();
        Redraw();
    }

    protected override void OnHidden() => Release();

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (effect == null)
            return;
        foreach (var plane in Enum.GetValues<EffectPlane>())
            Effect.Draw(canvas, [effect], plane);
    }
}
