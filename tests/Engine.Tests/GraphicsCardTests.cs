/*
 * Runs a GameWindow without a screen and checks the pixels that arrive in it. Open makes the
 * window; each test then sets Drawn and calls Run. The callback looks at what was drawn, prepares
 * the next frame and closes the window when it has enough, which ends Run and lets the assertions
 * follow. OpenGL functions are called through addresses from SDL and need the window's context to
 * be current.
 */
using Engine.Tests.Paint;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine.Tests;

/// <summary>The window as a graphics card draws it. Without a card, OpenGL emulates one.</summary>
[Platform("Linux")]
public unsafe class GraphicsCardTests : EmptyWorld
{
    const uint Rgba = 0x1908, UnsignedByte = 0x1401; // numbers of OpenGL

    GameWindow window = null!;

    [SetUp]
    public void Open()
    {
        // Set before the window is made, because SDL chooses its video driver when its video part
        // starts.
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        GameWindow.AllowsEmulatedGpu = true;
        window = new("test");
        Assume.That(SDL_GL_GetCurrentContext() != null, "no OpenGL here"); // to call its functions would end the test run
    }

    [TearDown]
    public void Close()
    {
        window.Dispose();
        // These settings are static and outlive the window, so they are put back for the tests
        // that follow.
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
            // The first frame was recorded above. Now the textures are emptied and the thread
            // sleeps for 2 * 0.5 = 1 second, longer than ShortestSleep, so the window must notice
            // the gap and bring the picture back for the second frame.
            EraseTextures();
            Thread.Sleep(TimeSpan.FromSeconds(2 * GameWindow.ShortestSleep));
        };
        window.Run();
        Assert.That(colors, Is.EqualTo(new[] { SKColors.Lime, SKColors.Lime }));
    }

    [Test]
    public void The_card_gets_the_picture_upright_and_as_large_as_the_window()
    {
        World.Root.Add(new Sprite { Fill = 0, Art = TestPictures.DrawRedOverBlue });
        List<SKColor> corners = [];
        using var windows = SDL_GetWindows();
        window.Drawn = () =>
        {
            int width, height;
            SDL_GetWindowSizeInPixels(windows![0], &width, &height);
            const int edge = 2; // the outermost pixel can be half covered
            corners.AddRange(ReadPixel(edge, height - 1 - edge), ReadPixel(width - 1 - edge, edge)); // OpenGL counts upwards
            // A frame adds two pixels, upper left and lower right, so four mean that a frame was
            // also checked after the call that halves the window.
            if (corners.Count == 4)
                window.Close();
            SDL_SetWindowSize(windows[0], width / 2, height / 2);
        };
        window.Run();
        Assert.That(corners, Is.EqualTo(new[] { SKColors.Red, SKColors.Blue, SKColors.Red, SKColors.Blue }));
    }

    /// <summary>Reads a pixel of the window's own buffer, which the card shows.</summary>
    static SKColor ReadPixel(int x, int y)
    {
        var read = (delegate* unmanaged<int, int, int, int, uint, uint, void*, void>)SDL_GL_GetProcAddress("glReadPixels");
        var pixel = stackalloc byte[4];
        read(x, y, 1, 1, Rgba, UnsignedByte, pixel);
        // Three arguments give an opaque colour, whatever alpha was read, so it can equal
        // SKColors.Red.
        return new(pixel[0], pixel[1], pixel[2]);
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
        var isTexture = (delegate* unmanaged<uint, byte>)SDL_GL_GetProcAddress("glIsTexture");
        var clear = (delegate* unmanaged<uint, int, uint, uint, void*, void>)SDL_GL_GetProcAddress("glClearTexImage");
        Assume.That(clear != null, "this OpenGL is too old"); // to call it would end the test run
        // Textures are found by trying the numbers 1 to 999; isTexture skips the unused ones, and
        // null as the data fills a texture with zeros.
        for (uint texture = 1; texture < 1000; texture++)
            if (isTexture(texture) != 0)
                clear(texture, 0, Rgba, UnsignedByte, null);
    }
}
