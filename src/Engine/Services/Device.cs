using System.Runtime.InteropServices;
using SDL;

namespace Engine;

/// <summary>The machine and its desktop.</summary>
public static class Device
{
    static string clipboard = "";

    /// <summary>Opens an address with the desktop. Tests replace it.</summary>
    public static Func<string, bool> OpenAddress { get; set; } = address => SDL3.SDL_OpenURL(address);

    /// <summary>A random name of this installation, the same in every run.</summary>
    public static string Id => LoadOrCreateName("device.id");

    /// <summary>A random name of this installation for advertisers. <see cref="Id"/> can't be derived from it.</summary>
    public static string AdvertisingId => LoadOrCreateName("device.ads");

    static string LoadOrCreateName(string key)
    {
        if (!Preferences.Has(key))
        {
            Preferences.SetText(key, Guid.NewGuid().ToString("N"));
            Preferences.Save();
        }
        return Preferences.GetText(key);
    }

    public static string Model => $"PC {RuntimeInformation.OSArchitecture}";
    public static string System => RuntimeInformation.OSDescription;
    public static int Processors => Environment.ProcessorCount;
    public static int MemoryMegabytes => SDL3.SDL_GetSystemRAM();

    /// <summary>The graphics card, its version and that of its shaders, once the window draws with one.</summary>
    public static (string Name, string Version, string Shaders) Graphics { get; internal set; } = ("none", "-", "-");

    /// <summary>
    /// The player's language and region, such as "zh" and "TW"; "" for what the desktop doesn't report. macOS adds the script of Chinese, as in "zh-Hant".
    /// If it names no region, SDL returns the script "Hant" in its place.
    /// </summary>
    public static unsafe (string Language, string Region) Locale
    {
        get
        {
            using var locales = SDL3.SDL_GetPreferredLocales();
            if (locales is not { Count: > 0 })
                return ("", "");
            return (Marshal.PtrToStringUTF8((nint)locales[0].language) ?? "", Marshal.PtrToStringUTF8((nint)locales[0].country) ?? "");
        }
    }

    /// <summary>The desktop's clipboard. Without a window, its text stays in this program.</summary>
    public static string Clipboard
    {
        get => SDL3.SDL_HasClipboardText() ? SDL3.SDL_GetClipboardText() ?? "" : clipboard;
        set
        {
            clipboard = value;
            SDL3.SDL_SetClipboardText(value);
        }
    }

    /// <summary>Opens a page in the browser. Servers can send such addresses, so everything but web pages is refused.</summary>
    public static bool OpenPage(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https")
            return OpenAddress(uri.AbsoluteUri);
        Log.Warning($"Not a web page: {address}");
        return false;
    }

    /// <summary>Starts a mail in the player's mail program. Such a link needs the "@" of the address as it is.</summary>
    public static bool Mail(string to, string subject, string body)
    {
        var receiver = Uri.EscapeDataString(to).Replace("%40", "@");
        return OpenAddress($"mailto:{receiver}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}");
    }

    /// <summary>Only writes to the log, because a desktop has no store that could ask for a rating.</summary>
    public static void AskForReview() => Log.Message("The store would ask for a review");
}
