using OggVorbisEncoder;

namespace Content.Sound;

/// <summary>Encodes samples as Ogg Vorbis. The same samples always give the same bytes.</summary>
static class OggFile
{
    /// <summary>Gives about 130 kbit a second for music. Below it cymbals get audible artefacts.</summary>
    const float Quality = 0.4f;

    /// <summary>
    /// Number of silent samples that are written before the sound. Decoders drop as many at the start, because the encoder writes positions that are too low
    /// by this number.
    /// </summary>
    const int DroppedSamples = 1024;

    /// <summary>
    /// Number of samples from the loop's start that are encoded again after its end. What follows a sample affects how it is encoded, so the end of
    /// the loop must be followed by what is heard after it.
    /// </summary>
    const int LoopTail = 2048;

    public static byte[] Encode(Clip clip)
    {
        var info = VorbisInfo.InitVariableBitRate(channels: 2, Stereo.Rate, Quality);
        var stream = new OggStream(serialNumber: 1);
        using var file = new MemoryStream();
        stream.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        stream.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new()));
        stream.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        WritePages(all: true);

        var state = ProcessingState.Create(info);
        Write(new Stereo(DroppedSamples), 0, DroppedSamples);
        Write(clip.Sound, 0, clip.Sound.Length);
        if (clip.LoopEnd > 0)
            Write(clip.Sound, clip.LoopStart, LoopTail);
        state.WriteEndOfStream();
        WritePackets();
        WritePages(all: true);
        return file.ToArray();

        void Write(Stereo sound, int from, int count)
        {
            const int block = 4096;
            for (int at = 0; at < count; at += block)
            {
                state.WriteData(sound.Channels, Math.Min(block, count - at), from + at);
                WritePackets();
            }
        }

        void WritePackets()
        {
            while (!stream.Finished && state.PacketOut(out var packet))
            {
                stream.PacketIn(packet);
                WritePages(all: false);
            }
        }

        void WritePages(bool all)
        {
            while (stream.PageOut(out var page, all))
            {
                file.Write(page.Header);
                file.Write(page.Body);
            }
        }
    }
}
