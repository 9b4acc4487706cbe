using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The sound device. It takes its samples from the <see cref="Mixer"/> on a thread of its own.</summary>
public static unsafe class SoundDevice
{
    /// <summary>How long to wait after a device is plugged in or removed, until the system has chosen the default device.</summary>
    static readonly TimeSpan SettleTime = TimeSpan.FromSeconds(1);

    /// <summary>The driver of SDL that reports nothing when the sound server has restarted. The device only asks for no samples any more.</summary>
    internal static string DriverWithoutReports { get; set; } = "pipewire";

    /// <summary>How long the device of this driver may ask for no samples until it is opened again.</summary>
    internal static TimeSpan StallTimeout { get; set; } = TimeSpan.FromSeconds(3);

    static readonly Timer StallTimer = new(_ => MainThread.Post(ReopenIfStalled));

    static SDL_AudioStream* stream;
    static bool isResting;

    /// <summary>Devices that were removed since the default device was opened.</summary>
    static readonly List<SDL_AudioDeviceID> Removed = [];

    /// <summary>Opens the default device. Without any device the game runs silently until one is plugged in.</summary>
    public static void Open()
    {
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            OpenDefaultDevice();
        else
            Log.Warning($"No sound: {SDL_GetError()}");
    }

    static void OpenDefaultDevice()
    {
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "2048"u8); // the usual half of it runs dry on a busy machine, which crackles
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, 0);
        if (stream == null)
            Log.Warning($"No sound: {SDL_GetError()}");
        else
        {
            Mixer.HasDevice = true;
            SDL_ResumeAudioStreamDevice(stream);
            // Otherwise SDL would open the sound card itself while the sound server restarts, and the server might not get it back.
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, SDL_GetCurrentAudioDriver());
        }
        Removed.Clear();
        SDL_PumpEvents(); // reports the devices that are there already, which would otherwise look new to Watch
        SDL_AddEventWatch(&Watch, 0);
        World.Ended += Close;
    }

    public static void Close()
    {
        Mixer.HasDevice = false;
        World.Ended -= Close;
        SDL_RemoveEventWatch(&Watch, 0);
        SDL_DestroyAudioStream(stream);
        stream = null;
        StallTimer.Change(Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
    }

    /// <summary>
    /// Closes the device until <see cref="EndRest"/>. An open one keeps the sound card awake even if it plays only silence, and Macs and many machines with
    /// Windows then don't fall asleep.
    /// </summary>
    internal static void Rest()
    {
        if (!Mixer.HasDevice)
            return;
        isResting = true;
        Close();
    }

    /// <summary>Opens the device again. Until wireless headphones are ready, the game stands still for a second or two.</summary>
    internal static void EndRest()
    {
        if (!isResting)
            return;
        isResting = false;
        ReopenIfUnheard();
    }

    /// <summary>Opens the default device again if the sounds go nowhere.</summary>
    static void ReopenIfUnheard()
    {
        // SDL knows the name of a removed device only while it goes on playing to it, as with ALSA. Otherwise it switches to another device by itself.
        var playsToRemovedDevice = stream != null && Removed.Any(device => SDL_GetAudioDeviceName(device) != null);
        if ((stream == null && !isResting) || playsToRemovedDevice)
            Reopen();
    }

    static void ReopenIfStalled()
    {
        // Other drivers also ask for nothing while another program or user has the sound card, and closing the device would then block the game.
        if (SDL_GetCurrentAudioDriver() == DriverWithoutReports)
            Reopen();
    }

    static void Reopen()
    {
        Close();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO); // otherwise the removed device would be opened again
        var isServerBack = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        if (isServerBack)
            OpenDefaultDevice();
        else
            ReopenSoon();
    }

    static void ReopenSoon() => Task.Delay(SettleTime).ContinueWith(_ => MainThread.Post(ReopenIfUnheard));

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint _, SDL_AudioStream* stream, int bytes, int total)
    {
        StallTimer.Change(StallTimeout, Timeout.InfiniteTimeSpan);
        const int blockLength = 1024;
        var block = stackalloc float[blockLength];
        for (var samplesLeft = bytes / sizeof(float); samplesLeft > 0; samplesLeft -= blockLength)
        {
            var count = Math.Min((samplesLeft + 1) / 2 * 2, blockLength); // only whole frames: left and right
            try { Mixer.Fill(new(block, count)); }
            catch (Exception error) { Log.Error("The mixer failed", error); } // an exception that left this callback would end the program
            SDL_PutAudioStreamData(stream, (nint)block, count * sizeof(float));
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Watch(nint _, SDL_Event* e)
    {
        var isAdded = e->Type == SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED;
        var isRemoved = e->Type == SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED;
        if ((!isAdded && !isRemoved) || e->adevice.recording)
            return true;
        if (isRemoved)
        {
            Log.Warning("A sound device is gone");
            Removed.Add(e->adevice.which);
        }
        // Also after a removal, because SDL doesn't report the devices of a sound server that has begun anew.
        ReopenSoon();
        return true;
    }
}
