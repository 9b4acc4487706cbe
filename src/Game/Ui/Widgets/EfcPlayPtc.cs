using Engine;

namespace Game;

/// <summary>Shows the children of its object for some seconds, and plays a sound. Their tweens and particles start from the beginning.</summary>
public sealed class EfcPlayPtc(float fEfcTime = 1) : Component
{
    public SoundPlayer? asPtc { get; init; }

    protected override void OnCreated() => Show(false);

    public void PlayEfc()
    {
        CancelLater(StopPtc);
        Show(false); // hidden first, so that parts which start when they are shown do so again
        Show(true);
        asPtc?.Play();
        foreach (var part in Node.Tree())
        {
            foreach (var component in part.Components)
                (component as Tween)?.Replay();
            (part as Particles)?.Play();
        }
        Later(StopPtc, fEfcTime);
    }

    public void StopPtc() => Show(false);

    void Show(bool on)
    {
        foreach (var part in Node.Children)
            part.Active = on;
    }
}
