using SkiaSharp;

namespace Engine;

public sealed record IconMaterial(SKColor Light, SKColor Body, SKColor Shade)
{
    static IconMaterial Of(uint light, uint body, uint shade) => new(Palette.C(light), Palette.C(body), Palette.C(shade));

    public static readonly IconMaterial Gold = Of(0xFFF3B0, 0xFFC13D, 0xB85F0E);
    public static readonly IconMaterial Silver = Of(0xFFFFFF, 0xC3D2F2, 0x5F73AE);
    public static readonly IconMaterial Iron = Of(0xDCE3F2, 0x94A2C2, 0x48557F);
    public static readonly IconMaterial Copper = Of(0xFFD9B0, 0xE08A4B, 0x7C3413);
    public static readonly IconMaterial Ruby = Of(0xFFC2C2, 0xFF4E63, 0x8C0F3A);
    public static readonly IconMaterial Fire = Of(0xFFF0A0, 0xFF8A2B, 0xC2261F);
    public static readonly IconMaterial Leaf = Of(0xE2FFB8, 0x5FD66A, 0x14794F);
    public static readonly IconMaterial Water = Of(0xD6FBFF, 0x45BFFF, 0x1D4FC4);
    public static readonly IconMaterial Ice = Of(0xFFFFFF, 0x9DEBFF, 0x3B86D8);
    public static readonly IconMaterial Violet = Of(0xF0DCFF, 0xA975FF, 0x4A22A8);
    public static readonly IconMaterial Pink = Of(0xFFE3F3, 0xFF79BB, 0xA11E78);
    public static readonly IconMaterial Bone = Of(0xFFFFFF, 0xF0E8D8, 0x9C8A86);
    public static readonly IconMaterial Wood = Of(0xE9B27A, 0xA8663A, 0x4F2618);
    public static readonly IconMaterial Night = Of(0x8FA4E8, 0x4459A6, 0x1B2556);

    public static readonly IconMaterial[] Grades = [Iron, Leaf, Water, Violet, Gold, Pink];
}
