using SkiaSharp;
using static SDL.SDL3;

namespace Engine.Tests;

/// <summary>The window as a graphics card draws it. Without a card, OpenGL emulates one.</summary>
[Platform("Linux")]
public unsafe class GraphicsCardTests : EmptyWorld
{
    GameWindow window = null!;

    [SetUp]
    public void Open()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        GameWindow.AllowsEmulatedGpu = true;
        window = new("test");
    }

    [TearDown]
    public void Close()
    {
        window.Dispose();
        GameWindow.AllowsEmulatedGpu = false;
        GameWindow.ShortestSleep = 5;
    }

    [Test]
    public void A_picture_that_the_card_loses_while_the_machine_sleeps_comes_back()
    {
        GameWindow.ShortestSleep = 0.5;
        using SKBitmap bitmap = new(64, 64);
        bitmap.Erase(SKColors.Lime);
        using var picture = SKImage.FromBitmap(bitmap);
        World.Root.Add(new Sprite { Width = 200, Height = 200, Art = (canvas, r) => canvas.DrawImage(picture, r, SKSamplingOptions.Default) });
        List<SKColor> colors = [];
        window.Drawn = () =>
        {
            colors.Add(ColorInTheMiddle());
            if (colors.Count == 2)
            {
                window.Close();
                return;
            }
            EraseTextures();
            Thread.Sleep(TimeSpan.FromSeconds(2 * GameWindow.ShortestSleep));
        };
        window.Run();
        Assert.That(colors, Is.EqualTo(new[] { SKColors.Lime, SKColors.Lime }));
    }

    SKColor ColorInTheMiddle()
    {
        using var photo = window.TakePhoto();
        using SKBitmap pixels = new(photo.Width, photo.Height);
        photo.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, 0, 0);
        return pixels.GetPixel(photo.Width / 2, photo.Height / 2);
    }

    static void EraseTextures()
    {
        const uint rgba = 0x1908, unsignedByte = 0x1401; // numbers of OpenGL
        var isTexture = (delegate* unmanaged<uint, byte>)SDL_GL_GetProcAddress("glIsTexture");
        var clear = (delegate* unmanaged<uint, int, uint, uint, void*, void>)SDL_GL_GetProcAddress("glClearTexImage");
        Assume.That(isTexture != null && clear != null, "no OpenGL here"); // to call them would end the test run
        for (uint texture = 1; texture < 1000; texture++)
            if (isTexture(texture) != 0)
                clear(texture, 0, rgba, unsignedByte, null);
    }
}
