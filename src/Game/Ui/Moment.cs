using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Light and sparks on a screen, by the name that the art gives them. They run on real time; some last until they are stopped.</summary>
public sealed class Moment(string name) : Node
{
    static readonly StoreArt Art = new();

    Effect? effect;

    /// <summary>From the beginning, also while it plays.</summary>
    public void Play()
    {
        LetGo();
        effect = Art.Effect(EffectBook.Moments, name);
        effect?.Scale = Size;
    }

    public void Stop()
    {
        LetGo();
        Redraw();
    }

    void LetGo()
    {
        if (effect != null)
            Art.ReturnEffect(EffectBook.Moments, name);
        effect = null;
    }

    /// <summary>Times the size that it has beside fighters.</summary>
    public float Size { get; init; } = 2;

    protected override void OnMotion()
    {
        if (effect == null)
            return;
        effect.Time += Clock.RealStep;
        if (effect.Time >= effect.Data.Seconds && !effect.Data.Lasts)
            LetGo();
        Redraw();
    }

    protected override void OnHidden() => LetGo();

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (effect == null)
            return;
        foreach (var plane in Enum.GetValues<EffectPlane>())
            Effect.Draw(canvas, [effect], plane);
    }
}
