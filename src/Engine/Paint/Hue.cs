using SkiaSharp;

namespace Engine;

/// <summary>
/// The colours of a button. They tell what kind of action it does. What it costs is told by the picture beside the price, so there is no colour for diamonds.
/// </summary>
public sealed record Hue(SKColor Top, SKColor Body, SKColor Bottom, SKColor Text)
{
    static Hue Of(uint top, uint body, uint bottom, SKColor text) => new(Palette.C(top), Palette.C(body), Palette.C(bottom), text);

    /// <summary>The main action, whatever it costs. At most one per screen or row.</summary>
    public static readonly Hue Gold = Of(0xFFE9A3, 0xFFC24A, 0xE58A1F, Palette.OnGold);
    /// <summary>
    /// Further actions beside the main one: more or fewer of the same, another way to pay, other things to buy. Equal actions side by side are all blue.
    /// </summary>
    public static readonly Hue Blue = Of(0x7FB4FF, 0x3A72E8, 0x274AB4, Palette.White);
    /// <summary>Claims or opens something that is ready for the player.</summary>
    public static readonly Hue Mint = Of(0x86E8B0, 0x188C5A, 0x0F5F48, Palette.White);
    /// <summary>Only for ads and summons, so that players recognise both at once.</summary>
    public static readonly Hue Violet = Of(0xCDB4FF, 0x8A5CF0, 0x5A33BC, Palette.White);
    /// <summary>Actions that give something up, such as selling, blocking and logging out.</summary>
    public static readonly Hue Rose = Of(0xFFA3B4, 0xDE3C64, 0x9C1F49, Palette.White);
    /// <summary>Leads to another screen.</summary>
    public static readonly Hue Night = Of(0x8FA9F0, 0x2E4084, 0x151E48, Palette.White);
    /// <summary>All other actions.</summary>
    public static readonly Hue Slate = Of(0x6F84C2, 0x43568F, 0x2C3A6C, Palette.White);
    public static readonly Hue Disabled = Of(0x5A6794, 0x2F3A64, 0x222B50, Palette.Muted);
}
