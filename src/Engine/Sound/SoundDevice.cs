using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The sound device. It takes its samples from the <see cref="Mixer"/> on a thread of its own.</summary>
public static unsafe class SoundDevice
{
    static SDL_AudioStream* stream;

    /// <summary>Opens the default device. Without one the game runs silently. When a device is lost, SDL switches to the next by itself.</summary>
    public static void Open()
    {
        if (stream != null)
            return;
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "2048"u8); // the usual half of it runs dry on a busy machine, which crackles
        var form = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &form, &Fill, 0);
        if (stream == null)
        {
            Log.Warning($"No sound: {SDL_GetError()}");
            return;
        }
        SDL_AddEventWatch(&Watch, 0);
        Mixer.HasDevice = true;
        World.Ended += Close;
        SDL_ResumeAudioStreamDevice(stream);
    }

    public static void Close()
    {
        if (stream == null)
            return;
        Mixer.HasDevice = false;
        World.Ended -= Close;
        SDL_RemoveEventWatch(&Watch, 0);
        SDL_DestroyAudioStream(stream);
        stream = null;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint _, SDL_AudioStream* stream, int bytes, int total)
    {
        const int most = 1024;
        var part = stackalloc float[most];
        for (var left = bytes / sizeof(float); left > 0; left -= most)
        {
            var count = Math.Min((left + 1) / 2 * 2, most); // only whole frames: left and right
            try { Mixer.Fill(new(part, count)); }
            catch (Exception error) { Log.Error("The mixer failed", error); } // an exception that left this callback would end the program
            SDL_PutAudioStreamData(stream, (nint)part, count * sizeof(float));
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Watch(nint _, SDL_Event* what)
    {
        if (what->Type == SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED && !what->adevice.recording)
            Log.Warning("A sound device is gone");
        return true;
    }
}
