using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The ceremony in which a partner leaves. The lanterns of the town go out one by one; the one by the door stays lit.</summary>
public sealed class Farewell(string path) : Ceremony(path, KanoMgr.FarewellPlace)
{
    /// <summary>The length of the clip "shy". It doesn't loop by itself, so <see cref="ClipAt"/> begins it again.</summary>
    const float ShyTime = 2.4f;

    protected override float Warmth(float sinceSigned) => 0.75f - 0.55f * Ease.Both(sinceSigned.Progress(0.3f, length: 2));

    protected override float Rising(float sinceSigned, float random) => 1 - sinceSigned.Progress(0.3f + random * 2.6f, length: 0.4f);

    protected override (string Mood, float Time) ClipAt(float t, float sinceSigned, float sinceEnd) => sinceSigned > 0 ? ("shy", sinceSigned % ShyTime) : ("idle", t);

    protected override float Presence(float sinceEnd) => 1 - Ease.Both(sinceEnd.Progress(0.4f, length: 1.8f));

    protected override void DrawFront(SKCanvas canvas, float t, float sinceOffer, float sinceSigned)
    {
        DrawHook(canvas, alpha: 1);
        Lamps.Draw(canvas, HookX, HungLampY, HungLampSize, lit: 1, Palette.Amber, turn: 3 * MathF.Sin(t * 1.3f));
    }
}
