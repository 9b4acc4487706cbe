namespace Engine;

/// <summary>
/// A sound as it lies in a bundle: an Ogg Vorbis file. Music plays to <see cref="LoopEnd"/> and goes on at <see cref="LoopStart"/>,
/// counted in samples of one channel; an effect has no loop and both are 0.
/// </summary>
public sealed record Track(byte[] Ogg, int LoopStart = 0, int LoopEnd = 0)
{
    public bool Loops => LoopEnd > 0;
}
