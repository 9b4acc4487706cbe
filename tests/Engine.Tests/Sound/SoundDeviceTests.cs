using System.Runtime.InteropServices;
using System.Text;
using SDL;
using static SDL.SDL3;

namespace Engine.Tests.Sound;

/// <summary>The real device thread of SDL. Its "disk" driver writes the samples to a file, and has no device as long as the file can't be created.</summary>
public unsafe class SoundDeviceTests : TempFolder
{
    [TearDown]
    public void ForgetDriver() => SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);

    [Test]
    public void Sound_begins_with_the_first_device_and_goes_on_with_the_next()
    {
        var deviceFolder = PathOf("device");
        var samples = Path.Combine(deviceFolder, "samples");
        SetHint(SDL_HINT_AUDIO_DRIVER, "disk");
        SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, samples);
        SoundDevice.Open();
        try
        {
            Assert.That(Mixer.HasDevice, Is.False);

            Directory.CreateDirectory(deviceFolder); // from now on the driver can create its file
            Send(SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED);
            RunUntil(() => File.Exists(samples));
            Assert.That(Mixer.HasDevice);

            File.Delete(samples);
            Send(SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED); // all that SDL reports when the sound server begins again
            RunUntil(() => File.Exists(samples));
            Assert.That(Mixer.HasDevice);

            SetHint(SDL_HINT_AUDIO_DRIVER, "missing"); // like a sound server that takes longer to restart
            Send(SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED);
            RunUntil(() => !Mixer.HasDevice);
            SetHint(SDL_HINT_AUDIO_DRIVER, "disk");
            SetHint(SDL_HINT_AUDIO_DISK_TIMESCALE, "10"); // the device asks for samples every half a second
            RunUntil(() => Mixer.HasDevice);

            (SoundDevice.DriverWithoutReports, SoundDevice.StallTimeout) = ("disk", TimeSpan.FromMilliseconds(100));
            File.Delete(samples);
            RunUntil(() => File.Exists(samples)); // without an event, as with PipeWire
        }
        finally
        {
            SoundDevice.Close();
            (SoundDevice.DriverWithoutReports, SoundDevice.StallTimeout) = ("pipewire", TimeSpan.FromSeconds(3));
        }
    }

    [Test]
    public void Music_reaches_the_device_as_it_was_recorded()
    {
        SetHint(SDL_HINT_AUDIO_DRIVER, "disk");
        SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, PathOf("samples"));
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        SDL_AudioSpec format = new() { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format); // keeps this format, into which SDL converts what the game sends in another one
        Music.Play(SoundTests.CoinLoop(0, 5000));
        SoundDevice.Open();
        try
        {
            Assert.That(IsMusicInFile, Is.True.After(60_000, 10), "it plays nothing, or all sounds at a wrong speed");
        }
        finally
        {
            SoundDevice.Close();
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO); // SDL counts the calls that initialise it, and this test has added one
        }

        bool IsMusicInFile() => MemoryMarshal.Cast<byte, float>(File.ReadAllBytes(PathOf("samples"))).IndexOf(SoundTests.CoinPart(1000, 1000)) >= 0;
    }

    [Test]
    public void The_device_is_closed_while_the_window_is_minimised_so_that_the_machine_can_sleep()
    {
        SetHint(SDL_HINT_VIDEO_DRIVER, "dummy");
        SetHint(SDL_HINT_AUDIO_DRIVER, "dummy");
        GameWindow.SoundTimeout = 0.1;
        try
        {
            using GameWindow window = new("test");
            SoundDevice.Open();
            var frames = 0;
            var wasClosed = false;
            window.Drawn = () =>
            {
                frames++;
                if (frames == 2)
                {
                    Assert.That(Mixer.HasDevice);
                    SendWindow(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
                }
                else if (frames == 3) // the last one before the window rests
                {
                    Send(SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED); // like headphones that the player puts on now
                    Task.Run(() =>
                    {
                        wasClosed = SpinWait.SpinUntil(() => !Mixer.HasDevice && !MainThread.IsIdle, TimeSpan.FromSeconds(10));
                        SendWindow(SDL_EventType.SDL_EVENT_WINDOW_RESTORED);
                    });
                }
                else if (frames == 4)
                {
                    Assert.That(wasClosed);
                    Assert.That(Mixer.HasDevice, Is.False, "the picture doesn't wait for the device");
                    SendWindow(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED); // like the second half of a double click on the taskbar
                }
                else if (frames == 5) // the last one before the window rests again
                    Task.Delay(500).ContinueWith(_ => SendWindow(SDL_EventType.SDL_EVENT_WINDOW_RESTORED));
                else if (frames == 6)
                    Assert.That(Mixer.HasDevice, Is.False, "nor does this one");
                else if (frames > 6 && Mixer.HasDevice)
                    window.Close();
                else
                    Assert.That(frames, Is.LessThan(300), "it never opens again");
            };
            window.Run();
        }
        finally
        {
            SoundDevice.Close();
            GameWindow.SoundTimeout = 30;
        }
    }

    static void SendWindow(SDL_EventType type)
    {
        SDL_Event e = new() { type = (uint)type };
        SDL_PushEvent(&e);
    }

    /// <summary>Reports that the driver's only device came or went.</summary>
    static void Send(SDL_EventType type)
    {
        using var devices = SDL_GetAudioPlaybackDevices();
        SDL_Event e = new() { type = (uint)type };
        e.adevice.which = devices![0];
        SDL_PushEvent(&e);
    }

    static void SetHint(ReadOnlySpan<byte> name, string value)
        => SDL_SetHintWithPriority(name, Encoding.UTF8.GetBytes(value + "\0"), SDL_HintPriority.SDL_HINT_OVERRIDE);
}
