namespace Game;

/// <summary>
/// Sizes for windows of another shape than the game's own, which is 720 to 1280: what is higher shows more above and below, what is
/// wider more at the sides.
/// </summary>
public static class ScreenShapes
{
    const float Width = 720, Height = 1280, Usual = Width / Height;

    /// <summary>Degrees that a camera with depth sees from top to bottom.</summary>
    public static float FieldOfView(float aspect) => MathF.Max(63, 22 + Usual / aspect * 41);

    /// <summary>For the battle between its bars: half the height that the camera sees, and how far it stands up.</summary>
    public static (float Size, float Y) BattleCamera(float aspect)
    {
        if (aspect >= Usual)
            return (1, 0);
        var more = (Width / aspect - 750 - 720) / 10;
        var change = more * 0.006f - MathF.Abs(more) * 0.0012f;
        return (0.845f - change, 0.157f + change);
    }

    /// <summary>A square background as high as the screen.</summary>
    public static float Square(float aspect) => aspect < Usual ? MathF.Ceiling(Width / aspect) : Height;

    /// <summary>A picture that fills the width. Even sizes keep its middle on whole units.</summary>
    public static (int Width, int Height) Filling(float aspect, int width = (int)Width, int height = (int)Height)
    {
        return aspect < Usual ? (width, height) : (Even(width), Even(height));

        int Even(int side) => (int)MathF.Ceiling(aspect / Usual * side) is var size ? size + size % 2 : 0;
    }

    /// <summary>The board of the monthly event.</summary>
    public static (int Width, int Height) MonthEvent(float aspect)
    {
        return aspect < Usual ? (Part(Width), Part(Height)) : ((int)Width, (int)Height);

        int Part(float side) => (int)MathF.Round(MathF.Ceiling(side / aspect) * 0.6f);
    }
}
